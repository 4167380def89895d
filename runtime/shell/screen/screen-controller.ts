import { sentryTracingInterceptor } from '../../../platform/tracing';
import { executeAction } from '../../actions';
import { setCurrentLocation } from '../../client/device-location';
import { scheduleRecurringTask } from '../../client/recurring-task';
import { POLL_INTERVAL } from '../../constants';
import { onOutdated } from '../../requests/screen-dependencies';
import { getCurrentLocation } from '../../store/location';
import type { ActionGroup, Dependency, RouteParams, ScreenDefinition, Services } from '../../types';
import { mayPassLater, messageOf } from '../../values/errors';
import { ListPaging } from './list-paging';
import { ScreenRequests } from './screen-requests';
import { traceScreen } from './screen-tracing';
import { getOnVisitGroup, hasAutoFocus, hasDataAction, screenUsesLocation } from './screen-traits';

const LOADED_DELAY = 10;

/** Between two updates, there is a longer pause only when the device sleeps or the app lies in the background. */
const LONGEST_PAUSE = 2 * POLL_INTERVAL;

export interface ScreenSettings {
  component: ScreenDefinition;
  params?: RouteParams;
  topScreen: boolean;
  /** Those that the screen's objects get. */
  services: Services;
}

/** What the drawing of a screen follows. */
interface ScreenState {
  /** Everything has been asked for: the objects are in use. */
  loaded: boolean;
  /** Another page of a list is on its way. */
  loading: boolean;
  refreshing: boolean;
}

/** Of the screens that are drawn: the one in front, and the one below it. */
const openControllers = new Set<ScreenController>();

/** Has the screen in front fetch everything again. */
export function refreshTopScreen(): void {
  for (const controller of openControllers) controller.setDirty();
}

/**
 * The life of one open screen: it fetches what its objects need, again whenever that changes, keeps it up
 * to date, loads further pages, and runs the actions of a visit.
 */
export class ScreenController {
  /** Given before anything else runs. */
  private settings!: ScreenSettings;
  private isOpen = false;
  private state: ScreenState = { loaded: false, loading: false, refreshing: false };
  private readonly listeners = new Set<() => void>();
  private readonly requests = new ScreenRequests(() => this.settings);
  private readonly paging: ListPaging = new ListPaging({
    getLists: () => this.requests.planPagedLists(),
    getKnownList: (list) => this.requests.getKnownList(list),
    fetchPage: (list, page) => this.requests.fetchPage(list, page),
    isEndInSight: () => this.isOpen && this.isEndInSight,
    onChange: () => this.setState({ loading: this.paging.loading }),
  });
  private isEndInSight = false;
  /** Each loading has a number; one that is not the latest leaves the rest to that. */
  private loadings = 0;
  /** Nobody has gone on from the screen: it is kept up to date. */
  private isLive = false;
  private isOnVisitDue = false;
  private hasLoaded = false;
  /** When somebody was last there; 0 for whoever has just come. */
  private seenAt = 0;
  private setupTimer: ReturnType<typeof setTimeout> | undefined;
  private stopWatching?: () => void;
  private stopUpdates?: () => void;

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  getState = (): ScreenState => this.state;

  awaitRecords: Services['awaitRecords'] = (...request) => this.requests.awaitRecords(...request);

  private setState(changes: Partial<ScreenState>): void {
    if (!this.isOpen) return;
    this.state = { ...this.state, ...changes };
    for (const listener of this.listeners) listener();
  }

