import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { onTestFinished, vi } from 'vitest';

// Fonts never load here, and the wait for them would outlive the test.
vi.mock('fontfaceobserver', () => ({
  default: class {
    load = async () => {};
  },
}));

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

/** Draws a component in the test's page, until the test ends. */
export async function draw(component: ReactNode) {
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const redraw = (next: ReactNode) => act(async () => root.render(next));
  const remove = () => act(async () => root.unmount());
  onTestFinished(async () => {
    await remove();
    page.remove();
  });

  /** The elements of a role, such as "button", with the name that a screen reader says. */
  const find = (role: string, name?: string) =>
    [...page.querySelectorAll<HTMLElement>(`[role="${role}"]`)].filter(
      (element) => name === undefined || nameOf(element) === name,
    );
  const tap = (role: string, name?: string) =>
    act(async () => {
      const [element] = find(role, name);
      if (!element) throw new Error(`There is no ${role} ${name ?? ''} in ${page.innerHTML}`);
      element.click();
    });

  await redraw(component);
  return { page, redraw, remove, find, tap };
}

const nameOf = (element: HTMLElement) =>
  element.getAttribute('aria-label') ?? element.textContent ?? '';

/** An action that runs until the test ends it. */
export function pendingAction() {
  const ends: ((result?: unknown) => void)[] = [];
  const calls: unknown[][] = [];
  const action = (...args: unknown[]) => {
    calls.push(args);
    return new Promise<unknown>((resolve) => ends.push(resolve));
  };
  /** Lets the oldest call that still runs come to its end. */
  const end = (result?: unknown) => act(async () => ends.shift()?.(result));
  return { action, calls, end };
}
