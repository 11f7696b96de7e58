import { Alert } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { watchAccount } from '#sdk/app.ts';
import { isWithChild, watchIsWithChild } from './withChild.ts';

type AlertArguments = Parameters<typeof Alert.alert>;

interface HeldAlert {
  alertArguments: AlertArguments;
  isObsolete: () => boolean;
}

let heldAlerts: HeldAlert[] = [];
/** Held alerts are shown one by one: on Android, a new alert would replace the open one. */
let isAlertOpen = false;
let stopWatching: (() => void) | undefined;

function discard(shouldDiscard: (alert: HeldAlert) => boolean): void {
  const discardedAlerts = heldAlerts.filter(shouldDiscard);
  heldAlerts = heldAlerts.filter((alert) => !discardedAlerts.includes(alert));
  for (const { alertArguments } of discardedAlerts) alertArguments[3]?.onDismiss?.();
}

function showAlert([title, text, buttons = [{ text: t('ok') }], options]: AlertArguments): void {
  const thenShowNext = (callback?: () => void) => () => {
    isAlertOpen = false;
    callback?.();
    showNext();
  };
  isAlertOpen = true;
  Alert.alert(
    title,
    text,
    buttons.map((button) => ({ ...button, onPress: thenShowNext(button.onPress) })),
    options?.cancelable ? { ...options, onDismiss: thenShowNext(options.onDismiss) } : options,
  );
}

function showNext(): void {
  discard(({ isObsolete }) => isObsolete());
  // If a child has the device again, the last alert was answered or has closed with its page.
  if (isWithChild()) isAlertOpen = false;
  else if (!isAlertOpen) {
    const next = heldAlerts.shift();
    if (next) showAlert(next.alertArguments);
  }
  if (heldAlerts.length) stopWatching ??= watchIsWithChild(() => Promise.resolve().then(showNext));
  else {
    stopWatching?.();
    stopWatching = undefined;
  }
}

/**
 * Like `Alert.alert`, but while a child has the device, the alert is held until a grown-up is back.
 * If somebody signs out or in before that, the alert is discarded and its `onDismiss` is called, on
 * iOS too.
 */
export const alertParent: typeof Alert.alert = (...alertArguments) =>
  alertParentWithin(Infinity, alertArguments);

/** Like `alertParent`, but discards the alert when it has been held for longer than `limit` ms. */
export function alertParentWithin(limit: number, alertArguments: AlertArguments): void {
  if (!isWithChild()) {
    Alert.alert(...alertArguments);
    return;
  }
  // Of several alerts with the same texts, keep only the latest.
  const [title, text] = alertArguments;
  discard(({ alertArguments: earlier }) => earlier[0] === title && earlier[1] === text);
  const hasLeftAccount = watchAccount();
  const heldSince = Date.now();
  // `Math.abs`, since the clock may have been set back.
  const isObsolete = () => hasLeftAccount() || Math.abs(Date.now() - heldSince) > limit;
  heldAlerts.push({ alertArguments, isObsolete });
  showNext();
}
