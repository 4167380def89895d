/*
 * Shows number, lowercase, short text and date inputs, and a form that adds a dish. Each input has
 * an id of its own, and the label beside the number reads the entered value by that id. The form
 * names its fields by the ids of the data model, lets the date be left out, and goes to the long
 * list after it is submitted.
 */
import { go, run } from '../language/actions';
import { dateInput, textInput } from '../language/inputs';
import { label } from '../language/objects';
import { input } from '../language/sources';
import { inputTypes } from '../runtime/constants';
import { DISHES, dishes } from './data-model';
import { examples } from './parts';
import { form, SCREENS } from './words';

/**
 * Both date inputs spread this last, so an entry added here would win over one of the same name
 * written before it.
 */
const dateLook = { fontSize: 16, borderColor: '#BDBDBD', borderRadius: 15 };

/** Inputs that the screens of the app have no use for. */
export const inputs = examples(SCREENS.inputs, {
  'A number': [
    textInput({ id: 'number', inputType: inputTypes.NUMBER, placeholder: 'How many...' }),
    label(['You have entered ', input('number')]),
  ],
  'Small letters': textInput({
    id: 'small letters',
    inputType: inputTypes.LOWERCASE,
    placeholder: 'A name for links...',
  }),
  'Five letters at most': textInput({ id: 'short', maxLength: 5, placeholder: 'A code...' }),
  'A date': dateInput({ id: 'date', label: 'A date', ...dateLook }),
  'A short date': dateInput({
    id: 'short date',
    label: 'A short date',
    isShort: true,
    ...dateLook,
  }),
  'A form with a file': form({
    reference: 'new',
    tableId: DISHES,
    fields: [
      { fieldId: dishes.name, label: 'Name', placeholder: 'Enter a name...' },
      { fieldId: dishes.inventedOn, label: 'Invented on', required: false },
      { fieldId: dishes.recipe, label: 'Recipe' },
    ],
    submit: 'Add the dish',
    after: run(go(SCREENS.listBody)),
    layout: { marginLeft: 0, marginRight: 0 },
  }),
});
