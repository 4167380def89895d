import {
  actionTypes,
  type DataType,
  dataTypes,
  type SelectorType,
  type SourceType,
  selectors,
  sortDirections,
  sourceTypes,
} from '../runtime/constants';
import type {
  BindingSource,
  Field,
  FilterCondition,
  HostedDatasource,
  Selector,
  Sort,
  Source,
} from '../runtime/types';
import type { ScreenIdentity } from './define';
import { idOnScreen } from './ids';

/** Datasource id to datasource; the first one is the app's own. */
export type HostedData = Record<string, HostedDatasource>;

/**
 * Where a shown or written value comes from, said from the inside out:
 *
 *     own().field(users.companyName)                       the signed-in user's company name
 *     routeRecord(TABLES.users).related(users.cuisine)     the cuisine of the user that was tapped
 *     every(TABLES.users).where(having(users.vendor, is.true())).sortedBy(users.companyName)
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

  /** Private, so that a definition never holds a copy of it. */
  readonly #data: HostedData;

  constructor(link: BindingSource, data: HostedData = {}) {
    Object.assign(this, link);
    this.#data = data;
  }

  /** A field of the record, or a part of a location: "fullAddress", "coordinates.latitude". */
  field(fieldId: string): Chain {
    if (this.dataType === dataTypes.LIST) {
      const name = this.declared(fieldId)?.name ?? fieldId;
      throw new Error(`A list has no "${name}": show its records as rows, and read it with rowOf`);
    }
    return this.link({ type: sourceTypes.FIELD, fieldId, dataType: this.typeOf(fieldId) });
  }

  /** The record or the records that a relation field leads to. */
  related(fieldId: string): Chain {
    const { type } = this.declared(fieldId) ?? {};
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
    return this.with({ options: { ...this.options, filter: [conditions] } });
  }

  /** After `where`: also the records for which all of these conditions hold. */
  orWhere(...conditions: FilterCondition[]): Chain {
    const filter = [...(this.options?.filter ?? []), conditions];
    return this.with({ options: { ...this.options, filter } });
  }

  sortedBy(fieldId: string, direction: Sort['direction'] = sortDirections.ASC): Chain {
    return this.with({ sort: { type: this.typeOf(fieldId), fieldId, direction } });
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
    return this.with({ sort });
  }

  first(limit: number): Chain {
    return this.with({ options: { ...this.options, limit } });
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

  /** As a value of a many-to-many field: joins the records that the field holds. */
  added(): Chain {
    return this.with({ options: { operation: actionTypes.CREATE_ASSOCIATION } });
  }

  /** The same for a record that leaves them. */
  removed(): Chain {
    return this.with({ options: { operation: actionTypes.DELETE_ASSOCIATION } });
  }

  /** The record of a row, for a list whose binding has the id `listId`. */
  row(listId: string): Chain {
    const { datasourceId, tableId } = this;
    const selector = { type: selectors.LIST_ITEM, listObjectId: listId };
    return new Chain(
      { type: sourceTypes.DATA, datasourceId, tableId, dataType: dataTypes.OBJECT, selector },
      this.#data,
    );
  }

  private with(settings: Partial<BindingSource>): Chain {
    return new Chain({ ...this, ...settings }, this.#data);
  }

  private link(link: BindingSource): Chain {
    return new Chain({ ...link, source: this }, this.#data);
  }

  private declared(fieldId: string): Field | undefined {
    const { datasourceId = '', tableId = '' } = this;
    return this.#data[datasourceId]?.tables[tableId]?.fields[fieldId];
  }

  private typeOf(fieldId: string): DataType {
    if (fieldId === 'created_at' || fieldId === 'updated_at') return dataTypes.DATE;
    if (fieldId.startsWith('coordinates.')) return dataTypes.NUMBER;
    const type = this.declared(fieldId)?.type;
    return typeof type === 'string' ? type : dataTypes.TEXT;
  }
}

const RELATION_LINKS = {
  belongsTo: sourceTypes.BELONGS_TO,
  hasMany: sourceTypes.HAS_MANY,
  manyToMany: sourceTypes.MANY_TO_MANY,
  manyToManyReverse: sourceTypes.MANY_TO_MANY,
};

/**
 * The words for the records of an app, by its data model. Each app names them once, in a module of its
 * own: `export const { own, every, ... } = sourcesOf(datasources)`.
 */
export function sourcesOf(data: HostedData) {
  const [[datasourceId, { auth }]] = Object.entries(data);
  const record = (tableId: string, type: SelectorType, selector?: Partial<Selector>) =>
    new Chain(
      {
        type: sourceTypes.DATA,
        datasourceId,
        tableId,
        dataType: dataTypes.OBJECT,
        selector: { type, ...selector },
      },
      data,
    );
  const every = (tableId: string) =>
    new Chain({ type: sourceTypes.DATA, datasourceId, tableId, dataType: dataTypes.LIST }, data);

  return {
    /** The signed-in user's record. */
    own: () => record(auth.table, selectors.CURRENT_USER),

    /** The record that the route hands over: the one that was tapped on the screen before. */
    routeRecord: (tableId: string) => record(tableId, selectors.ROUTE_PARAM),

    /** The record of a list's row. `listId` is the id of the list's binding. */
    rowOf: (tableId: string, listId: string) => every(tableId).row(listId),

    /** The record chosen in a select input: one of the same screen, unless another one is named. */
    selected: (tableId: string, selectId: string, screen?: ScreenIdentity) =>
      record(tableId, selectors.SELECT_VALUE, {
        selectObjectId: screen ? idOnScreen(screen.id, selectId) : selectId,
        ...(screen && { screenId: screen.id }),
      }),

    /** The record that an earlier action of the same group has created. */
    created: (tableId: string) => record(tableId, selectors.CREATED_OBJECT),

    /** All records of a table. */
    every,
  };
}

/** What an input holds. In the rows of a list, each row reads its own. */
export const input = (objectId: string, dataType: DataType = dataTypes.TEXT) =>
  new Chain({ type: sourceTypes.INPUT, objectId, dataType });

/** Changes with each choice that somebody makes in an input, and not with what it begins with. */
export const choiceIn = (objectId: string) =>
  new Chain({
    type: sourceTypes.INPUT,
    objectId,
    dataType: dataTypes.TEXT,
    options: { isChoice: true },
  });

/** What a library component keeps for one of its properties. */
export const entered = (objectId: string, property: string, dataType?: DataType) =>
  input(`${objectId}.${property}`, dataType);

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
