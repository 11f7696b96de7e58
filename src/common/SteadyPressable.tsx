import { useId } from 'react';
import type { PressableProps } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { pressGuard, TREMOR_MS } from './pressGuard.ts';

interface SteadyPressableProps extends Omit<PressableProps, 'onPressIn' | 'onPressOut'> {
  /**
   * Id of the spoken text, for buttons that only speak. Quick repeated presses speak the text once.
   * A long press, for example to open a menu, is accepted even right after a press.
   */
  spokenId?: string;
  /** Accepts quick repeated presses, as for "Delete". */
  canRepeat?: boolean;
}

/** A button that ignores accidental presses by a trembling finger. */
export function SteadyPressable({
  spokenId,
  canRepeat,
  onPress,
  onLongPress,
  ...rest
}: SteadyPressableProps) {
  const buttonId = useId();
  return (
    <Pressable
      noticeMs={TREMOR_MS}
      {...rest}
      onPressIn={pressGuard.touchStarted}
      onPressOut={pressGuard.touchEnded}
      onPress={(event) => {
        if (!pressGuard.shouldAccept(buttonId, event)) return;
        if (spokenId !== undefined && !pressGuard.shouldSpeak(`${buttonId}/${spokenId}`, event))
          return;
        onPress?.(event);
        if (spokenId === undefined && !canRepeat) pressGuard.recordPress(buttonId, event);
      }}
      onLongPress={
        onLongPress &&
        ((event) => {
          if (!pressGuard.shouldAccept(buttonId, event)) return;
          onLongPress(event);
          pressGuard.recordPress(buttonId, event, true);
        })
      }
    />
  );
}
