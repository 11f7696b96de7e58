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
import {
  addButton,
  type ButtonProps,
  handlePressIn,
  isHandled,
  releaseFingers,
} from './eachFinger.ts';
import { secondPressGuard, trackShownAt } from './secondPress.ts';

interface GuardProps {
  /** Usually the title. When it changes, presses meant for the old button are ignored. */
  purpose?: string;
  /** How long after the button has appeared, in ms, a press may be meant for the previous one. */
  noticeMs?: number;
}

/** Returns a function that wraps event handlers, to ignore presses meant for previous content. */
function useSecondPressGuard({ purpose, noticeMs }: GuardProps = {}) {
  const shownAt = useRef(Number.POSITIVE_INFINITY);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new purpose makes it a new button
  useLayoutEffect(() => {
    trackShownAt((at) => {
      shownAt.current = at;
    });
  }, [purpose]);
  return <Value,>(handler: ((value: Value) => void) | null | undefined) =>
    handler &&
    ((value: Value) => {
      if (secondPressGuard.acceptPress(shownAt.current, noticeMs)) handler(value);
    });
}

/** Whether several fingers can each press a button, as in child mode and on the boards. */
export const MultiTouchContext = createContext(false);

/** Where `MultiTouchContext` is true, lets a second finger press the button too. */
function useMultiTouch<P extends ButtonProps>(props: P) {
  const isMultiTouch = useContext(MultiTouchContext);
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    if (isMultiTouch && ref.current) return addButton(ref.current, props);
  });
  if (!isMultiTouch) return props;
  const { onPressIn, onPress, onLongPress } = props;
  return {
    ...props,
    ref,
    onPressIn(event: GestureResponderEvent) {
      handlePressIn(ref.current, event);
      onPressIn?.(event);
    },
    onPress: onPress && ((event: GestureResponderEvent) => isHandled(event) || onPress(event)),
    onLongPress:
      onLongPress &&
      ((event: GestureResponderEvent) => {
        if (isHandled(event)) return;
        releaseFingers();
        onLongPress(event);
      }),
  };
}

const withGuard = <P extends ButtonProps>(Button: ComponentType<P>) =>
  function GuardedButton({ purpose, noticeMs, ...props }: P & GuardProps) {
    const guard = useSecondPressGuard({ purpose, noticeMs });
    const { onPress, onLongPress } = props;
    const guarded = { ...props, onPress: guard(onPress), onLongPress: guard(onLongPress) };
    return <Button {...(useMultiTouch(guarded) as unknown as P)} />;
  };

export const Pressable = withGuard(NativePressable);
export const TouchableOpacity = withGuard(NativeTouchableOpacity);
export const TouchableHighlight = withGuard(NativeTouchableHighlight);

/** When a press is ignored, React Native moves the switch back to its `value`. */
export const Switch = (props: SwitchProps) => (
  <NativeSwitch
    // React Native's switch doesn't support `aria-hidden`
    importantForAccessibility={props['aria-hidden'] ? 'no-hide-descendants' : undefined}
    {...props}
    // On iOS, React Native would align the switch with the top of its row
    style={[{ alignSelf: 'auto' }, props.style]}
    onValueChange={useSecondPressGuard()(props.onValueChange)}
  />
);
