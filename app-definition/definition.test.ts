import { describe, expect, test, vi } from 'vitest';
import type { ScreenIdentity } from '../language/define';
import { libraries } from '../libraries';
import { hasIcon } from '../platform/MaterialIcon';
import * as vocabulary from '../runtime/constants';
import type {
  ActionGroup,
  Attributes,
  ChildDeclaration,
  LayoutNode,
  LibraryComponentManifest,
  PropDeclaration,
  ScreenDefinition,
} from '../runtime/types';
import { deepGet } from '../runtime/values/maps';
import { app } from '.';
import { DATASOURCE } from './data-ids';
import { SCREENS } from './screen-ids';

/** References that lead nowhere, and are meant to: what they would show stays empty. */
const KNOWN_DEAD_FIELDS = new Set(['c_a31dxd3udptf6oumfvjn9wcan']);
/** Makes an optional copy of a record after its push: a failed copy must not silence the push. */
const WRITES_AFTER_PUSH = new Set<string>([SCREENS.vendorScheduleSpotModal.id]);

const screens = Object.values(app.components);

/** Every fault as a line that names its screen, so that one run shows them all. */
function faultsOf(check: (screen: ScreenDefinition, fault: (text: string) => void) => void) {
  return screens.flatMap((screen) => {
    const faults: string[] = [];
    check(screen, (text) => faults.push(`${screen.name}: ${text}`));
    return faults;
  });
}

const nodesOf = ({ layout }: ScreenDefinition): LayoutNode[] => {
  const withChildren = (node: LayoutNode): LayoutNode[] => [
    node,
    ...(node.children ?? []).flatMap(withChildren),
  ];
  return [...layout.body, ...layout.fixed].flatMap(withChildren);
};

const groupsOf = (screen: ScreenDefinition): [string, ActionGroup][] =>
  Object.values(screen.actions).flatMap((groups) => Object.entries(groups));

// biome-ignore lint/suspicious/noExplicitAny: the check looks at whatever stands in the definition.
type Entry = Record<string, any>;

/** Every record inside a value, the value itself included. */
function* recordsIn(value: unknown): Generator<Entry> {
  if (typeof value !== 'object' || value === null) return;
  if (!Array.isArray(value)) yield value as Entry;
  for (const part of Object.values(value)) yield* recordsIn(part);
}

const manifestOf = ({ attributes = {} }: LayoutNode): LibraryComponentManifest | undefined =>
  app.libraryComponentManifests?.[attributes.libraryName]?.[attributes.componentName];

const libraryComponentsOf = (screen: ScreenDefinition) =>
  nodesOf(screen).filter(({ type }) => type === vocabulary.objectTypes.LIBRARY_COMPONENT);

const duplicates = (ids: string[]) => ids.filter((id, index) => ids.indexOf(id) !== index);

describe('screens', () => {
  test('are all in the index, under their ids and with their names', () => {
    const namesById = (entries: ScreenIdentity[]) =>
      Object.fromEntries(entries.map(({ id, name }) => [id, name]));
    expect(namesById(screens)).toEqual(namesById(Object.values(SCREENS)));
  });

  test('have one root for each layer', () => {
    const faults = faultsOf(({ layout }, fault) => {
      if (layout.body.length !== 1 || layout.fixed.length > 1) fault('more or less than one root');
      for (const root of [...layout.body, ...layout.fixed]) {
        if (root.type !== 'wrapper') fault(`${root.type} as a root`);
      }
    });
    expect(faults).toEqual([]);
  });

  test('share nothing that is written into when one of them is drawn', () => {
    const seen = new Set<Entry>();
    const faults = faultsOf((screen, fault) => {
      for (const record of recordsIn(screen)) {
        if (seen.has(record))
          fault(`${JSON.stringify(record).slice(0, 100)} stands elsewhere, too`);
        seen.add(record);
      }
    });
    expect(faults).toEqual([]);
  });

  test('share no ids of objects and groups', () => {
    expect(duplicates(screens.flatMap(nodesOf).map(({ id }) => id))).toEqual([]);
    expect(duplicates(screens.flatMap(groupsOf).map(([id]) => id))).toEqual([]);
  });

  test('give one id to one binding only', () => {
    const faults = faultsOf((screen, fault) => {
      const seen = new Map<string, string>();
      for (const record of recordsIn([screen.layout, screen.componentActions])) {
        if (record.type !== 'binding' || !record.id) continue;
        const content = JSON.stringify(record);
        if ((seen.get(record.id) ?? content) !== content) fault(`two bindings ${record.id}`);
        seen.set(record.id, content);
      }
    });
    expect(faults).toEqual([]);
  });

  test('are the same in every build', async () => {
    vi.resetModules();
    const again = await import('.');
    expect(JSON.stringify(again.app)).toBe(JSON.stringify(app));
  });
});

