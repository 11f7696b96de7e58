import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { FLOW_CHANNEL, isNotificationChannelEnabled } from '#sdk/native/notifications.ts';

const logger = createLogger('reminders.flow');
const CHECK_INTERVAL_MS = 60_000;

let lastCheck = Number.NEGATIVE_INFINITY;

export const ScheduledFlowNotifications = {
  /**
   * Reports to analytics if the parent has disabled the notifications of `FLOW_CHANNEL`. Without
   * `force`, checks at most once a minute.
   */
  async checkSentNotifications(force = false): Promise<void> {
    const now = Date.now();
    if (!force && now - lastCheck < CHECK_INTERVAL_MS) return;
    lastCheck = now;
    try {
      if (await isNotificationChannelEnabled(FLOW_CHANNEL)) return;
      logger.warn('notifications are disabled');
      event('notification_status', { category: FLOW_CHANNEL, state: false });
    } catch (error) {
      logger.info('the notification channel cannot be read', error);
    }
  },
  /** Cancels all scheduled notifications, including the reminders of the daily goal. */
  async clearNotifications(): Promise<void> {
    try {
      const identifiers = await modules.LocalNotifications.list();
      if (identifiers.length) await modules.LocalNotifications.cancel(identifiers);
    } catch (error) {
      logger.info('the notifications were not cancelled', error);
    }
  },
};

export const FlowNotifications = {
  /** Does nothing: only the speech app has notifications for the steps of its set-up. */
  schedule(_flowState: string): void {},
  clear(): void {
    ScheduledFlowNotifications.clearNotifications();
  },
};
