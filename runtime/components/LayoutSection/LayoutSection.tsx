import { useMemo } from 'react';
import { backgroundStyles, borderStyles } from '../../constants';
import type { BaseProps, LayoutNode } from '../../types';
import { ImageView } from '../ImageView/ImageView';
import { Section } from '../Section/Section';

/** A section that is there to hold others: on a colour, on a picture, or on nothing at all. */
export function LayoutSection({ object, ...props }: BaseProps) {
  const isPicture = object.attributes?.backgroundStyle === backgroundStyles.IMAGE;
  const Background = isPicture ? ImageView : Section;
  const shown = useMemo(() => withBackground(object), [object]);
  return <Background {...props} object={shown} />;
}

/** A colour lies under a picture too. Where there is no background, nothing has an edge or a shadow. */
function withBackground({ attributes = {}, ...object }: LayoutNode): LayoutNode {
  switch (attributes.backgroundStyle) {
    case backgroundStyles.IMAGE:
      return { ...object, attributes: { ...attributes, backgroundStyle: backgroundStyles.COLOR } };
    case backgroundStyles.NONE: {
      const shadow = { ...attributes.shadow, enabled: false };
      return { ...object, attributes: { ...attributes, borderStyle: borderStyles.NONE, shadow } };
    }
    default:
      return { ...object, attributes };
  }
}
