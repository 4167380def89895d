/*
 * Mounts one of three list components, filled with the same 500 records, inside a padded scroll
 * view. The address hash picks the list once, as the module loads, so another list needs a fresh
 * load of the page.
 */
import { AppRegistry, ScrollView, View } from 'react-native';
import { host } from '../../../libraries/gallery/examples';
import { picture } from '../../../libraries/gallery/pictures';
import { vendors } from '../../../libraries/gallery/vendors';
import { CardList } from '../../../libraries/material-components/CardList/CardList';
import { ImageList } from '../../../libraries/material-components/ImageList/ImageList';
import { SimpleList } from '../../../libraries/material-components/SimpleList/SimpleList';

/** The page on which list-scrolling.ts scrolls: one long list in a screen's body, named by the hash. */

const records = vendors(500);
/**
 * One shared function that does nothing, so a press costs no work and rows don't differ by
 * handler.
 */
const onPress = async () => {};

/**
 * The keys are the exact, case-sensitive names that the hash may hold. Items are mapped inside
 * each function, so only the chosen list builds its own.
 */
const lists = {
  SimpleList: () => (
    <SimpleList
      {...host}
      dividerType="inset"
      background={{ enabled: true, rounding: 30, shadow: true }}
      items={records.map(({ id, name, cuisine }) => ({
        id,
        onPress,
        firstLine: { text: name, titleLineNum: 2 },
        secondLine: { enabled: true, text: cuisine, subtitleLineNum: 2 },
        leftSection: { enabled: true, type: 'avatar', image: picture(name, 80, 80) },
        rightSection: { enabled: true, icon: 'delete', onPress },
      }))}
    />
  ),
  CardList: () => (
    <CardList
      {...host}
      cardLayout="grid"
      items={records.map(({ id, name, cuisine }) => ({
        id,
        onPress,
        title: { enabled: true, text: name },
        subtitle: { enabled: true, text: cuisine },
        media: { enabled: true, image: picture(name), shape: 'landscape' },
        cardStyles: { border: true, borderSize: 1, rounding: 20, shadow: true },
      }))}
    />
  ),
  ImageList: () => (
    <ImageList
      {...host}
      columnCount={2}
      items={records.map(({ id, name }) => ({ id, onPress, image: picture(name) }))}
    />
  ),
};

/**
 * "#CardList" loses its "#" and finds the key CardList. The cast checks nothing at run time: an
 * empty or unknown hash gives undefined, which React refuses to draw.
 */
const List = lists[location.hash.slice(1) as keyof typeof lists];

// The outer function is a provider that returns the component.
AppRegistry.registerComponent('list', () => () => (
  <ScrollView testID="body">
    <View style={{ padding: 16 }}>
      <List />
    </View>
  </ScrollView>
));
// Must follow the registration, since it looks the app up by the same key.
AppRegistry.runApplication('list', { rootTag: document.getElementById('root') });
