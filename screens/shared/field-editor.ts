import { back, go, run } from '../../language/actions';
import type { ScreenIdentity } from '../../language/define';
import type { FormField } from '../../language/forms';
import { screen } from '../../language/screen';
import { form, own } from './records';

interface FieldEditor {
  title: string;
  fields: FormField[];
  /** The settings that show the new values. Without them, the form leads back. */
  settings?: ScreenIdentity;
  width?: number;
}

/** A form for some fields of one's own record. Fields that it does not show stay as they are. */
export const fieldEditor = (
  identity: ScreenIdentity,
  { title, fields, settings, width = 316 }: FieldEditor,
) =>
  screen(identity, {
    appBar: { title },
    body: [
      form({
        reference: own(),
        fields,
        submit: 'UPDATE',
        after: run(settings ? go(settings) : back()),
        submitButton: {
          borderRadius: 50,
          fontSize: 16,
          fontFamily: '@heading',
          fontWeight: '500',
        },
        width,
        layout: { marginTop: 24 },
      }),
    ],
  });
