import { useMemo, useRef, useState } from 'react';
import { useServices } from '../../context/services';
import { getStoredCollection } from '../../store/data';
import type { Binding, BindingSource, LayoutNode } from '../../types';
import { throttle } from '../../values/timing';
import type { TableRecord } from './columns';
import { usePaginatedFetch } from './paginated-fetch';

const ROWS_ON_A_PAGE = 10;
/** In milliseconds, between two steps forward. */
const STEP_INTERVAL = Math.floor(1000 / 7);
/** For how long after a step another press does nothing. */
const REST = 71;

/** The rows of the present page, and the way to the others. */
export function useTablePages(object: LayoutNode, data: TableRecord[]) {
  const { getComponent, getStore, getParams } = useServices();
  const pageSize: number = object.attributes?.pageSize ?? ROWS_ON_A_PAGE;
  const [page, setPage] = useState(0);
  const { isLoading, isManuallyPaginated, fetchPageData, forgetPages } = usePaginatedFetch({
    object,
    component: getComponent(),
    pageSize,
    goToFirstPage: () => setPage(0),
  });
  const isPaged = isManuallyPaginated();
  const rows = isPaged ? data.slice(page * pageSize, (page + 1) * pageSize) : data;
  // A short page is the last one.
  const isLast = rows.length < pageSize;

  /** Rows have been deleted, or do not belong here any more: those of the next pages have moved up. */
  const hasLostRows = () => {
    const { ids = [] } = getStoredCollection(getStore().getState(), object.id, getParams()) ?? {};
    const { limit } = ((object.dataBinding as Binding).source as BindingSource).options ?? {};
    return data.length < Math.min(ids.length, Number(limit) || ids.length);
  };
  const lastStep = useRef(0);
  const step = () => {
    if (isLast) return;
    if (hasLostRows()) forgetPages();
    fetchPageData(page + 2);
    setPage(page + 1);
    lastStep.current = Date.now();
  };
  const latestStep = useRef(step);
  latestStep.current = step;
  const goToNextPage = useMemo(() => {
    const stepInTime = throttle(() => latestStep.current(), STEP_INTERVAL);
    return () => {
      if (Date.now() - lastStep.current >= REST) stepInTime();
    };
  }, []);

  return {
    rows,
    page,
    isPaged,
    isLoading: isPaged && isLoading,
    goToPreviousPage: () => setPage((current) => Math.max(0, current - 1)),
    goToNextPage,
    // While a page is on its way a press does nothing, but a disabled arrow would lose the focus.
    nextDisabled: isLast && !isLoading,
  };
}
