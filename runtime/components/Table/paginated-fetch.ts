import { useEffect, useMemo, useRef } from 'react';
import { fetch } from '../../client/records';
import { scheduleRecurringTask } from '../../client/recurring-task';
import { mayPassLater } from '../../client/request-error';
import { isDependencyForObject, onOutdated } from '../../client/screen-dependencies';
import { PAGE_SIZE, POLL_INTERVAL } from '../../constants';
import { usePresence } from '../../context/presence';
import { useServices } from '../../context/services';
import { getDependencies } from '../../requests/planning';
import type { BaseProps, Dependency, ScreenDefinition } from '../../types';

interface PagedObject extends Pick<BaseProps, 'object'> {
  component?: ScreenDefinition;
  pageSize?: number;
  /** Called when an input has changed by which the rows are chosen. */
  goToFirstPage(): void;
}

/**
 * For an object that shows its rows page by page and fetches them itself. The first two pages come by
 * themselves, the others as the object asks for them.
 */
export function usePaginatedFetch(settings: PagedObject) {
  const services = useServices();
  const latest = useRef({ ...settings, services });
  latest.current = { ...settings, services };

  const pages = useMemo(() => {
    let lastPage: Promise<unknown> = Promise.resolve();

    const plan = (): Dependency[] => {
      const { component, services } = latest.current;
      if (!component) return [];
      const state = services.getStore().getState();
      return getDependencies(component, { ...services, state });
    };
    const isOwn = (entry: Dependency) => isDependencyForObject(latest.current.object.id, entry);

    /** The rows of an outside collection are fetched by the screen, all at once. */
    const isManuallyPaginated = (entries = plan()): boolean =>
      !entries.find(isOwn)?.isExternalCollection;

    /** The object's rows, and the records that the screen needs with them. */
    const planPage = (): Dependency[] => {
      const entries = plan();
      if (!isManuallyPaginated(entries)) return [];
      return entries.flatMap((entry) => {
        if (entry.isExternalCollection) return [];
        // Others that show the same list have it from the screen: a page would cut theirs.
        if (isOwn(entry)) return [{ ...entry, bindingId: [latest.current.object.id] }];
        return entry.id === null ? [] : [entry];
      });
    };

    const fetchPage = (page: number, limit: number) => {
      const { getStore, getBaseURL } = latest.current.services;
      const fetchEntry = (entry: Dependency) =>
        getStore().dispatch(fetch(getBaseURL(), { ...entry, offset: page * limit, limit }));
      return Promise.all(planPage().map(fetchEntry));
    };

    /** The first page that has failed: without it, those after it say nothing. */
    let failedPage: number | undefined;

    const fetchPageData = async (page: number, limit = PAGE_SIZE): Promise<void> => {
      // An answer takes away the rows after its own, so the pages have to come in their order.
      const fetched = lastPage.then(() => fetchPage(page, limit));
      lastPage = fetched.catch(() => {});
      try {
        await fetched;
        if (failedPage === page) failedPage = undefined;
      } catch (error) {
        if (mayPassLater(error)) failedPage = Math.min(page, failedPage ?? page);
      }
    };

    const repeatFailed = async () => {
      const { pageSize } = latest.current;
      if (failedPage !== undefined) await fetchPageData(failedPage, pageSize);
    };

    return { isManuallyPaginated, fetchPageData, repeatFailed };
  }, []);

  useEffect(() => {
    const { pageSize, services } = latest.current;
    pages.fetchPageData(0, pageSize);
    pages.fetchPageData(1, pageSize);
    return onOutdated(
      services,
      () => latest.current.component,
      () => latest.current.goToFirstPage(),
    );
  }, [pages]);

  const { topScreen } = usePresence();
  useEffect(
    () => (topScreen ? scheduleRecurringTask(pages.repeatFailed, POLL_INTERVAL, true) : undefined),
    [pages, topScreen],
  );

  return pages;
}
