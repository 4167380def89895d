import { inWeight } from '../../../platform/font-weight';
import type { HostProps, TextStyles } from '../../../runtime/types';
import { EmptyListWrapper, type EmptyState } from '../list/EmptyListWrapper';
import { LoadingBox } from '../list/LoadingBox';
import { SideScroller } from '../list/SideScroller';
import { ChipItem } from './ChipItem';
import type { ChipListItem } from './chip-list-item';
import { chipStyles } from './chip-styles';

interface ChipListProps extends HostProps {
  /** Absent until the records have arrived. */
  imageList?: readonly ChipListItem[];
  imageSpacing?: number;
  text?: { styles?: TextStyles<'title'> };
  listEmptyState?: EmptyState | null;
}

/** Records as chips in a row that scrolls sideways. The first chip decides the look of all. */
export function ChipList({
  imageList,
  imageSpacing = 0,
  text,
  listEmptyState,
  getFlags,
  _fonts,
}: ChipListProps) {
  if (imageList?.length === 0 && listEmptyState) return <EmptyListWrapper {...listEmptyState} />;
  if (!imageList?.length) return <LoadingBox height={32} getFlags={getFlags} />;

  const [first] = imageList;
  const style = chipStyles(first.chipStyles, {
    spacing: imageSpacing,
    pictureRounding: first.image?.enabled ? (first.image.imageRounding ?? 0) : undefined,
    hasRightIcon: Boolean(first.rightIcon?.enabled),
    text: text?.styles
      ? text.styles.title
      : { color: first.text?.textColor || '#212121', ...inWeight(_fonts?.body, '600') },
  });
  return (
    <SideScroller
      items={imageList}
      renderItem={(item) => <ChipItem item={item} style={style} getFlags={getFlags} />}
    />
  );
}
