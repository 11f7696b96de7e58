import { Alert } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { watchAccount } from '#sdk/app.ts';
import { isWithChild, watchHands } from './withChild.ts';

type Message = Parameters<typeof Alert.alert>;

interface Waiting {
  message: Message;
  isOver: () => boolean;
}

let waiting: Waiting[] = [];
/** On Android an alert takes the place of the one that is open: they come one after another. */
let isTelling = false;
let stopWatching: (() => void) | undefined;

/** Whoever has asked something gets no answer. */
function drop(isUnwanted: (message: Waiting) => boolean): void {
  const unwanted = waiting.filter(isUnwanted);
  waiting = waiting.filter((message) => !unwanted.includes(message));
  for (const { message } of unwanted) message[3]?.onDismiss?.();
}

function show([title, text, buttons = [{ text: t('ok') }], options]: Message): void {
  const endingWith = (work?: () => void) => () => {
    isTelling = false;
    work?.();
    tellNext();
  };
  isTelling = true;
  Alert.alert(
    title,
    text,
    buttons.map((button) => ({ ...button, onPress: endingWith(button.onPress) })),
    options?.cancelable ? { ...options, onDismiss: endingWith(options.onDismiss) } : options,
  );
}

function tellNext(): void {
  drop(({ isOver }) => isOver());
  // Whatever was open by then has been answered, or was lost with its page.
  if (isWithChild()) isTelling = false;
  else if (!isTelling) {
    const next = waiting.shift();
    if (next) show(next.message);
  }
  if (waiting.length) stopWatching ??= watchHands(() => Promise.resolve().then(tellNext));
  else {
    stopWatching?.();
    stopWatching = undefined;
  }
}

/**
 * As `Alert.alert`, for what may come late: while a child has the device it waits until a grown-up is
 * back. Another family never gets it; it counts as dismissed then, on iOS too.
 */
export const tellGrownUp: typeof Alert.alert = (...message) => tellWithin(Infinity, message);

/** The same for what is true for so many milliseconds only. */
export function tellWithin(limit: number, message: Message): void {
  if (!isWithChild()) {
    Alert.alert(...message);
    return;
  }
  // Once is enough, and the later one knows more.
  const [title, text] = message;
  drop(({ message: earlier }) => earlier[0] === title && earlier[1] === text);
  const hasChanged = watchAccount();
  const since = Date.now();
  // The clock may have been set back since.
  const isOver = () => hasChanged() || Math.abs(Date.now() - since) > limit;
  waiting.push({ message, isOver });
  tellNext();
}
