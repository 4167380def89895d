import { call, go, openModal, run } from '../../language/actions';
import type { ObjectSource, ScreenIdentity, Steps } from '../../language/define';
import { closeIcon, icon } from '../../language/icons';
import { modalCard } from '../../language/modal-card';
import { centred, type LabelSettings, label, row, spacer } from '../../language/objects';
import type { Chain } from '../../language/sources';
import type { Piece } from '../../language/values';
import { roundPhoto } from './pictures';

export interface RecordCard {
  photo: Chain;
  /** `null` leaves the circle empty while there is no photo. */
  placeholder?: null;
  name: Chain;
  nameSize?: number;
  phone: Chain;
  /** What a tap on the photo or the name opens. */
  profile: ScreenIdentity;
  /** The chooser behind the directions icon. */
  directions: ScreenIdentity;
  /** What stands between the name and the icons, made with `cardLine`. */
  lines: ObjectSource[];
  /** At the right end of the row with the close icon. */
  corner?: ObjectSource;
  /** Takes the place of that row; made with `cardTitle`. */
  title?: ObjectSource;
  /** How far down the screen the card begins. */
  marginTop?: number;
  /** Below the icons. */
  footer?: ObjectSource[];
}

export const cardLine = (words: Piece[], settings: LabelSettings = {}): ObjectSource =>
  label(words, {
    fontSize: 15,
    textAlignment: 'center',
    ...settings,
    layout: { marginTop: 6, ...settings.layout },
  });

/** The card that a marker or a row opens: who it is, how to call, how to get there. */
export function recordCard({
  photo,
  placeholder,
  name,
  nameSize = 25,
  phone,
  profile,
  directions,
  lines,
  corner,
  title = row([closeIcon(), spacer(), ...(corner ? [corner] : [])]),
  marginTop = 80,
  footer = [],
}: RecordCard): ObjectSource {
  const openProfile = () => run(go(profile));
  const bigIcon = (iconName: string, steps: Steps) =>
    icon(
      iconName,
      { size: 40, color: '@primary', layout: { marginLeft: 12, marginRight: 12 } },
      steps,
    );
  return modalCard(
    [
      title,
      centred(roundPhoto(photo, { placeholder, label: 'Vendor', onTap: openProfile() })),
      label([name], {
        fontSize: nameSize,
        fontWeight: '700',
        textAlignment: 'center',
        label: 'Vendor',
        onTap: openProfile(),
        layout: { marginTop: 8 },
      }),
      ...lines,
      centred(
        [
          bigIcon('call', run(call(phone))),
          bigIcon('assistant-navigation', run(openModal(directions))),
        ],
        { marginTop: 20 },
      ),
      ...footer,
    ],
    marginTop,
  );
}
