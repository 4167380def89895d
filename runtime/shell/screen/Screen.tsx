import { memo, useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useWindowDimensions } from 'react-native';
import { ServicesProvider, useServices } from '../../context/services';
import type { LayoutGuides, RouteParams, ScreenDefinition, ScreenServices } from '../../types';
import { ScreenView } from './ScreenView';
import { ScreenController } from './screen-controller';

interface ScreenProps {
  component: ScreenDefinition;
  params?: RouteParams;
  /** The screen is the one in use, not the one below it. */
  topScreen: boolean;
  layoutGuides: LayoutGuides;
  previewType?: string;
}

/** One open screen: its data, its services and its drawing. */
export const Screen = memo(function Screen({
  component,
  params,
  topScreen,
  layoutGuides,
  previewType,
}: ScreenProps) {
  const [controller] = useState(() => new ScreenController());
  const { loaded, loading, refreshing } = useSyncExternalStore(
    controller.subscribe,
    controller.getState,
  );
  const screenServices = useScreenServices(controller, { component, params, layoutGuides });
  useController(controller, { component, params, topScreen }, screenServices);

  // While it is covered, nothing of this changes, and the screen is not drawn again.
  return (
    <ServicesProvider value={screenServices}>
      <ScreenView
        component={component}
        topScreen={topScreen}
        active={topScreen && loaded}
        loading={topScreen && loading}
        refreshing={topScreen && refreshing}
        layoutGuides={layoutGuides}
        previewType={previewType}
        controller={controller}
      />
    </ServicesProvider>
  );
});

/** What the screen tells the objects on it. */
function useScreenServices(
  { setDirty, awaitRecords }: ScreenController,
  { component, params, layoutGuides }: Pick<ScreenProps, 'component' | 'params' | 'layoutGuides'>,
): ScreenServices {
  const { width, height } = useWindowDimensions();
  // biome-ignore lint/correctness/useExhaustiveDependencies: objects are drawn for the window's size.
  return useMemo(
    () => ({
      getParams: () => params ?? {},
      setDirty,
      awaitRecords,
      getBinding: () => null,
      getBindings: () => ({}),
      getBindingsList: () => [],
      getComponent: () => component,
      getLayoutGuides: () => layoutGuides,
    }),
    [setDirty, awaitRecords, component, params, layoutGuides, width, height],
  );
}

/** Opens the controller with the screen, hands it every change, and closes it. */
function useController(
  controller: ScreenController,
  { component, params, topScreen }: Pick<ScreenProps, 'component' | 'params' | 'topScreen'>,
  screenServices: ScreenServices,
): void {
  const enclosing = useServices();
  const services = useMemo(
    () => ({ ...enclosing, ...screenServices }),
    [enclosing, screenServices],
  );
  const isOpen = useRef(false);

  useEffect(() => {
    const settings = { component, params, topScreen, services };
    if (isOpen.current) controller.update(settings);
    else controller.open(settings);
    isOpen.current = true;
  }, [controller, component, params, topScreen, services]);

  useEffect(
    () => () => {
      isOpen.current = false;
      controller.close();
    },
    [controller],
  );
}
