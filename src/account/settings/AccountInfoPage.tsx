import { useEffect, useState } from 'react';
import { updateProfile } from '#app/actions.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { alertParent } from '#common/alertParent.ts';
import { failureText } from '#common/failure.ts';
import { NameField } from '#common/NameField.tsx';
import { PageFrame } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import { KeyboardAwareScrollView, TextField } from '#packages/kavuni-ui/index.ts';
import { isPrivateRelay, newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { EMAIL_LABEL } from '../emailLabel.ts';

const logger = createLogger('settings.account');
const TEXT_PREFIX = 'kavuni.shared.settings.account.accountInfo_tsx';

const FIELD_PROPS = {
  autoComplete: 'off',
  autoCorrect: false,
  returnKeyType: 'send',
  caretHidden: deviceinfo.isUITesting,
} as const;

let isAlertOpen = false;

/**
 * Shows one alert at a time. The alert may take the focus from a field, which saves the names again
 * and fails again.
 */
function alertFailedSave(): void {
  if (isAlertOpen) return;
  isAlertOpen = true;
  const onDismiss = () => {
    isAlertOpen = false;
  };
  const button = { text: t('ok'), onPress: onDismiss };
  alertParent(t('options.failedToProcess'), undefined, [button], { cancelable: true, onDismiss });
}

export function AccountInfoPage() {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(({ common }) => common.profile);
  const [firstName, setFirstName] = useState(profile?.firstName ?? '');
  const [lastName, setLastName] = useState(profile?.lastName ?? '');
  useEffect(() => event('app:settings:accountInfo'), []);

  const save = async () => {
    if (!profile) return;
    // Show the new names everywhere at once. The response replaces them.
    dispatch(updateProfile({ ...profile, firstName, lastName }));
    try {
      await newAccountsApi().updateProfile({ id: profile.id, firstName, lastName }, [
        'first_name',
        'last_name',
      ]);
    } catch (error) {
      const text = failureText(error);
      logger.warn('failed to save the names:', text);
      if (text !== ACCOUNT_LEFT) alertFailedSave();
    }
  };

  const email = profile?.email ?? '';
  return (
    <PageFrame title={t(`${TEXT_PREFIX}.accountInfo`)}>
      <KeyboardAwareScrollView>
        <NameField
          {...FIELD_PROPS}
          from="parent"
          testID="firstName"
          title={t(`${TEXT_PREFIX}.firstName`)}
          placeholder={t(`${TEXT_PREFIX}.enterFirstName`)}
          value={firstName}
          onChangeText={setFirstName}
          onBlur={save}
        />
        <NameField
          {...FIELD_PROPS}
          from="parent"
          testID="lastName"
          title={t(`${TEXT_PREFIX}.lastName`)}
          placeholder={t(`${TEXT_PREFIX}.enterLastName`)}
          value={lastName}
          onChangeText={setLastName}
          onBlur={save}
        />
        {!isPrivateRelay(email) && <TextField {...EMAIL_LABEL} placeholder={email} disabled />}
      </KeyboardAwareScrollView>
    </PageFrame>
  );
}
