import { listTypes } from '../constants';
import type { LayoutNode } from '../types';

/** Only a grid has more than one. */
export const getColumnCount = ({ attributes }: LayoutNode): number =>
  attributes?.listType === listTypes.GRID ? attributes.columnCount || 1 : 1;
