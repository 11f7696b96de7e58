import { useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { Delegate } from '#account/delegate.ts';
import { refreshAccount } from '#account/refreshAccount.ts';
import {
  continueTexts,
  providerStylesOnLight,
  SocialSignInButton,
} from '#account/SocialSignInButton.tsx';
import { getSuggestedProvider, isEmailTaken, loginMessage } from '#account/signIn/failures.ts';
import { markSignInMethodAdded } from '#account/signInMethod.ts';
import { confirmAccountSwitch, switchAccount } from '#account/switchAccount.ts';
import { useConnectProvider } from '#account/useConnect.ts';
import { Edition } from '#app/constants/identity.ts';
import { colors } from '#app/constants/layout.ts';
import { store } from '#app/store/index.ts';
import { alertParent } from '#common/alertParent.ts';
import { BoardingLoading } from '#common/BoardingLoading.tsx';
import { failureText, isOffline } from '#common/failure.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { useEmailInput } from '#common/validation/useEmailInput.ts';
import { validateEmail, validatePassword } from '#common/validation/validators.ts';
import { inCapitals } from '#i18n/capitals.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { MAX_FONT_SCALE } from '#packages/kavuni-ui/wordSize.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError, logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { SexyContainer, useSlide } from './SexyContainer.tsx';
import { useUpgradePages } from './useUpgradePages.ts';

const logger = createLogger('shadowEmailLogin');
const backgroundColor = Edition.select({ speech: colors.lighterPurple, default: colors.azure });

interface LabelledInputProps extends TextInputProps {
  anim: Animated.Value;
  label: string;
  hint?: string;
  inputRef: React.Ref<TextInput>;
}

function LabelledInput({ anim, label, hint, inputRef, ...input }: LabelledInputProps) {
  return (
    <Animated.View style={[styles.question, useSlide(anim)]}>
      <AppText bold style={styles.label}>
        {inCapitals(label)}
      </AppText>
      <TextInput
        ref={inputRef}
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        accessibilityLabel={label}
        autoCapitalize="none"
        selectionColor="white"
        underlineColorAndroid="transparent"
        submitBehavior="submit"
        style={styles.input}
        {...input}
      />
      {hint && <AppText style={styles.hint}>{hint}</AppText>}
    </Animated.View>
  );
}

function LoadingContent({ anim }: { anim: Animated.Value }) {
  const interpolate = (inputRange: number[], outputRange: number[]) =>
    anim.interpolate({ inputRange, outputRange });
  const { transform } = useSlide(anim);
  return (
    <Animated.View style={styles.loadingContent}>
      <Animated.View style={[styles.loading, { transform }]}>
        <BoardingLoading />
      </Animated.View>
      <Animated.View
        style={{
          opacity: interpolate([0, 0.4, 1, 2], [0, 0, 1, 0]),
          transform: [{ translateY: interpolate([0, 0.5, 1, 2], [-75, -75, 0, -75]) }],
        }}
      >
        <AppText variant="display1" style={styles.preparing}>
          {t('preparing')}
        </AppText>
      </Animated.View>
    </Animated.View>
  );
}

/**
 * Adds an e-mail address to an anonymous account, or switches to the account that already has the address.
 */
export function ShadowContinueEmail({ close }: { close: () => void }) {
  const [email, emailProps] = useEmailInput();
  const [password, setPassword] = useState('');
  const [failure, setFailure] = useState('');
  const input = useRef<TextInput>(null);
  const hasLoggedPassword = useRef(false);
  const savedEmail = useRef('');
  /** The address of the last request. If its response was lost, the service may have saved the address. */
  const requestedEmail = useRef('');
  const { page, anims, openEmail, showLoading, playTransition } = useUpgradePages(() =>
    input.current?.focus(),
  );
  const { connect } = useConnectProvider(close);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the sheet opens
  useEffect(() => {
    openEmail();
    logEvent('shadowEmailLogin:open');
  }, []);

  const showAlert = (title: string, text: string | undefined, onPress: () => void) =>
    alertParent(title, text, [{ text: t('ok'), onPress }], { cancelable: false });

  function quit(): void {
    Keyboard.dismiss();
    close();
    logEvent('shadowEmailLogin:quit');
  }

  async function changeEmail(): Promise<void> {
    if (savedEmail.current === email) return;
    if (requestedEmail.current === email) await refreshAccount();
    const { session } = store.getState().config;
    if (!session) throw new Error('nobody is signed in');
    if (session.email.toLowerCase() !== email.toLowerCase()) {
      requestedEmail.current = email;
      await newAccountsApi().changeEmail(session, email);
      markSignInMethodAdded();
      refreshAccount();
    }
    savedEmail.current = email;
  }

  const goCheckingEmail = useOneAtATime(async () => {
    if (!validateEmail(email)) return;
    showLoading('email');
    try {
      await changeEmail();
    } catch (error) {
      const reason = failureText(error);
      if (isEmailTaken(reason)) {
        logger.info('Account found!');
        playTransition('toPassword');
        if (!hasLoggedPassword.current) logEvent('shadowEmailLogin:password');
        hasLoggedPassword.current = true;
        return;
      }
      const text = isOffline(reason)
        ? t('boarding.noInternetError')
        : `Failed to change email address:\u00a0${reason}`;
      showAlert('Error', text, () => playTransition('retryEmail'));
      return;
    }
    try {
      await newAccountsApi().resetPassword(email);
      showAlert('Success', 'We’ll send you an email to create password', close);
    } catch (error) {
      logger.warn('failed to request the e-mail for a password:', failureText(error));
      showAlert(t('boarding.forgotError'), undefined, () => playTransition('retryEmail'));
    }
  });

  function loginError(reason: string): void {
    logError('login-remote', new Error(reason));
    setFailure(reason);
    if (loginMessage(reason) === 'boarding.emailNotAvailable') playTransition('toFail');
    else
      showAlert(t('boarding.loginError'), t(loginMessage(reason)), () =>
        playTransition('backToPassword'),
      );
  }

  const submitPassword = useOneAtATime(async () => {
    Keyboard.dismiss();
    if (!validatePassword(password)) return;
    if (!(await confirmAccountSwitch())) return close();
    showLoading('password');
    const delegate = new Delegate();
    try {
      await switchAccount(delegate, (init) => delegate.login(email, password, init));
    } catch (error) {
      loginError(failureText(error));
    }
  });

  const provider = getSuggestedProvider(failure);
  const pages = {
    email: () => (
      <SexyContainer
        backgroundColor={backgroundColor}
        key="email"
        title={t('boarding.yourEmail')}
        anim={anims.email}
        valid={validateEmail(email)}
        onNextPress={goCheckingEmail}
        onBackPress={quit}
      >
        <LabelledInput
          anim={anims.email}
          inputRef={input}
          label={t('boarding.email')}
          testID="shadowEmail"
          {...emailProps}
          keyboardType="email-address"
          returnKeyType="next"
          autoComplete="email"
          autoCorrect={false}
          spellCheck={false}
          onSubmitEditing={goCheckingEmail}
        />
      </SexyContainer>
    ),
    password: () => (
      <SexyContainer
        backgroundColor={backgroundColor}
        key="password"
        title={t('boarding.yourPass')}
        anim={anims.password}
        valid={validatePassword(password)}
        onNextPress={submitPassword}
        onBackPress={() => playTransition('backToEmail')}
      >
        <LabelledInput
          anim={anims.password}
          inputRef={input}
          label={t('boarding.password')}
          hint={t('boarding.passwordSubtext')}
          testID="shadowPassword"
          value={password}
          returnKeyType="go"
          autoComplete="current-password"
          secureTextEntry
          onChangeText={setPassword}
          onSubmitEditing={submitPassword}
        />
      </SexyContainer>
    ),
    loading: () => (
      <SexyContainer
        backgroundColor={backgroundColor}
        key="loading"
        anim={anims.loading}
        disableBack
        noNextButton
      >
        <LoadingContent anim={anims.loading} />
      </SexyContainer>
    ),
    fail: () => (
      <SexyContainer
        backgroundColor={backgroundColor}
        key="fail"
        title={t('boarding.emailNotAvailable')}
        anim={anims.failBack}
        noNextButton
        onBackPress={() => playTransition('returnFromFail')}
      >
        {provider && provider !== 'apple' && (
          <Animated.View style={[styles.question, { opacity: anims.fail }]}>
            <SocialSignInButton
              {...providerStylesOnLight[provider]}
              testID={`signinbutton-${provider}`}
              text={t(continueTexts[provider])}
              onPress={() => connect(provider)}
            />
          </Animated.View>
        )}
      </SexyContainer>
    ),
  };
  return pages[page]();
}

const styles = StyleSheet.create({
  question: { marginHorizontal: 24, maxWidth: 480 },
  label: { fontSize: 14, color: 'white' },
  input: {
    height: 48,
    padding: 0,
    borderBottomWidth: 1,
    borderBottomColor: 'white',
    fontFamily: 'Nunito-Regular',
    fontSize: 22,
    color: 'white',
    // No outline: the bottom border marks the field.
    outlineWidth: 0,
  },
  hint: { marginTop: 12, fontSize: 15, color: 'white' },
  loadingContent: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // White, since one dot of the animation is azure, like the page outside the speech edition.
  loading: { borderRadius: 72, backgroundColor: 'white' },
  preparing: { marginTop: 20, fontSize: 18, color: 'white' },
});
