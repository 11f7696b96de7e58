import { type ComponentType, createContext, useContext, useLayoutEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable as NativePressable,
  Switch as NativeSwitch,
  TouchableHighlight as NativeTouchableHighlight,
  TouchableOpacity as NativeTouchableOpacity,
  type SwitchProps,
  type View,
} from 'react-native';
import { addButton, type ButtonProps, firstTouched, isHeard, letAllGo } from './eachFinger.ts';
import { secondPress, tellReady } from './secondPress.ts';

interface Minded {
  /** What it is for: with another title it is another button. */
  purpose?: string;
  /** How long a finger may take to see it. */
  pause?: number;
}

/** Does its work when the press was meant for it. */
function useMeant({ purpose, pause }: Minded = {}) {
  const shownAt = useRef(Number.POSITIVE_INFINITY);
  // biome-ignore lint/correctness/useExhaustiveDependencies: since when it is this button
  useLayoutEffect(() => {
    tellReady((at) => {
      shownAt.current = at;
    });
  }, [purpose]);
  return <Given,>(work: ((given: Given) => void) | null | undefined) =>
    work &&
    ((given: Given) => {
      if (secondPress.counts(shownAt.current, pause)) work(given);
    });
}

/** Around what children touch: there, each of several fingers presses its own button. */
export const ForEachFinger = createContext(false);

/** Lets a button be pressed by a second finger too, where that is wanted. */
function useEachFinger<P extends ButtonProps>(props: P) {
  const isWanted = useContext(ForEachFinger);
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    if (isWanted && ref.current) return addButton(ref.current, props);
  });
  if (!isWanted) return props;
  const { onPressIn, onPress, onLongPress } = props;
  return {
    ...props,
    ref,
    onPressIn(event: GestureResponderEvent) {
      firstTouched(ref.current, event);
      onPressIn?.(event);
    },
    onPress: onPress && ((event: GestureResponderEvent) => isHeard(event) || onPress(event)),
    onLongPress:
      onLongPress &&
      ((event: GestureResponderEvent) => {
        if (isHeard(event)) return;
        letAllGo();
        onLongPress(event);
      }),
  };
}

const minding = <P extends ButtonProps>(Button: ComponentType<P>) =>
  function Minding({ purpose, pause, ...props }: P & Minded) {
    const ifMeant = useMeant({ purpose, pause });
    const { onPress, onLongPress } = props;
    const own = { ...props, onPress: ifMeant(onPress), onLongPress: ifMeant(onLongPress) };
    return <Button {...(useEachFinger(own) as unknown as P)} />;
  };

export const Pressable = minding(NativePressable);
export const TouchableOpacity = minding(NativeTouchableOpacity);
export const TouchableHighlight = minding(NativeTouchableHighlight);

/** The phone has moved it already, and moves it back: only the app's own value counts. */
export const Switch = (props: SwitchProps) => (
  <NativeSwitch
    // Of all views, this one does not know `aria-hidden`
    importantForAccessibility={props['aria-hidden'] ? 'no-hide-descendants' : undefined}
    {...props}
    // React Native would keep an iPhone's out of the middle of its row
    style={[{ alignSelf: 'auto' }, props.style]}
    onValueChange={useMeant()(props.onValueChange)}
  />
);
