import { t } from '#i18n/lookup.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { alertParentWithin } from './alertParent.ts';

const SHOW_DELAY_MS = 3000;
/** Duration of the maintenance that the alert announces. */
const DURATION_MS = 15 * 60_000;

let isShown = false;

function remindLater(): void {
  modules.LocalNotifications.schedule({
    identifier: 'system-maintenance',
    trigger: `interval|interval=${DURATION_MS / 1000},repeats=false`,
    content: {
      title: t('kavuni.shared.maintenance.notification_title'),
      body: t('kavuni.shared.maintenance.notification_body'),
      ...(IS_ANDROID && { category: '' }),
    },
  });
}

function showAlert(): void {
  if (isShown) return;
  isShown = true;
  alertParentWithin(DURATION_MS, [
    t('kavuni.shared.maintenance.title'),
    t('kavuni.shared.maintenance.message'),
    [
      { text: t('ok'), style: 'cancel' },
      { text: t('kavuni.shared.maintenance.notifyMe'), style: 'default', onPress: remindLater },
    ],
  ]);
}

/** Shows the maintenance alert once per app start, when the first screen has had time to open. */
export function announceMaintenance(): void {
  setTimeout(showAlert, SHOW_DELAY_MS);
}
