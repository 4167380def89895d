import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { View } from 'react-native';
import type { WheelTurn } from './wheel';

export function useWheel(view: RefObject<View | null>, onTurn: (wheel: WheelTurn) => boolean) {
  const handleWheel = useEffectEvent((event: WheelEvent) => {
    const isUsed = onTurn({ x: event.offsetX, y: event.offsetY, turn: event.deltaY });
    if (isUsed) event.preventDefault();
  });

  useEffect(() => {
    const element = view.current as unknown as HTMLElement | null;
    const listener = (event: WheelEvent) => handleWheel(event);
    // Only a listener that is not passive may keep the page from scrolling.
    element?.addEventListener('wheel', listener, { passive: false });
    return () => element?.removeEventListener('wheel', listener);
  }, [view]);
}
