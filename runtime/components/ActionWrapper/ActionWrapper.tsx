import { type ReactNode, useCallback } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { evaluateCondition } from '../../bindings/conditions';
import type { StateContext } from '../../bindings/context';
import { getBindingValue } from '../../bindings/evaluation';
import { bindingTypes } from '../../constants';
import type { Binding, BindingSource, LayoutNode } from '../../types';
import { isEmpty } from '../../values/maps';
import { useEvaluated } from '../bound-value';
import { TouchableBox } from './TouchableBox';

interface ActionWrapperProps {
  object: LayoutNode;
  bindingData?: unknown;
  style?: StyleProp<ViewStyle>;
  /** How far outside its box the object still takes a tap, in points. */
  hitSlop?: number;
  /** What a screen reader calls an object to tap that has no words in it. */
  label?: string;
  children?: ReactNode;
}

/**
 * The box of a built-in object: it takes the taps of an object with actions, and hides the object by
 * the rules that the object carries itself.
 */
export function ActionWrapper(props: ActionWrapperProps) {
  const binding = getVisibilityBinding(props.object);
  return binding ? (
    <ConditionalBox {...props} binding={binding} />
  ) : (
    drawBox(props, props.object.attributes?.hidden === true)
  );
}

/** The older form of a visibility rule lies in the place of the object's bound value. */
function getVisibilityBinding({ dataBinding }: LayoutNode): Binding | undefined {
  const binding = dataBinding as Binding | undefined;
  return binding?.bindingType === bindingTypes.VISIBILITY && binding.source ? binding : undefined;
}

function ConditionalBox({ binding, ...props }: ActionWrapperProps & { binding: Binding }) {
  const { bindingData } = props;
  const isMet = useEvaluated(
    useCallback(
      (context: StateContext) =>
        evaluateCondition(
          bindingData,
          binding.comparator,
          (binding.source as BindingSource).dataType,
          getBindingValue(binding.comparison, context),
        ),
      [binding, bindingData],
    ),
  );
  const isVisible = isMet && bindingData !== undefined;

  if (!isVisible && binding.options?.affectLayout) return null;
  return drawBox(props, !isVisible);
}

/** In a browser, taps and keys would still reach the objects inside. */
export const inert = { inert: true } as ViewProps;

export const isTappable = ({ actions, link }: LayoutNode): boolean =>
  !isEmpty(actions) || !isEmpty(link);

function drawBox(
  { object, style, hitSlop, label, children }: ActionWrapperProps,
  isHidden: boolean,
): ReactNode {
  if (isHidden) {
    return (
      <View style={[style, { opacity: 0, pointerEvents: 'none' }]} aria-hidden {...inert}>
        {children}
      </View>
    );
  }
  if (!isTappable(object)) return <View style={style}>{children}</View>;
  return (
    <TouchableBox object={object} style={style} hitSlop={hitSlop} label={label}>
      {children}
    </TouchableBox>
  );
}
