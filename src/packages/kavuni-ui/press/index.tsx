import { type ComponentType, useLayoutEffect, useRef } from 'react';
import {
  Pressable as NativePressable,
  Switch as NativeSwitch,
  TouchableHighlight as NativeTouchableHighlight,
  TouchableOpacity as NativeTouchableOpacity,
  type PressableProps,
  type SwitchProps,
} from 'react-native';
import { secondPress } from './secondPress.ts';

type PressProps = Pick<PressableProps, 'onPress' | 'onLongPress'>;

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
    shownAt.current = secondPress.now();
  }, [purpose]);
  return <Given,>(work: ((given: Given) => void) | null | undefined) =>
    work &&
    ((given: Given) => {
      if (secondPress.counts(shownAt.current, pause)) work(given);
    });
}

const minding = <P extends PressProps>(Button: ComponentType<P>) =>
  function Minding({ purpose, pause, ...props }: P & Minded) {
    const ifMeant = useMeant({ purpose, pause });
    return (
      <Button
        {...(props as unknown as P)}
        onPress={ifMeant(props.onPress)}
        onLongPress={ifMeant(props.onLongPress)}
      />
    );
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
