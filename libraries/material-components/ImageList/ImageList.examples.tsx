/*
 * Shows `ImageList` in the gallery with its shapes, title positions, header and search, and in its
 * loading and empty states. The records come from the gallery's vendors, whose names also choose
 * the pictures.
 */
import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { vendors } from '../../gallery/vendors';
import { ImageList } from './ImageList';
import type { ImageListItem } from './image-list-item';

/**
 * `look` is spread last, so it can replace the picture or the action; all the photos share its
 * nested objects.
 */
const photos = (count: number, look: Omit<ImageListItem, 'id'>): ImageListItem[] =>
  vendors(count).map(({ id, name }) => ({
    id,
    image: picture(name),
    onPress: slowAction,
    ...look,
  }));

/**
 * The first state has the text "false" for `enabled`, which counts as on: the gradient darkens the
 * picture though there is no title to draw. The portrait state gives record 2 a null image, which
 * shows the grey ground, and its titles at the top turn the gradient round. The loading state
 * passes no items at all, unlike the empty one.
 */
export const imageListExamples: ComponentExamples = {
  component: 'ImageList',
  states: {
    "a vendor's photos": (
      <ImageList
        {...host}
        columnCount={2}
        items={photos(5, {
          imageStyles: { shape: 'square', rounding: 6 },
          title: { text: '', enabled: 'false', backgroundEffect: 'gradient' },
          iconButton: { enabled: true, icon: 'close', color: '#ffffff', onPress: slowAction },
        })}
      />
    ),
    'landscape, with titles, header and search': (
      <ImageList
        {...host}
        listHeader={{ enabled: true, header: 'Showcase', styles: { header: { color: '#212121' } } }}
        searchBar={{ enabled: true }}
        items={vendors(2).map(({ id, name, cuisine }) => ({
          id,
          image: picture(name, 800, 500),
          onPress: slowAction,
          imageStyles: { shape: 'landscape', rounding: 12, shadow: true },
          title: { enabled: true, text: name, subtitle: cuisine, subtitlePosition: 'below' },
        }))}
      />
    ),
    'portrait, titles at the top, a missing picture': (
      <ImageList
        {...host}
        columnCount={3}
        items={vendors(3).map(({ id, name }) => ({
          id,
          image: id === 2 ? null : picture(name),
          imageStyles: { shape: 'portrait' },
          title: { enabled: true, text: name, textPosition: 'top', backgroundEffect: 'gradient' },
        }))}
      />
    ),
    loading: <ImageList {...host} columnCount={2} _height={200} />,
    empty: <ImageList {...host} items={[]} listEmptyState={{ title: 'No photos yet' }} />,
  },
};
