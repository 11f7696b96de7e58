import { useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { PageFrame } from '#common/PageFrame.tsx';
import { useEmailInput } from '#common/validation/useEmailInput.ts';
import {
  Button,
  KavuniText,
  KeyboardAwareScrollView,
  TextField,
} from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { EMAIL_LABEL } from '../emailLabel.ts';

export function EmailLoginPage() {
  const [email, emailProps] = useEmailInput();
  const [password, setPassword] = useState('');
  const passwordInput = useRef<TextInput>(null);
  return (
    <PageFrame title="Connect">
      <KeyboardAwareScrollView>
        <TextField
          {...EMAIL_LABEL}
          placeholder="parent@example.com"
          {...emailProps}
          keyboardType="email-address"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordInput.current?.focus()}
          autoCorrect={false}
          spellCheck={false}
          caretHidden={deviceinfo.isUITesting}
        />
        <TextField
          inputRef={passwordInput}
          title="Password"
          placeholder="********"
          value={password}
          onChangeText={setPassword}
          returnKeyType="go"
          secureTextEntry
          spellCheck={false}
          caretHidden={deviceinfo.isUITesting}
        />
        <KavuniText variant="caption" color="textSecondary" style={styles.hint}>
          Please enter minimum 6 characters.
        </KavuniText>
        <Button title="Connect" disabled={!email || !password} style={styles.button} />
      </KeyboardAwareScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  hint: { marginLeft: 16 },
  button: { marginTop: 32, marginHorizontal: 16 },
});
