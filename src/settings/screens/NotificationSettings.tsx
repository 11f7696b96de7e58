import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { discardOptOut } from '#account/emailOptOut.ts';
import { updateProfile } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { onForeground } from '#common/onForeground.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import { KavuniText, ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { reminderChannel } from '#progress/reminders/streak.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import {
  getNotificationStatus,
  isNotificationChannelEnabled,
  type NotificationStatus,
  openNotificationSettings,
  PRACTICE_CHANNEL,
} from '#sdk/native/notifications.ts';

const logger = createLogger('settings.notifications');
const TEXT_PREFIX = 'kavuni.shared.settings.notifications_tsx';
const ACCOUNT_TEXT_PREFIX = 'options.accountScreen';
const getChannel = Edition.select({ speech: () => PRACTICE_CHANNEL, default: reminderChannel });

/** Settings that are stored as labels of the parent's profile. A missing label means "on". */
const profileSettings = [
  {
    label: 'announce_emails',
    title: `${ACCOUNT_TEXT_PREFIX}.announceEmailsTitle`,
    caption: `${TEXT_PREFIX}.announceEmailsCaption`,
  },
  {
    label: 'report_emails',
    title: `${TEXT_PREFIX}.childReportEMails`,
    caption: `${TEXT_PREFIX}.childReportCaption`,
  },
  {
    label: 'campaign_emails',
    title: `${ACCOUNT_TEXT_PREFIX}.campaignEmailsTitle`,
    caption: `${TEXT_PREFIX}.campaignEmailsCaption`,
  },
  {
    label: 'dontGoNotification',
    title: `${ACCOUNT_TEXT_PREFIX}.dontGoNotificationQuestion`,
    caption: undefined,
  },
] as const;

type Label = (typeof profileSettings)[number]['label'];

const onOff = (isOn: boolean) => (isOn ? 'on' : 'off');

/**
 * Returns `undefined` until the permission is known. On Android, this is the permission for the
 * channel of the reminders.
 */
function usePushStatus(): NotificationStatus | undefined {
  const [status, setStatus] = useState<NotificationStatus>();
  useEffect(() => {
    if (IS_IOS && deviceinfo.isUITesting) return;
    const readStatus = async () => {
      const newStatus = IS_IOS
        ? await getNotificationStatus()
        : (await isNotificationChannelEnabled(getChannel()))
          ? 'authorized'
          : 'denied';
      setStatus(newStatus);
    };
    const updateStatus = () =>
      readStatus().catch((error) => logger.warn('failed to read the permission:', error));
    updateStatus();
    // The switch opens the phone's settings: check again when the parent returns from there.
    return onForeground(updateStatus);
  }, []);
  useEffect(() => {
    if (status) event(`settings:push-notifications:${onOff(status !== 'denied')}`);
  }, [status]);
  return status;
}

interface SwitchRowProps {
  title: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  children?: ReactNode;
}

const SwitchRow = ({ title, isOn, onChange, children }: SwitchRowProps) => (
  <>
    <ToggleSwitch
      items={[{ value: 'on', title }]}
      values={isOn ? ['on'] : []}
      onChange={(values) => onChange(values.length > 0)}
      divider="bottom"
    />
    {children && (
      <KavuniText variant="caption" color="textSecondary" style={styles.caption}>
        {children}
      </KavuniText>
    )}
  </>
);

export function NotificationSettings() {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(({ common }) => common.profile);
  const status = usePushStatus();
  /** Latest choice for each setting, while it is being saved. */
  const [pendingChoices, setPendingChoices] = useState<Partial<Record<Label, { isOn: boolean }>>>(
    {},
  );
  useEffect(() => event('app:settings:notifications'), []);

  async function saveChoice(label: Label, isOn: boolean): Promise<void> {
    event(`settings:${label.replace('_', '-')}:${onOff(isOn)}`);
    const choice = { isOn };
    setPendingChoices((all) => ({ ...all, [label]: choice }));
    try {
      const labels = { [label]: String(isOn) };
      const update = { id: profile?.id, labels };
      dispatch(updateProfile(await newAccountsApi().updateProfile(update, [`labels.${label}`])));
      discardOptOut([label]);
    } catch (error) {
      logger.warn('failed to save the setting', label, error);
      alertFailure(error);
    }
    setPendingChoices((all) => (all[label] === choice ? { ...all, [label]: undefined } : all));
  }

  return (
    <PageFrame title={t(`${TEXT_PREFIX}.notifications`)}>
      <ScrollView>
        <SwitchRow
          title={t(`${TEXT_PREFIX}.pushNotifications`)}
          isOn={status !== 'denied'}
          onChange={() => openNotificationSettings(getChannel())}
        >
          {t(`${TEXT_PREFIX}.pushNotificationsCaption`)}
        </SwitchRow>
        {profileSettings.map(({ label, title, caption }) => (
          <SwitchRow
            key={label}
            title={t(title)}
            isOn={pendingChoices[label]?.isOn ?? profile?.labels[label] !== 'false'}
            onChange={(isOn) => saveChoice(label, isOn)}
          >
            {caption && t(caption)}
          </SwitchRow>
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  caption: { marginTop: 8, marginHorizontal: 16, marginBottom: IS_IPAD ? 48 : 32 },
});
