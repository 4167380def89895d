/*
 * Draws the row at the foot of a card, with up to two text buttons and two icons. Icons get the
 * card's title as their `subject`. Both kinds of control take their action from their own settings
 * and not from the card.
 */
import { StyleSheet, View } from 'react-native';
import type { HostProps } from '../../../runtime/types';
import { Button } from '../Button/Button';
import { IconControl } from '../Icon/IconControl';
import { type CardButtonSettings, type CardListItem, frameStyle } from './card-list-item';

interface CardActionsProps extends Pick<HostProps, 'getFlags' | '_fonts'> {
  item: CardListItem;
}

/** The buttons and, at the right, the icons of a card. */
export function CardActions({ item, getFlags, _fonts }: CardActionsProps) {
  const { button1, button2, icon1, icon2, title } = item;
  // Without this return a card with nothing enabled would still get the row's bottom padding of 8.
  if (![button1, button2, icon1, icon2].some((part) => part?.enabled)) return null;
  return (
    <View style={styles.actions}>
      {button1?.enabled ? <CardButton settings={button1} _fonts={_fonts} /> : null}
      {button2?.enabled ? <CardButton settings={button2} _fonts={_fonts} /> : null}
      <View style={styles.icons}>
        {icon1?.enabled ? (
          <IconControl
            settings={icon1}
            subject={title?.text}
            color={icon1.color}
            getFlags={getFlags}
          />
        ) : null}
        {icon2?.enabled ? (
          <IconControl
            settings={icon2}
            subject={title?.text}
            color={icon2.color}
            getFlags={getFlags}
          />
        ) : null}
      </View>
    </View>
  );
}

function CardButton({
  settings,
  _fonts,
}: {
  settings: CardButtonSettings;
  _fonts: HostProps['_fonts'];
}) {
  // No `type` is passed, so `Button` uses its plain text type, where `primaryColor` colours the
  // label. Background and border come from `frameStyle` through `container`, which is laid over
  // the box.
  const { text, styles: texts, onPress } = settings;
  return (
    <Button
      text={text}
      primaryColor={String(texts?.text?.color ?? '#212121')}
      container={frameStyle(settings)}
      styles={texts}
      action={onPress}
      _fonts={_fonts}
    />
  );
}

/**
 * The automatic left margin takes up the free space and pushes the icons to the right edge, with
 * or without buttons beside them.
 */
const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 12,
    paddingRight: 4,
    paddingBottom: 8,
  },
  icons: { flexDirection: 'row', marginLeft: 'auto' },
});
