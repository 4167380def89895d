import { DATASOURCE, TABLES } from '../../app-definition/data-ids';
import { datasources } from '../../app-definition/data-model';
import {
  type DataType,
  dataTypes,
  type SelectorType,
  type SourceType,
  selectors,
  sortDirections,
  sourceTypes,
} from '../../runtime/constants';
import type { BindingSource, FilterCondition, Selector, Sort, Source } from '../../runtime/types';

/**
 * Where a shown or written value comes from, said from the inside out:
 *
 *     own().field(users.companyName)                       the signed-in user's company name
 *     routeRecord(TABLES.users).related(users.cuisine)     the cuisine of the user that was tapped
 *     every(TABLES.users).where(isTrue(users.vendor)).sortedBy(users.companyName)
 *
 * Types, tables and kinds of relations come from the data model.
 */
export class Chain implements BindingSource {
  readonly type!: SourceType;
  readonly source?: Source;
  readonly datasourceId?: string;
  readonly tableId?: string;
  readonly fieldId?: string;
  readonly dataType?: DataType;
  readonly selector?: Selector;
  readonly options?: BindingSource['options'];
  readonly sort?: Sort;
  readonly objectId?: string | string[];
  readonly value?: Source;

  constructor(link: BindingSource) {
    Object.assign(this, link);
  }

  /** A field of the record, or a part of a location: "fullAddress", "coordinates.latitude". */
  field(fieldId: string): Chain {
    if (this.dataType === dataTypes.LIST) {
      const name = fieldOf(this.tableId, fieldId)?.name ?? fieldId;
      throw new Error(`A list has no "${name}": show its records as rows, and read it with rowOf`);
    }
    return this.link({ type: sourceTypes.FIELD, fieldId, dataType: this.typeOf(fieldId) });
  }

  /** The record or the records that a relation field leads to. */
  related(fieldId: string): Chain {
    const { type } = fieldOf(this.tableId, fieldId) ?? {};
    if (typeof type !== 'object') throw new Error(`${fieldId} is no relation of ${this.tableId}`);
    const { type: relation, tableId, datasourceId } = type;
    const isList = relation !== 'belongsTo' || this.dataType === dataTypes.LIST;
    return this.link({
      type: RELATION_LINKS[relation],
      fieldId,
      datasourceId,
      tableId,
      dataType: isList ? dataTypes.LIST : dataTypes.OBJECT,
    });
  }

  /** Only the records for which all conditions hold. */
  where(...conditions: FilterCondition[]): Chain {
    return new Chain({ ...this, options: { ...this.options, filter: [conditions] } });
  }

  /** After `where`: also the records for which all of these conditions hold. */
  orWhere(...conditions: FilterCondition[]): Chain {
    const filter = [...(this.options?.filter ?? []), conditions];
    return new Chain({ ...this, options: { ...this.options, filter } });
  }

  sortedBy(fieldId: string, direction: Sort['direction'] = sortDirections.ASC): Chain {
    return new Chain({ ...this, sort: { type: this.typeOf(fieldId), fieldId, direction } });
  }

  newestFirst(): Chain {
    return this.sortedBy('created_at', sortDirections.DESC);
  }

  /** Records whose location lies near the place come first. */
  nearestFirst(fieldId: string, place: Source): Chain {
    const sort: Sort = {
      type: dataTypes.LOCATION,
      fieldId,
      direction: sortDirections.ASC,
      reference: { source: place },
    };
    return new Chain({ ...this, sort });
  }

  first(limit: number): Chain {
    return new Chain({ ...this, options: { ...this.options, limit } });
  }

  count(): Chain {
    return this.link({ type: sourceTypes.COUNT, dataType: dataTypes.NUMBER });
  }

  average(fieldId: string): Chain {
    return this.link({ type: sourceTypes.AVERAGE, fieldId, dataType: dataTypes.NUMBER });
  }

  max(fieldId: string): Chain {
    return this.link({ type: sourceTypes.MAX, fieldId, dataType: dataTypes.NUMBER });
  }

  /** Whether the list holds the record; a toggle bound to it adds and removes the record. */
  holds(record: Chain): Chain {
    return this.link({
      type: sourceTypes.AUTOSAVE,
      datasourceId: this.datasourceId,
      tableId: this.tableId,
      fieldId: this.fieldId,
      dataType: dataTypes.BOOLEAN,
      value: record,
    });
  }

  private link(link: BindingSource): Chain {
    return new Chain({ ...link, source: this });
  }

  private typeOf(fieldId: string): DataType {
    if (fieldId === 'created_at' || fieldId === 'updated_at') return dataTypes.DATE;
    if (fieldId.startsWith('coordinates.')) return dataTypes.NUMBER;
    const type = fieldOf(this.tableId, fieldId)?.type;
    return typeof type === 'string' ? type : dataTypes.TEXT;
  }
}

const RELATION_LINKS = {
  belongsTo: sourceTypes.BELONGS_TO,
  hasMany: sourceTypes.HAS_MANY,
  manyToMany: sourceTypes.MANY_TO_MANY,
  manyToManyReverse: sourceTypes.MANY_TO_MANY,
};

const fieldOf = (tableId: string | undefined, fieldId: string) =>
  tableId ? datasources[DATASOURCE].tables[tableId]?.fields[fieldId] : undefined;

const record = (tableId: string, type: SelectorType, selector?: Partial<Selector>) =>
  new Chain({
    type: sourceTypes.DATA,
    datasourceId: DATASOURCE,
    tableId,
    dataType: dataTypes.OBJECT,
    selector: { type, ...selector },
  });

/** The signed-in user's record. */
export const own = () => record(TABLES.users, selectors.CURRENT_USER);

/** The record that the route hands over: the one that was tapped on the screen before. */
export const routeRecord = (tableId: string) => record(tableId, selectors.ROUTE_PARAM);

/** The record of a list's row. `listId` is the id of the list's binding. */
export const rowOf = (tableId: string, listId: string) =>
  record(tableId, selectors.LIST_ITEM, { listObjectId: listId });

/** The record chosen in a select input. */
export const selected = (tableId: string, selectId: string) =>
  record(tableId, selectors.SELECT_VALUE, { selectObjectId: selectId });

/** The record that an earlier action of the same group has created. */
export const created = (tableId: string) => record(tableId, selectors.CREATED_OBJECT);

/** All records of a table. */
export const every = (tableId: string) =>
  new Chain({
    type: sourceTypes.DATA,
    datasourceId: DATASOURCE,
    tableId,
    dataType: dataTypes.LIST,
  });

/** What an input holds. */
export const input = (objectId: string, dataType: DataType = dataTypes.TEXT) =>
  new Chain({ type: sourceTypes.INPUT, objectId, dataType });

/** The place picked in a location input. */
export const placeOf = (objectId: string) => input(objectId, dataTypes.LOCATION);

export const deviceLocation = () =>
  new Chain({ type: sourceTypes.DEVICE_LOCATION, dataType: dataTypes.LOCATION });

/** The current time, moved by days; a fraction of a day counts in minutes. */
export const now = (days?: number) =>
  new Chain({
    type: sourceTypes.DATETIME,
    dataType: dataTypes.DATE,
    options: { startOfDay: false, ...(days !== undefined && { offset: days }) },
  });

/** Midnight of the local day, moved by whole days. */
export const startOfDay = (days = 0) =>
  new Chain({
    type: sourceTypes.DATETIME,
    dataType: dataTypes.DATE,
    options: { startOfDay: true, offset: days },
  });
