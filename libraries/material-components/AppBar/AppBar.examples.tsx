import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type ComponentExamples, host, Stored, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { ImgixImage } from '../../parts/ImgixImage';
import { AppBar, type AppBarProps } from './AppBar';

const back = { enabled: true, icon: 'arrow-back', action: slowAction };
const share = { enabled: true, icon: 'share', action: slowAction };
const look: AppBarProps = {
  ...host,
  v2: true,
  backgroundColor: '#dd1b4c',
  leftIcon: back,
  title: { text: 'Scheduled Spots', align: 'center' },
};

/** The bar stands where the screens place it: 20 points below the upper edge. */
const onScreen = (props: Partial<AppBarProps>, behind?: ReactNode) => (
  <View style={{ height: 160, marginHorizontal: -16, overflow: 'hidden', paddingTop: 20 }}>
    {behind}
    <AppBar {...look} {...props} />
  </View>
);

export const appBarExamples: ComponentExamples = {
  component: 'AppBar',
  states: {
    solid: onScreen({}),
    'with three icons, one a toggle': (
      <Stored initial={false}>
        {(input) =>
          onScreen({
            title: { text: 'The Rolling Dumpling Kitchen', align: 'left' },
            rightIcon1: share,
            rightIcon2: {
              enabled: true,
              iconType: 'toggle',
              activeIcon: 'favorite',
              inactiveIcon: 'favorite-border',
              activeColor: '#ffde00',
              inactiveColor: '#ffffff',
              input,
            },
          })
        }
      </Stored>
    ),
    'with a bottom border': onScreen({
      backgroundColor: '#ffffff',
      color: '#212121',
      shadow: false,
      bottomBorder: true,
      borderColor: '#e0e0e0',
    }),
    'with a logo': onScreen({
      title: { titleType: 'logo', logoImage: picture('logo', 300, 100), align: 'center' },
    }),
    translucent: onScreen(
      { barType: 'translucent', translucentColor: '#dd1b4c' },
      <ImgixImage source={picture('street')} style={{ position: 'absolute', inset: 0 }} />,
    ),
    'with a picture': onScreen({
      barType: 'backgroundImage',
      backgroundImage: picture('food truck', 750, 360),
    }),
  },
};
