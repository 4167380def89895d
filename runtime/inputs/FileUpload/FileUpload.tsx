import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { uploadFile } from '../../client/uploads';
import { borderStyles, getOpacity, textStyles } from '../../components/object-styles';
import { useServices } from '../../context/services';
import { chooseFileMessages, getLocalizedText, removeMessages } from '../../messages';
import { tellFailedUpload } from '../../messages/failed-upload';
import { isCurrentUpload, resetValue } from '../../store/form-inputs';
import type { BaseProps, Dispatch } from '../../types';
import { isMap } from '../../values/maps';
import { fieldAccessibility } from '../field-look';
import { useField } from '../use-field';
import { showFilePicker } from './pick-file';

/** Takes one file of any type. */
export function FileUpload(props: BaseProps) {
  const { object } = props;
  const { attributes = {} } = object;
  const { color = '#06f', fontWeight = '500' } = attributes;
  const { filename, isUploading, pick, clear } = useFileUpload(props);
  const { 'aria-label': label, ...accessibility } = fieldAccessibility(object);
  const prompt = getLocalizedText(chooseFileMessages).body;
  const removal = getLocalizedText(removeMessages).body;

  return (
    <View
      style={[
        object.layout as ViewStyle,
        borderStyles(attributes),
        getOpacity(attributes),
        { height: attributes.height },
      ]}
    >
      {filename ? (
        <View style={styles.content}>
          <Text style={[styles.name, isUploading && styles.pending]}>{filename}</Text>
          {!isUploading && (
            <Pressable
              role="button"
              aria-label={`${removal}, ${filename}`}
              hitSlop={10}
              style={styles.remove}
              onPress={clear}
            >
              <Text style={styles.removeText}>{removal}</Text>
            </Pressable>
          )}
          {isUploading && (
            <View style={[StyleSheet.absoluteFill, styles.content]}>
              <ActivityIndicator color="#999999" />
            </View>
          )}
        </View>
      ) : (
        <Pressable
          {...accessibility}
          role="button"
          aria-label={label ? `${label}, ${prompt}` : prompt}
          style={styles.content}
          onPress={pick}
        >
          <Text style={[styles.prompt, textStyles({ ...attributes, color, fontWeight })]}>
            {prompt}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

/** The file of an input. One that is picked is uploaded at once. */
function useFileUpload({ object, setUploading }: BaseProps) {
  const { id } = object;
  const { getBaseURL, getStore, getOpening } = useServices();
  const dispatch = useDispatch<Dispatch>();
  const { shown } = useField(id);
  const [uploading, setUploadingName] = useState<string>();

  const pick = async () => {
    const file = await showFilePicker();
    if (!file) return;
    setUploadingName(file.filename);
    setUploading?.(true);
    const target = { openingId: getOpening().id, objectId: id };
    const action = uploadFile(getBaseURL(), target, file.filename, file.data);
    try {
      await dispatch(action);
    } catch (error) {
      // The user may have left meanwhile.
      if (action.meta && isCurrentUpload(getStore().getState(), action.meta)) {
        console.error('ERROR UPLOADING FILE:', (error as Error).message);
        tellFailedUpload('file');
      }
    } finally {
      setUploadingName(undefined);
      setUploading?.(false);
    }
  };

  const stored = isMap(shown) ? (shown.filename as string | undefined) : undefined;
  return {
    filename: stored ?? uploading,
    isUploading: uploading !== undefined,
    pick,
    clear: () => dispatch(resetValue(getOpening(), id)),
  };
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { textAlign: 'center' },
  pending: { opacity: 0.5 },
  prompt: { textAlign: 'center' },
  remove: { marginTop: 10 },
  removeText: { color: '#8a8a8a', fontSize: 12, fontWeight: '500' },
});
