/*
 * Takes uploads as Base64 inside JSON, stores the decoded bytes under a random name and serves
 * them again by that name. The ending of the uploaded file's name is kept: it decides at upload
 * whether the bytes are described as a picture, and at download which type they are sent with.
 * Both routes must be given the same uploads folder.
 */
import { randomUUID } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { objectOf, refuse } from '../requests';
import type { Service } from '../service';
import { hashUpload } from './blurred-preview';
import { readPictureHeader } from './picture-header';
import { storeFile } from './stored-files';

const MEGABYTE = 1024 * 1024;
const LARGEST_FILE = 50 * MEGABYTE;
/** Base64 takes four characters for three bytes; the rest is for the file's name. */
const LARGEST_BODY = Math.ceil(LARGEST_FILE / 3) * 4 + MEGABYTE;

const PICTURE_TYPES: Record<string, string> = {
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
};

/** Of a text of this size with millions of values, the reading alone holds up everybody for a minute. */
const MOST_VALUES = 1000;

export function addUploadRoute(app: FastifyInstance, { uploadsFolder }: Service) {
  const readJson = app.getDefaultJsonParser('error', 'error');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    const text = String(body);
    // Counts pieces without parsing, and stops at the limit. {"filename":"a","data":"b"} gives 3
    // pieces; commas and brackets within the name count too, while Base64 has none.
    if (text.split(/[,[{]/, MOST_VALUES).length < MOST_VALUES) return readJson(request, text, done);
    done(refuse(400, 'An upload needs a "filename" and its "data", and nothing else.'));
  });

  app.post('/uploads', { bodyLimit: LARGEST_BODY }, async (request) => {
    const { filename, data } = objectOf(request.body);
    if (typeof filename !== 'string' || typeof data !== 'string') {
      throw refuse(400, 'An upload needs a "filename" and its "data".');
    }
    // Node skips characters that are not Base64 instead of failing, so a "data:" address would be
    // stored as garbage without this check.
    if (!data || !/^[A-Za-z0-9+/]+={0,2}$/.test(data)) {
      throw refuse(400, '"data" must be the plain Base64 form of the file.');
    }
    const bytes = Buffer.from(data, 'base64');
    // The limit on the body leaves a megabyte for the name, which a file slightly too large could
    // fill instead.
    if (bytes.length > LARGEST_FILE) throw refuse(413, 'Files may be up to 50 MB large.');

    // "Photo.JPG" gives ".jpg" and "notes" gives "". With nothing but letters and digits after the
    // dot, the ending cannot lead out of the folder.
    const ending = /\.[a-z0-9]{1,8}$/.exec(filename.toLowerCase())?.[0] ?? '';
    // Runs before the file is stored, so a failure here leaves nothing behind.
    const picture = ending in PICTURE_TYPES ? await describe(bytes) : {};
    const url = `${randomUUID()}${ending}`;
    await storeFile(uploadsFolder, url, bytes);
    return { url, filename, size: bytes.length, ...picture };
  });
}

/** Uploaded pictures and other files, under the names that their uploads were answered with. */
export function addFileRoute(app: FastifyInstance, { uploadsFolder }: Service) {
  app.get('/:name', async (request, reply) => {
    const { name } = request.params as { name: string };
    // Parameters arrive decoded and may hold slashes. One dot at most, with word characters on
    // both sides, keeps the path within the folder.
    if (!/^[\w-]+(\.\w+)?$/.test(name)) throw refuse(404, 'There is no such file.');
    const bytes = await readFile(join(uploadsFolder, name)).catch(() => {
      throw refuse(404, 'There is no such file.');
    });
    const pictureType = PICTURE_TYPES[extname(name)];
    // Browsers save such a file instead of opening it as a page of this service.
    if (!pictureType) reply.header('content-disposition', 'attachment');
    return reply
      .type(pictureType ?? 'application/octet-stream')
      .header('x-content-type-options', 'nosniff')
      .header('cache-control', 'public, max-age=31536000, immutable')
      .send(bytes);
  });
}

async function describe(bytes: Buffer) {
  const { isSizeCertain, ...header } = readPictureHeader(bytes);
  const { width, height, orientation = 1 } = header;
  // As the picture is shown: phones store some lying on their side.
  const size = orientation > 4 ? { width: height, height: width } : { width, height };
  // The hash gets width and height as stored, not as turned above, because they have to fit the
  // bytes. Undefined drops out of the JSON answer.
  const blurHash = isSizeCertain ? await hashUpload({ ...header, bytes }) : undefined;
  return { ...size, metadata: { ...size, blurHash } };
}
