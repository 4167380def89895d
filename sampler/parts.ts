import type { ObjectSource, ScreenIdentity } from '../language/define';
import { column, label } from '../language/objects';
import { pageMargin } from '../language/page';
import { screen } from '../language/screen';

/** A page with one example below the other, each under a heading that says what it is. */
export const examples = (
  identity: ScreenIdentity,
  parts: Record<string, ObjectSource | ObjectSource[]>,
) =>
  screen(identity, {
    appBar: { title: identity.name },
    layout: { paddingBottom: 24, ...pageMargin },
    body: Object.entries(parts).map(([words, objects]) =>
      column([heading(words), ...[objects].flat()], { marginTop: 24 }),
    ),
  });

const heading = (words: string) =>
  label(words, {
    isHeading: true,
    fontSize: 20,
    fontWeight: '700',
    layout: { marginBottom: 8 },
  });
