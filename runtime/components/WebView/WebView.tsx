import { View, type ViewStyle } from 'react-native';
import { WebPage } from '../../../platform/web-page/WebPage';
import type { BaseProps } from '../../types';
import { ActionWrapper } from '../ActionWrapper/ActionWrapper';
import { useBoundValue } from '../bound-value';
import { getPageAddress } from './page-address';

/** Shows a web page inside the screen. */
export function WebView({ object, bindingData, listItemId }: BaseProps) {
  const { attributes = {}, layout } = object;
  const uri = useBoundValue(attributes.uri, listItemId);
  const height = layout?.height ?? attributes.height;
  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[layout as ViewStyle, { height }]}
    >
      <View style={{ flex: 1 }}>
        <WebPage address={getPageAddress(object, bindingData, uri)} title={attributes.name} />
      </View>
    </ActionWrapper>
  );
}
