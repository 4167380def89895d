import { alert } from '../../platform/alert';
import { hasInAppBrowser, openInAppBrowser, openWithSystem } from '../../platform/links';
import { evaluateBinding } from '../bindings/evaluation';
import { normalizeURL } from '../client/urls';
import type { TextWithBindings } from '../types';
import { type ActionRun, type Handler, readValue } from './run';

export const externalLink: Handler<'externalLink'> = async (run) => {
  const url = Array.isArray(run.options.url) ? joinLink(run) : readValue(run.values, 'url');
  if (url) await openLink(String(url), run.options.useSystemBrowser);
  return 'done';
};

/** An address of literal and bound parts: what is bound must not end its query or change its meaning. */
function joinLink({ options, state, context }: ActionRun<'externalLink'>): string {
  return (options.url as TextWithBindings).reduce<string>((link, part) => {
    const text = String(evaluateBinding(part, { ...context, state, isAction: true }) ?? '');
    const isInQuery = typeof part !== 'string' && link.startsWith('http') && link.includes('?');
    return link + (isInQuery ? text.replace(/[%#&]/g, encodeURIComponent) : text);
  }, '');
}

/** Opens a page inside the app where that is possible, everything else with the system. */
async function openLink(address: string, useSystemBrowser = false): Promise<void> {
  const url = normalizeURL(address);
  try {
    const isPage = /^https?:\/\//.test(url);
    if (isPage && !useSystemBrowser && hasInAppBrowser()) await openInAppBrowser(url);
    else await openWithSystem(url);
  } catch (error) {
    console.log('-------------> ERROR:', error);
    alert('Could not load link', url, [{ text: 'OK' }]);
  }
}
