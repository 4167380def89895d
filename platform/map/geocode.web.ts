import type { Position } from './types';

const SERVICE = 'https://maps.googleapis.com/maps/api/geocode/json';

/** Asks the map vendor where an address is; without a key for its service nobody knows. */
export async function geocode(address: string, apiKey?: string): Promise<Position | undefined> {
  if (!apiKey) return undefined;
  const response = await fetch(`${SERVICE}?${new URLSearchParams({ address, key: apiKey })}`);
  const { results } = (await response.json()) as {
    results?: { geometry: { location: { lat: number; lng: number } } }[];
  };
  const place = results?.[0]?.geometry.location;
  return place && { latitude: place.lat, longitude: place.lng };
}
