import { useMemo, useRef, useState } from 'react';
import { useServices } from '../../context/services';
import type { LayoutNode } from '../../types';
import { throttle } from '../../values/timing';
import type { TableRecord } from './columns';
import { usePaginatedFetch } from './paginated-fetch';

const PAGE_SIZE = 10;
/** In milliseconds, between two steps forward. */
const STEP_INTERVAL = Math.floor(1000 / 7);
/** For how long the arrow rests after a step. */
const REST = 71;

/** The rows of the present page, and the way to the others. */
export function useTablePages(object: LayoutNode, data: TableRecord[]) {
  const { getComponent } = useServices();
  const pageSize: number = object.attributes?.pageSize ?? PAGE_SIZE;
  const [page, setPage] = useState(0);
  const [isResting, setResting] = useState(false);
  const latest = useRef({ page, data });
  latest.current = { page, data };

  const { isManuallyPaginated, fetchPageData } = usePaginatedFetch({
    object,
    component: getComponent(),
    pageSize,
    goToFirstPage: () => {
      setPage(0);
      fetchPageData(0, pageSize);
    },
  });
  const isPaged = isManuallyPaginated();
  const rowsOf = (number: number, rows = data) =>
    isPaged ? rows.slice(number * pageSize, (number + 1) * pageSize) : rows;

  const goToNextPage = useMemo(
    () =>
      throttle(() => {
        const next = latest.current.page + 1;
        const isMissing = latest.current.data.length <= next * pageSize;
        if (isMissing) fetchPageData(next, pageSize);
        fetchPageData(next + 1, pageSize);
        setResting(true);
        setPage(next);
        setTimeout(() => setResting(false), REST);
      }, STEP_INTERVAL),
    [fetchPageData, pageSize],
  );

  const rows = rowsOf(page);
  return {
    rows,
    page,
    isPaged,
    goToPreviousPage: () => setPage((current) => Math.max(0, current - 1)),
    goToNextPage,
    // A short page is the last one.
    nextDisabled: isResting || rows.length < pageSize,
  };
}
