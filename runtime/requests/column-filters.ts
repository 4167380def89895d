import { empty } from '../bindings/conditions';
import type { StateContext } from '../bindings/context';
import { asKilometers } from '../bindings/distance';
import { getBindingValue } from '../bindings/evaluation';
import { type EvaluatedCondition, evaluateFilters } from '../bindings/lists';
import { isFieldType, isLink } from '../bindings/sources';
import { comparators } from '../constants';
import type { Binding, SourceOptions } from '../types';
import { encodeBase64 } from '../values/base64';
import { uniqueElements } from '../values/lists';

/**
 * The filter of a list as its request carries it, so that only matching records travel. The text ""
 * stands for no filter. The device applies the same filter again to what arrives.
 */
export function buildColumnFilter(filter: SourceOptions['filter'], context: StateContext): string {
  const groups = evaluateFilters(filter, context, getBindingValue)
    .map((group) => JSON.stringify(group.flatMap((condition) => toWire(condition) ?? [])))
    .filter((group) => group !== '[]');
  return groups.length > 0 ? encodeBase64(`[${uniqueElements(groups).join(',')}]`) : '';
}

function toWire(condition: EvaluatedCondition): Record<string, unknown> | undefined {
  const { comparator: type, comparison, comparison2, options } = condition;
  const field =
    typeof condition.fieldId === 'string' ? condition.fieldId : getRelatedField(condition.fieldId);
  if (!field) return undefined;

  const isFixedTest = type === comparators.TRUE || type === comparators.FALSE;
  if (isFixedTest && comparison === undefined) return { value: type, type, field };

  const isDistance =
    type === comparators.DISTANCE_LESS_THAN || type === comparators.DISTANCE_GREATER_THAN;
  return {
    field,
    ...(isDistance && { options: { radiusKms: getRadius(options) } }),
    value: comparison === undefined ? '' : comparison,
    type,
    ...(comparison2 ? { value2: comparison2 } : {}),
  };
}

/** Without a radius ("All Miles") the place restricts nothing; 0 would hide every record. */
const getRadius = ({ radius, unit }: EvaluatedCondition['options']): number | null =>
  empty(radius) ? null : asKilometers(radius, unit);

/** A field of a record to which a relation of the listed record leads. */
function getRelatedField({ source: link }: Binding): Record<string, unknown> | undefined {
  if (!isLink(link) || !isFieldType(link.type) || !isLink(link.source)) return undefined;
  const { tableId: targetTable, fieldId: mainFieldId } = link.source;
  return { targetTable, mainFieldId, id: link.fieldId, dataType: link.dataType };
}

/** The parameters that an outside API gets with a list; without a list of them there are none. */
export function getAPIFilter(
  queryParams: SourceOptions['queryParams'],
  context: StateContext,
): string {
  if (!queryParams) return '';
  const parameters = queryParams
    .filter(({ name }) => name)
    .map(({ name, value }) => [name, empty(value) ? '' : getBindingValue(value, context)]);
  return encodeBase64(JSON.stringify(Object.fromEntries(parameters)));
}
