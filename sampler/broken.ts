import type { PlacedType } from '../language/define';
import { column, component, label } from '../language/objects';
import { screen } from '../language/screen';
import type { LayoutNode } from '../runtime/types';
import { examples } from './parts';
import { SCREENS } from './words';

/** What people see of objects that cannot be drawn. */
export const broken = examples(SCREENS.broken, {
  'A component that fails': component('sampler', 'Broken', {}),
  'A component without a manifest': component('sampler', 'Undescribed', {}),
  'A component of an unknown library': component('nowhere', 'Nothing', {}),
  'An unknown type': { type: 'hologram' as PlacedType, children: [label('Nobody sees this.')] },
  'Everything else': label('This is still there.'),
});

/** A list of children with a hole costs the whole screen. No source can make one by itself. */
export const emptyChild = screen(SCREENS.emptyChild, { body: [column([label('Not seen')])] });
const [{ children: [columnOfOne] = [] }] = emptyChild.layout.body;
columnOfOne.children = [null as unknown as LayoutNode];
