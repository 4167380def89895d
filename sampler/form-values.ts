/*
 * Shows the first dish twice, with the same three entries under two component names, so that the
 * two ways of handling a change can be compared. In the first example a button reads the entered
 * name and writes it to the story of the dish; the second has no button, and shows the story below
 * its entries.
 */
import { run, update } from '../language/actions';
import { filledButton } from '../language/buttons';
import type { ObjectSource } from '../language/define';
import { list } from '../language/lists';
import { column, component, label } from '../language/objects';
import { entered } from '../language/sources';
import { DISHES, dishes } from './data-model';
import { examples } from './parts';
import { every, rowOf, SCREENS } from './words';

/** The first dish, with what shows and changes it. */
const firstDish = (id: string, objects: ObjectSource[]): ObjectSource =>
  list({ id, records: every(DISHES).first(1) }, column(objects));

const entries = (componentName: string, list: string): ObjectSource => {
  // The list has to be the id given to the firstDish around it, 'kept' or 'stored'.
  const dish = rowOf(DISHES, list);
  return component('sampler', componentName, {
    id: componentName,
    name: dish.field(dishes.name),
    recipe: dish.field(dishes.recipe),
    photo: dish.field(dishes.photo),
  });
};

/**
 * Names the component and its id at once; the button finds the entered name by that id, so both
 * must stay the same.
 */
const KEPT = 'KeptEntries';

/** One component with two manifests: they say what becomes of the things that people enter. */
export const formValues = examples(SCREENS.formValues, {
  'Kept until a button reads them': firstDish('kept', [
    entries(KEPT, 'kept'),
    filledButton(
      'Save',
      { layout: { marginTop: 8 } },
      run(update(rowOf(DISHES, 'kept'), { [dishes.story]: entered(KEPT, 'name') })),
    ),
  ]),
  'Stored at once': firstDish('stored', [
    entries('StoredEntries', 'stored'),
    label([rowOf(DISHES, 'stored').field(dishes.story)], { layout: { marginTop: 8 } }),
  ]),
});
