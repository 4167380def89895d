import { FIELDS, TABLES } from '../../app-definition/data-ids';
import type { ObjectSource } from '../../language/define';
import { LIGHT_GREY } from '../../language/greys';
import { type SelectInput, select } from '../../language/inputs';
import { every } from './records';

const { states, cuisines, milesRadius } = FIELDS;

/** What people choose from, as the options of a form's field or of a select input. */

export const stateOptions = () => ({
  options: every(TABLES.states).sortedBy(states.name),
  labelField: states.name,
});
export const cuisineOptions = () => ({
  options: every(TABLES.cuisines).sortedBy(cuisines.name),
  labelField: cuisines.name,
});
export const radiusOptions = () => ({
  options: every(TABLES.milesRadius).sortedBy(milesRadius.miles),
  labelField: milesRadius.name,
});

/** How far people would go. "All Miles" stands for no limit. */
export const radiusSelect = (
  // Some screens offer fewer choices than there are.
  settings: Omit<SelectInput, 'options' | 'labelField'> & Partial<Pick<SelectInput, 'options'>>,
): ObjectSource =>
  select({
    ...radiusOptions(),
    placeholder: 'All Miles',
    height: 27,
    borderRadius: 11,
    borderColor: LIGHT_GREY,
    ...settings,
  });
