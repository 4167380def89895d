import { useEffect, useMemo, useRef, useState } from 'react';
import { fetch } from '../../client/records';
import { scheduleRecurringTask } from '../../client/recurring-task';
import { PAGE_SIZE, POLL_INTERVAL } from '../../constants';
import { usePresence } from '../../context/presence';
import { useServices } from '../../context/services';
import { getDependencies } from '../../requests/planning';
import { isDependencyForObject, onOutdated } from '../../requests/screen-dependencies';
import type { BaseProps, Dependency, ScreenDefinition } from '../../types';
import { mayPassLater } from '../../values/errors';

interface PagedObject extends Pick<BaseProps, 'object'> {
  component?: ScreenDefinition;
  pageSize?: number;
  /** Called when an input has changed by which the rows are chosen. */
  goToFirstPage(): void;
}

/** One way through a list. An answer takes away the rows after its own, so its pages come in their order. */
interface Reading {
  /** How many pages have come. */
  known: number;
  /** How many are to come. */
  wanted: number;
  isAsking: boolean;
}

const begin = (wanted: number): Reading => ({ known: 0, wanted, isAsking: false });

/**
 * For an object that shows its rows page by page and fetches them itself. The first two pages come by
 * themselves, the others as the object asks for them.
 */
export function usePaginatedFetch(settings: PagedObject) {
  const services = useServices();
  const latest = useRef({ ...settings, services });
  latest.current = { ...settings, services };
  /** Whether a page is still to come. */
  const [isLoading, setLoading] = useState(true);

  const pages = useMemo(() => {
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

    const fetchPage = (page: number) => {
      const { services, pageSize: limit = PAGE_SIZE } = latest.current;
      return Promise.all(
        planPage().map(async (entry) => {
          const options = { ...entry, offset: page * limit, limit };
          try {
            await services.getStore().dispatch(fetch(services.getBaseURL(), options));
          } catch (error) {
            // The screen asks again for the other records by itself.
            if (isOwn(entry)) throw error;
          }
        }),
      );
    };

    let reading = begin(2);

    /** Brings what is still to come. A reading that another one has replaced goes no further. */
    const proceed = async () => {
      const current = reading;
      if (current.isAsking) return;
      current.isAsking = true;
      setLoading(current.known < current.wanted);
      let hasFailed = false;
      while (!hasFailed && current === reading && current.known < current.wanted) {
        try {
          await fetchPage(current.known);
          current.known += 1;
        } catch (error) {
          hasFailed = true;
          if (!mayPassLater(error)) current.wanted = current.known;
        }
      }
      current.isAsking = false;
      if (current === reading) setLoading(current.known < current.wanted);
    };

    /** Asks for a page, also if it has come before, and first for those before it that have not. */
    const fetchPageData = (page: number): Promise<void> => {
      reading.known = Math.min(reading.known, page);
      reading.wanted = page + 1;
      return proceed();
    };

    /** The pages begin elsewhere now: whoever asks for one gets all those before it anew. */
    const forgetPages = () => {
      if (reading.known > 0) reading = begin(0);
    };

    const startAnew = () => {
      reading = begin(1);
      proceed();
    };

    return { isManuallyPaginated, fetchPageData, forgetPages, startAnew, proceed };
  }, []);

  useEffect(() => {
    pages.proceed();
    return onOutdated(
      latest.current.services,
      () => latest.current.component,
      () => {
        pages.startAnew();
        latest.current.goToFirstPage();
      },
    );
  }, [pages]);

  const { topScreen } = usePresence();
  useEffect(
    () => (topScreen ? scheduleRecurringTask(pages.proceed, POLL_INTERVAL, true) : undefined),
    [pages, topScreen],
  );

  return { ...pages, isLoading };
}
