import { filledButton } from '../../language/buttons';
import type { ObjectSource, Steps } from '../../language/define';
import { type LabelSettings, label } from '../../language/objects';
import { pageMargin } from '../../language/page';

type ButtonSettings = Parameters<typeof filledButton>[1];

/** The button of everything that sends messages to people. */
export const notifyButton = (text: string, settings: ButtonSettings, steps: Steps): ObjectSource =>
  filledButton(
    text,
    {
      icon: 'circle-notifications',
      color: '@text',
      contrastColor: '@contrast:primaryColor',
      borderRadius: 15,
      shadow: true,
      layout: { marginTop: 16, ...pageMargin },
      ...settings,
    },
    steps,
  );

/** Says what the button or the list beside it does. */
export const note = (words: string, settings: LabelSettings = {}): ObjectSource =>
  label(words, {
    fontSize: 12,
    fontWeight: '500',
    textAlignment: 'center',
    ...settings,
    layout: { marginTop: 4, ...pageMargin, ...settings.layout },
  });
