/*
 * Shows the avatar list in two looks, with the same eight records behind both. What differs is the
 * frame in `imageChild`.
 */
import { type ComponentExamples, host, slowAction } from '../../gallery/examples';
import { picture } from '../../gallery/pictures';
import { vendors } from '../../gallery/vendors';
import { AvatarList } from './AvatarList';

/**
 * The list takes the caption position from its first record; here each record has 1, which puts
 * the captions below.
 */
const avatars = vendors(8).map(({ id, name }) => ({
  id,
  image: picture(name, 100, 100),
  avatarClickActions: slowAction,
  textChild: { title: name, enabled: true, textPos: 1 },
}));

/**
 * The round look needs a rounding of half the framed side: 72 + 2 * 2 = 76, hence 38.
 */
export const avatarListExamples: ComponentExamples = {
  component: 'AvatarList',
  states: {
    round: (
      <AvatarList
        {...host}
        imageList={avatars}
        imageSpacing={12}
        imageChild={{
          imageSize: 72,
          imageRounding: 38,
          borderBool: true,
          borderSize: 2,
          borderColor: '#dd1b4c',
        }}
      />
    ),
    'centred in a frame': (
      <AvatarList
        {...host}
        imageList={avatars}
        imageSpacing={12}
        imageChild={{
          imageSize: 68,
          imageRounding: 12,
          cropMenu: 'center',
          background: true,
          backgroundColor: '#eeeeee',
        }}
      />
    ),
  },
};
