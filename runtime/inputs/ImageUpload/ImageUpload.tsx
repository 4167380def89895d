/*
 * Draws an input for one picture, either as a compact tile or as a full-width box with a caption
 * to tap. The picture's address, the pending flag and the function that starts a pick come from
 * one hook call and are handed down, so neither variant keeps state of its own. A tap starts the
 * pick; the hook's new values then redraw the variant through the shared picture view. Both
 * variants also share their accessibility props, so they are announced alike.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { MaterialIcon } from '../../../platform/MaterialIcon';
import { Picture } from '../../../platform/Picture';
import {
  backgroundStyles,
  borderStyles,
  getBorderRadius,
  getOpacity,
  shadowStyles,
  textStyles,
} from '../../components/object-styles';
import { changePhotoMessages, choosePhotoMessages, getLocalizedText } from '../../messages';
import type { BaseProps, LayoutNode } from '../../types';
import { fieldAccessibility } from '../field-look';
import { useImageUpload } from './use-image-upload';

/**
 * Taken from the hook's result, so that the variants follow when the hook returns something else.
 */
type Upload = ReturnType<typeof useImageUpload>;

/** Takes one picture. Forms give it their whole width and a text to tap. */
export function ImageUpload(props: BaseProps) {
  const { object } = props;
  // Called above the choice of variant, so the upload and its report to `setUploading` do not
  // depend on which one is drawn.
  const upload = useImageUpload(props);
  return (
    <View style={object.layout as ViewStyle}>
      {object.attributes?.imageUploadType === 'fullWidth' ? (
        <FullWidthUpload object={object} upload={upload} />
      ) : (
        <CompactUpload object={object} upload={upload} />
      )}
    </View>
  );
}

/**
 * Has no caption, only an icon or the picture, so the label from `getAccessibility` is the only
 * wording that tells what a tap does.
 */
function CompactUpload({ object, upload }: { object: LayoutNode; upload: Upload }) {
  const { attributes = {} } = object;
  return (
    <Pressable
      {...getAccessibility(object, upload)}
      onPress={upload.pick}
      style={({ pressed }) => [
        styles.tile,
        { height: attributes.height, borderRadius: getBorderRadius(attributes) },
        getOpacity(attributes),
        pressed && styles.pressed,
      ]}
    >
      {upload.imageURL ? (
        <UploadedPicture upload={upload} backgroundColor="#000" />
      ) : (
        <MaterialIcon name="image" size={36} color="rgba(0, 0, 0, 0.2)" />
      )}
    </Pressable>
  );
}

/**
 * The caption stands inside the box while it is empty, and below it once a picture is there.
 * During an upload the lower caption is gone, but the box still takes a tap, so another picture
 * can be picked.
 */
function FullWidthUpload({ object, upload }: { object: LayoutNode; upload: Upload }) {
  const { attributes = {} } = object;
  const { imageURL, isPending, pick } = upload;
  // These defaults stand in only for undefined attributes. Spreading them after `attributes`
  // therefore keeps a colour or weight that was given.
  const { color = '#06f', fontWeight = '500' } = attributes;
  const linkStyle = textStyles({ ...attributes, color, fontWeight });
  return (
    <>
      <Pressable
        {...getAccessibility(object, upload)}
        onPress={pick}
        style={({ pressed }) => [
          styles.box,
          borderStyles(attributes),
          shadowStyles(attributes),
          backgroundStyles(attributes),
          { height: attributes.height },
          pressed && styles.pressed,
        ]}
      >
        {imageURL ? (
          <UploadedPicture upload={upload} backgroundColor="#eee" />
        ) : (
          <Text style={linkStyle}>{getLocalizedText(choosePhotoMessages).body}</Text>
        )}
      </Pressable>
      {imageURL && !isPending && (
        // The picture does the same, and it is the one that the Tab key reaches.
        <Pressable onPress={pick} tabIndex={-1} aria-hidden style={styles.change} hitSlop={8}>
          <Text style={linkStyle}>{getLocalizedText(changePhotoMessages).body}</Text>
        </Pressable>
      )}
    </>
  );
}

/**
 * Fills its parent, which has to be given its height from outside. The picture is fitted whole, so
 * the background colour shows wherever its shape differs from the box. The indicator comes after
 * the picture and so lies on top of it.
 */
function UploadedPicture({
  upload: { imageURL, isPending },
  backgroundColor,
}: {
  upload: Upload;
  backgroundColor: string;
}) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.centred, { backgroundColor }]}>
      <Picture
        source={imageURL}
        resizeMode="contain"
        style={[StyleSheet.absoluteFill, isPending && styles.pending]}
      />
      {isPending && <ActivityIndicator color="#999999" />}
    </View>
  );
}

/**
 * Joins the field's own label with the action: a field labelled "Avatar" that has a picture reads
 * "Avatar, Change Photo". Without a label the action stands alone. The role, label and busy state
 * come after `rest` so that they win over props of the same name.
 */
function getAccessibility(object: LayoutNode, { imageURL, isPending }: Upload) {
  const { 'aria-label': label, ...rest } = fieldAccessibility(object);
  const { body } = getLocalizedText(imageURL ? changePhotoMessages : choosePhotoMessages);
  return {
    ...rest,
    role: 'button' as const,
    'aria-label': label ? `${label}, ${body}` : body,
    'aria-busy': isPending,
  };
}

/**
 * `overflow: 'hidden'` on `tile` and `box` cuts the absolutely placed picture to their rounded
 * corners.
 */
const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: '#eee',
  },
  box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  pending: { opacity: 0.5 },
  change: { alignSelf: 'center', marginTop: 8 },
});
