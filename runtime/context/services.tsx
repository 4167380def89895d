import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { Services } from '../types';

/** Outside of the runner nothing is published; reading a service there is a programming error. */
const ServicesContext = createContext<Services>({} as Services);

/**
 * Publishes services to everything below, over those of the enclosing providers: a row of a list
 * replaces the three binding getters and leaves the rest as the screen published it.
 * Hand over a memoised value, or everything below redraws.
 */
export function ServicesProvider({
  value,
  children,
}: {
  value: Partial<Services>;
  children: ReactNode;
}) {
  const enclosing = useContext(ServicesContext);
  const services = useMemo(() => ({ ...enclosing, ...value }), [enclosing, value]);
  return <ServicesContext.Provider value={services}>{children}</ServicesContext.Provider>;
}

export function useServices(): Services {
  return useContext(ServicesContext);
}
