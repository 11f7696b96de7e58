import { App } from '#app/constants/identity.ts';
import { t } from '#i18n/lookup.ts';
import { fillOne, type Notice, type Values, variantsOf } from '#progress/reminders/texts.ts';
import { modules } from '#sdk/native/modules.ts';

/** What to say to a parent who leaves the app at this step. */
export function getTerminationMessage(kind: string, params: Values = {}): Notice | undefined {
  return fillOne(variantsOf('terminationNotifications', kind), t('appName.speech'), params);
}

/** The notice that this app shows when it is left on the way to the first exercise. */
export const FlowNotifications = {
  schedule(kind: string): void {
    if (!App.select({ speech: true })) return;
    const notice = getTerminationMessage(kind);
    if (notice) modules.DontGoNotification.setLeaveNotificationText(notice.title, notice.body);
    else FlowNotifications.clear();
  },
  clear: (): void => modules.DontGoNotification.clearLeaveNotification(),
};
