import { View, type ViewStyle } from 'react-native';
import { WebPage } from '../../../platform/web-page/WebPage';
import type { BaseProps } from '../../types';
import { ActionWrapper, inert, isTappable } from '../ActionWrapper/ActionWrapper';
import { useBoundValue } from '../bound-value';
import { getPageAddress, isDocument } from './page-address';

/** Shows a web page inside the screen. */
export function WebView({ object, bindingData, listItemId }: BaseProps) {
  const { attributes = {}, layout } = object;
  const uri = useBoundValue(attributes.uri, listItemId);
  const height = layout?.height ?? attributes.height;
  // A page that is there to be tapped would take the taps itself.
  const isTapped = isTappable(object);
  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[layout as ViewStyle, { height }]}
      label={attributes.name}
    >
      <View style={{ flex: 1, pointerEvents: isTapped ? 'none' : 'auto' }} {...(isTapped && inert)}>
        <WebPage
          address={getPageAddress(object, bindingData, uri)}
          title={attributes.name}
          isDocument={isDocument(object)}
        />
      </View>
    </ActionWrapper>
  );
}
