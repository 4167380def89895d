import { pictureAddress } from '../picture-address';
import { DocumentLink } from './DocumentLink';
import type { WebPageProps } from './types';

/** Another page inside the app, as large as its box. It cannot lead the app itself elsewhere. */
export function WebPage({ address, title, isDocument }: WebPageProps) {
  const source = pictureAddress(address);
  if (isDocument && source) {
    const link = { href: source, hrefAttrs: { target: 'blank', rel: 'noopener' } };
    return <DocumentLink {...link}>{title}</DocumentLink>;
  }
  return (
    <iframe
      // The same frame with another address would be a step in the browser's history.
      key={source}
      src={source || undefined}
      title={title}
      sandbox={`allow-scripts allow-forms allow-popups allow-downloads${
        isOwnPage(source) ? '' : ' allow-same-origin'
      }`}
      // A frame in the flow would be at least 150 points high.
      style={{ position: 'absolute', width: '100%', height: '100%', border: 'none' }}
    />
  );
}

/** With the app's own origin, scripts in the frame could take down its walls. */
function isOwnPage(address: string): boolean {
  const { href, origin } = window.location;
  try {
    return new URL(address, href).origin === origin;
  } catch {
    return true;
  }
}
