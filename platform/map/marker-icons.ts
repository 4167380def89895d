import * as leaflet from 'leaflet';
import { pictureAddress } from '../picture-address';
import { STEP } from './camera';
import type { MapMarker } from './types';

const DRAWING = `<svg xmlns="http://www.w3.org/2000/svg" width="42" height="50" viewBox="-4 0 42 50">
  <path style="filter:drop-shadow(0 2px 2px rgba(0,0,0,.35))" fill="#dd1b4c" stroke="#fff" stroke-width="1.5" d="M17 42C13 33 3 27 3 16a14 14 0 0 1 28 0c0 11-10 17-14 26z"/>
  <circle cx="17" cy="16" r="5.5" fill="#fff"/>
</svg>`;

/** One picture for all pins: hundreds of drawings would keep a cheap phone busy. */
const PIN = `data:image/svg+xml,${encodeURIComponent(DRAWING)}`;

/** The standard pin, or a round picture. */
export function markerIcon({ picture, aside = 0 }: Pick<MapMarker, 'picture' | 'aside'>) {
  const shift = aside * STEP;
  if (!picture) {
    return leaflet.icon({ iconUrl: PIN, iconSize: [42, 50], iconAnchor: [21 - shift, 42] });
  }

  const image = document.createElement('img');
  image.src = pictureAddress(picture.uri);
  image.alt = '';
  image.style.cssText =
    'width:40px;height:40px;border-radius:50%;border:3px solid #fff;object-fit:cover;' +
    'background:#ccc;box-shadow:0 2px 5px rgba(0,0,0,.35)';
  const iconAnchor: leaflet.PointTuple = [23 - shift, 23];
  return leaflet.divIcon({ html: image, className: '', iconSize: [46, 46], iconAnchor });
}

export const userIcon = () =>
  leaflet.divIcon({
    html: `<div style="width:14px;height:14px;border-radius:50%;border:3px solid #fff;background:#1a73e8;box-shadow:0 0 0 8px rgba(26,115,232,.18),0 1px 4px rgba(0,0,0,.4)"></div>`,
    className: '',
    iconSize: [20, 20],
  });
