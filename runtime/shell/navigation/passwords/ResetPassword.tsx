import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { useDispatch } from 'react-redux';
import { renewPassword } from '../../../client/passwords';
import { NAVIGATION_BACK } from '../../../constants';
import { useServices } from '../../../context/services';
import { passwordRenewed, setTemporaryLoginStatus } from '../../../store/auth';
import {
  bodyText,
  Field,
  FilledButton,
  PasswordPage,
  type PasswordScreenProps,
} from './form-parts';

/** Asks for a new password after a login with a temporary one. */
export function ResetPassword({ layoutGuides, datasourceId }: PasswordScreenProps) {
  const services = useServices();
  const dispatch = useDispatch();
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isSubmitting, setIsSubmitting] = useState(false);

  useEffect(() => {
    // Otherwise the next move to another screen would open this one again.
    dispatch(setTemporaryLoginStatus(false));
  }, [dispatch]);

  const submit = async () => {
    if (isSubmitting) return;
    if (password === '') {
      setError('Passwords can not be empty');
      return;
    }
    setIsSubmitting(true);
    try {
      await renewPassword(services, datasourceId, password);
      dispatch(passwordRenewed());
      services.navigate({ target: NAVIGATION_BACK }, services.getOpening());
    } catch {
      // The button becomes usable again, and the password is still there for another try.
    }
    setIsSubmitting(false);
  };

  return (
    <PasswordPage heading="Create New Password" layoutGuides={layoutGuides}>
      <Text style={bodyText}>
        You've successfully logged in with your temporary password. Please create a new permanent
        password for your account.
      </Text>
      <Field
        label="New Password"
        error={error}
        value={password}
        placeholder="Enter new password..."
        autoCapitalize="none"
        autoComplete="new-password"
        secureTextEntry
        onChangeText={setPassword}
        onSubmitEditing={submit}
      />
      <FilledButton label="Submit" isBusy={isSubmitting} onPress={submit} />
    </PasswordPage>
  );
}
