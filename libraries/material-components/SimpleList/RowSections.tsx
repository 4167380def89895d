import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import type { HostProps } from '../../../runtime/types';
import { ImgixImage } from '../../parts/ImgixImage';
import { useBusyAction } from '../../parts/loading-states';
import { IconControl } from '../Icon/IconControl';
import { PICTURE_SIZE, type RowLayout, SIDE, TRAILING_HEIGHT } from './row-layout';
import type { LeftSection, RightSection } from './simple-list-item';

interface SectionProps<Section> {
  section: Section;
  /** What the row is about. */
  subject?: string;
  layout: RowLayout;
  getFlags?: HostProps['getFlags'];
}

/** An icon or a picture before the texts; it takes taps only when it has an action of its own. */
export function LeadingSection({ section, subject, layout, getFlags }: SectionProps<LeftSection>) {
  const { type = '', icon = '', label, iconColor, image, onPress } = section;
  const { run } = useBusyAction(onPress);

  if (type === 'icon') {
    return (
      <View
        style={[styles.leading, !layout.isTopAligned && styles.centred, !onPress && styles.inert]}
      >
        {onPress ? (
          <IconControl
            settings={{ icon, label, onPress }}
            subject={subject}
            color={iconColor}
            getFlags={getFlags}
            style={{ marginLeft: -12 }}
          />
        ) : (
          <View style={styles.icon}>
            <MaterialIcon name={icon} size={24} color={iconColor} />
          </View>
        )}
      </View>
    );
  }
  if (!(type in PICTURE_SIZE)) return null;

  const size = PICTURE_SIZE[type];
  const picture = (
    <ImgixImage
      source={image}
      resizeMode="cover"
      style={[styles.picture, { width: size, height: size }, type === 'avatar' && styles.round]}
    />
  );
  return (
    <View style={[styles.leading, { paddingTop: layout.pictureTop }, !onPress && styles.inert]}>
      {onPress ? (
        <TouchableOpacity role="button" aria-label="Picture" onPress={run}>
          {picture}
        </TouchableOpacity>
      ) : (
        picture
      )}
    </View>
  );
}

/** An icon that runs an action, or a switch, after the texts. */
export function TrailingSection({
  section,
  subject,
  layout,
  getFlags,
}: SectionProps<RightSection>) {
  const { iconType = 'icon', icon, iconColor } = section;
  if (iconType !== 'toggle' && (iconType !== 'icon' || !icon)) return null;
  return (
    <View
      style={[styles.trailing, layout.isTopAligned ? styles.trailingAtTop : styles.trailingCentred]}
    >
      <IconControl settings={section} subject={subject} color={iconColor} getFlags={getFlags} />
    </View>
  );
}

const styles = StyleSheet.create({
  leading: { position: 'absolute', left: SIDE, top: 0, bottom: 0, pointerEvents: 'box-none' },
  centred: { justifyContent: 'center' },
  inert: { pointerEvents: 'none' },
  icon: { marginVertical: 16 },
  picture: { backgroundColor: '#ccc' },
  round: { borderRadius: 20 },
  trailing: {
    position: 'absolute',
    // The icon itself ends where the texts of a row without one would.
    right: SIDE - 12,
    top: 0,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  trailingCentred: { bottom: 0 },
  trailingAtTop: { height: TRAILING_HEIGHT },
});
