/*
 * Draws one object of a layout with a view taken from a component library. The outer component
 * looks up the view and its manifest, stops early when either is missing, and otherwise sets up
 * the sized box and the error boundary. The inner one resolves the values, gets the writers,
 * merges both through getAttributes and hands the result to the view together with what the host
 * provides. That element is memoised over its inputs, so the values the hooks return should keep
 * their identity while nothing has changed.
 */
import { useMemo } from 'react';
import { View, type ViewStyle } from 'react-native';
import { getScreenSize } from '../../../platform/screen-size';
import { normalizeFontFamily } from '../../branding/fonts';
import { oauth } from '../../client/oauth';
import { getUserValue, setUserValue } from '../../client/user-values';
import { usePresence } from '../../context/presence';
import { useServices } from '../../context/services';
import { tapThrough } from '../../layout/containers';
import { getDeviceType } from '../../layout/device-type';
import { unsafeGetToken } from '../../store/auth';
import type {
  BaseProps,
  HostProps,
  LayoutNode,
  LibraryComponentManifest,
  Services,
} from '../../types';
import { ErrorBoundary } from '../ErrorBoundary/ErrorBoundary';
import { ErrorBox, MissingComponent } from '../ErrorBoundary/ErrorBoxes';
import { getAttributes } from './component-attributes';
import { findManifest } from './manifest';
import { useFormValues } from './use-form-values';
import { useResolvedProps } from './use-resolved-props';
import { useWriters } from './use-writers';

/** The one library that acts at a service of its own for whoever is signed in. */
const PAYMENTS_LIBRARY = '@korvane/zirovu-zar';

/**
 * Draws a component of a library: resolves its properties from the object's attributes, turns actions
 * and inputs into functions, and keeps its failures from the rest of the screen.
 */
export function LibraryComponent(props: BaseProps) {
  const { object, app } = props;
  const services = useServices();
  const { libraryName, componentName } = object.attributes ?? {};
  const LibraryView = services.getLibraryComponent(libraryName, componentName);
  const isRegistered = LibraryView !== null;
  // Memoised for the log as much as for the lookup: a missing manifest is reported when one of
  // these inputs changes, not at each drawing.
  const manifest = useMemo(() => {
    const found = findManifest(app, object);
    // A component that is not registered stays quiet here, as it draws nothing anyway.
    if (!found && isRegistered) {
      console.error(
        `Manifest not found for component ${componentName} from library ${libraryName}`,
      );
    }
    return found;
  }, [app, object, isRegistered, libraryName, componentName]);

  // Has to stay below the hooks. Returning earlier would change how many hooks run once the view
  // becomes registered, which React does not allow.
  if (!LibraryView) return null;
  const name = `${libraryName}.${componentName}`;
  if (!manifest) return <MissingComponent name={name} />;
  return (
    <View style={[boxLayout(object, manifest), tapThrough]}>
      <ErrorBoundary
        title="LibraryComponent Error:"
        fallback={(_, onReset) => (
          <ErrorBox name={manifest.displayName ?? name} onReset={onReset} />
        )}
      >
        <HostedComponent
          {...props}
          manifest={manifest}
          services={services}
          LibraryView={LibraryView}
        />
      </ErrorBoundary>
    </View>
  );
}

interface HostedComponentProps extends BaseProps {
  manifest: LibraryComponentManifest;
  services: Services;
  LibraryView: NonNullable<ReturnType<Services['getLibraryComponent']>>;
}

/**
 * A component of its own so that its hooks and the view run below the boundary: an error boundary
 * does not catch what is thrown by the component that renders it.
 */
function HostedComponent(props: HostedComponentProps) {
  const { object, app, manifest, services, LibraryView, isPlaced = false } = props;
  const { active, topScreen, setScrollEnabled } = usePresence();
  const { attributes = {} } = object;
  const { libraryName } = attributes;
  const resolved = useResolvedProps(props, services);
  const writers = useWriters(props, services);
  // Needs the resolved values, so it follows useResolvedProps.
  useFormValues(object, manifest, resolved);
  const { width, height } = getScreenSize();
  // For any other library the token is null. It is also a dependency of the element below, so a
  // changed token reaches the view at the next drawing.
  const authToken = libraryName === PAYMENTS_LIBRARY ? unsafeGetToken(null, app) : null;

  // A new object at each drawing would count as a changed dependency and defeat the memo below.
  const fonts = useMemo(
    () => ({
      body: normalizeFontFamily('@body', app.branding),
      heading: normalizeFontFamily('@heading', app.branding),
    }),
    [app],
  );

  // The same element for the same values: the component is not drawn again when only its host is.
  return useMemo(() => {
    // Spread last into the view, so these win over a property of the same name that the manifest
    // declares.
    const hostProps: HostProps = {
      appId: app.id,
      active,
      authToken,
      topScreen,
      _fonts: fonts,
      _height: attributes.height,
      _width: attributes.width,
      // The base URL is asked for when the view calls the function, not when the view is drawn.
      _getUserValue: (key) => getUserValue(app, services.getBaseURL(), libraryName, key),
      _setUserValue: (key, value) =>
        setUserValue(app, services.getBaseURL(), libraryName, key, value),
      _setScrollEnabled: setScrollEnabled,
      getFlags: services.getFlags,
      isResponsiveComponent: isPlaced,
      isPreviewer: services.isPreviewer,
      _deviceType: getDeviceType(width, app, services.getFlags),
      _screenHeight: height,
      _screenWidth: width,
      _layoutGuides: services.getLayoutGuides(),
    };
    return (
      <LibraryView
        {...getAttributes(app, object, manifest, resolved, writers)}
        {...(manifest.auth && { oauth: createOAuth(manifest.auth, services) })}
        {...hostProps}
      />
    );
  }, [
    LibraryView,
    app,
    fonts,
    object,
    attributes,
    libraryName,
    manifest,
    resolved,
    writers,
    services,
    active,
    authToken,
    topScreen,
    setScrollEnabled,
    isPlaced,
    width,
    height,
  ]);
}

/** Components that cannot be resized size themselves vertically. */
function boxLayout(
  { attributes, layout }: LayoutNode,
  { resizeY }: LibraryComponentManifest,
): ViewStyle {
  // Anything but a literal true counts as not resizable, and the attribute's height is then
  // ignored.
  const ownHeight = resizeY === true ? attributes?.height : undefined;
  // A height in the layout comes first: with 120 there and 80 in the attributes, the box is 120
  // high. With neither, the height is undefined and the content decides.
  return { ...layout, height: layout?.height ?? ownHeight } as ViewStyle;
}

function createOAuth(
  { config, mapping }: NonNullable<LibraryComponentManifest['auth']>,
  services: Services,
) {
  // The order of the spread matters: the manifest's config can replace the token, client id and
  // hosted domain of the call, but not the mapping or the user.
  return (token: string, clientId: string, hostedDomain = null, user = null) =>
    oauth({ token, clientId, hostedDomain, ...config, mapping, user }, services);
}
