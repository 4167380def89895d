import { expect, test } from 'vitest';
import { openTestService } from './test-service';

const { service } = await openTestService();

test('a full disk is named as the cause, and leaves nothing half done', () => {
  const { db } = service;
  const [{ page_count: pages }] = db.all<{ page_count: number }>('PRAGMA page_count');
  db.all(`PRAGMA max_page_count = ${pages + 5}`);
  const write = (size: number) =>
    db.transaction(() => {
      db.run("INSERT INTO settings VALUES ('first', '')");
      db.run("INSERT INTO settings VALUES ('second', ?)", 'x'.repeat(size));
    });
  expect(() => write(100_000)).toThrow('database or disk is full');
  write(1);
});
