import { PixelRatio } from 'react-native';
import { platformName } from './platform-name';

export interface Size {
  width: number;
  height: number;
}

type Parameters = Record<string, string | number | undefined>;

let domain = '';

/** Tells whose addresses take sizing parameters; the app's start does so once. */
export function setImageCDNDomain(name: string): void {
  domain = name;
}

/**
 * Asks the image CDN for a picture in the size at which it is drawn. Without a size yet there is no
 * source: the picture would be loaded twice. Addresses elsewhere stay as they are.
 */
export function applyImgixParameters<Source>(
  source: Source,
  layout: Size | undefined,
  extra: Parameters = {},
): Source | string | null {
  if (!layout) return null;
  const address = hasAddress(source) ? source.uri : source;
  if (typeof address !== 'string' || !domain || !address.includes(domain)) return source;

  const [base, queryText = ''] = address.split(/[?#]/);
  const query = parseQuery(queryText);
  const uri = `${base}?${writeQuery({
    ...getDimensions(query, layout),
    dpr: Math.max(PixelRatio.get(), 2),
    auto: platformName() === 'web' ? 'format,compress' : 'compress',
    ...extra,
    ...query,
  })}`;
  return hasAddress(source) ? { ...source, uri } : uri;
}

const hasAddress = (source: unknown): source is { uri: string } =>
  typeof source === 'object' && source !== null && 'uri' in source;

function getDimensions(query: Parameters, { width, height }: Size): Parameters {
  const fitted: Parameters = height > width ? { h: height } : { w: width };
  if ('width' in query) fitted.w = Number.parseInt(String(query.width), 10);
  if ('height' in query) {
    fitted.h = Number.parseInt(String(query.height), 10);
    fitted.w ??= width;
  }
  return fitted;
}

function parseQuery(text: string): Parameters {
  const pairs = text.split('&').filter(Boolean);
  return Object.fromEntries(pairs.map((pair) => pair.split('=') as [string, string]));
}

const writeQuery = (parameters: Parameters) =>
  Object.entries(parameters)
    .map(([key, value]) => (value === undefined ? key : `${key}=${value}`))
    .join('&');
