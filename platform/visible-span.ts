import { Dimensions, type View } from 'react-native';

/** The stretch of a view that the window shows, in the view's own heights; it may lie beside the view. */
export interface VisibleSpan {
  top: number;
  bottom: number;
}

const watchers = new Set<() => void>();

/** A phone does not tell a view that it has been moved: whoever scrolls or resizes its content says so. */
export function announceScroll(): void {
  for (const measure of watchers) measure();
}

/** Reports the visible span of a view now and whenever something around it has scrolled. */
export function watchVisibleSpan(view: View, onChange: (span: VisibleSpan) => void): () => void {
  const measure = () =>
    view.measureInWindow((_x, y) =>
      onChange({ top: -y, bottom: Dimensions.get('window').height - y }),
    );
  measure();
  watchers.add(measure);
  return () => {
    watchers.delete(measure);
  };
}
