import { back, run } from './actions';
import { filledButton, textButton } from './buttons';
import type { ObjectSource, Steps } from './define';
import { closeIcon } from './icons';
import { card, column, type LabelSettings, label, row } from './objects';
import { pageMargin } from './page';
import type { Piece } from './values';

/** A white card in the middle of the dimmed screen below; for screens with the frame "card". */
export const modalCard = (children: ObjectSource[], marginTop = 190): ObjectSource =>
  card([column(children)], { layout: { marginTop, ...pageMargin } });

/** The first row of a card that one can close, with words in its middle. */
export const cardTitle = (words: Piece | Piece[], settings: LabelSettings = {}): ObjectSource =>
  row([
    closeIcon(),
    label(words, {
      isHeading: true,
      textAlignment: 'center',
      ...settings,
      // As much room at the right as the icon takes at the left.
      layout: { flex: 1, marginRight: 24, ...settings.layout },
    }),
  ]);

/** Asks before something is gone for good. */
export const confirmDelete = (question: string, onDelete: Steps): ObjectSource[] => [
  modalCard([
    label(`${question}\u00a0`, {
      isHeading: true,
      fontSize: 25,
      fontWeight: '700',
      fontFamily: 'system',
      textAlignment: 'center',
    }),
    row(
      [
        textButton('CANCEL', { layout: { flex: 1 } }, run(back())),
        filledButton('DELETE', { borderRadius: 18, layout: { flex: 1 } }, onDelete),
      ],
      { marginTop: 24 },
    ),
  ]),
];
