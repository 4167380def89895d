import { useEffect, useRef, useState } from 'react';
import { loadLate } from '../late-loading';
import type { BrowserMap } from './browser-map';
import { MAP_BACKGROUND } from './street-grid';
import type { MapViewProps } from './types';

/** A map that can be dragged and zoomed. What draws it is loaded with the first map. */
export function MapView({ kind, showsUser, markers, search }: MapViewProps) {
  const box = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<BrowserMap>();

  useEffect(() => {
    let current: BrowserMap | undefined;
    let isGone = false;
    loadLate(() => import('./browser-map'))
      .then(({ BrowserMap }) => {
        if (isGone || !box.current) return;
        current = new BrowserMap(box.current, kind);
        setMap(current);
      })
      .catch((error) => console.error('The map could not be drawn', error));
    return () => {
      isGone = true;
      current?.remove();
      setMap(undefined);
    };
  }, [kind]);

  useEffect(() => map?.showMarkers(markers, search), [map, markers, search]);
  useEffect(() => {
    if (showsUser) map?.followUser();
  }, [map, showsUser]);

  return (
    <section
      ref={box}
      aria-label="Map"
      style={{ position: 'absolute', inset: 0, background: MAP_BACKGROUND }}
    />
  );
}
