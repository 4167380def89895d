import { useLayoutEffect, useMemo } from 'react';
import { objectTypes } from '../../constants';
import { useServices } from '../../context/services';
import { fitPinnedBars } from '../../layout/pinned-bars';
import { isPlacedScreen } from '../../layout/positions';
import { getPushTree } from '../../layout/push-tree/screen-push-tree';
import { useDeviceType } from '../../layout/ResponsiveComponent';
import type { LayoutNode, ScreenDefinition } from '../../types';
import type { ScreenViewProps } from './screen-props';

/** What the builder's picture of a phone covers at the top. */
const PREVIEW_FRAME = 64;

/** What is pinned over the body of a screen. */
export function useOverlays({
  component,
  layoutGuides,
  previewType,
}: Pick<ScreenViewProps, 'component' | 'layoutGuides' | 'previewType'>): LayoutNode[] {
  const services = useServices();
  const device = useDeviceType();
  const isPlaced = isPlacedScreen(component);
  const top = previewType === 'mobile' ? PREVIEW_FRAME : layoutGuides.top;
  const { bottom } = layoutGuides;

  const overlays = useMemo(
    () =>
      isPlaced
        ? fitPinnedBars(component, device, { top, bottom })
        : component.layout.fixed.map(spanOverlay),
    [isPlaced, component, device, top, bottom],
  );
  useLayoutEffect(() => {
    if (!isPlaced) return;
    getPushTree(services).addObjects(overlays, device);
  }, [isPlaced, services, overlays, device]);
  return overlays;
}

/** A pinned object spans the whole screen, and its children stand somewhere in it. */
const spanOverlay = ({ attributes, layout, ...object }: LayoutNode): LayoutNode => ({
  ...object,
  attributes: { ...attributes, height: '100%' },
  layout: { ...layout, height: '100%' },
});

/** Whether the pinned objects begin at the top, and not below a spacer or at the lower edge. */
export const beginsAtTop = ({ layout }: ScreenDefinition): boolean =>
  layout.fixed.some(({ children: [first] = [] }) => {
    const hangs = first?.layout?.bottom !== undefined && first.layout.top === undefined;
    return first?.type !== objectTypes.COLUMN_SPACER && !hangs;
  });