describe('library components', () => {
  const declarationsOf = ({ props, childComponents = [] }: LibraryComponentManifest) =>
    [...props, ...childComponents] as (PropDeclaration | ChildDeclaration)[];
  const COMMON = new Set(
    'libraryName componentName visibility styles width height opacity hidden'.split(' '),
  );

  function undeclared(attributes: Attributes, declared: { name: string }[]): string[] {
    const names = new Set(declared.map(({ name }) => name));
    return Object.keys(attributes).filter((name) => !names.has(name) && !COMMON.has(name));
  }

  test('exist, with a manifest that declares what screens set', () => {
    const faults = faultsOf((screen, fault) => {
      for (const node of libraryComponentsOf(screen)) {
        const { attributes = {} } = node;
        const { libraryName, componentName } = attributes;
        const manifest = manifestOf(node);
        if (!libraries[libraryName]?.[componentName]) {
          fault(`libraries/index.ts has no ${componentName} in "${libraryName}"`);
        }
        if (!manifest) {
          fault(`libraries/manifests.ts has no ${componentName} in "${libraryName}"`);
          continue;
        }
        const unknown = undeclared(attributes, declarationsOf(manifest));
        for (const child of manifest.childComponents ?? []) {
          const values = attributes[child.name] ?? {};
          unknown.push(...undeclared(values, child.props).map((name) => `${child.name}.${name}`));
        }
        for (const name of unknown) fault(`${componentName} declares no ${name}`);
      }
    });
    expect(faults).toEqual([]);
  });

  test('take the text styles that screens override', () => {
    const faults = faultsOf((screen, fault) => {
      for (const node of libraryComponentsOf(screen)) {
        const { props = [], childComponents = [] } = manifestOf(node) ?? {};
        const places: [Attributes, PropDeclaration[]][] = [
          [node.attributes ?? {}, props],
          ...childComponents.map((child): [Attributes, PropDeclaration[]] => [
            node.attributes?.[child.name] ?? {},
            child.props,
          ]),
        ];
        for (const [{ styles = {} }, declared] of places) {
          for (const [name, style] of Object.entries(styles as Record<string, Attributes>)) {
            const template = declared.find((property) => property.name === name)?.styles ?? {};
            for (const key of Object.keys(style)) {
              if (!(key in template)) fault(`${node.attributes?.componentName}: ${name}.${key}`);
            }
          }
        }
      }
    });
    expect(faults).toEqual([]);
  });

  test('name icons that exist', () => {
    const iconsOf = (node: LayoutNode): unknown[] => {
      const { attributes = {} } = node;
      const { props = [], childComponents = [] } = manifestOf(node) ?? {};
      const named = (values: Attributes, declared: PropDeclaration[]) =>
        declared.filter(({ type }) => type === 'icon').map(({ name }) => values[name]);
      return [
        ...named(attributes, props),
        ...childComponents.flatMap(({ name, props }) => named(attributes[name] ?? {}, props)),
        attributes.icon,
        ...(attributes.fields ?? []).map((field: Attributes) => field.icon),
      ];
    };
    const faults = faultsOf((screen, fault) => {
      for (const icon of nodesOf(screen).flatMap(iconsOf)) {
        if (typeof icon === 'string' && !hasIcon(icon)) fault(icon);
      }
    });
    expect(faults).toEqual([]);
  });
});

describe('actions', () => {
  test('are found by those who refer to them', () => {
    const faults = faultsOf((screen, fault) => {
      for (const node of nodesOf(screen)) {
        for (const { type, actionId } of recordsIn(node.attributes)) {
          if (type === 'actionRef' && !node.actions?.[actionId]) fault(`no group ${actionId}`);
        }
        for (const path of node.actionRefs ?? []) {
          const { props = [], childComponents = [] } = manifestOf(node) ?? {};
          const [, name] = path.split('.');
          const isDeclared = [...props, ...childComponents].some((entry) => entry.name === name);
          if (!isDeclared) fault(`${path} is undeclared`);
          if (deepGet(node, path.split('.'))?.type !== 'actionRef') fault(`${path} runs nothing`);
        }
      }
      const { onVisit, componentActions } = screen;
      if (onVisit && !componentActions[onVisit.actionId]) fault('no group for the visit');
    });
    expect(faults).toEqual([]);
  });

  test('lead to screens that exist', () => {
    const targets = new Set<unknown>([...Object.keys(app.components), vocabulary.NAVIGATION_BACK]);
    const faults = faultsOf((screen, fault) => {
      for (const { actionType, options = {} } of recordsIn(screen.actions)) {
        if (actionType === 'navigate' && !targets.has(options.target)) fault(options.target);
        // A message without receivers is never sent.
        const isSent = actionType === 'pushNotification' && options.audience;
        if (isSent && !targets.has(options.screenId)) {
          fault(options.screenId);
        }
      }
    });
    expect(faults).toEqual([]);
  });

  test('name the whole address of what lies outside of the app', () => {
    const faults = faultsOf((screen, fault) => {
      for (const { actionType, options = {} } of recordsIn(screen.actions)) {
        const [start] = [options.url].flat();
        // What people wrote themselves is completed when it is opened.
        if (actionType !== 'externalLink' || start?.type) continue;
        if (!/^(https?:\/\/\w|tel:)/.test(start)) fault(`link to "${start}"`);
      }
    });
    expect(faults).toEqual([]);
  });

  test('write before they tell, and change the screen last', () => {
    const ORDER: Record<string, number> = {
      createObject: 1,
      updateObject: 1,
      deleteObject: 1,
      pushNotification: 2,
      navigate: 3,
    };
    const faults = faultsOf((screen, fault) => {
      if (WRITES_AFTER_PUSH.has(screen.id)) return;
      for (const [id, { actions = [] }] of groupsOf(screen)) {
        const ranks = actions.map(({ actionType }) => ORDER[actionType]).filter(Boolean);
        if (ranks.some((rank, index) => rank < ranks[index - 1])) fault(`order of ${id}`);
      }
    });
    expect(faults).toEqual([]);
  });
});

