import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HostProps } from '../../../runtime/types';
import { useBusyAction } from '../../parts/loading-states';
import { Ripple } from '../../parts/Ripple';
import { LineText } from './LineText';
import { LeadingSection, TrailingSection } from './RowSections';
import { dividerInset, rowLayout } from './row-layout';
import type { SimpleListItem } from './simple-list-item';

interface RowProps extends Pick<HostProps, 'getFlags' | '_fonts'> {
  item: SimpleListItem;
  isLast: boolean;
  dividerType?: string;
  dividerColor?: string;
  /** The width of the whole list. */
  fullWidth: number;
}

/**
 * The texts make the touchable row, and the sections lie over the room that the texts leave free at
 * both sides: an icon in a row is no button inside a button.
 */
export const Row = memo(function Row({
  item,
  isLast,
  dividerType,
  dividerColor = '#e0e0e0',
  fullWidth,
  getFlags,
  _fonts,
}: RowProps) {
  const { run } = useBusyAction(item.onPress);
  const { firstLine, secondLine, leftSection, rightSection } = item;
  const layout = rowLayout(item, fullWidth);
  const { paddingLeft, paddingRight, minHeight, textWidth } = layout;
  const inset = isLast ? undefined : dividerInset(leftSection, dividerType);

  const texts = (
    <View
      style={[
        styles.texts,
        { paddingLeft, paddingRight, minHeight },
        layout.isTopAligned && styles.atTop,
      ]}
    >
      <LineText
        line={firstLine}
        lineCount={layout.firstLineCount}
        limit={textWidth / 7.7}
        style={[styles.firstLine, { fontFamily: _fonts?.body }]}
      />
      {secondLine?.enabled ? (
        <LineText
          line={secondLine}
          lineCount={layout.secondLineCount}
          limit={textWidth / 7}
          style={[styles.secondLine, { fontFamily: _fonts?.body }]}
        />
      ) : null}
    </View>
  );

  return (
    <View role="listitem">
      {run ? <Ripple onPress={run}>{texts}</Ripple> : texts}
      {leftSection?.enabled ? (
        <LeadingSection
          section={leftSection}
          subject={firstLine?.text}
          layout={layout}
          getFlags={getFlags}
        />
      ) : null}
      {rightSection?.enabled ? (
        <TrailingSection
          section={rightSection}
          subject={firstLine?.text}
          layout={layout}
          getFlags={getFlags}
        />
      ) : null}
      {inset !== undefined && (
        <View style={[styles.divider, { left: inset, backgroundColor: dividerColor }]} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  texts: { paddingVertical: 16, justifyContent: 'center' },
  atTop: { justifyContent: 'flex-start' },
  firstLine: { fontSize: 16, lineHeight: 20, color: '#212121' },
  secondLine: { fontSize: 14, lineHeight: 18, marginTop: 2, color: '#757575' },
  divider: { position: 'absolute', bottom: 0, right: 0, height: 1, pointerEvents: 'none' },
});
