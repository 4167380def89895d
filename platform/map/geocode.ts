import { geocodeAsync } from 'expo-location';
import type { Position } from './types';

/** Asks the phone where an address is. */
export async function geocode(address: string, _apiKey?: string): Promise<Position | undefined> {
  const [place] = await geocodeAsync(address);
  return place;
}
