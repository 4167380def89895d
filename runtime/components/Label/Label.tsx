import { Text, type ViewStyle } from 'react-native';
import { bindingTypes } from '../../constants';
import type { BaseProps, Binding, LayoutNode, Source } from '../../types';
import { ActionWrapper } from '../ActionWrapper/ActionWrapper';
import { useBoundValue } from '../bound-value';
import { getOpacity, textStyles } from '../object-styles';

const LINE_HEIGHT = 1.2;

/** A text of the app definition, or one made of bound values. */
export function Label(props: BaseProps) {
  const text = props.object.attributes?.text;
  const isBound = typeof text === 'object' && text !== null;
  return isBound ? <BoundLabel {...props} source={text} /> : drawLabel(props, text);
}

/** Follows the store on covered screens too: they show through translucent ones. */
function BoundLabel({ source, ...props }: BaseProps & { source: Source }) {
  return drawLabel(props, useBoundValue(source, props.listItemId));
}

function drawLabel({ object, bindingData }: BaseProps, boundText: unknown) {
  const { attributes = {}, layout } = object;
  const style = textStyles(attributes);
  const words = formatText(getText(object, boundText, bindingData), attributes.maxLength);
  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[layout as ViewStyle, getOpacity(attributes)]}
      label={words ? undefined : attributes.label}
    >
      <Text
        role={attributes.isHeading && words ? 'heading' : undefined}
        selectable={Boolean(attributes.selectable)}
        numberOfLines={attributes.multiline === false ? 1 : undefined}
        style={[style, { minHeight: Math.round((style.fontSize ?? 0) * LINE_HEIGHT) }]}
      >
        {words}
      </Text>
    </ActionWrapper>
  );
}

/** An object's own binding can take the place of its text. */
function getText({ dataBinding, attributes }: LayoutNode, text: unknown, bindingData: unknown) {
  const binding = dataBinding as (Binding & { includeDefault?: boolean }) | undefined;
  if (!binding) return text;
  const shown = binding.bindingType === bindingTypes.SET_TEXT ? bindingData : text;
  return !shown && binding.includeDefault ? attributes?.text : shown;
}

/** The number 0 is a text like any other; what is empty or false shows nothing. */
function formatText(text: unknown, maxLength?: number | null): string {
  if (typeof text !== 'string') return text || text === 0 ? String(text) : '';
  const isTooLong = maxLength ? maxLength > 0 && text.length > maxLength : false;
  return isTooLong ? `${text.slice(0, maxLength as number).trim()}...` : text;
}
