import { useId } from 'react';
import type { PressableProps } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { pressGuard, TREMOR_MS } from './pressGuard.ts';

interface SteadyPressableProps extends Omit<PressableProps, 'onPressIn' | 'onPressOut'> {
  /** Id of the text that a press speaks, if it does nothing else. A long press may then follow at once. */
  says?: string;
  /** Every quick press counts, as for "Delete". */
  repeats?: boolean;
}

/** A button that ignores repeated presses by trembling fingers. */
export function SteadyPressable({
  says,
  repeats,
  onPress,
  onLongPress,
  ...rest
}: SteadyPressableProps) {
  const button = useId();
  return (
    <Pressable
      pause={TREMOR_MS}
      {...rest}
      onPressIn={pressGuard.touch}
      onPressOut={pressGuard.leave}
      onPress={(event) => {
        if (!pressGuard.isMeant(button, event)) return;
        if (says !== undefined && !pressGuard.says(`${button}/${says}`, event)) return;
        onPress?.(event);
        if (says === undefined && !repeats) pressGuard.pressed(button, event);
      }}
      onLongPress={
        onLongPress &&
        ((event) => {
          if (!pressGuard.isMeant(button, event)) return;
          onLongPress(event);
          pressGuard.pressed(button, event, true);
        })
      }
    />
  );
}
