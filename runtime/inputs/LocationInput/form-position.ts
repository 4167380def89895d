import { dataTypes, objectTypes } from '../../constants';
import type { LayoutNode, ScreenDefinition, ScreenObject } from '../../types';
import { type FieldDefinition, getFieldKey } from '../Form/form-definition';

const ROW_GAP = 15;
const CHECKBOX_HEIGHT = 24;
const TALL_HEIGHT = 80;

/** How far down its form a field ends, reckoned from the definition. */
export function getEndInForm(object: LayoutNode, screen?: ScreenDefinition): number {
  const { objects = [] } = screen ?? {};
  const form =
    objects.find(({ type, id }) => type === objectTypes.FORM && object.id.includes(id)) ??
    findFormInGroups(
      objects.filter(({ type }) => type === objectTypes.GROUP),
      object.id,
    );
  if (!form) return 0;
  const fields = form.fields as FieldDefinition[];
  const position = fields.findIndex((field) => getFieldKey(form, field) === object.id);
  const labelHeight = form.fieldStyles?.labels?.fontSize ?? 14;
  return fields
    .slice(0, position + 1)
    .reduce((y, field) => y + getRowHeight(field, object, labelHeight), 0);
}

/** Every other row is taken to be as high as the one in question. */
function getRowHeight({ type, multiline }: FieldDefinition, object: LayoutNode, label: number) {
  const { height = 0, width = 0 } = object.attributes ?? {};
  if (type === dataTypes.BOOLEAN) return ROW_GAP + CHECKBOX_HEIGHT;
  const above = ROW_GAP + label + (object.layout?.marginTop ?? 0);
  if (type === dataTypes.IMAGE) return above + Math.round((width * 2) / 3);
  const isTall = type === dataTypes.FILE || (type === dataTypes.TEXT && multiline);
  return above + (isTall ? TALL_HEIGHT : height);
}

function findFormInGroups(
  groups: ScreenObject[] | undefined,
  fieldObjectId: string | undefined,
): ScreenObject | undefined {
  if (!groups || !fieldObjectId) return undefined;
  for (const { children = [] } of groups) {
    const objects = children as ScreenObject[];
    const form =
      objects.find(({ type, id }) => type === objectTypes.FORM && fieldObjectId.includes(id)) ??
      findFormInGroups(
        objects.filter(({ type }) => type === objectTypes.GROUP),
        fieldObjectId,
      );
    if (form) return form;
  }
  return undefined;
}
