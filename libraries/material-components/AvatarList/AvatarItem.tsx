/*
 * Draws one pressable avatar: a framed picture with an optional one-line caption above or below
 * it. The sizes come ready-made in `style`, so that a list can compute them once and share them
 * among its avatars. The full text stays the accessible label even when the caption is cut or
 * switched off.
 */
import { Pressable, Text, View } from 'react-native';
import type { ImageSource, RunAction } from '../../../runtime/types';
import { ImgixImage } from '../../parts/ImgixImage';
import { useBusyAction } from '../../parts/loading-states';
import type { AvatarStyles } from './avatar-styles';

interface AvatarItemProps {
  image?: ImageSource;
  style: AvatarStyles;
  text?: string;
  textEnabled?: unknown;
  /** The caption stands under the picture instead of above. */
  bottom: boolean;
  resize?: string;
  maxLimit: number;
  onPress?: RunAction | null;
}

export function AvatarItem({
  image,
  style,
  text = '',
  textEnabled,
  bottom,
  resize,
  maxLimit,
  onPress,
}: AvatarItemProps) {
  const { run } = useBusyAction(onPress);
  // The limit may be a fraction. With 10.69, a text of 11 characters is too long and keeps its
  // first 9, plus the ellipsis.
  const caption = textEnabled ? (
    <Text numberOfLines={1} style={[style.text, { width: style.background.width }]}>
      {text.length > maxLimit ? `${text.slice(0, Math.floor(maxLimit) - 1).trimEnd()}…` : text}
    </Text>
  ) : null;
  return (
    <Pressable
      role="button"
      aria-label={text}
      onPress={run}
      disabled={!run}
      style={({ pressed }) => [style.view, pressed && { opacity: 0.6 }]}
    >
      {!bottom && caption}
      <View style={style.background}>
        <ImgixImage
          source={image}
          resizeMode={resize === 'center' ? 'contain' : 'cover'}
          style={style.image}
        />
      </View>
      {bottom && caption}
    </Pressable>
  );
}
