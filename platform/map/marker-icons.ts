import * as leaflet from 'leaflet';
import { pictureAddress } from '../picture-address';
import { STEP } from './camera';
import type { MapMarker } from './types';

const PIN = `<svg width="34" height="44" viewBox="0 0 34 44" style="display:block;filter:drop-shadow(0 2px 2px rgba(0,0,0,.35))">
  <path fill="#dd1b4c" stroke="#fff" stroke-width="1.5" d="M17 42C13 33 3 27 3 16a14 14 0 0 1 28 0c0 11-10 17-14 26z"/>
  <circle cx="17" cy="16" r="5.5" fill="#fff"/>
</svg>`;

/** The standard pin, or a round picture. */
export function markerIcon({ picture, aside = 0 }: Pick<MapMarker, 'picture' | 'aside'>) {
  const icon = (html: string | HTMLElement, size: leaflet.PointTuple, [x, y]: leaflet.PointTuple) =>
    leaflet.divIcon({ html, className: '', iconSize: size, iconAnchor: [x - aside * STEP, y] });
  if (!picture) return icon(PIN, [34, 44], [17, 42]);

  const image = document.createElement('img');
  image.src = pictureAddress(picture.uri);
  image.alt = '';
  image.style.cssText =
    'width:40px;height:40px;border-radius:50%;border:3px solid #fff;object-fit:cover;' +
    'background:#ccc;box-shadow:0 2px 5px rgba(0,0,0,.35)';
  return icon(image, [46, 46], [23, 23]);
}

export const userIcon = () =>
  leaflet.divIcon({
    html: `<div style="width:14px;height:14px;border-radius:50%;border:3px solid #fff;background:#1a73e8;box-shadow:0 0 0 8px rgba(26,115,232,.18),0 1px 4px rgba(0,0,0,.4)"></div>`,
    className: '',
    iconSize: [20, 20],
  });
