import { alert } from '../../../platform/alert';
import { sentryTracingInterceptor } from '../../../platform/tracing';
import { executeAction } from '../../actions';
import { setCurrentLocation } from '../../client/device-location';
import { fetch } from '../../client/records';
import { scheduleRecurringTask } from '../../client/recurring-task';
import { RequestError } from '../../client/request-error';
import { isScreenManagedDependency, onOutdated } from '../../client/screen-dependencies';
import { PAGE_SIZE, POLL_INTERVAL } from '../../constants';
import { getDependencies } from '../../requests/planning';
import type {
  ActionGroup,
  Dependency,
  FetchOptions,
  RouteParams,
  ScreenDefinition,
  Services,
} from '../../types';
import { messageOf } from '../../values/errors';
import { ListPaging } from './list-paging';
import { traceScreen } from './screen-tracing';
import {
  getOnVisitGroup,
  hasAutoFocus,
  hasDataAction,
  isListView,
  screenUsesLocation,
} from './screen-traits';

const LOADED_DELAY = 10;

export interface ScreenSettings {
  component: ScreenDefinition;
  params?: RouteParams;
  topScreen: boolean;
  /** Those that the screen's objects get. */
  services: Services;
}

/** What the drawing of a screen follows. */
interface ScreenState {
  /** Everything has been fetched: the objects are in use. */
  loaded: boolean;
  /** Another page of a list is on its way. */
  loading: boolean;
  refreshing: boolean;
}

/**
 * Brings the data of one open screen: fetches what its objects need, again whenever that changes,
 * polls what is live, loads further pages, and runs the actions of a visit.
 */
export class ScreenController {
  /** Given before anything else runs. */
  private settings!: ScreenSettings;
  private isOpen = false;
  private state: ScreenState = { loaded: false, loading: false, refreshing: false };
  private readonly listeners = new Set<() => void>();
  private readonly paging = new ListPaging({
    getDependencies: async () => this.selectManaged(await this.getDependencies()),
    fetchDependency: (entry, offset) => this.fetchDependency(entry, offset),
    isEndInSight: () => this.isEndInSight,
    onChange: () => this.setState({ loading: this.paging.loading }),
  });
  private isEndInSight = false;
  private polls: (() => void)[] = [];
  /** Each fetch pass has a number; one that is not the latest starts no polls any more. */
  private pass = 0;
  /** Nobody has gone on from the screen: what is live on it is kept up to date. */
  private isLive = false;
  private isOnVisitDue = false;
  private hasLoaded = false;
  private setupTimer: ReturnType<typeof setTimeout> | undefined;
  private stopWatching?: () => void;

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  getState = (): ScreenState => this.state;

  private setState(changes: Partial<ScreenState>): void {
    if (!this.isOpen) return;
    this.state = { ...this.state, ...changes };
    for (const listener of this.listeners) listener();
  }

  open(settings: ScreenSettings): void {
    this.isOpen = true;
    this.isLive = true;
    this.settings = settings;
    this.isOnVisitDue = settings.topScreen;
    const store = settings.services.getStore();
    this.stopWatching = onOutdated(store, () => this.settings.component, this.setDirty);
    this.runSetup();
  }

  update(settings: ScreenSettings): void {
    const before = this.settings;
    this.settings = settings;
    const { component, params, topScreen } = settings;
    const comesToTop = topScreen && !before.topScreen;
    if (comesToTop) {
      this.isLive = true;
      this.isOnVisitDue = true;
    }
    if (comesToTop || component !== before.component || params !== before.params) this.setDirty();
    if (before.topScreen && !topScreen) this.rest();
  }

  close(): void {
    this.isOpen = false;
    this.stopWatching?.();
    this.rest();
  }

  /** Starts nothing more until somebody comes back. */
  private rest(): void {
    this.isLive = false;
    clearTimeout(this.setupTimer);
    this.teardown();
  }

