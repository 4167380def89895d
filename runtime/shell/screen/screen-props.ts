import type { DimensionValue } from 'react-native';
import type { LayoutGuides, ScreenDefinition } from '../../types';
import type { ScreenController } from './screen-controller';

/** What a screen is drawn from. */
export interface ScreenViewProps {
  component: ScreenDefinition;
  topScreen: boolean;
  /** The screen is on top and has its data. */
  active: boolean;
  loading: boolean;
  refreshing: boolean;
  layoutGuides: LayoutGuides;
  previewType?: string;
  controller: ScreenController;
}

/** The part of it that scrolls also has to leave room for the edges of the device. */
export interface ScreenBodyProps extends ScreenViewProps {
  padding: { paddingTop: number; paddingBottom: DimensionValue };
}
