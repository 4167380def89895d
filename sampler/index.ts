import { root } from '../app-definition/root';
import { defineApp } from '../language/define';
import type { AppObject } from '../runtime/types';
import { contents, dish } from './contents';
import { datasources } from './data-model';
import { lists, longList, reversedList } from './lists';
import { tables } from './table';
import { named, SCREENS } from './words';

const screens = [contents, dish, longList, reversedList, lists, tables];

/** A small app of its own that opens with one screen; with its contents if there is no such screen. */
export function openSampler(name: string): AppObject {
  const first = screens.find(({ id }) => id === named(name).id) ?? contents;
  return defineApp(
    { ...root, datasources, launchComponentId: first.id, authComponentId: first.id },
    screens,
  );
}

export { SCREENS };
