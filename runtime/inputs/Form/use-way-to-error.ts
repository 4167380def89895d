import { useEffect } from 'react';
import { announce } from '../../../platform/announce';
import { focusInvalidField } from '../../../platform/field-focus';
import { platformName } from '../../../platform/platform-name';
import type { LayoutNode } from '../../types';
import { getDefinition, getFieldKey } from './form-definition';
import type { FieldError } from './validation';

/** Left above the field, for those who want to see where they are. */
const ROOM_ABOVE = 100;
/** In milliseconds. The texts under the fields come and go with a verdict, and move what lies below. */
const LAYOUT_TIME = 100;

/**
 * Leads to the first field that has to be mended: in a long form it is out of sight for those who tap
 * the button. Browsers scroll to what has the focus; on phones that would bring up the keyboard.
 */
export function useWayToError(
  object: LayoutNode,
  errors: FieldError[],
  scrollToField: (fieldKey: string, roomAbove: number) => void,
): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each verdict.
  useEffect(() => {
    const keys = getDefinition(object).fields.map((field) => getFieldKey(object, field));
    const first = keys.find((key) => errors.some(({ id }) => id === key));
    if (!first) return;
    announce(errors.flatMap(({ message }) => message ?? []).join(' '));
    focusInvalidField();
    if (platformName() === 'web') return;
    const timer = setTimeout(() => scrollToField(first, ROOM_ABOVE), LAYOUT_TIME);
    return () => clearTimeout(timer);
  }, [errors]);
}