  open(settings: ScreenSettings): void {
    this.isOpen = true;
    openControllers.add(this);
    this.isLive = true;
    this.settings = settings;
    this.isOnVisitDue = settings.topScreen;
    this.stopWatching = onOutdated(settings.services, () => this.settings.component, this.setDirty);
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
      this.seenAt = 0;
    }
    if (comesToTop || component !== before.component || params !== before.params) this.setDirty();
    if (before.topScreen && !topScreen) this.rest();
  }

  close(): void {
    this.isOpen = false;
    openControllers.delete(this);
    this.requests.close();
    this.stopWatching?.();
    this.rest();
  }

  /** Starts nothing more until somebody comes back. */
  private rest(): void {
    this.isLive = false;
    clearTimeout(this.setupTimer);
    this.stopUpdates?.();
  }

  /**
   * Fetches everything again. A covered screen does so when it comes back. What ends after its screen was
   * closed has changed what the one in front shows.
   */
  setDirty = (): void => {
    if (!this.isOpen) {
      refreshTopScreen();
      return;
    }
    if (!this.settings.topScreen) return;
    clearTimeout(this.setupTimer);
    this.setupTimer = setTimeout(() => this.runSetup(), 0);
  };

  private runSetup(): void {
    this.setup().catch((error) =>
      console.warn('The screen could not be loaded whole:', messageOf(error)),
    );
  }

  /** What happens until the screen stands with all its data. */
  private setup(): Promise<void> {
    // The run goes on with these, whatever becomes of the screen meanwhile.
    const { component, topScreen } = this.settings;

    return this.trace('Screen::setup', {}, async () => {
      const loading = this.load(await this.requests.plan(), true);
      // Its actions wait for what they read themselves, and for nothing else.
      const visit = topScreen && this.runOnVisit(component);
      try {
        await loading;
      } finally {
        this.showLoaded(component);
        await visit;
      }
    });
  }

  /**
   * Asks for everything, then once more: a request may depend on what the first answers have brought. Fails
   * when something has not come by then.
   */
  private readonly load = sentryTracingInterceptor(
    async (plan: Dependency[], isLive: boolean): Promise<void> => {
      this.loadings += 1;
      const number = this.loadings;
      // An input has changed meanwhile: what this loading would ask for is no longer wanted.
      const isOvertaken = () => this.isLive && number !== this.loadings;

      if (this.isLive) this.keepUpToDate(isLive);
      this.locate();
      let [failure] = await this.requests.ask(plan);
      if (!isOvertaken()) [failure] = await this.requests.ask(await this.requests.plan());
      if (!isOvertaken()) await this.requests.askForRest();
      this.paging.goOnSoon();
      if (failure) throw failure;
    },
    'fetchDependencies',
  );

  /** Until the next loading, or until the screen is left. */
  private keepUpToDate(isLive: boolean): void {
    this.stopUpdates?.();
    const update = () => {
      this.locate();
      // A request that hangs must not hold up the next update of the others.
      this.requests.repeat(isLive).then(() => this.paging.goOnSoon());
    };
    this.stopUpdates = scheduleRecurringTask(update, POLL_INTERVAL, true);
  }

  /**
   * Finds out where the device is, if the screen needs it and nobody has lately: as people open the screen,
   * come back to it or wake the app, since lists would change while they read. Nothing waits for it: they
   * may take their time to answer whether they allow it.
   */
  private async locate(): Promise<void> {
    const isInUse = Date.now() - this.seenAt < LONGEST_PAUSE;
    this.seenAt = Date.now();
    if (!this.isOpen || isInUse || !screenUsesLocation(this.settings.component)) return;
    const { getBaseURL, getApp, getStore } = this.settings.services;
    const { dispatch, getState } = getStore();
    try {
      await dispatch(setCurrentLocation(getBaseURL(), getApp().id, true));
      await this.requests.askForRest();
    } catch (error) {
      // The rest of the screen works without it.
      console.warn('The position could not be read:', messageOf(error));
      // Who sees no place yet is waiting for it.
      if (mayPassLater(error) && !getCurrentLocation(getState()).location) this.seenAt = 0;
    }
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
    await executeAction(group, { ...this.settings.services, screen: true });
  }, 'executeAction');

  /** Fetches everything anew. Pulling a list down does so without polls. */
  refresh = (skipPolling = true): void => {
    this.handleRefresh(skipPolling).catch((error) =>
      console.warn('The screen could not be refreshed:', messageOf(error)),
    );
  };

  private handleRefresh(skipPolling: boolean): Promise<void> {
    return this.trace('Screen::handleRefresh', { skipPolling }, async () => {
      this.setState({ refreshing: true });
      try {
        await this.load(await this.requests.plan(), !skipPolling);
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
