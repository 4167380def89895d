import { type ReactNode, useEffect } from 'react';
import {
  ActivityIndicator,
  KeyboardAvoidingView,
  Pressable,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { announce } from '../../../../platform/announce';
import { contrastWithBackground, defaultBranding } from '../../../branding/colors';
import { useServices } from '../../../context/services';
import type { LayoutGuides } from '../../../types';

/** What the navigator hands to both password screens. */
export interface PasswordScreenProps {
  layoutGuides: LayoutGuides;
  /** The datasource that holds the app's users. */
  datasourceId: string;
}

/** A narrow column on a white page, under a heading. */
export function PasswordPage({
  heading,
  layoutGuides,
  children,
}: {
  heading: string;
  layoutGuides: LayoutGuides;
  children: ReactNode;
}) {
  const isForWeb = useServices().getApp().primaryPlatform === 'web';
  const place = isForWeb ? styles.centred : { paddingTop: layoutGuides.top + 32 };
  return (
    <View style={styles.page}>
      <KeyboardAvoidingView style={[styles.column, place]}>
        <Text style={styles.heading} role="heading">
          {heading}
        </Text>
        {children}
      </KeyboardAvoidingView>
    </View>
  );
}

export function Field({
  label,
  error,
  ...input
}: TextInputProps & { label: string; error: string }) {
  useEffect(() => {
    if (error) announce(error);
  }, [error]);
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <TextInput
        style={styles.input}
        accessibilityLabel={label}
        placeholderTextColor="#999999"
        {...input}
      />
      {error !== '' && (
        <Text style={styles.error} role="alert">
          {error}
        </Text>
      )}
    </View>
  );
}

export function FilledButton({
  label,
  isBusy = false,
  onPress,
}: {
  label: string;
  isBusy?: boolean;
  onPress(): void;
}) {
  const { secondary } = useServices().getApp().branding ?? defaultBranding;
  return (
    <Pressable
      style={[styles.button, { backgroundColor: secondary }]}
      role="button"
      aria-label={label}
      // A disabled button would lose the focus.
      aria-busy={isBusy}
      onPress={isBusy ? undefined : onPress}
    >
      {isBusy ? (
        <ActivityIndicator color="#999999" />
      ) : (
        <Text style={[styles.buttonLabel, { color: contrastWithBackground(secondary) }]}>
          {label}
        </Text>
      )}
    </Pressable>
  );
}

export function PlainButton({ label, onPress }: { label: string; onPress(): void }) {
  return (
    <Pressable style={styles.button} role="button" aria-label={label} onPress={onPress}>
      <Text style={[styles.buttonLabel, styles.plainLabel]}>{label}</Text>
    </Pressable>
  );
}

export const bodyText: TextStyle = { color: '#777777' };

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16, backgroundColor: 'white' },
  column: { width: '100%', maxWidth: 480, marginHorizontal: 'auto' },
  centred: { margin: 'auto' },
  heading: { marginBottom: 8, fontSize: 24, fontWeight: '600' },
  field: { paddingTop: 32, paddingBottom: 16 },
  label: { marginBottom: 4, fontSize: 12 },
  input: {
    minHeight: 40,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderStyle: 'solid',
    borderColor: '#e0e0e0',
    borderRadius: 4,
    outlineWidth: 0,
    fontSize: 14,
  },
  error: { marginTop: 4, color: 'red' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 40,
    marginBottom: 8,
    borderRadius: 4,
  },
  buttonLabel: {
    textAlign: 'center',
    textTransform: 'uppercase',
    letterSpacing: 1,
    fontSize: 14,
    fontWeight: '500',
  },
  plainLabel: { color: '#777' },
});
