import { backgroundStyles, borderStyles, objectTypes } from '../runtime/constants';
import type { Attributes, Binding, NodeLayout } from '../runtime/types';
import type { ObjectSource, PlacedType, Steps } from './define';
import { Chain } from './sources';
import { asPiece, bound, type Piece } from './values';

/** The pieces that every screen is made of: rows, texts, pictures, cards, library components. */

export interface ObjectSettings {
  /** A stored id, or a name by which other objects of the screen refer to this one. */
  id?: string;
  layout?: NodeLayout;
  /** Made by `shownIf`. Without it the object is always there. */
  visibility?: Binding;
  onTap?: Steps;
}

/** An object with its settings in the right places; everything unknown is an attribute. */
export function object(
  type: PlacedType,
  { id, layout, onTap, ...attributes }: ObjectSettings & Attributes,
  children?: ObjectSource[],
): ObjectSource {
  return { type, ...(id && { id }), layout, ...(onTap && { onTap }), attributes, children };
}

const container = (type: PlacedType) => (children: ObjectSource[], layout?: NodeLayout) => ({
  type,
  layout,
  children,
});

/** In large letters its texts take more lines: what is tapped beside them stays on the screen. */
export const row = (children: ObjectSource[], layout?: NodeLayout) =>
  container(objectTypes.ROW)(children.map(givingWay), layout);

const givingWay = (child: ObjectSource): ObjectSource =>
  child.type === objectTypes.LABEL
    ? { ...child, layout: { flexShrink: 1, ...child.layout } }
    : child;

export const column = container(objectTypes.COLUMN);
export const wrapper = container(objectTypes.WRAPPER);

/** Takes the free room of a row, in proportion to the row's other spacers. */
export const spacer = (flex = 1): ObjectSource => ({
  type: objectTypes.ROW_SPACER,
  layout: { flex, minWidth: 16 },
});

/** The same in a column: the pinned layer, or a body that fills the window with them. */
export const columnSpacer = (flex = 1): ObjectSource => ({
  type: objectTypes.COLUMN_SPACER,
  layout: { flex, minHeight: 16 },
});

/** A row that holds its objects in the middle. */
export const centred = (child: ObjectSource | ObjectSource[], layout?: NodeLayout) =>
  row([spacer(), ...[child].flat(), spacer()], layout);

export interface LabelSettings extends ObjectSettings {
  /** Screen readers jump from heading to heading. */
  isHeading?: boolean;
  /** What a tap is for, while there are no words to tap. */
  label?: string;
  color?: string;
  fontSize?: number;
  fontWeight?: string;
  fontFamily?: string;
  textAlignment?: 'left' | 'center' | 'right';
  /** false keeps the text on one line. */
  multiline?: boolean;
  maxLength?: number | null;
  selectable?: boolean;
  opacity?: number;
}

export const label = (words: Piece | Piece[], settings: LabelSettings = {}): ObjectSource =>
  object(objectTypes.LABEL, {
    text: Array.isArray(words) ? words.map(asPiece) : asPiece(words),
    color: '@text',
    fontSize: 16,
    fontFamily: '@body',
    fontWeight: '400',
    textAlignment: 'left',
    multiline: true,
    selectable: false,
    ...settings,
  });

/** A white card with a thin border and a soft shadow. */
export const card = (
  children: ObjectSource[],
  { layout, ...settings }: ObjectSettings & Attributes = {},
): ObjectSource =>
  object(
    objectTypes.SECTION,
    {
      backgroundStyle: backgroundStyles.COLOR,
      backgroundColor: 'rgba(255, 255, 255, 1)',
      borderStyle: borderStyles.SOLID,
      borderColor: 'rgba(223, 223, 223, 1)',
      borderWidth: 1,
      borderRadius: 6,
      borderPosition: 'center',
      shadow: { enabled: true, color: 'rgba(0, 0, 0, 0.2)', x: 2, y: 4, size: 7 },
      layout: { paddingTop: 16, paddingBottom: 16, paddingLeft: 16, paddingRight: 16, ...layout },
      ...settings,
    },
    children,
  );

/** A thin grey line between rows. */
export const rule = (layout?: NodeLayout): ObjectSource =>
  object(objectTypes.LINE, {
    borderStyle: borderStyles.SOLID,
    borderWidth: 1,
    borderColor: '#e0e0e0',
    layout,
  });

/** Objects that are shown and hidden together. */
export const block = (children: ObjectSource[], settings: ObjectSettings = {}): ObjectSource =>
  object(
    objectTypes.SECTION,
    { backgroundStyle: backgroundStyles.NONE, borderStyle: borderStyles.NONE, ...settings },
    children,
  );

export const MATERIAL = '@pelbrinapp/material-components';

/**
 * A component of a library, with the properties that its manifest declares. Chains may stand in the
 * place of values, at any depth.
 */
export function component(
  libraryName: string,
  componentName: string,
  { id, layout, visibility, ...properties }: Omit<ObjectSettings, 'onTap'> & Attributes,
): ObjectSource {
  return object(objectTypes.LIBRARY_COMPONENT, {
    id,
    layout,
    ...(visibility && { visibility }),
    libraryName,
    componentName,
    ...(withBoundChains(properties) as Attributes),
  });
}

/** What is complete in itself and keeps the chains that it holds. */
const COMPLETE = new Set<unknown>(['binding', 'formula', 'imageBinding', 'steps']);

function withBoundChains(value: unknown): unknown {
  if (value instanceof Chain) return bound(value);
  if (Array.isArray(value)) return value.map(withBoundChains);
  if (typeof value !== 'object' || value === null) return value;
  if ('type' in value && COMPLETE.has(value.type)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, part]) => [key, withBoundChains(part)]),
  );
}
