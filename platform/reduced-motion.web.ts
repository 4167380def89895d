/** Whether somebody has asked their device for less motion, which makes them dizzy. */
export const prefersReducedMotion = (): boolean =>
  window.matchMedia('(prefers-reduced-motion: reduce)').matches;
