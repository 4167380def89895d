/*
 * Hands the object and its bound data to one ActionWrapper and lays the drawn children in a single
 * view inside it.
 */
import { View, type ViewStyle } from 'react-native';
import { tapThrough } from '../../layout/containers';
import type { BaseProps, LayoutNode } from '../../types';
import { ActionWrapper } from '../ActionWrapper/ActionWrapper';

/** Objects that belong together, and can be tapped as one. */
export function Group({ object, bindingData, children }: BaseProps) {
  // With a non-empty groupType the wrapper gets no layout style and the inner view takes flex 1;
  // otherwise the wrapper carries the layout and the view fills its height.
  const isOldFormat = Boolean((object as LayoutNode & { groupType?: string }).groupType);
  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={isOldFormat ? undefined : (object.layout as ViewStyle)}
    >
      <View style={[isOldFormat ? { flex: 1 } : { height: '100%' }, tapThrough]}>{children}</View>
    </ActionWrapper>
  );
}
