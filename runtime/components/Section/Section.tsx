import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { BaseProps } from '../../types';
import { ActionWrapper } from '../ActionWrapper/ActionWrapper';
import {
  backgroundStyles,
  borderStyles,
  getOpacity,
  shadowStyles,
  splitLayout,
} from '../object-styles';
import { BackgroundLayer } from './BackgroundLayer';

interface SectionProps extends BaseProps {
  /** Drawn behind the content, inside the border: a picture, for one. */
  background?: ReactNode;
  label?: string;
  style?: ViewStyle;
}

/** A rectangle that may hold other objects, and often a place to tap. */
export function Section({ background, label, style, children, ...props }: SectionProps) {
  const { object, bindingData } = props;
  const { attributes = {} } = object;
  const { box, paddings } = splitLayout(object.layout);
  const height = object.layout?.height as ViewStyle['height'];

  return (
    <ActionWrapper
      object={object}
      bindingData={bindingData}
      style={[box, style, getOpacity(attributes)]}
      label={label}
    >
      <BackgroundLayer
        attributes={attributes}
        border={borderStyles(attributes)}
        style={{ ...shadowStyles(attributes), ...backgroundStyles(attributes) }}
      >
        {background}
      </BackgroundLayer>
      <View style={[paddings, { height }]}>{children}</View>
    </ActionWrapper>
  );
}
