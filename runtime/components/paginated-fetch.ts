import { useEffect, useMemo, useRef } from 'react';
import { fetch } from '../client/records';
import { isDependencyForObject, onOutdated } from '../client/screen-dependencies';
import { PAGE_SIZE } from '../constants';
import { useServices } from '../context/services';
import { getDependencies } from '../requests/planning';
import type { BaseProps, Dependency, ScreenDefinition } from '../types';

interface PagedObject extends Pick<BaseProps, 'object'> {
  component: ScreenDefinition;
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
      // Other lists would lose the rows that don't fit on this object's page.
      return entries.filter(
        (entry) => !entry.isExternalCollection && (entry.id !== null || isOwn(entry)),
      );
    };

    const fetchPage = (page: number, limit: number) => {
      const { getStore, getBaseURL } = latest.current.services;
      const fetchEntry = (entry: Dependency) =>
        getStore().dispatch(fetch(getBaseURL(), { ...entry, offset: page * limit, limit }));
      return Promise.all(planPage().map(fetchEntry));
    };

    const fetchPageData = async (page: number, limit = PAGE_SIZE): Promise<void> => {
      // An answer takes away the rows after its own, so the pages have to come in their order.
      const fetched = lastPage.then(() => fetchPage(page, limit));
      lastPage = fetched.catch(() => {});
      await fetched;
    };

    return { isManuallyPaginated, fetchPageData };
  }, []);

  useEffect(() => {
    const { pageSize, services } = latest.current;
    const fetchFirstPages = async () => {
      await pages.fetchPageData(0, pageSize);
      await pages.fetchPageData(1, pageSize);
    };
    // The store has been told of the failure, as of any other.
    fetchFirstPages().catch(() => {});
    return onOutdated(
      services.getStore(),
      () => latest.current.component,
      () => latest.current.goToFirstPage(),
    );
  }, [pages]);

  return pages;
}
