/*
 * Shows components of the Material library with settings that the sampler wants to try: action
 * buttons, a stored switch, three kinds of sideways lists and two app bars. The sideways lists
 * share one helper that binds the records and leaves the look to a callback, and the bars share
 * one that sets title, colour and back button. Taps on dishes open the modal of a dish, while the
 * action buttons lead to the screen of inputs.
 */
import { PLACEHOLDER } from '../app-definition/asset-map';
import { back, go, openModal, run } from '../language/actions';
import type { ObjectSource } from '../language/define';
import { list } from '../language/lists';
import { component, MATERIAL } from '../language/objects';
import { picture, pictureOf } from '../language/pictures';
import type { Chain } from '../language/sources';
import { bound, text } from '../language/values';
import { imageTypes } from '../runtime/constants';
import { DISHES, dishes } from './data-model';
import { examples } from './parts';
import { every, rowOf, SCREENS } from './words';

const openDish = () => run(openModal(SCREENS.dish));
/**
 * That screen holds the form that adds a dish.
 */
const addDish = () => run(go(SCREENS.inputs));

/** Dishes one beside the other. `look` says what each of them shows. */
function sideways(componentName: string, look: (dish: Chain) => object): ObjectSource {
  // The component's name is also the id of its records, used here and in the binding below. A
  // second list of the same component on this screen would therefore share its id and need another
  // one.
  const dish = rowOf(DISHES, componentName);
  // Takes the first eight dishes by name. What look returns is spread last, so it can replace the
  // spacing or even the records; it gets the row as its argument, to bind fields such as the photo
  // or the name.
  return component(MATERIAL, componentName, {
    imageList: bound(every(DISHES).sortedBy(dishes.name).first(8), { id: componentName }),
    imageSpacing: 8,
    ...look(dish),
  });
}

/**
 * Serves as the props of a picture in one example and as the background inside a bar in the other.
 * The distances there make up for the 30 points that a bar rises: 60 of padding leave it 30 below
 * the top of the picture, and a margin of 30 brings the second bar level with its place.
 */
const plate = { imageType: imageTypes.UPLOADED, filename1x: PLACEHOLDER };

/** Made for the top of a screen, bars begin 30 points above their place. */
const bar = (look: object) =>
  component(MATERIAL, 'AppBar', {
    color: '#fff',
    title: { titleType: 'text', text: 'A bar', align: 'center' },
    leftIcon: { enabled: true, icon: 'arrow-back', action: run(back()) },
    ...look,
  });

/** Components that the app's own screens leave out, or use in one way only. */
export const material = examples(SCREENS.material, {
  'Action buttons': [
    component(MATERIAL, 'ActionButton', {
      icon: 'add',
      backgroundColor: '@primary',
      action: addDish(),
    }),
    component(MATERIAL, 'ActionButton', {
      buttonType: 'extended',
      icon: 'add',
      text: 'New dish',
      backgroundColor: '@primary',
      action: addDish(),
      width: 56,
      layout: { marginTop: 8 },
    }),
  ],
  'A switch that is stored': list(
    { id: 'switched', records: every(DISHES).sortedBy(dishes.name).first(1) },
    component(MATERIAL, 'IconToggle', {
      input: rowOf(DISHES, 'switched').field(dishes.isVegetarian),
      activeIcon: 'favorite',
      inactiveIcon: 'favorite-border',
      activeColor: '@primary',
    }),
  ),
  Avatars: sideways('AvatarList', (dish) => ({
    image: pictureOf(dish.field(dishes.photo)),
    avatarClickActions: openDish(),
    textChild: { enabled: true, textPos: 1, title: text(dish.field(dishes.name)) },
    imageChild: { imageSize: 72, imageRounding: 36 },
  })),
  Chips: sideways('ChipList', (dish) => ({
    clickActions: openDish(),
    text: { title: text(dish.field(dishes.name)) },
    image: { enabled: true, image: pictureOf(dish.field(dishes.photo)), imageRounding: 12 },
    chipStyles: { chipSize: 32, rounding: 16, backgroundColor: '#eee' },
  })),
  'Pictures with buttons': sideways('HorizontalImageList', (dish) => ({
    image: pictureOf(dish.field(dishes.photo)),
    clickActions: openDish(),
    imageChild: { imageSize: 220, shape: 2, imageRounding: 12, shadow: true },
    bottomBarStyle: { enabled: true, bbBackground: true, bbBackgroundColor: '#f5f5f5' },
    bottomBarText: { enabled: true, bbTitle: text(dish.field(dishes.name)) },
    bottomBarButtons: {
      enabled: true,
      leftButton: true,
      buttonTypeL: 'button',
      buttonTextL: 'Open',
      buttonBackgroundL: true,
      buttonBackgroundColorL: '@primary',
      buttonRoundingL: 12,
      buttonActionL: openDish(),
      rightButton: true,
      buttonTypeR: 'toggle',
      inputR: dish.field(dishes.isVegetarian),
      activeIconR: 'favorite',
      inactiveIconR: 'favorite-border',
      activeColorR: '@primary',
    },
  })),
  'A bar that lets through what is behind it': picture(
    { ...plate, imageResize: 'cover', layout: { paddingTop: 60 } },
    [bar({ barType: 'translucent', translucentColor: '@primary' })],
  ),
  'A bar on a picture': bar({
    barType: 'backgroundImage',
    backgroundImage: { type: 'imageBinding', ...plate },
    layout: { marginTop: 30 },
  }),
});
