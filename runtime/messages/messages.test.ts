/*
 * Checks that the message tables are complete, and which language is chosen for a device whose
 * language is set by hand.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as messages from '.';
import { languageCodes } from './message-table';

const device = vi.hoisted(() => ({ language: 'en' }));
vi.mock('../../platform/locale', () => ({ getUserLanguageCode: () => device.language }));

beforeEach(() => {
  device.language = 'en';
});

const { getLocalizedText, ...tables } = messages;

test('every message speaks every language', () => {
  expect(Object.keys(tables)).toHaveLength(18);
  for (const [name, table] of Object.entries(tables)) {
    const shape = Object.keys(table.en);
    for (const code of languageCodes) {
      const entry = table[code];
      expect(Object.keys(entry), `${name} in ${code}`).toEqual(shape);
      expect(Object.values(entry).every(Boolean), `${name} in ${code}`).toBe(true);
    }
  }
});

// The name constructor is inherited by plain objects, so only a lookup of own keys falls back to
// English for it, as for the untranslated nl.
test.each([
  ['fr', 'Choisissez la photo'],
  ['nl', 'Choose Photo'],
  ['constructor', 'Choose Photo'],
])('a device set to "%s" reads "%s"', (language, text) => {
  device.language = language;
  expect(getLocalizedText(messages.choosePhotoMessages).body).toBe(text);
});
