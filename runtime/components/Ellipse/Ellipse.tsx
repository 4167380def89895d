import type { BaseProps, LayoutNode } from '../../types';
import { Section } from '../Section/Section';

/** A section whose corners are so round that it is all curve. */
export function Ellipse(props: BaseProps) {
  const { attributes = {}, layout } = props.object;
  const object: LayoutNode = {
    ...props.object,
    attributes: { ...attributes, borderRadius: 2 * (attributes.height || 0) },
  };
  return (
    <Section {...props} object={object} style={{ height: layout?.height ?? attributes.height }} />
  );
}
