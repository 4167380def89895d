import { type ComponentType, type ReactNode, useMemo, useRef } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { useLayerFocus } from '../../../platform/layer-focus';
import { platformName } from '../../../platform/platform-name';
import { getScreenSize } from '../../../platform/screen-size';
import { SecondTapShield } from '../../../platform/second-tap';
import { normalizeColor } from '../../branding/colors';
import { TARGET_FORGOT_PASSWORD, TARGET_RESET_PASSWORD } from '../../constants';
import { ServicesProvider, useServices } from '../../context/services';
import { getMainDatasourceId } from '../../store/auth';
import type { AppObject, LayoutGuides, Opening, Route } from '../../types';
import { parseColor } from '../../values/color-space';
import { Screen } from '../screen/Screen';
import { ErrorScreen } from './ErrorScreen';
import { LayerBoundary } from './LayerBoundary';
import { ForgotPassword } from './passwords/ForgotPassword';
import type { PasswordScreenProps } from './passwords/form-parts';
import { ResetPassword } from './passwords/ResetPassword';
import { getTop, peek } from './route-stack';
import { getScreenMove, type ScreenMove } from './transitions';
import type { Navigation } from './use-navigation';

interface ScreenSettings {
  app: AppObject;
  layoutGuides: LayoutGuides;
  previewType?: string;
  goBack(): boolean;
}

/** The start leads on only once: who goes back to it is stuck there. */
const START_DEPTH = 2;

/** Draws the two upper screens, one over the other, and moves them as the position goes. */
export function Layers({
  state,
  position,
  startAnew,
  ...settings
}: Navigation & ScreenSettings & { startAnew(): void }) {
  const { app, goBack } = settings;
  const { routeStack, baseOffset } = state;
  const top = peek(routeStack);
  const below = peek(routeStack, 1);
  const { axis, topFrom, lowerTo, fadesIn, dimsLower } = useScreenMove(top);
  const showsLower = !isOpaque(app, top);

  const range = (from: number, to: number) =>
    position.interpolate({ inputRange: [baseOffset, baseOffset + 1], outputRange: [from, to] });
  const shift = (from: number, to: number) =>
    ({ transform: [{ [axis]: range(from, to) }] }) as unknown as ViewProps['style'];

  // A screen that goes below another one, or comes back from there, stays as it was left.
  return (
    <View style={styles.window}>
      <Layer
        key={below?.id ?? 'none'}
        // What can be seen through the upper screen stays in its place.
        style={shift(0, showsLower ? 0 : lowerTo)}
        fader={dimsLower && <Animated.View style={[styles.fader, { opacity: range(0, 1) }]} />}
        isCovered
        isHidden={platformName() === 'web' && !state.move && !showsLower}
      >
        <LayerBoundary startAnew={startAnew}>
          {below && <OpenScreen {...settings} opening={below} topScreen={false} />}
        </LayerBoundary>
      </Layer>
      <Layer key={top?.id} style={[shift(topFrom, 0), fadesIn && { opacity: range(0, 1) }]}>
        <LayerBoundary
          goBack={routeStack.length > START_DEPTH ? goBack : undefined}
          startAnew={startAnew}
        >
          {top && <OpenScreen {...settings} opening={top} topScreen />}
        </LayerBoundary>
      </Layer>
      {/* The bare id is the key of a layer. */}
      <SecondTapShield key={`over ${getTop(state)?.id}`} />
    </View>
  );
}

/** How the screens move by the transition of the upper one, in the window as it is now. */
function useScreenMove(top: Route | undefined): ScreenMove {
  const { getTransitionStyle } = useServices();
  useWindowDimensions();
  const isAndroidStyle = (getTransitionStyle() || platformName()) === 'android';
  return getScreenMove(top?.transition, getScreenSize(), isAndroidStyle);
}

function Layer({
  style,
  fader,
  isCovered = false,
  isHidden = false,
  children,
}: {
  style: unknown;
  fader?: ReactNode;
  isCovered?: boolean;
  /** Nothing of the layer can be seen: a browser need not paint it. */
  isHidden?: boolean;
  children: ReactNode;
}) {
  // In a browser, the Tab key would reach the inputs of a covered screen.
  const inert = { inert: isCovered } as ViewProps;
  const layer = useRef<View>(null);
  useLayerFocus(layer, !isCovered);
  return (
    <Animated.View
      ref={layer}
      style={[styles.layer, style as ViewProps['style'], isHidden && hidden]}
      testID={isCovered ? 'covered-screen' : 'top-screen'}
      aria-hidden={isCovered}
      {...inert}
    >
      {children}
      {fader}
    </Animated.View>
  );
}

const passwordScreens = new Map<string, ComponentType<PasswordScreenProps>>([
  [TARGET_FORGOT_PASSWORD, ForgotPassword],
  [TARGET_RESET_PASSWORD, ResetPassword],
]);

interface OpenScreenProps extends ScreenSettings {
  opening: Opening;
  topScreen: boolean;
}

/** Tells everything on a screen which opening it belongs to. */
function OpenScreen(props: OpenScreenProps) {
  const { opening } = props;
  const services = useMemo(() => ({ getOpening: () => opening }), [opening]);
  return (
    <ServicesProvider value={services}>
      <RouteScreen {...props} />
    </ServicesProvider>
  );
}

function RouteScreen({ app, opening, topScreen, goBack, ...settings }: OpenScreenProps) {
  const { target = '', params } = opening;
  const PasswordScreen = passwordScreens.get(target);
  if (PasswordScreen) {
    const { layoutGuides } = settings;
    return <PasswordScreen layoutGuides={layoutGuides} datasourceId={getMainDatasourceId(app)} />;
  }
  if (!Object.hasOwn(app.components, target)) {
    return <ErrorScreen message="Screen Missing" onPress={topScreen ? goBack : undefined} />;
  }
  const component = app.components[target];
  return <Screen {...settings} component={component} params={params} topScreen={topScreen} />;
}

/** Whether a screen lets nothing of the one below it through. */
function isOpaque({ components, branding }: AppObject, { target = '' }: Route = {}): boolean {
  if (!Object.hasOwn(components, target)) return true;
  const backgroundColor = components[target].backgroundColor || '@background';
  return parseColor(normalizeColor(backgroundColor, branding))?.a === 1;
}

/** Only browsers have it. What changes on the layer meanwhile is laid out once it is seen again. */
const hidden = { visibility: 'hidden', contentVisibility: 'hidden' } as ViewProps['style'];

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: '#222', overflow: 'hidden' },
  layer: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  fader: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
});
