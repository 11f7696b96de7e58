import { t } from '#i18n/lookup.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { tellWithin } from './tellGrownUp.ts';

const DELAY = 3000;
/** How long it is said to take. */
const DURATION = 15 * 60_000;

let isShown = false;

function remindLater(): void {
  modules.LocalNotifications.schedule({
    identifier: 'system-maintenance',
    trigger: `interval|interval=${DURATION / 1000},repeats=false`,
    content: {
      title: t('kavuni.shared.maintenance.notification_title'),
      body: t('kavuni.shared.maintenance.notification_body'),
      ...(IS_ANDROID && { category: '' }),
    },
  });
}

function show(): void {
  if (isShown) return;
  isShown = true;
  tellWithin(DURATION, [
    t('kavuni.shared.maintenance.title'),
    t('kavuni.shared.maintenance.message'),
    [
      { text: t('ok'), style: 'cancel' },
      { text: t('kavuni.shared.maintenance.notifyMe'), style: 'default', onPress: remindLater },
    ],
  ]);
}

/** Told once in a run of the app, after the first page has had time to appear. */
export function announceMaintenance(): void {
  setTimeout(show, DELAY);
}
