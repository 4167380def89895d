import { WebView } from 'react-native-webview';
import { openWithSystem } from '../links';
import { platformName } from '../platform-name';
import { DocumentLink } from './DocumentLink';
import type { WebPageProps } from './types';

/** Another page inside the app, as large as its box. */
export function WebPage({ address, title, isDocument }: WebPageProps) {
  if (isDocument && address && platformName() === 'android') {
    return <DocumentLink onPress={() => openWithSystem(address)}>{title}</DocumentLink>;
  }
  return (
    <WebView
      source={address ? { uri: address } : { html: '' }}
      accessibilityLabel={title}
      // The page scrolls, also where it lies in something that scrolls.
      nestedScrollEnabled
      style={{ flex: 1, backgroundColor: 'rgba(0,0,0,0)' }}
    />
  );
}
