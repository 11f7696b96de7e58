import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { store } from '#app/store/index.ts';
import { LoadingCover } from '#common/BoardingLoading.tsx';
import { failureCode, failureText, isOffline } from '#common/failure.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { useBackKey } from '#common/useBackKey.ts';
import { useDelay } from '#common/useDelay.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { useEmailInput } from '#common/validation/useEmailInput.ts';
import { validateEmail, validatePassword } from '#common/validation/validators.ts';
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
  TextField,
  ToggleSwitch,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { logError, logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { Delegate, type LoadAccount } from '../delegate.ts';
import { EMAIL_LABEL } from '../emailLabel.ts';
import type { SignInApp } from './app.ts';
import { isEmailTaken, registrationMessage } from './failures.ts';
import { LeaveButton } from './LeaveButton.tsx';

type Page = 'email' | 'password';

const FOCUS_DELAY_MS: Record<Page, number> = { email: 300, password: 200 };
const FAILURE_DELAY_MS = 400;

/**
 * An earlier attempt may have created the account, although the response was lost or the account's
 * data failed to load. Then this signs in: the service would refuse to register the address again.
 */
async function createAccount(
  loadAccount: LoadAccount,
  email: string,
  password: string,
  mayExist: boolean,
) {
  const delegate = new Delegate();
  const login = () => delegate.login(email, password, loadAccount);
  if (store.getState().config.session?.email.toLowerCase() === email.toLowerCase()) return login();
  const name = t('boarding.defaultName');
  const lastName = t('boarding.defaultLastName');
  try {
    return await delegate.register(name, lastName, email, password, loadAccount);
  } catch (error) {
    if (!mayExist || !isEmailTaken(failureText(error))) throw error;
    return login().catch(() => {
      throw error;
    });
  }
}

/** Registration with e-mail and password, each on its own page. */
export function RegisterPage({ app }: { app: SignInApp }) {
  const texts = app.texts();
  const goBack = useLeavePage();
  const { background, primary } = useTheme();
  const delay = useDelay();
  const [page, setPage] = useState<Page>('email');
  usePageChange(page);
  const [email, emailProps] = useEmailInput();
  const [password, setPassword] = useState('');
  const [subscribeEmails, setSubscribeEmails] = useState(true);
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState('');
  const [isFailureShown, setFailureShown] = useState(false);
  const field = useRef<TextInput>(null);
  const openedPages = useRef(new Set<Page>());
  /** E-mail address of the last registration without a response: the account may exist. */
  const unansweredEmail = useRef('');

  function openPage(next: Page): void {
    Keyboard.dismiss();
    setPage(next);
    delay(() => field.current?.focus(), FOCUS_DELAY_MS[next]);
    if (!openedPages.current.has(next)) logEvent(`${app.eventPrefix}:page:register:${next}`);
    openedPages.current.add(next);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => openPage('email'), []);

  useBackKey(page === 'password' ? () => openPage('email') : undefined);

  const openPassword = () => {
    if (validateEmail(email)) openPage('password');
    else Keyboard.dismiss();
  };

  const register = useOneAtATime(async () => {
    Keyboard.dismiss();
    if (!validatePassword(password) || isLoading) return;
    setLoading(true);
    try {
      await createAccount(app.loadAccount, email, password, unansweredEmail.current === email);
      app.open(!subscribeEmails);
    } catch (error) {
      const code = failureCode(error);
      logError('register', code);
      if (isOffline(code)) unansweredEmail.current = email;
      setFailure(code);
      delay(() => {
        setFailureShown(true);
        setLoading(false);
      }, FAILURE_DELAY_MS);
    }
  });

  function closeFailure(): void {
    setFailureShown(false);
    openPage('email');
  }

  const inputProps = {
    inputRef: field,
    caretHidden: deviceinfo.isUITesting,
  } as const;
  const { title, subtitle } = registrationMessage(failure);

  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: background }]}>
      <StatusBar translucent={false} backgroundColor={primary} />
      <LoadingCover isLoading={isLoading}>
        {page === 'email' ? (
          <>
            <Navigation.Bar title={texts.register} left={<LeaveButton onPress={goBack} />} />
            <Divider size="thin" />
            <KeyboardAwareScrollView>
              <KavuniText variant="title3" style={styles.title}>
                {texts.yourEmail}
              </KavuniText>
              <ToggleSwitch
                items={[{ value: 'opt1', title: texts.emailPermission }]}
                values={subscribeEmails ? ['opt1'] : []}
                onChange={(values) => setSubscribeEmails(values.includes('opt1'))}
                style={styles.permission}
              />
              <TextField
                {...inputProps}
                key="email"
                {...EMAIL_LABEL}
                placeholder={texts.typeEmail}
                testID={app.testIDs.registerEmail}
                {...emailProps}
                keyboardType="email-address"
                returnKeyType="next"
                autoComplete="email"
                autoCorrect={false}
                spellCheck={false}
                submitBehavior="submit"
                onSubmitEditing={openPassword}
              />
              <View style={styles.next}>
                <IconButton
                  size="large"
                  disabled={!validateEmail(email)}
                  testID="nextButton"
                  accessibilityLabel={texts.createPassword}
                  Icon={<Icon name="arrow-right" />}
                  onPress={openPassword}
                />
              </View>
            </KeyboardAwareScrollView>
          </>
        ) : (
          <>
            <Navigation.Bar
              title={texts.register}
              left={<LeaveButton onPress={() => openPage('email')} />}
            />
            <Divider size="thin" />
            <KeyboardAwareScrollView>
              <KavuniText variant="title3" style={styles.title}>
                {texts.createPassword}
              </KavuniText>
              <KavuniText variant="body" style={styles.hint}>
                {texts.passwordHint}
              </KavuniText>
              <TextField
                {...inputProps}
                key="password"
                title={texts.password}
                testID={app.testIDs.registerPassword}
                value={password}
                returnKeyType="go"
                autoComplete="new-password"
                secureTextEntry
                onChangeText={setPassword}
                onSubmitEditing={register}
              />
              <Button
                title={t('done')}
                disabled={!validatePassword(password)}
                testID="registerButton"
                style={styles.done}
                onPress={register}
              />
            </KeyboardAwareScrollView>
          </>
        )}
      </LoadingCover>
      <ActionModal
        visible={isFailureShown}
        title={t(title)}
        subtitle={isEmailTaken(failure) ? app.accountTaken(email) : t(subtitle)}
        actions={[{ id: 'ok', title: 'OK', testID: 'errorModalOkBtn' }]}
        onSelect={closeFailure}
        onOutsidePress={closeFailure}
      />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: { marginTop: IS_IPAD ? 24 : 32, marginHorizontal: 16 },
  permission: { marginTop: 8, marginBottom: 32 },
  next: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    height: 64,
    marginHorizontal: 16,
  },
  hint: { marginTop: 8, marginBottom: 16, marginHorizontal: 16 },
  done: { alignSelf: 'center' },
});
