import { PAGE_SIZE } from '../../constants';
import type { Dependency } from '../../types';
import { mayPassLater } from '../../values/errors';

const PAUSE = 100;
/** How near to its end a body counts as scrolled through, in points. */
const END_DISTANCE = 20;

/** How far the paged lists of a screen have come. */
interface Progress {
  /** Where the page begins that was asked for last. */
  offset: number;
  loading: boolean;
  reachedPaginationEnd: boolean;
  /** The last page has not come, and may come later. */
  hasFailed: boolean;
}

const start = (offset: number): Progress => ({
  offset,
  loading: false,
  reachedPaginationEnd: false,
  hasFailed: false,
});

interface PagedScreen {
  /** The requests for the paged lists that show now. */
  getLists(): Promise<Dependency[]>;
  /** How many rows of that list are known. */
  countRows(dependency: Dependency): number;
  /** Resolves to the outcome of the request. */
  fetchPage(dependency: Dependency, offset: number): Promise<unknown>;
  /** Somebody has come to the end of what there is. */
  isEndInSight(): boolean;
  onChange(): void;
}

/** Loads the lists of a screen page by page, as somebody scrolls. */
export class ListPaging {
  // A pass that runs while the lists start anew goes on with the progress it began with, and so cannot
  // end the new ones.
  private progress = start(0);

  constructor(private readonly screen: PagedScreen) {}

  get loading(): boolean {
    return this.progress.loading;
  }

  /** How many rows a list is asked for as a whole. With fewer than are on show, people would lose their place. */
  getLimit(rowsOnShow: number): number {
    // The page that follows them may be on its way.
    const rowCount = rowsOnShow === this.progress.offset ? rowsOnShow + 1 : rowsOnShow;
    return Math.max(Math.ceil(rowCount / PAGE_SIZE), 1) * PAGE_SIZE;
  }

  /** The lists are fetched anew, as far as they have come. */
  restart(): void {
    this.progress = start(this.progress.offset);
  }

  /** Asks for the next page, unless one is on its way or there is none. */
  async checkPagination(): Promise<void> {
    if (!this.isIdle()) return;
    const lists = await this.screen.getLists();
    if (!this.isIdle()) return;

    const { progress } = this;
    const pages = lists
      .map((entry) => ({ entry, offset: this.screen.countRows(entry) }))
      .filter(({ entry, offset }) => hasPage(entry, offset));
    if (pages.length === 0) return;

    progress.offset = Math.max(...pages.map(({ offset }) => offset));
    progress.loading = true;
    this.screen.onChange();
    const outcomes = await Promise.allSettled(
      pages.map(({ entry, offset }) => this.screen.fetchPage(entry, offset)),
    );
    progress.hasFailed = outcomes.some(
      (outcome) => outcome.status === 'rejected' && mayPassLater(outcome.reason),
    );
    progress.reachedPaginationEnd = !progress.hasFailed && !outcomes.some(isFullPage);
    setTimeout(() => {
      progress.loading = false;
      this.screen.onChange();
      if (!progress.hasFailed && progress === this.progress) this.goOn();
    }, PAUSE);
  }

  /**
   * The lists have come anew. A page that was asked for meanwhile followed rows that may be over by now, and
   * says nothing of their end. Whoever still sees that once they are drawn would not scroll there once more.
   */
  goOnSoon(): void {
    this.restart();
    setTimeout(() => this.goOn(), PAUSE);
  }

  private goOn(): void {
    if (this.screen.isEndInSight()) this.checkPagination();
  }

  /** Asks again for a page that has failed: an empty or short list is never scrolled. */
  repeatFailed(): void {
    if (this.progress.hasFailed) this.checkPagination();
  }

  private isIdle(): boolean {
    return !this.progress.loading && !this.progress.reachedPaginationEnd;
  }
}

const hasPage = ({ isExternalCollection, limit }: Dependency, offset: number): boolean =>
  !isExternalCollection && (!limit || offset < Number(limit) + PAGE_SIZE);

function isFullPage(outcome: PromiseSettledResult<unknown>): boolean {
  if (outcome.status === 'rejected') return false;
  const { value: response } = (outcome.value ?? {}) as { value?: { data?: unknown } };
  return Array.isArray(response?.data) && response.data.length >= PAGE_SIZE;
}

/** Where a body stands, as the toolkit tells it. */
export interface ScrollExtent {
  layoutMeasurement: { height: number };
  contentOffset: { y: number };
  contentSize: { height: number };
}

/** Whether a scrolled body shows its end, or is about to. */
export const isCloseToBottom = ({
  layoutMeasurement,
  contentOffset,
  contentSize,
}: ScrollExtent): boolean =>
  layoutMeasurement.height + contentOffset.y >= contentSize.height - END_DISTANCE;
