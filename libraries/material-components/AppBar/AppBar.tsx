import { StyleSheet, Text, View } from 'react-native';
import { hasNotch } from '../../../platform/safe-area';
import type { HostProps, ImageSource, RunAction, TextStyles } from '../../../runtime/types';
import { withOpacity } from '../../parts/colors';
import { ImgixImage, ImgixImageBackground } from '../../parts/ImgixImage';
import { IconControl, type IconSettings } from '../Icon/IconControl';
import { type BarLook, barStyle, raise, titleMargins } from './app-bar-styles';
import { BlurAndroid } from './BlurAndroid';
import { Gradient } from './Gradient';

const DEVICE_HAS_NOTCH = hasNotch();

interface BarIcon extends Omit<IconSettings, 'onPress'> {
  action?: RunAction | null;
}

interface BarTitle {
  /** "logo" draws the picture, anything else the text. */
  titleType?: string;
  text?: string;
  logoImage?: ImageSource;
  /** Of the room for the title, in percent. */
  logoSize?: number;
  align?: string;
  styles?: TextStyles<'text'>;
}

export interface AppBarProps extends BarLook, HostProps {
  translucentColor?: string;
  backgroundImage?: ImageSource;
  /** The colour of the icons, and of a title without a style of its own. */
  color?: string;
  /** Draws the bar 20 points higher. */
  v2?: boolean;
  title?: BarTitle;
  leftIcon?: BarIcon;
  rightIcon1?: BarIcon;
  rightIcon2?: BarIcon;
}

/** The bar at the top of a screen: a title or a logo between up to three icons. */
export function AppBar({
  barType = 'solid',
  backgroundColor = 'blue',
  translucentColor = '#fff',
  backgroundImage,
  color = '#fff',
  shadow = true,
  borderColor = '#fff',
  v2,
  title = {},
  leftIcon,
  rightIcon1,
  rightIcon2,
  hasDynamicIslandOrNotch = DEVICE_HAS_NOTCH,
  getFlags,
  _fonts,
  ...border
}: AppBarProps) {
  const bar = barStyle({
    barType,
    backgroundColor,
    shadow,
    borderColor,
    hasDynamicIslandOrNotch,
    ...border,
  });
  const enabled = {
    left: Boolean(leftIcon?.enabled),
    right1: Boolean(rightIcon1?.enabled),
    right2: Boolean(rightIcon2?.enabled),
  };
  const icon = (settings?: BarIcon) =>
    settings?.enabled ? (
      <IconControl
        settings={{ ...settings, onPress: settings.action }}
        color={color}
        getFlags={getFlags}
      />
    ) : null;
  const center = (
    <View
      style={[
        styles.center,
        titleMargins(enabled, title.align),
        title.align === 'center' && { alignItems: 'center' },
      ]}
    >
      <Title title={title} color={color} fontFamily={_fonts?.heading} />
    </View>
  );
  const contentRow = (
    <View style={styles.row}>
      <View style={[styles.icons, { left: 4 }]}>{icon(leftIcon)}</View>
      {barType !== 'backgroundImage' && center}
      <View style={[styles.icons, { right: 4 }]}>
        {icon(rightIcon1)}
        {icon(rightIcon2)}
      </View>
    </View>
  );

  return (
    <View style={v2 === true && { marginTop: -20 }}>
      {barType === 'backgroundImage' ? (
        <ImgixImageBackground
          source={backgroundImage}
          resizeMode="cover"
          imgixProps={{ fit: 'crop' }}
          style={bar}
        >
          <Gradient>
            <View style={styles.pictureContent}>
              {contentRow}
              <View style={styles.titleRow}>{center}</View>
            </View>
          </Gradient>
        </ImgixImageBackground>
      ) : barType === 'translucent' ? (
        <BlurAndroid
          translucentColor={withOpacity(translucentColor, 0.5)}
          containerStyles={bar}
          blurViewStyle={
            hasDynamicIslandOrNotch ? { marginTop: raise(hasDynamicIslandOrNotch) } : undefined
          }
        >
          {contentRow}
        </BlurAndroid>
      ) : (
        <View style={bar}>{contentRow}</View>
      )}
    </View>
  );
}

interface TitleProps {
  title: BarTitle;
  color: string;
  fontFamily?: string;
}

function Title({ title, color, fontFamily }: TitleProps) {
  if (title.titleType === 'logo') {
    const size = `${title.logoSize ?? 50}%` as const;
    return (
      <ImgixImage
        source={title.logoImage}
        resizeMode="contain"
        style={{ width: size, height: size, maxWidth: 150 }}
      />
    );
  }
  if (!title.text) return null;
  return (
    <Text
      role="heading"
      numberOfLines={1}
      style={[
        styles.title,
        title.styles ? title.styles.text : { fontFamily },
        { color: title.styles?.text?.color || color },
      ]}
    >
      {title.text}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icons: { position: 'absolute', flexDirection: 'row', zIndex: 1 },
  center: { flex: 1, height: '100%', justifyContent: 'center' },
  title: { fontSize: 20, fontWeight: '500' },
  pictureContent: { height: 130, width: '100%', justifyContent: 'space-between' },
  titleRow: {
    height: 56,
    paddingBottom: 26,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
