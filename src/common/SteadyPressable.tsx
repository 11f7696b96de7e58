import { useId } from 'react';
import type { PressableProps } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { pressGuard, TURN_PAUSE } from './pressGuard.ts';

interface SteadyPressableProps extends Omit<PressableProps, 'onPressIn' | 'onPressOut'> {
  /** What a press says, if it does nothing else: a finger may touch it and then stay to open more. */
  says?: string;
  /** Quick touches each do their part, as of "Delete". */
  repeats?: boolean;
}

/** A button for fingers that tremble. */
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
      pause={TURN_PAUSE}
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
