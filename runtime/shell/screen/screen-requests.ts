import { alert } from '../../../platform/alert';
import { sentryTracingInterceptor } from '../../../platform/tracing';
import { fetch } from '../../client/records';
import { getDependencies, getSourceDependencies } from '../../requests/planning';
import { forScreen, isScreenManagedDependency } from '../../requests/screen-dependencies';
import { hasRecord } from '../../requests/stored-records';
import type {
  Dependency,
  FetchOptions,
  ScreenDefinition,
  Services,
  Source,
  StoredCollection,
} from '../../types';
import type { Page } from './list-paging';
import { getKnownList, getLength, isListHidden } from './paged-lists';
import { isDue, RequestStates } from './request-states';

/** What was asked for can show what else is needed; a plan that never comes to rest is cut off. */
const MOST_ROUNDS = 5;

const PATIENCE = 15_000;

interface RequestingScreen {
  component: ScreenDefinition;
  services: Services;
}

/**
 * Brings what the objects of one open screen show and what its actions read. Each request stands for
 * itself: one that fails holds up no other, keeps what is known, and is asked again.
 */
export class ScreenRequests {
  private readonly states = new RequestStates();
  /** What outside collections cannot be asked without. All other requests wait for these. */
  private firstRequests: Promise<unknown> = Promise.resolve();
  private isOpen = true;

  constructor(private readonly getScreen: () => RequestingScreen) {}

  close(): void {
    this.isOpen = false;
    this.states.tell();
  }

  /** The requests that the screen needs as things stand now, without those that a table makes itself. */
  readonly plan = sentryTracingInterceptor(async (): Promise<Dependency[]> => {
    const { component } = this.getScreen();
    try {
      return getDependencies(component, this.getContext())
        .filter((entry) => isScreenManagedDependency(component, entry))
        .map((entry) => forScreen(component, entry));
    } catch (error) {
      alert(
        'Failed to load dependencies',
        'Try checking your authentication configuration and make sure your user is properly authenticated before reaching this page.',
        [{ text: 'OK' }],
      );
      console.log('ERROR FETCHING DEPENDENCIES:', error);
      return [];
    }
  }, 'getDependencies');

  /** Those for the lists that somebody can scroll through. */
  async planPagedLists(): Promise<Dependency[]> {
    const { component } = this.getScreen();
    const lists = (await this.plan()).filter(({ paginate }) => paginate);
    return lists.filter((entry) => !isListHidden(component, entry, this.getContext()));
  }

  private getContext() {
    const { getDatasources, getApp, getParams, getOpening, getStore } = this.getScreen().services;
    return { getDatasources, getApp, getParams, getOpening, state: getStore().getState() };
  }

  /** Asks for all of these while the screen is open; resolves at the end of the last, to what has failed. */
  async ask(entries: Dependency[]): Promise<unknown[]> {
    return this.isOpen ? this.follow(entries) : [];
  }

  private async follow(entries: Dependency[]): Promise<unknown[]> {
    const start = (entry: Dependency) =>
      this.states.follow(entry.name, async () => {
        if (!entry.fetchFirst) await this.firstRequests;
        return this.send(entry);
      });
    const first = entries.filter(({ fetchFirst }) => fetchFirst).map(start);
    if (first.length > 0) this.firstRequests = Promise.all(first);
    const others = entries.filter(({ fetchFirst }) => !fetchFirst).map(start);
    return (await Promise.all([...first, ...others])).filter(Boolean);
  }

  /** Asks for what the answers so far have shown to be needed, too: a list around a place, for one. */
  async askForRest(): Promise<void> {
    for (let round = 0; round < MOST_ROUNDS; round += 1) {
      const rest = (await this.plan()).filter(({ name }) => this.states.isNew(name));
      if (rest.length === 0) return;
      await this.ask(rest);
    }
  }

  /**
   * Asks again for what has failed, and on a live screen for what changes by itself, but not for what is
   * still on its way.
   */
  async repeat(isLive: boolean): Promise<void> {
    const plan = await this.plan();
    const failed = plan.filter(({ name }) => isDue(this.states.get(name)));
    const live = plan.filter(
      (entry) =>
        isLive && entry.listenForChanges && !failed.includes(entry) && !this.isOnItsWay(entry),
    );
    await this.ask([...failed, ...live]);
    if (failed.length > 0) await this.askForRest();
  }

  getKnownList = (list: Dependency): StoredCollection | undefined =>
    getKnownList(list, this.getContext());

  fetchPage = async (list: Dependency, page: Page): Promise<unknown> =>
    this.isOpen ? this.send(list, page) : undefined;

  /** @param page without one, a paged list is asked for as far as it is known */
  private readonly send = async (dependency: Dependency, page?: Page): Promise<unknown> => {
    const { component, services } = this.getScreen();
    const { getBaseURL, getDatasources, getStore, getParams, getOpening, appVersion } = services;
    const { dispatch, getState } = getStore();
    const options: FetchOptions = {
      ...dependency,
      ...(dependency.paginate && { limit: getLength(component, dependency, this.getContext()) }),
      ...page,
      datasource: getDatasources()[dependency.datasourceId],
      componentId: component.id,
      bindingIds: dependency.bindingId ?? [],
      appVersion,
      state: getState(),
      getParams,
      getOpening,
    };
    return dispatch(fetch(getBaseURL(), options));
  };

  /**
   * Waits for the records that these sources read, and asks anew for those that failed. False when they
   * cannot be had, in time or at all. What people have asked for goes on without the screen; what waits
   * without end belongs to it, and waits for newer answers, too.
   */
  awaitRecords = async (sources: Source[], patience = PATIENCE): Promise<boolean> => {
    const deadline = Date.now() + patience;
    const isEndless = !Number.isFinite(patience);
    const asked = new Set<string>();
    while (this.isOpen || !isEndless) {
      const missing = getSourceDependencies(sources, this.getContext()).filter(
        (entry) => !this.hasArrived(entry) || (isEndless && this.isOnItsWay(entry)),
      );
      if (missing.length === 0) return true;
      if (missing.some(({ name }) => this.states.get(name).status === 'refused')) return false;
      const timeLeft = deadline - Date.now();
      if (timeLeft <= 0) return false;

      const idle = missing.filter((entry) => !this.isOnItsWay(entry));
      // A closed screen does not ask again for what has failed.
      if (!this.isOpen && idle.some(({ name }) => asked.has(name))) return false;

      const change = this.states.nextChange(timeLeft);
      const silent = idle.filter(({ name }) => !asked.has(name));
      for (const { name } of silent) asked.add(name);
      this.follow(silent);
      await change;
    }
    return false;
  };

  private isOnItsWay = ({ name }: Dependency): boolean =>
    this.states.get(name).fetchStatus === 'fetching';

  private hasArrived(entry: Dependency): boolean {
    const state = this.getScreen().services.getStore().getState();
    return this.states.get(entry.name).status === 'answered' || hasRecord(state, entry);
  }
}
