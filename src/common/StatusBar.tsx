import { type RefObject, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { type StatusBarProps, StatusBar as SystemBar } from 'react-native';

type Look = Pick<StatusBarProps, 'backgroundColor' | 'hidden' | 'translucent'>;

let chosen: Look = { backgroundColor: 'white' };
const mounted: RefObject<Look>[] = [];
let look = chosen;
const listeners = new Set<() => void>();

function show(next: Look): void {
  look = next;
  for (const listener of listeners) listener();
}

function showMounted(): void {
  const last = <K extends keyof Look>(key: K): Look[K] =>
    mounted.findLast(({ current }) => current[key] !== undefined)?.current[key];
  show({
    backgroundColor: last('backgroundColor') ?? chosen.backgroundColor,
    hidden: last('hidden') === true,
    translucent: last('translucent') === true,
  });
}

/**
 * React Native's `StatusBar`, for pages that set the bar's colour or extend behind it. Newer Android versions
 * ignore both: there `BetweenBars` reads them from here.
 */
export function StatusBar(props: StatusBarProps) {
  const { backgroundColor, hidden, translucent } = props;
  const own = useRef<Look>({});
  useLayoutEffect(() => {
    mounted.push(own);
    return () => {
      mounted.splice(mounted.indexOf(own), 1);
      showMounted();
    };
  }, []);
  useLayoutEffect(() => {
    own.current = { backgroundColor, hidden, translucent };
    showMounted();
  }, [backgroundColor, hidden, translucent]);
  return <SystemBar {...props} />;
}

/** Sets the bar's colour on Android, until a page sets another. */
export function setBarColor(backgroundColor: string): void {
  SystemBar.setBackgroundColor(backgroundColor);
  chosen = { backgroundColor };
  show({ ...look, backgroundColor });
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
export const useBarLook = () => useSyncExternalStore(subscribe, () => look);
