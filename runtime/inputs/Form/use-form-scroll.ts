import { useMemo, useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { usePresence } from '../../context/presence';
import type { BaseProps } from '../../types';

/** Scrolls the screen to what lies in a form. */
export function useFormScroll({ object: { id }, isPlaced }: BaseProps) {
  const { scrollTo } = usePresence();
  const form = useRef<View>(null);
  const measured = useRef(new Map<string, number>());
  return useMemo(() => {
    const topOf = (measuredId: string) => measured.current.get(measuredId) ?? 0;
    /** To so many points below the top of the form. */
    const scrollInForm = (distance: number) => {
      // A form in the flow stands on the page itself, or in a card near the top. Anywhere else it has to be
      // measured: others move the boxes around it.
      if (isPlaced) scrollTo?.(distance, form.current);
      else scrollTo?.(topOf(id) + distance);
    };
    return {
      form,
      scrollInForm,
      scrollToField: (fieldKey: string, roomAbove: number) =>
        scrollInForm(topOf(fieldKey) - roomAbove),
      /** Makes the `onLayout` of the form, or of a field in it. */
      noteTop: (measuredId: string) => (event: LayoutChangeEvent) => {
        measured.current.set(measuredId, event.nativeEvent.layout.y);
      },
    };
  }, [scrollTo, id, isPlaced]);
}
