import type { Field, HostedDatasource, Relation, ScalarType, Table } from '../runtime/types';

/**
 * The words for the data model of an app. Each field is one line, under the name by which the code
 * knows it; its id is given once, and both sides of a relation share it:
 *
 *     defineDataModel('5kk2edxh7tvv302j99rsvij2i', {
 *       states: table('t_states', 'States', {
 *         name: field('text', 'c_name', 'Name'),
 *         users: reverseOf('users.state', 'Users'),
 *       }),
 *       users: table('t_users', 'Users', {
 *         email: builtIn('text', 'email', 'Email'),
 *         state: belongsTo('states', 'c_state', 'State'),
 *       }),
 *     });
 */
interface TableSource<TableName extends string = string> {
  id: string;
  name: string;
  /** The first one names a record to people. */
  fields: Record<string, FieldSource<TableName> | ReverseSource<TableName>>;
}

interface FieldSource<TableName extends string = never> extends Omit<Field, 'type'> {
  id: string;
  type: ScalarType | { relation: keyof typeof OTHER_SIDE; to: TableName };
}

interface ReverseSource<TableName extends string> {
  name: string;
  reverseOf: `${TableName}.${string}`;
}

const OTHER_SIDE = { belongsTo: 'hasMany', manyToMany: 'manyToManyReverse' } as const;

export const table = <const Id extends string, Fields>(id: Id, name: string, fields: Fields) => ({
  id,
  name,
  fields,
});

export const field = (type: ScalarType, id: string, name: string): FieldSource => ({
  id,
  name,
  type,
  ...(type === 'location' && { enabled: true, disabled: false }),
});

/** A field that every table of users has. */
export const builtIn = (type: ScalarType, id: string, name: string): FieldSource => ({
  ...field(type, id, name),
  locked: true,
  required: false,
});

const relation =
  (relation: keyof typeof OTHER_SIDE) =>
  <To extends string>(to: To, id: string, name: string): FieldSource<To> => ({
    id,
    name,
    type: { relation, to },
  });
export const belongsTo = relation('belongsTo');
export const manyToMany = relation('manyToMany');

/** The other side of a relation: `reverseOf('users.state', 'Users')` are the users of a state. */
export const reverseOf = <To extends string>(
  path: `${To}.${string}`,
  name: string,
): ReverseSource<To> => ({ name, reverseOf: path });

/** Relations lead to tables of the same model. */
type Sources<Names> = { [Name in keyof Names]: TableSource<keyof Names & string> };

export function defineDataModel<Tables extends Sources<Tables> & { users: TableSource }>(
  datasourceId: string,
  tables: Tables,
) {
  const relationTo = (type: Relation['type'], tableId: string) => ({ type, tableId, datasourceId });

  function declared(source: TableSource['fields'][string]): { id: string; field: Field } {
    if ('reverseOf' in source) {
      const [tableName, fieldName] = source.reverseOf.split('.');
      const { id: tableId, name, fields } = tables[tableName as keyof Tables];
      const forward = fields[fieldName];
      if (!forward || 'reverseOf' in forward || typeof forward.type === 'string') {
        throw new Error(`${source.reverseOf} is no relation`);
      }
      const type = relationTo(OTHER_SIDE[forward.type.relation], tableId);
      const reciprocal = { name, fieldId: forward.id, tableId };
      return { id: forward.id, field: { name: source.name, type, reciprocal } };
    }
    const { id, type, ...settings } = source;
    if (typeof type === 'string') return { id, field: { ...settings, type } };
    const { id: tableId } = tables[type.to as keyof Tables];
    return { id, field: { ...settings, type: relationTo(type.relation, tableId) } };
  }

  function tableFrom({ id: tableId, name, fields }: TableSource): Table {
    const entries = Object.values(fields).map((source, index): [string, Field] => {
      const { id, field } = declared(source);
      return [id, index === 0 ? { ...field, isPrimaryField: true } : field];
    });
    return {
      tableId,
      name,
      fields: Object.fromEntries(entries),
      orderedFields: entries.filter(isShown).map(([id]) => id),
    };
  }

  const sources: [string, TableSource][] = Object.entries(tables);
  const datasource: HostedDatasource = {
    type: 'vemi-backend',
    auth: { table: tables.users.id },
    tables: Object.fromEntries(sources.map(([, source]) => [source.id, tableFrom(source)])),
  };
  const idsOf = ({ fields }: TableSource) =>
    Object.fromEntries(Object.entries(fields).map(([name, source]) => [name, declared(source).id]));

  return {
    datasourceId,
    datasources: { [datasourceId]: datasource },
    tableIds: Object.fromEntries(sources.map(([name, { id }]) => [name, id])) as {
      [Name in keyof Tables]: Tables[Name]['id'];
    },
    fieldIds: Object.fromEntries(sources.map(([name, source]) => [name, idsOf(source)])) as {
      [Name in keyof Tables]: Record<keyof Tables[Name]['fields'], string>;
    },
  };
}

/** People see neither the reverse side of a many-to-many relation nor the temporary password. */
const isShown = ([id, { type }]: [string, Field]) =>
  !(typeof type === 'object' && type.type === 'manyToManyReverse') &&
  !id.startsWith('temporary_password');
