import type { View } from 'react-native';
import type { VisibleSpan } from './visible-span';

/** The browser reports every scrolling by itself. */
export function announceScroll(): void {}

export function watchVisibleSpan(view: View, onChange: (span: VisibleSpan) => void): () => void {
  const element = view as unknown as HTMLElement;
  let frame = 0;
  const measure = () => {
    frame = 0;
    const { top } = element.getBoundingClientRect();
    onChange({ top: -top, bottom: window.innerHeight - top });
  };
  const measureSoon = () => {
    frame ||= requestAnimationFrame(measure);
  };
  measure();

  // Scroll events don't bubble, but they can be caught on their way down to whichever element scrolls.
  const onTheWayDown = { capture: true, passive: true };
  document.addEventListener('scroll', measureSoon, onTheWayDown);
  window.addEventListener('resize', measureSoon);
  // A view also comes into sight without any scrolling, when something above it shrinks.
  const observer = new IntersectionObserver(measureSoon);
  observer.observe(element);

  return () => {
    cancelAnimationFrame(frame);
    document.removeEventListener('scroll', measureSoon, onTheWayDown);
    window.removeEventListener('resize', measureSoon);
    observer.disconnect();
  };
}
