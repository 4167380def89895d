import { buttonExamples } from '../material-components/Button/Button.examples';
import { iconToggleExamples } from '../material-components/IconToggle/IconToggle.examples';
import type { ComponentExamples } from './examples';

/**
 * Every library component in its states. A component's examples lie beside it, in
 * `<Component>/<Component>.examples.tsx`; a new component joins the page by a line here.
 */
export const gallery: ComponentExamples[] = [buttonExamples, iconToggleExamples];
