/*
 * Shows the card list as a grid, as masonry, in one column with controls, and in its loading and
 * empty states. One helper turns a vendor into a full card, and the richer examples spread that
 * card and replace single parts of it.
 */
import { type ComponentExamples, host, Stored, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { type Vendor, vendors } from '../../gallery/vendors';
import { CardList } from './CardList';
import type { CardListItem } from './card-list-item';

/**
 * The switches are the string "true" here and booleans further down; the card tests them for
 * truthiness, so both work. The vendor with id 4 has no image, which shows an enabled picture
 * without a source. The no-break space keeps "Serving" and the first word of the state on one
 * line.
 */
const card = ({ id, name, cuisine, state }: Vendor): CardListItem => ({
  id,
  onPress: slowAction,
  title: { enabled: 'true', text: name, styles: { text: { fontSize: 12, fontWeight: '500' } } },
  subtitle: {
    enabled: 'true',
    text: `${cuisine}\nServing\u00a0${state}`,
    styles: { text: { fontSize: 10 } },
  },
  media: {
    enabled: 'true',
    image: id === 4 ? null : picture(name, 600, 400),
    position: 'top',
    shape: 'landscape',
  },
  cardStyles: {
    background: true,
    backgroundColor: '#f5f5f5',
    border: true,
    borderColor: '#9e9e9e',
    borderSize: 1,
    rounding: 20,
    shadow: true,
  },
});

const body = { enabled: true, text: 'Open until nine, rain or shine.' };

/**
 * Replacing `media` drops the helper's position as well, so the masonry cards fall back to "top".
 * Their shapes rotate by id: 1 % 3 picks "portrait", 2 "landscape" and 3 "square". In the
 * one-column example, id 1 puts its picture in the middle and the other card at the right, and
 * both toggles share one stored `input`. Leaving out `items` stands for loading, an empty array
 * for no results.
 */
export const cardListExamples: ComponentExamples = {
  component: 'CardList',
  states: {
    grid: <CardList {...host} cardLayout="grid" items={vendors(5).map(card)} />,
    masonry: (
      <CardList
        {...host}
        items={vendors(5).map((vendor) => ({
          ...card(vendor),
          media: {
            enabled: true,
            image: picture(vendor.name, 400, 600),
            shape: ['square', 'portrait', 'landscape'][vendor.id % 3],
          },
        }))}
      />
    ),
    'one column, with buttons and icons': (
      <Stored initial={true}>
        {(input) => (
          <CardList
            {...host}
            columnCount={1}
            listHeader={{ enabled: true, header: 'Near you' }}
            searchBar={{ enabled: true, customStyles: 'standard' }}
            items={vendors(2).map((vendor) => ({
              ...card(vendor),
              title: { enabled: true, text: vendor.name },
              media: {
                enabled: true,
                image: picture(vendor.name),
                position: vendor.id === 1 ? 'middle' : 'right',
                shape: vendor.id === 1 ? 'landscape' : 'square',
              },
              body,
              button1: {
                enabled: true,
                text: 'Directions',
                styles: { text: { color: '#ffffff' } },
                background: true,
                backgroundColor: '#dd1b4c',
                rounding: 18,
                onPress: slowAction,
              },
              button2: { enabled: true, text: 'Call', onPress: slowAction },
              icon1: {
                enabled: true,
                iconType: 'toggle',
                input,
                activeIcon: 'favorite',
                activeColor: '#dd1b4c',
                inactiveIcon: 'favorite-border',
              },
              icon2: { enabled: true, icon: 'share', color: '#757575', onPress: slowAction },
            }))}
          />
        )}
      </Stored>
    ),
    loading: <CardList {...host} />,
    empty: <CardList {...host} items={[]} listEmptyState={{ title: 'No results' }} />,
  },
};
