import { type ReactNode, useState } from 'react';
import type { AutosaveInput, HostProps, RunAction } from '../../runtime/types';

/** The states of one component, each as the host would draw it. */
export interface ComponentExamples {
  component: string;
  states: Record<string, ReactNode>;
}

/** What the host adds to every component. */
export const host: HostProps = {
  _fonts: { body: 'Poppins', heading: 'Roboto' },
  getFlags: () => ({ hasUpdatedLoadingStates: true }),
};

/** An action that takes as long as a request over a slow network. */
export const slowAction: RunAction = () => new Promise((resolve) => setTimeout(resolve, 1500));

/** Keeps a value as the database would: a write shows after a moment. */
export function Stored<Value>({
  initial,
  refusesWrites = false,
  children,
}: {
  initial: Value;
  refusesWrites?: boolean;
  children(input: AutosaveInput<Value>): ReactNode;
}) {
  const [value, setValue] = useState(initial);
  const onChange = async (next: Value) => {
    await new Promise((resolve) => setTimeout(resolve, 600));
    if (!refusesWrites) setValue(next);
    return !refusesWrites;
  };
  return children({ value, onChange });
}
