import { useEffect, useRef, useState } from 'react';
import { Alert, Image, Keyboard, ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { LoadingOverlay } from '#common/BoardingLoading.tsx';
import { Coverable } from '#common/Coverable.tsx';
import { failureCode, failureText, isOffline } from '#common/failure.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { useDelay } from '#common/useDelay.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { useEmailInput } from '#common/validation/useEmailInput.ts';
import { validateEmail } from '#common/validation/validators.ts';
import { t } from '#i18n/lookup.ts';
import {
  ActionModal,
  Button,
  Divider,
  Icon,
  IconButton,
  KavuniText,
  KeyboardAwareScrollView,
  Navigation,
  TextButton,
  TextField,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { logError, logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { Delegate } from '../delegate.ts';
import { providerStylesOnLight, SocialSignInButton } from '../SocialSignInButton.tsx';
import { alertAnyLoginFailure } from './alertLoginFailure.ts';
import { applyDeviceLanguage, type SignInApp } from './app.ts';
import { getSuggestedProvider, loginMessage } from './failures.ts';
import { LeaveButton } from './LeaveButton.tsx';

const FOCUS_DELAY_MS = 650;

const connectTexts = {
  google: 'kavuni.family.boarding.loginModal_tsx.connectWithGoogle',
  facebook: 'kavuni.family.boarding.loginModal_tsx.connectWithFacebook',
  apple: 'kavuni.family.boarding.loginModal_tsx.connectWithApple',
} as const;

const emailInputProps = {
  keyboardType: 'email-address',
  returnKeyType: 'next',
  autoComplete: 'email',
  autoCorrect: false,
  spellCheck: false,
  caretHidden: deviceinfo.isUITesting,
} as const;

/** Sign-in with e-mail and password. Helps parents who have forgotten the password or have none. */
export function LoginPage({ app }: { app: SignInApp }) {
  const texts = app.texts();
  const goBack = useLeavePage();
  useState(applyDeviceLanguage);
  const { background, primary } = useTheme();
  const delay = useDelay();
  const [page, setPage] = useState<'login' | 'forgot' | 'fail'>('login');
  usePageChange(page);
  const [email, emailProps] = useEmailInput();
  const [password, setPassword] = useState('');
  const [forgotEmail, forgotEmailProps] = useEmailInput();
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState('');
  const [isResetSent, setResetSent] = useState(false);
  const emailField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    logEvent(`${app.eventPrefix}:page:login`);
    delay(() => {
      // A parent who is already typing the password would go on typing it into the e-mail field.
      if (!passwordField.current?.isFocused()) emailField.current?.focus();
    }, FOCUS_DELAY_MS);
  }, []);

  const signIn = useOneAtATime(async () => {
    setLoading(true);
    setFailure('');
    try {
      await new Delegate().login(email, password, app.loadAccount);
      app.open();
    } catch (error) {
      const code = failureCode(error);
      logError('login', code);
      setFailure(code);
      if (loginMessage(code) === 'boarding.emailNotAvailable') setPage('fail');
    }
    setLoading(false);
  });

  const signInWith = useOneAtATime(async (provider: keyof typeof connectTexts) => {
    try {
      const { success, error } = await new Delegate().remote(provider, app.loadAccount);
      if (success) app.open();
      else alertAnyLoginFailure(error);
    } catch (error) {
      alertAnyLoginFailure(failureText(error));
    }
  });

  function openForgotPassword(): void {
    logEvent(`${app.eventPrefix}:page:forgot`);
    Keyboard.dismiss();
    setPage('forgot');
  }

  const sendResetLink = useOneAtATime(async () => {
    logEvent(`${app.eventPrefix}:reset-password`);
    const openLogin = () => setPage('login');
    try {
      await new Delegate().forgotPassword(forgotEmail);
      Keyboard.dismiss();
      openLogin();
      setResetSent(true);
    } catch (error) {
      const title = isOffline(failureText(error))
        ? t('boarding.noInternetError')
        : t('boarding.forgotError');
      Alert.alert(title, undefined, [{ text: t('ok'), onPress: openLogin }], { cancelable: true });
    }
  });

  function tryAnotherEmail(): void {
    setPassword('');
    setFailure('');
    setPage('login');
  }

  const loginPage = () => (
    <>
      <Navigation.Bar
        left={<LeaveButton icon="xmark" testID="closeLogin" onPress={goBack} />}
        right={
          <TextButton
            title={texts.forgotPassword}
            size="small"
            testID="forgotPassword"
            onPress={openForgotPassword}
          />
        }
      />
      <Divider size="thin" />
      <KeyboardAwareScrollView>
        <KavuniText variant="title3" style={styles.title}>
          {texts.signIn}
        </KavuniText>
        <TextField
          {...emailInputProps}
          inputRef={emailField}
          title={texts.email}
          placeholder={texts.typeEmail}
          testID={app.testIDs.loginEmail}
          {...emailProps}
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
        />
        <TextField
          inputRef={passwordField}
          title={texts.password}
          placeholder={texts.enterPassword}
          testID={app.testIDs.loginPassword}
          value={password}
          returnKeyType="go"
          autoComplete="current-password"
          spellCheck={false}
          secureTextEntry
          caretHidden={deviceinfo.isUITesting}
          error={Boolean(failure)}
          helperText={failure && t(loginMessage(failure))}
          onChangeText={setPassword}
          onSubmitEditing={signIn}
        />
        <View style={styles.next}>
          <IconButton
            size="medium"
            disabled={!email || !password}
            testID="nextButton"
            accessibilityLabel={texts.signIn}
            Icon={<Icon name="arrow-right" />}
            onPress={signIn}
          />
        </View>
      </KeyboardAwareScrollView>
    </>
  );

  /** Shown if the account has no password: offers to sign in with its provider. */
  const failPage = () => {
    const provider = getSuggestedProvider(failure);
    return (
      <ScrollView contentContainerStyle={styles.fail}>
        <Image source={pictures.letterError} style={styles.letter} />
        <KavuniText variant="title3" style={styles.centred}>
          {texts.emailInUse}
        </KavuniText>
        <KavuniText variant="body" rich style={[styles.centred, styles.explanation]}>
          {app.tryProvider(email)}
        </KavuniText>
        {provider && (
          <View style={styles.connect}>
            <SocialSignInButton
              {...providerStylesOnLight[provider]}
              text={t(connectTexts[provider])}
              testID={`signinbutton-${provider}`}
              onPress={() => signInWith(provider)}
            />
          </View>
        )}
        <TextButton
          title={texts.tryAnotherEmail}
          testID="tryAnotherEmail"
          style={styles.another}
          onPress={tryAnotherEmail}
        />
      </ScrollView>
    );
  };

  const forgotPage = () => (
    <>
      <Navigation.Bar left={<LeaveButton onPress={() => setPage('login')} />} />
      <Divider size="thin" />
      <KeyboardAwareScrollView>
        <KavuniText variant="title3" style={styles.title}>
          {texts.forgotPassword}
        </KavuniText>
        <KavuniText variant="body" style={styles.description}>
          {texts.forgotExplanation}
        </KavuniText>
        <TextField
          {...emailInputProps}
          title={texts.email}
          placeholder={texts.typeEmail}
          testID="forgotPasswordEmailAddress"
          {...forgotEmailProps}
          returnKeyType="send"
          onSubmitEditing={sendResetLink}
        />
        <Button
          title={texts.sendLink}
          disabled={!validateEmail(forgotEmail)}
          testID="sendLink"
          style={styles.send}
          onPress={sendResetLink}
        />
      </KeyboardAwareScrollView>
    </>
  );

  const pages = { login: loginPage, fail: failPage, forgot: forgotPage };

  return (
    <View style={styles.screen}>
      <StatusBar translucent={false} backgroundColor={primary} />
      <Coverable isCovered={isLoading}>
        <SafeAreaView style={[styles.screen, { backgroundColor: background }]}>
          {pages[page]()}
        </SafeAreaView>
      </Coverable>
      <ActionModal
        visible={isResetSent}
        title={texts.checkInbox}
        subtitle={texts.linkSent}
        actions={[{ id: 'ok', title: t('ok'), color: 'primary', testID: 'forgotPswrdOkBtn' }]}
        onSelect={() => setResetSent(false)}
      />
      {isLoading && <LoadingOverlay color="rgba(0,0,0, 0.8)" />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  title: IS_IPAD
    ? { marginTop: 24, marginBottom: 8, marginLeft: 24 }
    : { marginTop: 32, marginBottom: 16, marginLeft: 16 },
  next: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    height: 60,
    marginHorizontal: 16,
  },
  fail: { alignItems: 'center', paddingHorizontal: 16, paddingBottom: 24 },
  letter: { width: 96, height: 77, marginTop: 112, marginBottom: 24 },
  centred: { textAlign: 'center' },
  explanation: { marginTop: 8, marginBottom: 48, marginHorizontal: IS_IPAD ? 104 : 0 },
  connect: { width: '100%', maxWidth: 368 },
  another: { marginTop: 24 },
  description: { marginBottom: IS_IPAD ? 8 : 16, marginHorizontal: IS_IPAD ? 24 : 16 },
  send: { alignSelf: 'center', marginTop: IS_IPAD ? 8 : 16 },
});
