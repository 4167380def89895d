import { isMap, mapObject, type ValueMap } from '../values/maps';

export interface DeepLink {
  /** The screen to open. */
  screen?: string;
  /** The screen to put under it. */
  prevScreen?: string;
  params?: ValueMap;
  [key: string]: unknown;
}

/** Reads what stands behind the last "/" of a link, up to a "#"; bad parameters count as none. */
export function parseURL(url: string | null | undefined): DeepLink {
  const [address] = (url ?? '').split('#');
  const segment = address.split('/').at(-1) ?? '';
  const link: DeepLink = {};
  for (const [name, value] of new URLSearchParams(segment.slice(segment.indexOf('?') + 1))) {
    const [, outer, inner] = /^([^[]+)\[([^\]]*)\]$/.exec(name) ?? [];
    if (!outer) link[name] = value;
    else link[outer] = { ...(isMap(link[outer]) && link[outer]), [inner]: value };
  }
  const params: unknown = link.params;
  if (typeof params === 'string') link.params = parseParams(params);
  return link;
}

function parseParams(text: string): ValueMap {
  try {
    const params: unknown = JSON.parse(text);
    return isMap(params) ? mapObject(params, String) : {};
  } catch {
    return {};
  }
}
