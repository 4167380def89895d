import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { requestPassword } from '../../../client/passwords';
import { NAVIGATION_BACK } from '../../../constants';
import { useServices } from '../../../context/services';
import { isEmailAddress } from '../../../values/email-address';
import {
  bodyText,
  Field,
  FilledButton,
  PasswordPage,
  type PasswordScreenProps,
  PlainButton,
} from './form-parts';

/** Has a temporary password sent to the address that the user enters. */
export function ForgotPassword({ layoutGuides, datasourceId }: PasswordScreenProps) {
  const services = useServices();
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [isSending, setIsSending] = useState(false);
  const [isEmailSent, setIsEmailSent] = useState(false);

  const goBack = () => services.navigate({ target: NAVIGATION_BACK }, services.getOpening());

  const change = (text: string) => {
    // Phones put a blank after an address that they suggest.
    const address = text.trim();
    if (isEmailAddress(address)) setError('');
    setEmail(address);
  };

  const submit = async () => {
    if (isSending) return;
    if (!isEmailAddress(email)) {
      setError(`Please enter a valid email address ${email}`);
      return;
    }
    setIsSending(true);
    try {
      await requestPassword(services, datasourceId, email);
      setIsEmailSent(true);
    } catch {
      setError('An error occurred, please try again');
    }
    setIsSending(false);
  };

  if (isEmailSent) {
    return (
      <PasswordPage heading="An email is on its way!" layoutGuides={layoutGuides}>
        <Text style={bodyText}>
          We sent an email to <Text style={styles.address}>{email || 'your inbox'}</Text> with a
          temporary password and instructions on how to reset your password.
        </Text>
        <View style={styles.action}>
          <FilledButton label="Awesome" onPress={goBack} />
        </View>
      </PasswordPage>
    );
  }
  return (
    <PasswordPage heading="Password Reset" layoutGuides={layoutGuides}>
      <Text style={bodyText}>
        Enter your email address and we'll send you instructions on how to reset your password.
      </Text>
      <Field
        label="Email"
        error={error}
        value={email}
        placeholder="Enter email..."
        autoCapitalize="none"
        autoComplete="email"
        keyboardType="email-address"
        onChangeText={change}
        onSubmitEditing={submit}
      />
      <FilledButton label="Submit" isBusy={isSending} onPress={submit} />
      <PlainButton label="Cancel" onPress={goBack} />
    </PasswordPage>
  );
}

const styles = StyleSheet.create({
  address: { fontWeight: '500', color: '#000' },
  action: { marginTop: 16 },
});
