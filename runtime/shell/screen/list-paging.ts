import { PAGE_SIZE } from '../../constants';
import type { Dependency, FetchOptions, StoredCollection } from '../../types';

const PAUSE = 100;
/** How near to its end a body counts as scrolled through, in points. */
const END_DISTANCE = 20;

export type Page = Pick<FetchOptions, 'offset' | 'limit' | 'firstId'>;

interface PagedScreen {
  /** The requests for the paged lists that show now. */
  getLists(): Promise<Dependency[]>;
  /** What has come for that list. */
  getKnownList(list: Dependency): StoredCollection | undefined;
  fetchPage(list: Dependency, page: Page): Promise<unknown>;
  /** Somebody has come to the end of what there is. */
  isEndInSight(): boolean;
  onChange(): void;
}

/** Loads the lists of a screen page by page, as somebody scrolls. */
export class ListPaging {
  /** The lists whose next page is on its way, by the names of their requests. */
  private readonly growing = new Set<string>();

  constructor(private readonly screen: PagedScreen) {}

  get loading(): boolean {
    return this.growing.size > 0;
  }

  /** Asks for the next page of each list, unless it is on its way or there is none. */
  async checkPagination(): Promise<void> {
    for (const list of await this.screen.getLists()) {
      const known = this.screen.getKnownList(list);
      if (!known?.mayGoOn || this.growing.has(list.name)) continue;
      if (isWanted(list, known.ids.length)) this.grow(list, known);
    }
  }

  private async grow(list: Dependency, known: StoredCollection): Promise<void> {
    this.growing.add(list.name);
    this.screen.onChange();
    const hasArrived = await this.fetchNext(list, known).then(
      () => true,
      () => false,
    );
    setTimeout(() => {
      this.growing.delete(list.name);
      this.screen.onChange();
      if (hasArrived) this.goOn();
    }, PAUSE);
  }

  /**
   * A page begins with the last known row. When another one stands there by now, others have come or gone before it:
   * the page changes nothing, and the list is asked for as a whole.
   */
  private async fetchNext(list: Dependency, known: StoredCollection): Promise<void> {
    const offset = known.ids.length - 1;
    const page = { offset, limit: 1 + PAGE_SIZE, firstId: known.ids[offset] };
    await this.screen.fetchPage(list, page);
    const hasMoved = this.screen.getKnownList(list) === known;
    if (hasMoved) await this.screen.fetchPage(list, { limit: known.ids.length + PAGE_SIZE });
  }

  /** Whoever still sees the end once the rows are drawn would not scroll there once more. */
  goOnSoon(): void {
    setTimeout(() => this.goOn(), PAUSE);
  }

  private goOn(): void {
    if (this.screen.isEndInSight()) this.checkPagination();
  }
}

const isWanted = ({ isExternalCollection, limit }: Dependency, rowCount: number): boolean =>
  !isExternalCollection && (!limit || rowCount < limit + PAGE_SIZE);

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
