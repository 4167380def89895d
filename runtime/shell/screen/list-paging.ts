import { PAGE_SIZE } from '../../constants';
import type { Dependency } from '../../types';
import { mayPassLater } from '../../values/errors';

const PAUSE = 100;
/** How near to its end a body counts as scrolled through, in points. */
const END_DISTANCE = 20;

/** How far the paged lists of a screen have come. */
interface Progress {
  /** Of the page that was asked for last. */
  offset: number;
  loading: boolean;
  reachedPaginationEnd: boolean;
  /** The next pass asks for the current page again, to learn whether there are more. */
  initialRender: boolean;
  /** The last page has not come, and may come later. */
  hasFailed: boolean;
}

const start = (initialRender = true): Progress => ({
  offset: 0,
  loading: false,
  reachedPaginationEnd: false,
  initialRender,
  hasFailed: false,
});

interface PagedScreen {
  /** The requests of the screen as they are needed now. */
  getDependencies(): Promise<Dependency[]>;
  /** Resolves to the outcome of the request. */
  fetchDependency(dependency: Dependency, offset: number): Promise<unknown>;
  /** Somebody has come to the end of what there is. */
  isEndInSight(): boolean;
  onChange(): void;
}

/** Loads the lists of a screen page by page, as somebody scrolls. */
export class ListPaging {
  // A pass that runs while the lists start anew goes on with the progress it began with, and so cannot
  // end the new ones.
  private progress = start();

  constructor(private readonly screen: PagedScreen) {}

  get loading(): boolean {
    return this.progress.loading;
  }

  /** Where a request for a list begins that does not ask for a certain page. */
  get offset(): number {
    return Math.max(this.progress.offset, 0);
  }

  restart(): void {
    this.progress = start();
  }

  /** Goes back to the first page, whose rows are being fetched already. */
  refresh(): void {
    this.progress = start(this.progress.initialRender);
  }

  /** Asks for the next page, unless one is on its way or there is none. */
  async checkPagination(): Promise<void> {
    if (!this.isIdle()) return;
    const plan = await this.screen.getDependencies();
    if (!this.isIdle()) return;

    const { progress } = this;
    const offset = progress.initialRender ? progress.offset : progress.offset + PAGE_SIZE;
    const lists = plan.filter((entry) => hasPage(entry, offset));
    if (lists.length === 0) return;

    progress.offset = offset;
    progress.loading = true;
    this.screen.onChange();
    const outcomes = await Promise.allSettled(
      lists.map((entry) => this.screen.fetchDependency(entry, offset)),
    );
    progress.hasFailed = outcomes.some(
      (outcome) => outcome.status === 'rejected' && mayPassLater(outcome.reason),
    );
    if (progress.hasFailed) {
      // The next pass asks for this page again, or its rows would be missing for good.
      progress.offset = offset - PAGE_SIZE;
    } else if (!outcomes.some(isFullPage)) {
      progress.reachedPaginationEnd = true;
    }
    setTimeout(() => {
      progress.loading = false;
      progress.initialRender = false;
      this.screen.onChange();
      // Who has come to the end meanwhile, or still sees it, would not scroll there once more.
      const isStuck = !progress.hasFailed && this.screen.isEndInSight();
      if (isStuck && progress === this.progress) this.checkPagination();
    }, PAUSE);
  }

  /** Asks again for a page that has failed: an empty or short list is never scrolled. */
  repeatFailed(): void {
    if (this.progress.hasFailed) this.checkPagination();
  }

  private isIdle(): boolean {
    return !this.progress.loading && !this.progress.reachedPaginationEnd;
  }
}

const hasPage = ({ paginate, isExternalCollection, limit }: Dependency, offset: number): boolean =>
  paginate && !isExternalCollection && (!limit || offset < Number(limit) + PAGE_SIZE);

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
