import type { HostProps, TextStyles } from '../../../runtime/types';
import { EmptyListWrapper, type EmptyState } from '../list/EmptyListWrapper';
import { LoadingBox } from '../list/LoadingBox';
import { SideScroller } from '../list/SideScroller';
import type { BarStyle, CardLook } from './card-look';
import { cardSizes } from './card-sizes';
import type { HorizontalImageListItem } from './horizontal-image-list-item';
import { ImageItem } from './ImageItem';

interface HorizontalImageListProps extends HostProps {
  /** Absent until the records have arrived. */
  imageList?: readonly HorizontalImageListItem[];
  imageSpacing?: number;
  imageChild?: { imageSize?: number; imageRounding?: number; shape?: number; shadow?: unknown };
  bottomBarStyle?: BarStyle;
  imageOverlay?: { styles?: TextStyles<'title' | 'subtitle'> };
  bottomBarText?: { styles?: TextStyles<'bbTitle' | 'bbSubtitle'> };
  listEmptyState?: EmptyState | null;
}

/** Records as picture cards in a row that scrolls sideways. The first card decides the look of all. */
export function HorizontalImageList({
  imageList,
  imageSpacing = 0,
  imageChild: { imageSize = 150, imageRounding = 0, shape, shadow } = {},
  bottomBarStyle = {},
  imageOverlay,
  bottomBarText,
  listEmptyState,
  getFlags,
  _fonts,
}: HorizontalImageListProps) {
  if (!imageList) return <LoadingBox height={imageSize} getFlags={getFlags} />;
  if (imageList.length === 0) return <EmptyListWrapper {...listEmptyState} />;

  const overlay = imageList[0].imageOverlay ?? {};
  const hasOwnStyles = Boolean(imageOverlay?.styles && bottomBarText?.styles);
  const look: CardLook = {
    sizes: cardSizes(
      imageSize,
      shape,
      overlay,
      Boolean(bottomBarStyle.enabled && bottomBarStyle.bbBorder),
    ),
    spacing: imageSpacing,
    rounding: imageRounding,
    hasPictureShadow: Boolean(shadow) && !(bottomBarStyle.enabled && bottomBarStyle.bbShadow),
    overlay,
    bar: bottomBarStyle,
    barText: imageList[0].bottomBarText ?? {},
    fontFamily: _fonts?.body,
    ownStyles: hasOwnStyles ? { ...imageOverlay?.styles, ...bottomBarText?.styles } : undefined,
  };
  return (
    <SideScroller items={imageList} renderItem={(item) => <ImageItem item={item} look={look} />} />
  );
}
