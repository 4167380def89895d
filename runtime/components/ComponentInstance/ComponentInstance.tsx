import { View, type ViewStyle } from 'react-native';
import type { BaseProps } from '../../types';

/** Draws the objects of another definition in the place of one object. */
export function ComponentInstance({ app, object, isPlaced, renderObject }: BaseProps) {
  const id: string = object.attributes?.componentId;
  const component = Object.hasOwn(app.components, id) ? app.components[id] : undefined;
  if (!component) return null;
  return (
    <View style={object.layout as ViewStyle}>
      {component.layout.body.map((child) => renderObject({ object: child, isPlaced }))}
    </View>
  );
}
