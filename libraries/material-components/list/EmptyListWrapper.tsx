/*
 * Fills the place of a list without records with up to three parts in a column: a picture, one or
 * two texts and a button. ListFrame spreads the screen's settings into it once the items have
 * arrived and are none. Plain strings choose the parts, and the flags worked out from them decide
 * what is drawn and how far apart it stands.
 */
import { type ImageResizeMode, StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../platform/Picture';
import type { ImageSource, RunAction, TextStyles } from '../../../runtime/types';
import { Button } from '../Button/Button';
import emptyPicture from './sqr-empty-state.png';

/** What a list shows when it has no records, as its screen words it. */
export interface EmptyState {
  /** "above" or "below" the texts; "noImage" or nothing draws none. */
  emptyStateImageStatus?: string;
  imageSource?: ImageSource;
  imageWidth?: number;
  imageHeight?: number;
  /** "titleOnly", "titleAndSubtitle" or "noText". */
  textTitleDisplay?: string;
  title?: string;
  subtitle?: string;
  /** A type of the button, or "noButton". */
  buttonType?: string;
  buttonText?: string;
  buttonIcon?: string;
  buttonPrimaryColor?: string;
  buttonContrastColor?: string;
  /**
   * Also rounds the box behind a raised button, so that the shadow follows its corners.
   */
  buttonBorderRadius?: number;
  buttonShadow?: boolean;
  buttonUpperCase?: boolean;
  buttonAction?: RunAction | null;
  styles?: TextStyles<'title' | 'subtitle' | 'buttonText'>;
}

export function EmptyListWrapper({
  emptyStateImageStatus,
  imageSource,
  imageWidth = 170,
  imageHeight = 170,
  textTitleDisplay = 'titleOnly',
  title = 'No List Items',
  subtitle = 'Subtitle',
  buttonType = 'noButton',
  buttonText = 'Button',
  buttonIcon = 'add',
  buttonPrimaryColor,
  buttonContrastColor,
  buttonBorderRadius = 4,
  buttonShadow = true,
  buttonUpperCase = true,
  buttonAction,
  styles,
}: EmptyState) {
  // An empty string hides the texts as "noText" does, but an absent setting has become "titleOnly"
  // by now.
  const hasTexts = Boolean(textTitleDisplay) && textTitleDisplay !== 'noText';
  const hasPicture = Boolean(emptyStateImageStatus) && emptyStateImageStatus !== 'noImage';
  // Whatever else draws a picture puts it below the texts.
  const isAbove = emptyStateImageStatus === 'above';
  // A type that is not known here counts as filled; text and outlined buttons get no raised box.
  const isFilled = buttonType !== 'text' && buttonType !== 'outlined';
  // The room between the texts and their neighbours. Without texts it is 0, so a button then
  // follows its picture directly.
  const distance = hasTexts ? 32 : 0;

  // The margin goes on the side that faces the texts: 32 points under a picture above them, or
  // over one below them.
  const picture = (resizeMode: ImageResizeMode) => (
    <View style={[look.centred, look.inset, { pointerEvents: 'none' }]}>
      <Picture
        source={imageSource || emptyPicture}
        resizeMode={resizeMode}
        style={{
          width: imageWidth,
          height: imageHeight,
          [isAbove ? 'marginBottom' : 'marginTop']: distance,
        }}
      />
    </View>
  );

  // "noImage" and an absent status both draw no picture, but only "noImage" also drops the 18
  // points around the whole and the distance over the button.
  return (
    <View style={emptyStateImageStatus !== 'noImage' && look.box}>
      {hasPicture && isAbove && picture('cover')}
      {hasTexts && (
        <View style={look.inset}>
          <Text style={[look.text, styles?.title]}>{title}</Text>
          {textTitleDisplay !== 'titleOnly' && (
            <Text style={[look.text, styles?.subtitle]}>{subtitle}</Text>
          )}
        </View>
      )}
      {hasPicture && !isAbove && picture('contain')}
      {Boolean(buttonType) && buttonType !== 'noButton' && (
        <View
          style={[look.centred, { marginTop: emptyStateImageStatus === 'noImage' ? 0 : distance }]}
        >
          <View
            style={buttonShadow && isFilled && [look.raised, { borderRadius: buttonBorderRadius }]}
          >
            <Button
              type={buttonType}
              text={buttonText}
              icon={buttonIcon}
              primaryColor={buttonPrimaryColor}
              contrastColor={buttonContrastColor}
              borderRadius={buttonBorderRadius}
              shadow={buttonShadow}
              upperCase={buttonUpperCase}
              action={buttonAction}
              styles={{ text: styles?.buttonText }}
            />
          </View>
        </View>
      )}
    </View>
  );
}

const look = StyleSheet.create({
  box: { marginVertical: 18 },
  centred: { flexDirection: 'row', justifyContent: 'center' },
  inset: { paddingHorizontal: 32 },
  text: { textAlign: 'center' },
  raised: { boxShadow: '1px 1px 3px rgba(0, 0, 0, 0.2)' },
});
