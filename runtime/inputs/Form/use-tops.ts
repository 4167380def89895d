import { useMemo, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useServices } from '../../context/services';
import { getPushTree } from '../../layout/push-tree/screen-push-tree';
import type { BaseProps } from '../../types';

/** Where a form and its fields begin in the body of their screen, as they have been drawn. */
export function useTops({ object: { id }, pushId = id, isPlaced }: BaseProps) {
  const services = useServices();
  const measured = useRef(new Map<string, number>());
  return useMemo(() => {
    const get = (measuredId: string) => measured.current.get(measuredId) ?? 0;
    // In a place of its own, a form lies at the top of its box.
    const ofForm = () => (isPlaced ? (getPushTree(services).getY(pushId) ?? 0) : get(id));
    return {
      ofForm,
      ofField: (fieldKey: string) => ofForm() + get(fieldKey),
      /** Makes the `onLayout` of the form, or of a field in it. */
      note: (measuredId: string) => (event: LayoutChangeEvent) => {
        measured.current.set(measuredId, event.nativeEvent.layout.y);
      },
    };
  }, [services, id, pushId, isPlaced]);
}
