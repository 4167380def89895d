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
    let lastPage = Promise.resolve();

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
      return Promise.all(
        planPage().map(async (entry) => {
          const settings = { ...entry, offset: page * limit, limit };
          try {
            await getStore().dispatch(fetch(getBaseURL(), settings));
          } catch (error) {
            // The screen asks again for the other records by itself.
            if (isOwn(entry)) throw error;
          }
        }),
      );
    };

    /** The first page that has not come: the rows of those after it would take its place. */
    let missing: { page: number; mayCome: boolean } | undefined;

    const fetchPageData = (page: number, limit = PAGE_SIZE): Promise<void> => {
      // An answer takes away the rows after its own, so the pages have to come in their order.
      lastPage = lastPage.then(async () => {
        if (missing && missing.page < page) return;
        try {
          await fetchPage(page, limit);
          missing = undefined;
        } catch (error) {
          missing = { page, mayCome: mayPassLater(error) };
        }
      });
      return lastPage;
    };

    const repeatFailed = async () => {
      const { pageSize } = latest.current;
      if (missing?.mayCome) await fetchPageData(missing.page, pageSize);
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
