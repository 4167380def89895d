import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { vendors } from '../../gallery/vendors';
import { HorizontalImageList } from './HorizontalImageList';

const cards = vendors(6).map(({ id, name, cuisine }) => ({
  id,
  image: picture(name, 600, 400),
  clickActions: slowAction,
  imageOverlay: { enabled: true, textSwitch: true, textPos: 0, title: '', subtitle: '' },
  bottomBarText: { enabled: true, bbTitle: name, bbSubtitle: cuisine },
}));

const bar = {
  enabled: true,
  bbBackground: true,
  bbBackgroundColor: '#f5f5f5',
  bbBorder: true,
  bbBorderColor: '#E0E0E0',
  bbShadow: true,
};

export const horizontalImageListExamples: ComponentExamples = {
  component: 'HorizontalImageList',
  states: {
    'with a bottom bar': (
      <HorizontalImageList
        {...host}
        imageList={cards}
        imageSpacing={13}
        imageChild={{ imageSize: 220, shape: 2, imageRounding: 23, shadow: true }}
        bottomBarStyle={bar}
      />
    ),
    'with texts and icons on the picture': (
      <HorizontalImageList
        {...host}
        imageSpacing={16}
        imageChild={{ imageSize: 250, shape: 0, imageRounding: 12, shadow: true }}
        bottomBarStyle={bar}
        imageList={cards.map((card) => ({
          ...card,
          imageOverlay: {
            ...card.imageOverlay,
            title: card.bottomBarText.bbTitle,
            subtitle: card.bottomBarText.bbSubtitle,
            tr: true,
            trIcon: 'favorite',
            trIconColor: '#ffffff',
            trIconActions: slowAction,
            br: true,
            brIcon: 'share',
            brIconColor: '#ffffff',
            brIconActions: slowAction,
          },
          bottomBarButtons: {
            enabled: true,
            leftButton: true,
            buttonTypeL: 'button',
            buttonTextL: 'Directions',
            buttonBackgroundL: true,
            buttonBackgroundColorL: '#dd1b4c',
            buttonRoundingL: 12,
            buttonActionL: slowAction,
            rightButton: true,
            buttonTypeR: 'icon',
            iconR: 'call',
            iconColorR: '#757575',
            buttonActionR: slowAction,
          },
        }))}
      />
    ),
    loading: <HorizontalImageList {...host} />,
    empty: <HorizontalImageList {...host} imageList={[]} listEmptyState={{ title: 'No trucks' }} />,
  },
};
