import { t } from '#i18n/lookup.ts';
import {
  fillRandomVariant,
  type NotificationText,
  type Values,
  variantsOf,
} from '#progress/reminders/texts.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';

/** Returns the notification for a parent who closes the app at the step `kind`, such as "not-registered". */
export function getTerminationMessage(
  kind: string,
  params: Values = {},
): NotificationText | undefined {
  return fillRandomVariant(
    variantsOf('terminationNotifications', kind),
    t('appName.speech'),
    params,
  );
}

/** Notifies a parent who closes the app before signing in or during the developmental test. */
export const FlowNotifications = {
  schedule(kind: string): void {
    if (deviceinfo.app !== 'speech') return;
    const message = getTerminationMessage(kind);
    if (message) modules.DontGoNotification.setLeaveNotificationText(message.title, message.body);
    else FlowNotifications.clear();
  },
  clear: (): void => modules.DontGoNotification.clearLeaveNotification(),
};
