import { View, type ViewStyle } from 'react-native';
import { PlacedBody } from '../../layout/PlacedBody';
import { isPlacedScreen } from '../../layout/positions';
import type { BaseProps } from '../../types';

/** Draws the objects of another definition in the place of one object, laid out in their own way. */
export function ComponentInstance({ app, object, listItemId, pushId, renderObject }: BaseProps) {
  const id: string = object.attributes?.componentId;
  const component = Object.hasOwn(app.components, id) ? app.components[id] : undefined;
  if (!component) return null;
  const isPlaced = isPlacedScreen(component);
  const { body } = component.layout;
  const drawn = body.map((child) => renderObject({ object: child, isPlaced }));
  return (
    <View style={object.layout as ViewStyle}>
      {isPlaced ? (
        <PlacedBody objects={body} listItemId={listItemId} pushId={pushId}>
          {drawn}
        </PlacedBody>
      ) : (
        drawn
      )}
    </View>
  );
}
