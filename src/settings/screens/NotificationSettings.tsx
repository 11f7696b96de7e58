import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { forgetRefusal } from '#account/emailRefusal.ts';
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
const TEXTS = 'kavuni.shared.settings.notifications_tsx';
const TITLES = 'options.accountScreen';
const findChannel = Edition.select({ speech: () => PRACTICE_CHANNEL, default: reminderChannel });

/** Choices that the parent's profile keeps as labels; one that was never made is a yes. */
const choices = [
  {
    label: 'announce_emails',
    title: `${TITLES}.announceEmailsTitle`,
    caption: `${TEXTS}.announceEmailsCaption`,
  },
  {
    label: 'report_emails',
    title: `${TEXTS}.childReportEMails`,
    caption: `${TEXTS}.childReportCaption`,
  },
  {
    label: 'campaign_emails',
    title: `${TITLES}.campaignEmailsTitle`,
    caption: `${TEXTS}.campaignEmailsCaption`,
  },
  {
    label: 'dontGoNotification',
    title: `${TITLES}.dontGoNotificationQuestion`,
    caption: undefined,
  },
] as const;

type Label = (typeof choices)[number]['label'];

const onOff = (isOn: boolean) => (isOn ? 'on' : 'off');

/** Whether the system lets the app notify; nothing until it has answered. */
function usePushStatus(): NotificationStatus | undefined {
  const [status, setStatus] = useState<NotificationStatus>();
  useEffect(() => {
    if (IS_IOS && deviceinfo.isUITesting) return;
    const learn = async () => {
      const found = IS_IOS
        ? await getNotificationStatus()
        : (await isNotificationChannelEnabled(findChannel()))
          ? 'authorized'
          : 'denied';
      setStatus(found);
    };
    const look = () =>
      learn().catch((error) => logger.warn('the permission cannot be read', error));
    look();
    // The switch leads to the system's own settings, and from there back here
    return onForeground(look);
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
  /** The last choice of each that is still being saved. */
  const [chosen, setChosen] = useState<Partial<Record<Label, { isOn: boolean }>>>({});
  useEffect(() => event('app:settings:notifications'), []);

  async function choose(label: Label, isOn: boolean): Promise<void> {
    event(`settings:${label.replace('_', '-')}:${onOff(isOn)}`);
    const choice = { isOn };
    setChosen((all) => ({ ...all, [label]: choice }));
    try {
      const labels = { [label]: String(isOn) };
      const update = { id: profile?.id, labels };
      dispatch(updateProfile(await newAccountsApi().updateProfile(update, [`labels.${label}`])));
      forgetRefusal([label]);
    } catch (error) {
      logger.warn('the choice was not saved', label, error);
      alertFailure(error);
    }
    setChosen((all) => (all[label] === choice ? { ...all, [label]: undefined } : all));
  }

  return (
    <PageFrame title={t(`${TEXTS}.notifications`)}>
      <ScrollView>
        <SwitchRow
          title={t(`${TEXTS}.pushNotifications`)}
          isOn={status !== 'denied'}
          onChange={() => openNotificationSettings(findChannel())}
        >
          {t(`${TEXTS}.pushNotificationsCaption`)}
        </SwitchRow>
        {choices.map(({ label, title, caption }) => (
          <SwitchRow
            key={label}
            title={t(title)}
            isOn={chosen[label]?.isOn ?? profile?.labels[label] !== 'false'}
            onChange={(isOn) => choose(label, isOn)}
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
