import { dataTypes, selectors, sourceTypes } from '../constants';
import type {
  ActionRecord,
  BindingSource,
  EvaluationContext,
  FilterCondition,
  ScreenDefinition,
} from '../types';
import { uniqueElements, values } from '../values/lists';
import { isMap } from '../values/maps';
import { flattenSourceList, getReadSources } from './action-sources';
import { getFilterGroups } from './lists';
import { getInputKey } from './selectors';
import { getDataSource, isBinding, isFormula, isLink } from './sources';

/** The keys of the inputs that an action reads. Dates are picked, not typed: nothing waits for them. */
export const getInputs = (action: ActionRecord, context: EvaluationContext): string[] =>
  flattenSourceList(getReadSources(action))
    .map((source) => (isBinding(source) ? source.source : source))
    .filter(isInput)
    .filter(({ dataType }) => dataType !== dataTypes.DATE)
    .map(({ objectId }) => getInputKey(objectId, context));

const isInput = (source: unknown): source is BindingSource & { objectId: string | string[] } =>
  isLink(source) && source.type === sourceTypes.INPUT && Boolean(source.objectId);

/**
 * The inputs by which the requests of a screen are filtered and sorted: when one of them changes, the
 * data have to be fetched again.
 */
export const getInputDependencies = ({
  dataBindings,
}: Pick<ScreenDefinition, 'dataBindings'>): string[] =>
  uniqueElements(
    values(dataBindings).flatMap((binding) => {
      const { options = {}, sort } = getDataSource(binding.source) ?? {};
      return [
        ...findInputs(options.queryParams?.map(({ value }) => value)),
        ...findInputs(getFilterGroups(options.filter).flat().map(getComparisons)),
        ...findInputs(sort?.reference?.source),
      ];
    }),
  );

const getComparisons = ({ comparison, comparison2, comparatorOptions }: FilterCondition) => [
  comparison,
  comparison2,
  ...values(comparatorOptions),
];

/** Inputs and selects at any depth of a source. Requests are planned outside of any list row. */
function findInputs(source: unknown): string[] {
  if (Array.isArray(source)) return source.flatMap(findInputs);
  if (!isMap(source)) return [];
  if (isInput(source)) return [getInputKey(source.objectId, {})];
  if (source.selector?.type === selectors.SELECT_VALUE) {
    return [getInputKey(source.selector.selectObjectId, {})];
  }
  return findInputs(isFormula(source) ? source.formula : source.source);
}
