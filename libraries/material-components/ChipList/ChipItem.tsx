import { Pressable, Text, View } from 'react-native';
import type { HostProps } from '../../../runtime/types';
import { ImgixImage } from '../../parts/ImgixImage';
import { useBusyAction } from '../../parts/loading-states';
import { IconControl } from '../Icon/IconControl';
import type { ChipListItem } from './chip-list-item';
import type { ChipStyles } from './chip-styles';

interface ChipItemProps {
  item: ChipListItem;
  style: ChipStyles;
  getFlags?: HostProps['getFlags'];
}

export function ChipItem({ item, style, getFlags }: ChipItemProps) {
  const { run } = useBusyAction(item.clickActions);
  const { rightIcon } = item;
  return (
    <View style={style.container}>
      <View style={style.background}>
        <Pressable
          role="button"
          onPress={run}
          disabled={!run}
          style={({ pressed }) => [style.chipTouch, pressed && { opacity: 0.6 }]}
        >
          <View style={style.chip}>
            {style.image && <ImgixImage source={item.image?.image} style={style.image} />}
            <Text numberOfLines={1} style={style.text}>
              {item.text?.title}
            </Text>
          </View>
        </Pressable>
        {style.hasRightIcon && rightIcon && (
          <IconControl
            settings={rightIcon}
            color={rightIcon.color}
            getFlags={getFlags}
            // The touch area reaches beyond the chip, which stays as narrow as its icon.
            style={{ marginHorizontal: -10 }}
          />
        )}
      </View>
    </View>
  );
}
