import { useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { t } from '#i18n/lookup.ts';
import { event } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { SettingsBase } from '../settings/SettingsBase.tsx';
import { FeedbackForm } from './FeedbackForm.tsx';

interface FeedbackParams {
  /** Button on the left of the header: "close", "none", or anything else for a back button. */
  leftMode?: string;
  /** Added before the message, to tell the support team what it is about. */
  prefix?: string;
}

type OnSent = (isSent: boolean, error?: unknown) => void;

export function FeedbackPage({ navigation, params }: ScreenProps<FeedbackParams>) {
  const { leftMode, prefix } = params;
  const [sendMessage, setSendMessage] = useState(false);
  const [isDataChanged, setDataChanged] = useState(false);
  const onSent = useRef<OnSent>(undefined);
  useEffect(() => event('app:settings:feedback'), []);

  const save = () =>
    new Promise<void>((resolve, reject) => {
      onSent.current = (isSent, error) => (isSent ? resolve() : reject(error));
      setSendMessage(true);
    });

  return (
    <>
      {deviceinfo.edition === 'school' && <StatusBar translucent={false} />}
      <SettingsBase
        title={t('options.feedbackTitle')}
        leftTitle={t('settingsBack')}
        rightTitle={t('send')}
        leftMode={leftMode === 'close' || leftMode === 'none' ? leftMode : 'back'}
        pressLeftOnSuccess
        dataChanged={isDataChanged}
        onPressLeft={navigation.goBack}
        save={save}
      >
        <FeedbackForm
          hideSendButton
          submit={sendMessage}
          prefix={prefix}
          onDataChanged={setDataChanged}
          onMessageSent={(isSent, error) => {
            setSendMessage(false);
            onSent.current?.(isSent, error);
          }}
        />
      </SettingsBase>
    </>
  );
}