  /** Fetches everything again. A covered screen does so when it comes back. */
  setDirty = (): void => {
    if (!this.isOpen || !this.settings.topScreen) return;
    this.paging.restart();
    clearTimeout(this.setupTimer);
    this.setupTimer = setTimeout(() => this.runSetup(), 0);
  };

  private runSetup(): void {
    this.setup().catch((error) =>
      console.warn('The screen could not be loaded:', messageOf(error)),
    );
  }

  /** What happens until the screen stands with all its data. */
  private setup(): Promise<void> {
    // The run goes on with these, whatever becomes of the screen meanwhile.
    const { component, topScreen } = this.settings;

    return this.trace('Screen::setup', {}, async () => {
      const plan = await this.getDependencies();
      await this.fetchDependencies(plan);

      const changed = (await this.getDependencies()).filter((entry) =>
        plan.some((planned) => hasOtherConditions(planned, entry)),
      );
      if (changed.length > 0) await this.fetchDependencies(changed);

      this.showLoaded(component);
      if (topScreen) await this.runOnVisit(component);
      if (!isListView(component) || this.isEndInSight) this.paging.checkPagination();
    });
  }

  private showLoaded(component: ScreenDefinition): void {
    this.hasLoaded = true;
    // An input takes the focus as it becomes active again. Without one, all objects would be drawn
    // twice for nothing.
    if (hasAutoFocus(component)) this.setState({ loaded: false });
    setTimeout(() => this.setState({ loaded: true }), LOADED_DELAY);
  }

  private async runOnVisit(component: ScreenDefinition): Promise<void> {
    if (!this.isOpen || !this.isOnVisitDue) return;
    this.isOnVisitDue = false;
    const group = getOnVisitGroup(component);
    if (!group) return;
    await this.executeAction(group);
    if (hasDataAction(group)) this.refresh(false);
  }

  private readonly executeAction = sentryTracingInterceptor(async (group: ActionGroup) => {
    const { services } = this.settings;
    const { dispatch } = services.getStore();
    await executeAction(group, { ...services, dispatch, screen: true });
  }, 'executeAction');

