import { useEffect, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { announce } from '../../../platform/announce';
import { focusInvalidField } from '../../../platform/field-focus';
import { platformName } from '../../../platform/platform-name';
import { usePresence } from '../../context/presence';
import { useServices } from '../../context/services';
import { getPushTree } from '../../layout/push-tree/screen-push-tree';
import type { BaseProps } from '../../types';
import { getDefinition, getFieldKey } from './form-definition';
import type { FieldError } from './validation';

/** Left above the field, for those who want to see where they are. */
const ROOM_ABOVE = 100;
/** In milliseconds. The texts under the fields come and go with a verdict, and move what lies below. */
const LAYOUT_TIME = 100;

/**
 * Leads to the first field that has to be mended: in a long form it is out of sight for those who tap
 * the button. Browsers scroll to what has the focus; on phones that would bring up the keyboard.
 *
 * @returns what notes where the form and its fields lie
 */
export function useWayToError(
  { object, pushId = object.id, isPlaced }: BaseProps,
  errors: FieldError[],
) {
  const services = useServices();
  const { scrollTo } = usePresence();
  const tops = useRef(new Map<string, number>());
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each verdict.
  useEffect(() => {
    const keys = getDefinition(object).fields.map((field) => getFieldKey(object, field));
    const first = keys.find((key) => errors.some(({ id }) => id === key));
    if (!first) return;
    announce(errors.flatMap(({ message }) => message ?? []).join(' '));
    focusInvalidField();
    if (platformName() === 'web') return;
    const timer = setTimeout(() => {
      const [ownTop = 0, fieldTop = 0] = [object.id, first].map((id) => tops.current.get(id));
      // In a place of its own, a form lies at the top of its box.
      const formTop = isPlaced ? getPushTree(services).getY(pushId) : ownTop;
      scrollTo?.((formTop ?? 0) + fieldTop - ROOM_ABOVE);
    }, LAYOUT_TIME);
    return () => clearTimeout(timer);
  }, [errors]);

  return (id: string) => (event: LayoutChangeEvent) => {
    tops.current.set(id, event.nativeEvent.layout.y);
  };
}