describe('sources', () => {
  const { tables } = app.datasources[DATASOURCE] as {
    tables: Record<string, { fields: object }>;
  };

  test('name tables and fields of the data model', () => {
    const everywhere = /^(id|created_at|updated_at|fullAddress|name|coordinates\.\w+)$/;
    const isField = (tableId: string | undefined, fieldId: string) =>
      everywhere.test(fieldId) ||
      KNOWN_DEAD_FIELDS.has(fieldId) ||
      !tableId ||
      fieldId in (tables[tableId]?.fields ?? {});

    const faults = faultsOf((screen, fault) => {
      const check = (tableId: string | undefined, fieldId: unknown) => {
        if (typeof fieldId === 'string' && !isField(tableId, fieldId)) fault(fieldId);
      };
      for (const record of recordsIn([screen.layout, screen.componentActions])) {
        const { tableId, source, options = {}, sort, bindingId, collection } = record;
        const { fields = [], hiddenFields = [] } = record;
        if (tableId && !tables[tableId]) fault(`no table ${tableId}`);
        if (record.fieldId && source?.tableId) check(source.tableId, record.fieldId);
        if (sort) check(tableId, sort.fieldId);
        for (const condition of (options.filter ?? []).flat()) check(tableId, condition.fieldId);
        if (source?.tableId) check(source.tableId, options.labelField);
        for (const { fieldId } of [...fields, ...hiddenFields]) {
          check(tableId ?? bindingId?.tableId ?? collection?.tableId, fieldId);
        }
      }
    });
    expect(faults).toEqual([]);
  });

  test('name inputs and lists of their screen, or of another one that they name', () => {
    const known = (screen: ScreenDefinition) =>
      new Set([...nodesOf(screen).map(({ id }) => id), ...Object.keys(screen.dataBindings)]);
    const knownOn = Object.fromEntries(screens.map((screen) => [screen.id, known(screen)]));
    const faults = faultsOf((screen, fault) => {
      for (const record of recordsIn([screen.layout, screen.componentActions])) {
        const { objectId, listObjectId, selectObjectId, screenId = screen.id } = record;
        for (const id of [objectId, listObjectId, selectObjectId].flat()) {
          if (id && !knownOn[screenId]?.has(id)) fault(`nothing is called ${id}`);
        }
      }
    });
    expect(faults).toEqual([]);
  });
});

test('the vocabulary is that of the runtime', () => {
  const words = (...sets: object[]) =>
    new Set(
      sets
        .flatMap((set) => Object.values(set))
        .flatMap((word) => (typeof word === 'string' ? [word] : Object.values(word as object))),
    );
  const sets = {
    actionType: words(vocabulary.actionTypes),
    bindingType: words(vocabulary.bindingTypes),
    comparator: words(vocabulary.comparators),
    transition: words(vocabulary.transitions),
    imageType: words(vocabulary.imageTypes),
    borderStyle: words(vocabulary.borderStyles),
    backgroundStyle: words(vocabulary.backgroundStyles),
    inputType: words(vocabulary.inputTypes),
  };
  const objectTypes = words(vocabulary.objectTypes);
  const sourceTypes = words(vocabulary.sourceTypes);
  const selectorTypes = words(vocabulary.selectors);
  const formats = words(vocabulary.numberFormats, vocabulary.formatters);

  const faults = faultsOf((screen, fault) => {
    for (const { type } of nodesOf(screen)) if (!objectTypes.has(type)) fault(type);
    for (const record of recordsIn([screen.layout, screen.componentActions])) {
      for (const [key, set] of Object.entries(sets)) {
        if (record[key] !== undefined && !set.has(record[key])) fault(`${key} ${record[key]}`);
      }
      const { selector, format, type, dataType } = record;
      if (selector && !selectorTypes.has(selector.type)) fault(`selector ${selector.type}`);
      if (format?.type && !formats.has(format.type)) fault(`format ${format.type}`);
      if (dataType && typeof type === 'string' && !sourceTypes.has(type)) fault(`source ${type}`);
    }
  });
  expect(faults).toEqual([]);
});

test('each set of the vocabulary has distinct texts', () => {
  const sets = Object.entries(vocabulary).filter(
    ([, set]) => typeof set === 'object' && Object.values(set).every((v) => typeof v === 'string'),
  );
  const repeated = sets.filter(([name, set]) => {
    const texts = Object.values(set);
    return name !== 'defaultMethods' && new Set(texts).size < texts.length;
  });
  expect(repeated.map(([name]) => name)).toEqual([]);
});
