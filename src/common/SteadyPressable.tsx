import { useId } from 'react';
import type { PressableProps } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { pressGuard, TREMOR_MS } from './pressGuard.ts';

interface SteadyPressableProps extends Omit<PressableProps, 'onPressIn' | 'onPressOut'> {
  /**
   * Id of the spoken text, for buttons that only speak. Quick repeated presses speak the text once.
   * A long press, for example to open a menu, is accepted even right after a press.
   */
  says?: string;
  /** Accepts quick repeated presses, as for "Delete". */
  repeats?: boolean;
}

/** A button that ignores accidental presses by a trembling finger. */
export function SteadyPressable({
  says,
  repeats,
  onPress,
  onLongPress,
  ...rest
}: SteadyPressableProps) {
  const buttonId = useId();
  return (
    <Pressable
      pause={TREMOR_MS}
      {...rest}
      onPressIn={pressGuard.touch}
      onPressOut={pressGuard.leave}
      onPress={(event) => {
        if (!pressGuard.isMeant(buttonId, event)) return;
        if (says !== undefined && !pressGuard.says(`${buttonId}/${says}`, event)) return;
        onPress?.(event);
        if (says === undefined && !repeats) pressGuard.pressed(buttonId, event);
      }}
      onLongPress={
        onLongPress &&
        ((event) => {
          if (!pressGuard.isMeant(buttonId, event)) return;
          onLongPress(event);
          pressGuard.pressed(buttonId, event, true);
        })
      }
    />
  );
}
