import type { View } from 'react-native';
import type { Frame } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

/**
 * Calls `callback` with the view's frame in the window on iOS, where an exercise grows out of that frame. On
 * other platforms, or without a view, calls it without a frame.
 */
export function withFrame(view: View | null, callback: (frame?: Frame) => void): void {
  if (!IS_IOS || !view) callback();
  else view.measureInWindow((x, y, width, height) => callback({ x, y, width, height }));
}
