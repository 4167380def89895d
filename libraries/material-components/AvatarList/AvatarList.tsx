/*
 * Turns records into a sideways row of avatars. Missing records give a loading box and an empty
 * list gives the empty state; after that one shared style is computed and handed to each item.
 * Picture, caption text and tap action come from the record itself.
 */
import { inWeight } from '../../../platform/font-weight';
import type {
  HostProps,
  ImageSource,
  ListItem,
  RunAction,
  TextStyles,
} from '../../../runtime/types';
import { EmptyListWrapper, type EmptyState } from '../list/EmptyListWrapper';
import { LoadingBox } from '../list/LoadingBox';
import { SideScroller } from '../list/SideScroller';
import { AvatarItem } from './AvatarItem';
import { type AvatarFrame, avatarStyles, captionLimit } from './avatar-styles';

interface AvatarListItem extends ListItem {
  image?: ImageSource;
  avatarClickActions?: RunAction | null;
  textChild?: {
    title?: string;
    enabled?: unknown;
    /** 1 puts the captions under the avatars. */
    textPos?: number;
    textAlign?: 'left' | 'center' | 'right';
    textColor?: string;
  };
}

interface AvatarListProps extends HostProps {
  /** Absent until the records have arrived. */
  imageList?: readonly AvatarListItem[];
  imageSpacing?: number;
  imageChild?: AvatarFrame;
  textChild?: { styles?: TextStyles<'title'> };
  listEmptyState?: EmptyState | null;
}

/** Records as framed pictures with captions, in a row that scrolls sideways. */
export function AvatarList({
  imageList,
  imageSpacing = 0,
  imageChild = {},
  textChild,
  listEmptyState,
  getFlags,
  _fonts,
}: AvatarListProps) {
  // `avatarStyles` has the same default of 68 for itself. Keep the two equal, or the loading box
  // and the caption limit would no longer fit the drawn avatars.
  const { imageSize = 68, cropMenu } = imageChild;
  if (!imageList) return <LoadingBox height={imageSize} getFlags={getFlags} />;
  // Both returns must come before the read of `imageList[0]` below, which would throw without a
  // first record.
  if (imageList.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  // The first record decides the look of all captions.
  const { textPos, textAlign = 'center', textColor = '#424242' } = imageList[0].textChild ?? {};
  // Given `textChild.styles`, its title style replaces the colour, alignment and weight of 600
  // altogether; the first record's colour and alignment then have no effect.
  const style = avatarStyles(imageChild, imageSpacing, {
    ...(textChild?.styles
      ? textChild.styles.title
      : { color: textColor, textAlign, ...inWeight(_fonts?.body ?? 'inherit', '600') }),
  });
  return (
    <SideScroller
      items={imageList}
      renderItem={({ image, avatarClickActions, textChild: caption }) => (
        <AvatarItem
          image={image}
          style={style}
          text={caption?.title}
          textEnabled={caption?.enabled}
          bottom={textPos === 1}
          resize={cropMenu}
          maxLimit={captionLimit(imageSize)}
          onPress={avatarClickActions}
        />
      )}
    />
  );
}
