import { flattenSourceList, getAllSources } from '../bindings/action-sources';
import type { StateContext } from '../bindings/context';
import { getDataSource, isBinding, isLink } from '../bindings/sources';
import { bindingTypes, dataTypes, selectors, sourceTypes } from '../constants';
import type {
  Binding,
  BindingSource,
  Dependency,
  FormBinding,
  ScreenDefinition,
  Source,
} from '../types';
import { uniqueElements } from '../values/lists';
import { isEmpty } from '../values/maps';
import { getExternalCollectionBindings } from './external-collections';
import {
  type ChildrenByList,
  getFlatIncludes,
  getIncludes,
  getRootSource,
  type IncludeByBinding,
  isChainedRelations,
} from './includes';
import { getRequestKey, planRequest } from './requests';

type Bindings = Record<string, Binding | FormBinding>;

/** The requests that a screen needs: for what its objects show and for what its actions read. */
export function getDependencies(
  { dataBindings, actions }: Pick<ScreenDefinition, 'dataBindings' | 'actions'>,
  context: StateContext,
): Dependency[] {
  const plan = new Plan(context);
  plan.add({ ...dataBindings, ...toBindings(getAllSources(actions)) });
  return plan.getDependencies();
}

/** The requests that bring what these sources read, also inside of texts and formulas. */
export function getSourceDependencies(sources: Source[], context: StateContext): Dependency[] {
  const plan = new Plan(context);
  plan.add(toBindings(sources));
  return plan.getDependencies();
}

/** Sources that are no bindings of their own go by a fresh id. */
const toBindings = (sources: Source[]): Bindings =>
  Object.fromEntries(
    flattenSourceList(sources).map((source) => {
      const binding = isBinding(source) ? source : ({ source } as Binding);
      return [binding.id ?? newId(), binding];
    }),
  );

let ids = 0;

function newId(): string {
  ids += 1;
  return `${ids}-${Math.round(Math.random() * 100_000)}`;
}

class Plan {
  private readonly requests = new Map<string, Dependency>();
  /** Binding id to the key of its request. */
  private readonly keys = new Map<string, string>();
  private readonly includeByBinding: IncludeByBinding = new Map();
  private readonly childrenByList: ChildrenByList = new Map();
  /** What the settings of outside collections read. */
  private outside?: Plan;

  constructor(
    private readonly context: StateContext,
    private readonly isForOutside = false,
  ) {}

  /** A binding that cannot be planned is left out; the others are fetched all the same. */
  add(bindings: Bindings): void {
    for (const [id, binding] of Object.entries(bindings)) {
      try {
        this.addBinding(id, binding as Binding, bindings);
      } catch (error) {
        console.warn('SKIPPING ERRONEOUS DEPENDENCY', error, JSON.stringify(binding));
      }
    }
  }

  private addBinding(id: string, binding: Binding, bindings: Bindings): void {
    const source = getDataSource(binding.source);
    if (!source || this.keys.has(id)) return;
    const { link, includes } = this.findStart(id, binding, source);
    const request = planRequest(link, binding, this.context);
    if (!request) return;
    if (request.isExternalCollection && !this.isForOutside) this.addOutside(request);

    const key = getRequestKey(request, binding.source);
    this.keys.set(id, key);
    const known = this.requests.get(key);
    if (!known) {
      const counts = buildCounts(bindings, id);
      this.requests.set(key, { ...request, counts, includes, bindingId: [id] });
      return;
    }
    known.includes = [...includes, ...known.includes];
    known.apiParams = { ...known.apiParams, ...request.apiParams };
    known.bindingId.push(id);
    known.listenForChanges ||= request.listenForChanges;
    known.paginate ||= request.paginate;
    known.limit = evaluateLimit(known.limit, request.limit);
  }

  /**
   * The link that a request is made for. Records related to one record come with it: those that a
   * row reads with the row's list, and those that a follow button searches with their owner.
   */
  private findStart(
    id: string,
    binding: Binding,
    link: BindingSource,
  ): { link: BindingSource; includes: string[] } {
    const root = getRootSource(link);
    const isChain = root !== link && isChainedRelations(link);
    const isInRow = isChain && root.selector?.type === selectors.LIST_ITEM;
    const isMembership = isLink(binding.source) && binding.source.type === sourceTypes.AUTOSAVE;
    if (!isInRow && !isMembership && !(isChain && link.dataType !== dataTypes.LIST)) {
      return { link, includes: [] };
    }
    const includes = getIncludes(link);
    if (includes[0]) this.includeByBinding.set(id, includes[0]);
    const listId = root.selector?.listObjectId;
    if (listId && (isInRow || isMembership)) {
      this.childrenByList.set(listId, [...(this.childrenByList.get(listId) ?? []), id]);
    }
    return { link: root, includes };
  }

  private addOutside({ datasourceId, tableId }: Dependency): void {
    this.outside ??= new Plan(this.context, true);
    const datasource = this.context.getDatasources?.()[datasourceId];
    this.outside.add(getExternalCollectionBindings({ datasource, tableId }) ?? {});
  }

  getDependencies(): Dependency[] {
    for (const [listId, path] of getFlatIncludes(this.childrenByList, this.includeByBinding)) {
      this.requests.get(this.keys.get(listId) ?? '')?.includes.push(path);
    }
    const requests = [...this.requests.values()].map((request) => ({
      ...request,
      includes: uniqueElements(request.includes),
    }));
    const first = this.outside?.getDependencies() ?? [];
    return [...requests, ...first.map((request) => ({ ...request, fetchFirst: true }))];
  }
}

/** Two bindings that share a list get as many records as the one that wants more. */
const evaluateLimit = (first: number | null, second: number | null): number | null =>
  first === null || second === null ? null : Math.max(first, second);

/**
 * The relations of which the service is to add the number of related records to each listed record:
 * those that are counted on the screen while none of their records shows there.
 */
function buildCounts(bindings: Bindings, bindingId: string): string[] {
  const shownTables = new Set<string | undefined>();
  for (const [id, { source }] of Object.entries(bindings)) {
    if (id === bindingId || !isLink(source) || source.type === sourceTypes.COUNT) continue;
    shownTables.add(source.tableId);
    if (isLink(source.source)) shownTables.add(source.source.tableId);
  }
  return Object.values(bindings).flatMap(({ source, bindingType }) => {
    if (!isLink(source) || source.type !== sourceTypes.COUNT || !isLink(source.source)) return [];
    const { tableId = '', fieldId, options } = source.source;
    const isCounted =
      !shownTables.has(tableId) &&
      isEmpty(options?.filter) &&
      bindingType !== bindingTypes.VISIBILITY;
    return isCounted ? [fieldId || tableId] : [];
  });
}
