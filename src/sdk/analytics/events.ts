import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { analyticsBackEnd, analyticsWrapper, type EventParameters } from '#sdk/native/analytics.ts';
import { modules } from '#sdk/native/modules.ts';
import { tagUser } from '#sdk/native/notifications.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { ListenerService } from '#sdk/rpc/clients.ts';

const logger = createLogger('analytics');
const MAX_INT32 = 2147483647;
const wrapperServices = { kavuni: '' };

/** Ignores further calls once it has got an address that isn't empty. */
export function start(listenerAddress: string): void {
  if (wrapperServices.kavuni) return;
  wrapperServices.kavuni = listenerAddress;
  new ListenerService(listenerAddress);
  logger.info('start analytics', config());
  analyticsWrapper?.initServices?.(wrapperServices);
}

/** Sets the user and child to whom later events belong. */
export function setUserInfo(email: string, userId: string, childId: string): void {
  if (IS_IOS) modules.AccountModule?.userInfo(email, userId);
  else analyticsWrapper?.setUserID(userId);
  modules.KavuniAnalytics?.updateUserInfo?.(userId, childId);
  tagUser(userId, email, config().environment);
}

export function setTags(email: string, userId: string): void {
  modules.KavuniAnalytics?.connect?.(userId, '');
  tagUser(userId, email, config().environment);
}

export const clear = (): void => modules.KavuniAnalytics?.disconnect?.();

export function event(name: string, parameters: EventParameters = {}): void {
  logger.info('custom event=', name, parameters);
  for (const [key, value] of Object.entries(parameters)) {
    // The native side reads numbers as 32-bit integers.
    if (typeof value === 'number' && value > MAX_INT32) parameters[key] = String(value);
  }
  analyticsBackEnd?.customevent(name, parameters);
}

export const logEvent = event;

export const logContentViewed = (kind: string, id: string): void =>
  analyticsBackEnd?.viewcontent(`com.kavuni.${kind}.${id}`);

export const sendMemoryWebkitInfo = (): void => analyticsWrapper?.sendRamMemoryInfo();

function describeError(error: unknown): EventParameters {
  if (error instanceof Error)
    return {
      message: error.message,
      err_name: error.name,
      err_stack: JSON.stringify(error.stack),
    };
  try {
    return { message: JSON.stringify(error) };
  } catch {
    logger.warn('failed to stringify error');
    return {};
  }
}

export function logError(where: string, error?: unknown, extra?: EventParameters): void {
  logger.warn('logError:', where, error);
  event('app:error', { where, ...extra, ...(error !== undefined ? describeError(error) : {}) });
}
