import { useState } from 'react';
import { Button, StyleSheet, Text, TextInput, View } from 'react-native';
import { pickFile } from '../../platform/file-picker';
import { chooseFromLibrary } from '../../platform/image-picker';
import { Picture } from '../../platform/Picture';

interface Entry<Value, Change = Value> {
  value?: Value;
  onChange?(value: Change): Promise<unknown>;
}

/** What a component hands over of a file that somebody has picked. The runtime uploads it. */
interface PickedFile {
  uri?: string;
  data?: string;
  filename: string;
}

interface EntriesProps {
  name?: Entry<string>;
  recipe?: Entry<{ filename?: string }, PickedFile>;
  photo?: Entry<{ uri?: string }, PickedFile>;
}

/**
 * A text, a file and a photo to change. Its manifests say what becomes of them: they are kept until a
 * button reads them, or stored at once.
 */
export function Entries({ name, recipe, photo }: EntriesProps) {
  return (
    <View style={styles.entries}>
      <NameField key={name?.value} {...name} />
      <Text>{recipe?.value?.filename ?? 'No recipe'}</Text>
      <Button color="#616161" title="Choose a recipe" onPress={() => choose(recipe, pickRecipe)} />
      {photo?.value?.uri && <Picture source={photo.value} style={styles.photo} />}
      <Button color="#616161" title="Choose a photo" onPress={() => choose(photo, pickPhoto)} />
    </View>
  );
}

function NameField({ value = '', onChange }: Entry<string>) {
  const [text, setText] = useState(value);
  return (
    <TextInput
      value={text}
      onChangeText={setText}
      onBlur={() => text !== value && onChange?.(text)}
      aria-label="Name"
      style={styles.name}
    />
  );
}

async function choose<Value>(
  entry: Entry<Value, PickedFile> | undefined,
  pick: () => Promise<PickedFile | undefined>,
) {
  const file = await pick();
  if (file) await entry?.onChange?.(file);
}

async function pickRecipe(): Promise<PickedFile | undefined> {
  const file = await pickFile();
  return file && { uri: file.uri, filename: file.name };
}

async function pickPhoto(): Promise<PickedFile | undefined> {
  const { image } = await chooseFromLibrary();
  return image && { data: image.base64, filename: image.fileName };
}

const styles = StyleSheet.create({
  entries: { gap: 8 },
  name: { borderWidth: 1, borderColor: '#BDBDBD', borderRadius: 6, padding: 8, fontSize: 16 },
  photo: { height: 100 },
});
