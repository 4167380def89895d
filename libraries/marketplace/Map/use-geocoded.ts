import { useEffect, useState } from 'react';
import { geocode } from '../../../platform/map/geocode';
import type { Position } from '../../../platform/map/types';

/** Every address is asked for once, whichever map needs it. */
const lookups = new Map<string, Promise<Position | undefined>>();

function lookUp(address: string, apiKey?: string): Promise<Position | undefined> {
  const running = lookups.get(address);
  if (running) return running;
  const lookup = geocode(address, apiKey).catch((error) => {
    lookups.delete(address);
    console.warn('An address could not be looked up', error);
    return undefined;
  });
  lookups.set(address, lookup);
  return lookup;
}

/** The positions of addresses that no record knows, as far as they have been found. */
export function useGeocoded(addresses: readonly string[], apiKey?: string) {
  const [found, setFound] = useState<Record<string, Position>>({});
  const wanted = JSON.stringify(addresses);

  useEffect(() => {
    for (const address of JSON.parse(wanted) as string[]) {
      lookUp(address, apiKey).then((position) => {
        if (position) setFound((before) => ({ ...before, [address]: position }));
      });
    }
  }, [wanted, apiKey]);

  return found;
}
