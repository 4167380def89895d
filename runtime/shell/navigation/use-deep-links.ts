import { useEffect, useRef } from 'react';
import { getLaunchURL, onURL } from '../../../platform/links';
import { type DeepLink, parseURL } from '../../client/deep-links';

/** Calls the handler with each link that names a screen: the one that started the app, and later ones. */
export function useDeepLinks(handler: (link: DeepLink & { screen: string }) => void): void {
  const latest = useRef(handler);
  latest.current = handler;

  useEffect(() => {
    const follow = (url: string | null) => {
      const { screen, ...link } = parseURL(url);
      if (screen) latest.current({ ...link, screen });
    };
    getLaunchURL().then(follow, (error) => console.warn('The launch link is unreadable:', error));
    return onURL(follow);
  }, []);
}
