import { StyleSheet, View, type ViewStyle } from 'react-native';
import { platformName } from '../../platform/platform-name';
import type { BaseProps } from '../types';

/**
 * The flex containers of a layout tree. "box-none" lets taps through wherever a container has no
 * child, so that the pinned objects of a screen don't cover its scrolling body.
 */

type ContainerProps = Pick<BaseProps, 'object' | 'children'>;

const layoutOf = ({ object }: ContainerProps) => object.layout as ViewStyle | undefined;

export function Wrapper(props: ContainerProps) {
  return <View style={[layoutOf(props), tapThrough]}>{props.children}</View>;
}

export function Row(props: ContainerProps) {
  return <View style={[row, layoutOf(props), tapThrough]}>{props.children}</View>;
}

export function Column(props: ContainerProps) {
  // Without it a browser lets a column shrink below what it holds.
  const minHeight = platformName() === 'web' ? ({ minHeight: 'min-content' } as object) : null;
  return <View style={[column, layoutOf(props), minHeight, tapThrough]}>{props.children}</View>;
}

export function RowSpacer(props: ContainerProps) {
  return <View style={[{ minHeight: 1 }, layoutOf(props), tapThrough]} />;
}

export function ColumnSpacer(props: ContainerProps) {
  return <View style={[{ minWidth: 1 }, layoutOf(props), tapThrough]} />;
}

const row: ViewStyle = { flexDirection: 'row', alignItems: 'flex-start' };
const column: ViewStyle = { flexDirection: 'column', justifyContent: 'flex-start' };

/** Browsers get "box-none" from style sheets alone: as a plain style it has no effect there. */
export const { tapThrough } = StyleSheet.create({ tapThrough: { pointerEvents: 'box-none' } });
