import type { FastifyInstance } from 'fastify';
import { refuse } from '../requests';
import { emptyPlate } from '../sample/illustrations';
import { drawPicture } from '../sample/pictures';

/** App assets that are not packaged with the app. None is kept here, so a neutral picture serves. */
export function addAssetRoute(app: FastifyInstance) {
  app.get('/:name', async (request, reply) => {
    const { name } = request.params as { name: string };
    if (!/\.(png|jpe?g|gif|webp)$/.test(name)) throw refuse(404, 'There is no such asset.');
    const picture = { drawing: emptyPlate, ground: '#ece8e1', width: 600, height: 600 };
    return reply.type('image/png').send(await drawPicture(picture));
  });
}
