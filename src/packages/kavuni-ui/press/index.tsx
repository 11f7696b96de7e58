import { type ComponentType, useState } from 'react';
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

/** Does its work when the press was meant for it: `pause` is how long a finger may take to see it. */
function useMeant(pause?: number) {
  const [shownAt] = useState(secondPress.now);
  return <Given,>(work: ((given: Given) => void) | null | undefined) =>
    work &&
    ((given: Given) => {
      if (secondPress.counts(shownAt, pause)) work(given);
    });
}

const minding = <P extends PressProps>(Button: ComponentType<P>) =>
  function Minding({ pause, ...props }: P & { pause?: number }) {
    const ifMeant = useMeant(pause);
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
  <NativeSwitch {...props} onValueChange={useMeant()(props.onValueChange)} />
);
