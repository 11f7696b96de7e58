import type { View } from 'react-native';
import type { Frame } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

/**
 * On iOS, passes the view's frame in the window: an exercise or a sheet opens out of it. Elsewhere, passes
 * none.
 */
export function withFrame(view: View | null, callback: (frame?: Frame) => void): void {
  if (!IS_IOS || !view) callback();
  else view.measureInWindow((x, y, width, height) => callback({ x, y, width, height }));
}
