import type { FastifyInstance } from 'fastify';
import type { Query } from '../records/list-request';
import { refuse } from '../refusal';
import { type Coordinates, kilometresBetween } from './distance';
import { locationOf, PLACES, type Place } from './place-list';

const nearestFirst = (to: Coordinates) => (a: Place, b: Place) =>
  kilometresBetween(to, a.coordinates) - kilometresBetween(to, b.coordinates);

function coordinatesOf({ latitude, longitude }: Query): Coordinates | undefined {
  if (latitude === undefined && longitude === undefined) return undefined;
  const coordinates = { latitude: Number(latitude), longitude: Number(longitude) };
  if (Math.abs(coordinates.latitude) <= 90 && Math.abs(coordinates.longitude) <= 180) {
    return coordinates;
  }
  throw refuse(400, 'These are no coordinates.');
}

/** Names the position of a device after the nearest place. */
export function addDeviceLocationRoute(app: FastifyInstance) {
  app.get('/device-location', async (request) => {
    const coordinates = coordinatesOf(request.query as Query);
    if (!coordinates) throw refuse(400, 'The coordinates are missing.');
    const [nearest] = PLACES.toSorted(nearestFirst(coordinates));
    return { ...locationOf(nearest), coordinates };
  });
}

export function addPlaceSearchRoutes(app: FastifyInstance) {
  app.get('/proxy-api/google/:appId', async (request) => {
    const query = request.query as Query;
    if (typeof query.search !== 'string') throw refuse(400, '"search" is missing.');
    const search = query.search.trim().toLowerCase();
    const near = coordinatesOf(query);
    const found = PLACES.filter((place) =>
      locationOf(place).fullAddress.toLowerCase().includes(search),
    );
    if (near) found.sort(nearestFirst(near));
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
