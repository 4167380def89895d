/*
 * Answers questions about places from the fixed list, without asking any outside service. A search
 * hands out ids, and the lookup by `placeId` turns one of them into a full location.
 */
import type { FastifyInstance } from 'fastify';
import { type Query, refuse, textOf } from '../requests';
import { type Coordinates, coordinatesOf, kilometresBetween } from './coordinates';
import { locationOf, PLACES, type Place } from './place-list';

const nearestFirst = (to: Coordinates) => (a: Place, b: Place) =>
  kilometresBetween(to, a.coordinates) - kilometresBetween(to, b.coordinates);

/** Names the position of a device after the nearest place. */
export function addDeviceLocationRoute(app: FastifyInstance) {
  app.get('/device-location', async (request) => {
    const { latitude, longitude } = request.query as Query;
    const coordinates = coordinatesOf(latitude, longitude);
    // Sorts a copy, since all requests share PLACES and searches rely on its order.
    const [nearest] = PLACES.toSorted(nearestFirst(coordinates));
    // The device's own coordinates come last and replace those of the nearest place, which lends
    // only its name and address.
    return { ...locationOf(nearest), coordinates };
  });
}

export function addPlaceSearchRoutes(app: FastifyInstance) {
  app.get('/proxy-api/google/:appId', async (request) => {
    const query = request.query as Query;
    const text = textOf(query, 'search');
    if (!text) throw refuse(400, '"search" is missing.');
    const search = text.trim().toLowerCase();
    const found = PLACES.filter((place) =>
      locationOf(place).fullAddress.toLowerCase().includes(search),
    );
    // Sorting has to come before the cut to five, or near places could be lost. Without a latitude
    // the order of the list stands.
    if (query.latitude) found.sort(nearestFirst(coordinatesOf(query.latitude, query.longitude)));
    return found.slice(0, 5).map(({ id, street, city }) => ({
      primaryText: street,
      secondaryText: `${city}, USA`,
      id,
    }));
  });

  app.get('/google', async (request) => {
    const place = PLACES.find(({ id }) => id === (request.query as Query).placeId);
    if (!place) throw refuse(404, 'There is no such place.');
    return locationOf(place);
  });
}
