import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { inWeight } from '../../../platform/font-weight';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { iconLabel } from '../../parts/icon-labels';
import { useBusyAction } from '../../parts/loading-states';
import { Ripple } from '../../parts/Ripple';
import { IconToggle } from '../IconToggle/IconToggle';
import { LongTitle } from '../list/LongTitle';
import type { CardLook } from './card-look';
import {
  type BottomBarButtons,
  type BottomBarText,
  type SideSettings,
  sideSettings,
} from './horizontal-image-list-item';

interface BottomBarProps {
  text?: BottomBarText;
  buttons?: BottomBarButtons;
  look: CardLook;
}

/** The texts and buttons under a card's picture. */
export function BottomBar({ text, buttons, look }: BottomBarProps) {
  const { sizes, ownStyles, barText, fontFamily } = look;
  const { bbSubtitlePos = 'column', bbTextColor = '#424242' } = barText;
  const plain = { color: bbTextColor, fontFamily };
  const { leftButton, rightButton } = buttons ?? {};

  return (
    <View
      style={[styles.bar, { width: sizes.picture.width, padding: sizes.barInset }, frameOf(look)]}
    >
      <View style={{ flexDirection: bbSubtitlePos, pointerEvents: 'none' }}>
        <View style={styles.title}>
          <LongTitle
            title={text?.enabled ? (text.bbTitle ?? '') : ''}
            limit={sizes.barLimit}
            style={[
              { fontSize: sizes.barTitle },
              ownStyles ? ownStyles.bbTitle : [plain, inWeight(fontFamily, '600')],
            ]}
          />
        </View>
        <Text
          numberOfLines={1}
          style={[
            styles.title,
            { fontSize: sizes.barSubtitle },
            ownStyles ? ownStyles.bbSubtitle : plain,
          ]}
        >
          {text?.enabled ? text.bbSubtitle : ''}
        </Text>
      </View>
      {buttons?.enabled && (leftButton || rightButton) ? (
        <View style={[styles.buttons, { paddingTop: sizes.barButtonsTop }]}>
          {/* A side that is switched off keeps the other one in its place. */}
          {leftButton ? (
            <BarControl settings={sideSettings(buttons, 'L')} size={sizes.barButton} />
          ) : (
            <View />
          )}
          {rightButton ? (
            <BarControl settings={sideSettings(buttons, 'R')} size={sizes.barButton} />
          ) : null}
        </View>
      ) : null}
    </View>
  );
}

function frameOf({ bar, rounding }: CardLook): ViewStyle | undefined {
  if (!bar.enabled) return undefined;
  return {
    backgroundColor: bar.bbBackground ? bar.bbBackgroundColor : undefined,
    borderBottomLeftRadius: rounding,
    borderBottomRightRadius: rounding,
    ...(bar.bbBorder ? { borderWidth: 1, borderColor: bar.bbBorderColor } : null),
  };
}

function BarControl({ settings, size }: { settings: SideSettings; size: number }) {
  const { buttonType, buttonText, icon, iconColor } = settings;
  const { run } = useBusyAction(settings.buttonAction);
  const step = (size - 12) / 20;

  if (buttonType === 'toggle') {
    return <IconToggle {...settings} />;
  }
  if (buttonType === 'button') {
    return (
      <Ripple onPress={run} style={buttonFrame(settings, 12 * step + 20)}>
        <Text
          style={[
            styles.bold,
            { fontSize: 4 * step + 12, color: settings.buttonTextColor || '#fff' },
          ]}
        >
          {buttonText}
        </Text>
      </Ripple>
    );
  }
  return (
    <Pressable role="button" aria-label={iconLabel(icon)} onPress={run} hitSlop={10}>
      <MaterialIcon name={icon ?? ''} size={size} color={iconColor} />
    </Pressable>
  );
}

const buttonFrame = (settings: SideSettings, height: number): ViewStyle => ({
  height,
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: height / 2,
  borderRadius: settings.buttonRounding,
  backgroundColor: settings.buttonBackground ? settings.buttonBackgroundColor : undefined,
  ...(settings.buttonBorder
    ? { borderWidth: settings.buttonBorderWidth, borderColor: settings.buttonBorderColor }
    : null),
});

const styles = StyleSheet.create({
  bar: { pointerEvents: 'box-none' },
  title: { paddingVertical: 1 },
  bold: { fontWeight: '600' },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
});
