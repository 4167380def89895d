import type { ObjectSource } from '../../app-definition/define';
import { SCREENS, type ScreenIdentity } from '../../app-definition/screen-ids';
import type { Source } from '../../runtime/types';
import { back, go, logOut, openModal, remove, run, switchTo } from './actions';
import { APP_BAR_HEIGHT, appBar } from './app-bar';
import { filledButton } from './buttons';
import { type FormField, form } from './forms';
import { emptyRow, icon } from './icons';
import { confirmDelete } from './modal-card';
import { centred, label, row, rule } from './objects';
import { screen } from './screen';
import { own } from './sources';
import type { Piece } from './values';

/** What customers and vendors find in their settings, and the screens that these lead to. */

interface SettingsRow {
  caption: string;
  value: Piece[];
  /** Where the value is changed. Without it, it is only shown. */
  editor?: ScreenIdentity;
}

interface Settings {
  /** What the arrow in the bar opens anew. */
  profile: ScreenIdentity;
  /** What stands above the rows. */
  head?: ObjectSource[];
  rows: SettingsRow[];
  /** Asks whether the account is to be deleted. */
  deletion: ScreenIdentity;
}

const GREY = 'rgba(117, 117, 117, 1)';
const side = { marginLeft: 16, marginRight: 16 };

export const settingsScreen = (
  identity: ScreenIdentity,
  { profile, head = [], rows, deletion }: Settings,
) =>
  screen(identity, {
    layout: { paddingTop: APP_BAR_HEIGHT, paddingBottom: 16 },
    fixed: [
      appBar({
        title: 'Settings',
        left: { icon: 'keyboard-arrow-left', action: run(switchTo(profile)) },
      }),
    ],
    body: [
      ...head,
      label('PROFILE DETAILS', {
        isHeading: true,
        fontSize: 17,
        fontWeight: '700',
        layout: { marginTop: 28, marginBottom: 8, ...side },
      }),
      ...rows.flatMap((settingsRow) => [detail(settingsRow), rule(side)]),
      centred(
        filledButton(
          'LOG OUT',
          {
            contrastColor: '@background',
            borderRadius: 60,
            styles: { text: { fontFamily: '@heading', fontWeight: '800' } },
            layout: { minWidth: 180 },
          },
          run(logOut(), go(SCREENS.welcome)),
        ),
        { marginTop: 40 },
      ),
      centred(label('Delete Account', { fontSize: 15, onTap: run(openModal(deletion)) }), {
        marginTop: 24,
      }),
      emptyRow(),
      label('app version 0.212 ~ 0.0.81', { fontSize: 10, textAlignment: 'center', color: GREY }),
    ],
  });

function detail({ caption, value, editor }: SettingsRow): ObjectSource {
  const text = { fontSize: 12, color: GREY };
  const edit = () => editor && run(go(editor));
  return row(
    [
      label(caption, { ...text, layout: { minWidth: 96, maxWidth: 96 } }),
      label(value, { ...text, onTap: edit(), layout: { flex: 1 } }),
      ...(editor ? [icon('keyboard-arrow-right', { size: 20, color: '#666666' }, edit())] : []),
    ],
    { paddingTop: 14, paddingBottom: 14, ...side },
  );
}

interface FieldEditor {
  title: string;
  fields: FormField[];
  /** Written with the visible fields. */
  hidden?: Record<string, Source>;
  /** The settings that show the new values. Without them, the form leads back. */
  settings?: ScreenIdentity;
  width?: number;
}

/** A form for some fields of one's own record. Fields that it does not show stay as they are. */
export const fieldEditor = (
  identity: ScreenIdentity,
  { title, fields, hidden, settings, width = 316 }: FieldEditor,
) =>
  screen(identity, {
    layout: { paddingTop: APP_BAR_HEIGHT },
    fixed: [appBar({ title })],
    body: [
      form({
        reference: own(),
        fields,
        hidden,
        submit: 'UPDATE',
        after: run(settings ? go(settings) : back()),
        submitButton: {
          borderRadius: 50,
          fontSize: 16,
          fontFamily: '@heading',
          fontWeight: '500',
        },
        width,
        layout: { marginTop: 24, marginLeft: (375 - width) / 2, marginRight: (375 - width) / 2 },
      }),
    ],
  });

export const accountDeletion = (identity: ScreenIdentity) =>
  screen(identity, {
    frame: 'card',
    body: confirmDelete(
      'ARE YOU SURE YOU WANT TO DELETE YOUR ACCOUNT?',
      // Without the logout, the next start would wait for a record that is gone.
      run(remove(own()), logOut(), go(SCREENS.welcome)),
    ),
  });
