import { Alert } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { watchAccount } from '#sdk/app.ts';
import { isWithChild, watchIsWithChild } from './withChild.ts';

type Message = Parameters<typeof Alert.alert>;

interface HeldAlert {
  message: Message;
  isObsolete: () => boolean;
}

let held: HeldAlert[] = [];
/** On Android a new alert replaces the open one, so alerts are shown one after another. */
let isAlertOpen = false;
let stopWatching: (() => void) | undefined;

/** Discards held alerts, which counts as dismissing them. */
function discard(shouldDiscard: (message: HeldAlert) => boolean): void {
  const discarded = held.filter(shouldDiscard);
  held = held.filter((message) => !discarded.includes(message));
  for (const { message } of discarded) message[3]?.onDismiss?.();
}

function show([title, text, buttons = [{ text: t('ok') }], options]: Message): void {
  const thenShowNext = (work?: () => void) => () => {
    isAlertOpen = false;
    work?.();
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
  // An alert that was open before has been answered, or was lost with its page.
  if (isWithChild()) isAlertOpen = false;
  else if (!isAlertOpen) {
    const next = held.shift();
    if (next) show(next.message);
  }
  if (held.length) stopWatching ??= watchIsWithChild(() => Promise.resolve().then(showNext));
  else {
    stopWatching?.();
    stopWatching = undefined;
  }
}

/**
 * Like `Alert.alert`, but while a child has the device the alert is held until a grown-up is back. When the
 * account changes before that, the alert is discarded and `onDismiss` is called, on iOS too.
 */
export const tellGrownUp: typeof Alert.alert = (...message) => tellGrownUpWithin(Infinity, message);

/** Like `tellGrownUp`, but discards the alert when it has been held for longer than `limit` ms. */
export function tellGrownUpWithin(limit: number, message: Message): void {
  if (!isWithChild()) {
    Alert.alert(...message);
    return;
  }
  // Show equal alerts once, with the buttons of the latest.
  const [title, text] = message;
  discard(({ message: earlier }) => earlier[0] === title && earlier[1] === text);
  const hasAccountChanged = watchAccount();
  const since = Date.now();
  // The clock may have been set back since.
  const isObsolete = () => hasAccountChanged() || Math.abs(Date.now() - since) > limit;
  held.push({ message, isObsolete });
  showNext();
}
