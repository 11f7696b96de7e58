import { useEffect, useRef, useState } from 'react';
import { StatusBar, type TextInput } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { failureText } from '#common/failure.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import { KeyboardAwareScrollView, TextButton, TextField } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { Delegate } from '../delegate.ts';
import { PasswordProgressOverlay } from './PasswordProgressOverlay.tsx';

const logger = createLogger('settings.account');
const MIN_PASSWORD_LENGTH = 6;
const TEXT_PREFIX = 'kavuni.shared.settings.account.changePassword_tsx';

/** The first entry whose `errorPart` is part of the error text is shown. */
const FAILURE_MESSAGES = [
  {
    errorPart: "hash don't match",
    title: `${TEXT_PREFIX}.incorrectPassword`,
    subtitle: `${TEXT_PREFIX}.thePasswordYouEnteredIsIncorrectPleaseTryAgain`,
  },
  {
    errorPart: 'Network request failed',
    title: `${TEXT_PREFIX}.connectionError`,
    subtitle: `${TEXT_PREFIX}.theInternetConnectionAppearsToBeOffline`,
  },
  {
    errorPart: '',
    title: `${TEXT_PREFIX}.oops`,
    subtitle: `${TEXT_PREFIX}.somethingWentWrongPleaseTryAgain`,
  },
] as const;

const MODE_TEXT_KEYS = {
  change: {
    title: `${TEXT_PREFIX}.changePassword`,
    password: `${TEXT_PREFIX}.newPassword`,
    passwordPlaceholder: `${TEXT_PREFIX}.enterYourNewPassword`,
    repeated: `${TEXT_PREFIX}.reNewPassword`,
    repeatedPlaceholder: `${TEXT_PREFIX}.enterYourNewPasswordAgain`,
  },
  create: {
    title: `${TEXT_PREFIX}.createPassword`,
    password: `${TEXT_PREFIX}.password`,
    passwordPlaceholder: `${TEXT_PREFIX}.enterYourPassword`,
    repeated: `${TEXT_PREFIX}.repeatPassword`,
    repeatedPlaceholder: `${TEXT_PREFIX}.enterYourPasswordAgain`,
  },
} as const;

const FIELD_PROPS = {
  secureTextEntry: true,
  spellCheck: false,
  autoCorrect: false,
  autoComplete: 'off',
  enablesReturnKeyAutomatically: true,
  caretHidden: deviceinfo.isUITesting,
} as const;

type Status = { step: 'none' | 'progress' } | { step: 'failure'; text: string };

export function ChangePasswordPage({ navigation, params }: ScreenProps<{ mode?: string }>) {
  const session = useAppSelector(({ config }) => config.session);
  const [currentPassword, setCurrentPassword] = useState('');
  const [password, setPassword] = useState('');
  const [repeatedPassword, setRepeatedPassword] = useState('');
  const [status, setStatus] = useState<Status>({ step: 'none' });
  const passwordInput = useRef<TextInput>(null);
  const repeatedInput = useRef<TextInput>(null);
  useEffect(() => event('app:settings:changePassword'), []);

  const isChange = params.mode === 'change';
  const textKeys = isChange ? MODE_TEXT_KEYS.change : MODE_TEXT_KEYS.create;
  const isValid = password.length >= MIN_PASSWORD_LENGTH && password === repeatedPassword;
  const failure = FAILURE_MESSAGES.find(
    ({ errorPart }) => status.step === 'failure' && status.text.includes(errorPart),
  );

  const save = useOneAtATime(async () => {
    if (!session || !isValid || password === currentPassword) return;
    const { api } = new Delegate();
    setStatus({ step: 'progress' });
    try {
      await (isChange
        ? api.changePassword(session, currentPassword, password)
        : api.createPassword(session, password));
    } catch (error) {
      const text = failureText(error);
      logger.warn('failed to save the password:', text);
      setStatus({ step: 'failure', text });
      return;
    }
    setStatus({ step: 'none' });
    navigation.goBack();
  });

  return (
    <PageFrame
      title={t(textKeys.title)}
      icon="xmark"
      right={
        <TextButton
          testID="save"
          size="small"
          title={t(`${TEXT_PREFIX}.save`)}
          disabled={!isValid}
          onPress={save}
        />
      }
    >
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <PasswordProgressOverlay
        status={status.step}
        title={failure && t(failure.title)}
        subtitle={failure && t(failure.subtitle)}
        buttonTitle={t(`${TEXT_PREFIX}.oK`)}
        onClose={() => setStatus({ step: 'none' })}
      />
      <KeyboardAwareScrollView>
        {isChange && (
          <TextField
            {...FIELD_PROPS}
            testID="currentPassword"
            title={t(`${TEXT_PREFIX}.currentPassword`)}
            placeholder={t(`${TEXT_PREFIX}.enterYourCurrentPassword`)}
            value={currentPassword}
            onChangeText={setCurrentPassword}
            autoFocus
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => passwordInput.current?.focus()}
          />
        )}
        <TextField
          {...FIELD_PROPS}
          testID="newPassword"
          inputRef={passwordInput}
          title={t(textKeys.password)}
          placeholder={t(textKeys.passwordPlaceholder)}
          value={password}
          onChangeText={setPassword}
          autoFocus={!isChange}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => repeatedInput.current?.focus()}
        />
        <TextField
          {...FIELD_PROPS}
          testID="repeatedPassword"
          inputRef={repeatedInput}
          title={t(textKeys.repeated)}
          placeholder={t(textKeys.repeatedPlaceholder)}
          value={repeatedPassword}
          onChangeText={setRepeatedPassword}
          returnKeyType="send"
          onSubmitEditing={save}
        />
      </KeyboardAwareScrollView>
    </PageFrame>
  );
}
