import release from '../../app-definition/release.json';
import { SCREENS } from '../../app-definition/screen-ids';
import { go, logOut, openModal, run, switchTo } from '../../language/actions';
import { filledButton } from '../../language/buttons';
import type { ObjectSource, ScreenIdentity } from '../../language/define';
import { GREY } from '../../language/greys';
import { emptyRow, icon } from '../../language/icons';
import { centred, label, row, rule } from '../../language/objects';
import { pageMargin } from '../../language/page';
import { screen } from '../../language/screen';
import type { Piece } from '../../language/values';

/** What customers and vendors find in their settings. */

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
  /** With a line between them. */
  rows: SettingsRow[];
  /** A line also below the last row. */
  closingLine?: boolean;
  /** Asks whether the account is to be deleted. */
  deletion: ScreenIdentity;
}

export const settingsScreen = (
  identity: ScreenIdentity,
  { profile, head = [], rows, closingLine = false, deletion }: Settings,
) =>
  screen(identity, {
    appBar: {
      title: 'Settings',
      left: { icon: 'keyboard-arrow-left', action: run(switchTo(profile)) },
    },
    layout: { paddingBottom: 16 },
    body: [
      ...head,
      label('PROFILE DETAILS', {
        isHeading: true,
        fontSize: 17,
        fontWeight: '700',
        layout: { marginTop: 28, marginBottom: 8, ...pageMargin },
      }),
      ...rows.flatMap((settingsRow, index) => [
        detail(settingsRow),
        ...(closingLine || index < rows.length - 1 ? [rule(pageMargin)] : []),
      ]),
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
      label(release.label, { fontSize: 10, textAlignment: 'center', color: GREY }),
    ],
  });

function detail({ caption, value, editor }: SettingsRow): ObjectSource {
  const text = { fontSize: 12, color: GREY };
  const edit = () => editor && run(go(editor));
  return row(
    [
      label(caption, { ...text, layout: { minWidth: 96, maxWidth: 96 } }),
      label(value, { ...text, label: caption, onTap: edit(), layout: { flex: 1 } }),
      ...(editor
        ? [
            icon(
              'keyboard-arrow-right',
              { size: 20, color: '#666666', label: `Edit ${caption}` },
              edit(),
            ),
          ]
        : []),
    ],
    { paddingTop: 14, paddingBottom: 14, ...pageMargin },
  );
}
