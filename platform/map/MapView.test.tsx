// @vitest-environment happy-dom
import { act, type Ref, useImperativeHandle } from 'react';
import { createRoot } from 'react-dom/client';
import type { MapViewProps as NativeProps } from 'react-native-maps';
import { expect, it, vi } from 'vitest';

let native: NativeProps;
const fitToCoordinates = vi.fn();
vi.mock('react-native-maps', () => ({
  default: ({ ref, ...props }: NativeProps & { ref: Ref<object> }) => {
    native = props;
    useImperativeHandle(ref, () => ({ fitToCoordinates }));
    return null;
  },
  Marker: () => null,
}));

/** By its whole name: the browser has another one. */
const { MapView } = await vi.importActual<typeof import('./MapView')>('./MapView.tsx');

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

it('shows all markers until the user has touched it, and then only those of another search', async () => {
  const root = createRoot(document.createElement('div'));
  const isFitted = async (search: string, ...longitudes: number[]) => {
    fitToCoordinates.mockClear();
    const markers = longitudes.map((longitude) => ({
      id: longitude,
      position: { latitude: 40, longitude },
      label: '',
    }));
    const props = { kind: 'roadmap', showsUser: false, markers, search } as const;
    await act(() => root.render(<MapView {...props} />));
    return fitToCoordinates.mock.calls.length > 0;
  };
  const touch = () => native.onTouchStart?.({} as never);

  await isFitted('near', 1, 4);
  await act(() => native.onMapReady?.({} as never));
  expect(fitToCoordinates).toHaveBeenCalledOnce();
  expect(await isFitted('near', 1, 4, 9)).toBe(true);
  touch();
  expect(await isFitted('near', 1, 4)).toBe(false);
  expect(await isFitted('nearer', 1, 4)).toBe(true);
  touch();
  // Its answer takes a while, and fingers do not wait.
  await isFitted('elsewhere');
  touch();
  expect(await isFitted('elsewhere', 24)).toBe(true);
});
