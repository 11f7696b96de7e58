import { type RefObject, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { type StatusBarProps, StatusBar as SystemBar } from 'react-native';

type BarProps = Pick<StatusBarProps, 'backgroundColor' | 'hidden' | 'translucent'>;

let defaultProps: BarProps = { backgroundColor: 'white' };
const mountedProps: RefObject<BarProps>[] = [];
let currentProps = defaultProps;
const listeners = new Set<() => void>();

function setCurrentProps(newProps: BarProps): void {
  currentProps = newProps;
  for (const listener of listeners) listener();
}

function applyMountedProps(): void {
  const latestValue = <K extends keyof BarProps>(key: K): BarProps[K] =>
    mountedProps.findLast(({ current }) => current[key] !== undefined)?.current[key];
  setCurrentProps({
    backgroundColor: latestValue('backgroundColor') ?? defaultProps.backgroundColor,
    hidden: latestValue('hidden') === true,
    translucent: latestValue('translucent') === true,
  });
}

/**
 * React Native's `StatusBar`, for pages that set the bar's colour or extend behind it. Newer
 * Android versions ignore both settings, so `root/BetweenBars.tsx` applies them to the app's
 * layout.
 */
export function StatusBar(props: StatusBarProps) {
  const { backgroundColor, hidden, translucent } = props;
  const ownProps = useRef<BarProps>({});
  useLayoutEffect(() => {
    mountedProps.push(ownProps);
    return () => {
      mountedProps.splice(mountedProps.indexOf(ownProps), 1);
      applyMountedProps();
    };
  }, []);
  useLayoutEffect(() => {
    ownProps.current = { backgroundColor, hidden, translucent };
    applyMountedProps();
  }, [backgroundColor, hidden, translucent]);
  return <SystemBar {...props} />;
}

/** Sets the bar's colour on Android, until a `StatusBar` sets another. */
export function setBarColor(backgroundColor: string): void {
  SystemBar.setBackgroundColor(backgroundColor);
  defaultProps = { backgroundColor };
  setCurrentProps({ ...currentProps, backgroundColor });
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
export const useBarProps = () => useSyncExternalStore(subscribe, () => currentProps);
