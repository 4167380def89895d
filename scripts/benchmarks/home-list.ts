/**
 * How long the home list takes with 500 vendors: open now, within a radius, nearest first, with
 * counts. It must stay below 50 ms.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DATASOURCE, FIELDS, TABLES } from '../../app-definition/data-ids';
import { locationOf, PLACES } from '../../local-service/places/place-list';
import { tableOf } from '../../local-service/records/model';
import { createRecord } from '../../local-service/records/records';
import { addCrowd } from '../../local-service/sample/crowd';
import { createServer, openService } from '../../local-service/server';

const { users, states, reviews } = FIELDS;
const folder = mkdtempSync(join(tmpdir(), 'roving-plates-'));
const service = openService(folder);
const { db } = service;

const state = createRecord(db, tableOf(TABLES.states), { [states.name]: 'Kansas' }).id;
const vendors = addCrowd(db, 500, { [users.state]: state });
db.transaction(() => {
  for (const vendor of vendors) {
    for (const rating of [4, 5]) {
      createRecord(db, tableOf(TABLES.reviews), {
        [reviews.rating]: rating,
        [reviews.vendor]: vendor,
      });
    }
  }
});

const filter = [
  [
    { value: 'true', type: 'true', field: users.vendor },
    {
      field: users.currentLocation,
      options: { radiusKms: 321.8688 },
      value: locationOf(PLACES[0]),
      type: 'distanceLessThan',
    },
    { field: users.availableUntil, value: new Date().toISOString(), type: '>' },
  ],
];
const query = new URLSearchParams({
  include: `belongsTo~${users.state}`,
  counts: `${users.reviewsReceived},${users.followers}`,
  sort: users.currentLocation,
  sortReference: '37.6872,-97.3301',
  column_filter: Buffer.from(JSON.stringify(filter)).toString('base64'),
});

const server = createServer(service);
const address = await server.listen({ port: 0, host: '127.0.0.1' });

async function measure(name: string, limit: string) {
  const url = `${address}/db/databases/${DATASOURCE}/tables/${TABLES.users}?${query}${limit}`;
  const times: number[] = [];
  let count = 0;
  for (let run = 0; run < 51; run += 1) {
    const start = performance.now();
    count = (await (await fetch(url)).json()).length;
    times.push(performance.now() - start);
  }
  const first = times.shift() ?? 0;
  times.sort((a, b) => a - b);
  const [median, slowest] = [times[25], times[49]].map((time) => time.toFixed(1));
  console.log(`${name}: ${count} vendors in ${median} ms, at most ${slowest} ms`);
  console.log(`  (the very first request, before the code is warm: ${first.toFixed(1)} ms)`);
}

await measure('One page', '&limit=20');
await measure('The map', '');

await server.close();
db.close();
rmSync(folder, { recursive: true });
