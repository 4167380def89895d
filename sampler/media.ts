import { go, run } from '../language/actions';
import { textInput } from '../language/inputs';
import { list } from '../language/lists';
import { uploadedPage, video, webPage } from '../language/media';
import { column, label } from '../language/objects';
import { input } from '../language/sources';
import { DISHES, dishes } from './data-model';
import { examples } from './parts';
import { every, rowOf, SCREENS } from './words';

const dish = rowOf(DISHES, 'dish');
const height = 120;

/** Pages of the web, and videos, which only phones play. */
export const media = examples(SCREENS.media, {
  'A page': webPage({ name: 'Example', address: 'example.com', layout: { height } }),
  'The page at what you type': [
    textInput({ id: 'address', placeholder: 'An address...' }),
    webPage({ name: 'Typed', address: input('address'), layout: { height, marginTop: 8 } }),
  ],
  'A page to tap': webPage({
    name: 'All dishes',
    address: 'example.com',
    layout: { height: 100 },
    onTap: run(go(SCREENS.listBody)),
  }),
  'The photo and the recipe of a record': list(
    { id: 'dish', records: every(DISHES).first(1) },
    column([
      uploadedPage({ name: 'Photo', upload: dish.field(dishes.photo), layout: { height } }),
      uploadedPage({ name: 'Recipe', upload: dish.field(dishes.recipe), layout: { height } }),
    ]),
  ),
  'A script is an empty page': webPage({
    name: 'Script',
    address: 'javascript:document.write("This must not be seen")',
    layout: { height: 40 },
  }),
  'A video': [
    video({
      address: 'https://interactive-examples.mdn.mozilla.net/media/cc0-videos/flower.mp4',
      layout: { height: 200 },
    }),
    label('What stands below a video is always there'),
  ],
});