  /** Plans the requests that the screen needs as things stand now. */
  private readonly getDependencies = sentryTracingInterceptor(async (): Promise<Dependency[]> => {
    const { component, services } = this.settings;
    const { getDatasources, getApp, getParams, getStore } = services;
    const state = getStore().getState();
    try {
      return getDependencies(component, { getDatasources, getApp, state, getParams });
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

  private readonly fetchDependencies = sentryTracingInterceptor(
    async (plan: Dependency[], skipPolling?: boolean): Promise<void> => {
      this.teardown();
      const { pass } = this;
      try {
        await this.runPass(pass, plan, skipPolling);
      } catch (error) {
        // Whoever opens the app without a connection has nothing to tap once it is back.
        if (this.isLatest(pass) && isUnanswered(error)) this.repeat(this.setDirty);
        throw error;
      }
    },
    'fetchDependencies',
  );

  private isLatest(pass: number): boolean {
    return this.isLive && pass === this.pass;
  }

  private async runPass(pass: number, plan: Dependency[], skipPolling?: boolean): Promise<void> {
    const managed = this.selectManaged(plan);
    await Promise.all(
      managed.filter(({ fetchFirst }) => !fetchFirst).map((entry) => this.fetchDependency(entry)),
    );
    // An input has changed meanwhile: what this pass would ask for is no longer wanted.
    if (this.isLive && pass !== this.pass) return;
    // Everything once more: a request may depend on what the first answers have brought.
    const current = await this.getDependencies();
    const requests = managed.map((planned) => {
      const entry = findCurrent(planned, current);
      if (entry.listenForChanges && !skipPolling && this.isLatest(pass)) {
        // What "today" and "now" mean in its filter changes while the screen stays open.
        this.repeat(async () =>
          this.fetchDependency(findCurrent(entry, await this.getDependencies())),
        );
      }
      return this.fetchDependency(entry);
    });
    await Promise.all([...requests, this.locate()]);
  }

  /** Leaves out what a table fetches for itself. */
  private selectManaged(plan: Dependency[]): Dependency[] {
    const { component } = this.settings;
    return plan.filter((entry) => isScreenManagedDependency(component, entry));
  }

  private async fetchDependency(dependency: Dependency, pageOffset = 0): Promise<unknown> {
    if (!this.isOpen) return undefined;
    const { component, services } = this.settings;
    const { getBaseURL, getDatasources, getStore, getParams, appVersion } = services;
    const { dispatch, getState } = getStore();
    const page = { offset: pageOffset || this.paging.offset, limit: PAGE_SIZE };
    const options: FetchOptions = {
      ...dependency,
      ...(dependency.paginate && page),
      datasource: getDatasources()[dependency.datasourceId],
      componentId: component.id,
      bindingIds: dependency.bindingId ?? [],
      appVersion,
      state: getState(),
      getParams,
    };
    return dispatch(fetch(getBaseURL(), options));
  }

  /** Finds out where the device is, if the screen needs it and nobody has yet. */
  private async locate(): Promise<void> {
    const { component, services } = this.settings;
    if (!this.isOpen || !screenUsesLocation(component)) return;
    const { getBaseURL, getApp, getStore } = services;
    try {
      await getStore().dispatch(setCurrentLocation(getBaseURL(), getApp().id, true));
    } catch (error) {
      // The rest of the screen works without it.
      console.warn('The position could not be read:', messageOf(error));
    }
  }

  /** Until the next fetch pass, or until the screen is left. */
  private repeat(task: () => unknown): void {
    this.polls.push(scheduleRecurringTask(task, POLL_INTERVAL, true));
  }

  private teardown(): void {
    this.pass += 1;
    for (const stop of this.polls) stop();
    this.polls = [];
  }

  /** Fetches everything from the first page on. Pulling a list down does so without polls. */
  refresh = (skipPolling = true): void => {
    this.handleRefresh(skipPolling).catch((error) =>
      console.warn('The screen could not be refreshed:', messageOf(error)),
    );
  };

  private handleRefresh(skipPolling: boolean): Promise<void> {
    return this.trace('Screen::handleRefresh', { skipPolling }, async () => {
      this.paging.refresh();
      this.setState({ refreshing: true });
      try {
        await this.fetchDependencies(await this.getDependencies(), skipPolling);
      } finally {
        this.setState({ refreshing: false });
      }
    });
  }

  /** Told by the body as it is scrolled and grows. At its end, the lists go on with another page. */
  setEndInSight(isEndInSight: boolean): void {
    this.isEndInSight = isEndInSight;
    if (isEndInSight && this.hasLoaded) this.paging.checkPagination();
  }

  private trace<Result>(name: string, data: object, run: () => Promise<Result>): Promise<Result> {
    const { component, services } = this.settings;
    return traceScreen(name, { ...data, app: services.getApp(), screen: component }, run);
  }
}

/** Whether the service could not be reached, and may be later. */
const isUnanswered = (error: unknown): boolean => error instanceof RequestError && !error.response;

/** What is to be asked for in place of an earlier entry, as things stand now. */
const findCurrent = (planned: Dependency, current: Dependency[]): Dependency =>
  current.find((entry) => isSameList(planned, entry)) ?? planned;

/** Whether both entries bring the rows of one list, whatever narrows it. */
const isSameList = (planned: Dependency, now: Dependency): boolean =>
  !planned.id &&
  !now.id &&
  now.tableId === planned.tableId &&
  now.bindingId[0] === planned.bindingId[0];

/** Whether a record is needed under other conditions than it was asked for. */
const hasOtherConditions = (planned: Dependency, now: Dependency): boolean =>
  Boolean(now.id) &&
  planned.id === now.id &&
  (planned.columnFilter !== now.columnFilter || planned.sortReference !== now.sortReference);
