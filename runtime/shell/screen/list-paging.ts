import { PAGE_SIZE } from '../../constants';
import type { Dependency, StoredCollection } from '../../types';

const PAUSE = 100;
/** How near to its end a body counts as scrolled through, in points. */
const END_DISTANCE = 20;

interface PagedScreen {
  /** The requests for the paged lists that show now. */
  getLists(): Promise<Dependency[]>;
  /** What has come for that list. */
  getKnownList(list: Dependency): StoredCollection | undefined;
  countShownRows(list: Dependency): number;
  /** Asks for the list as it is now, as long as `getLength` tells. */
  fetchList(list: Dependency): Promise<unknown>;
  /** Somebody has come to the end of what there is. */
  isEndInSight(): boolean;
  onChange(): void;
}

/**
 * Loads the lists of a screen page by page, as somebody scrolls. Each is asked for from its first row on, longer
 * by a page: a page alone would not fit to the known rows once others have come or gone before them.
 */
export class ListPaging {
  /** Of each list, by the name of its request, how many rows somebody has scrolled for. */
  private readonly lengths = new Map<string, number>();
  /** The lists whose next page is on its way. */
  private readonly growing = new Set<string>();

  constructor(private readonly screen: PagedScreen) {}

  get loading(): boolean {
    return this.growing.size > 0;
  }

  /** How many rows a list is asked for. With fewer than are on show, people would lose their place. */
  getLength(list: Dependency): number {
    const shown = toWholePages(this.screen.countShownRows(list));
    return Math.max(PAGE_SIZE, shown, this.lengths.get(list.name) ?? 0);
  }

  /** Asks for the next page of each list, unless it is on its way or there is none. */
  async checkPagination(): Promise<void> {
    for (const list of await this.screen.getLists()) {
      const { ids, mayGoOn } = this.screen.getKnownList(list) ?? { ids: [] };
      if (!mayGoOn || this.growing.has(list.name) || !isWanted(list, ids.length)) continue;
      this.lengths.set(list.name, toWholePages(ids.length) + PAGE_SIZE);
      this.grow(list);
    }
  }

  private async grow(list: Dependency): Promise<void> {
    this.growing.add(list.name);
    this.screen.onChange();
    const hasArrived = await this.screen.fetchList(list).then(
      () => true,
      () => false,
    );
    setTimeout(() => {
      this.growing.delete(list.name);
      this.screen.onChange();
      if (hasArrived) this.goOn();
    }, PAUSE);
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

const toWholePages = (rowCount: number): number => Math.ceil(rowCount / PAGE_SIZE) * PAGE_SIZE;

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
