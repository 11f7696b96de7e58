import type { View } from 'react-native';
import type { Frame } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

/** Where a view is in the window: iOS opens an exercise or a sheet out of it. */
export function withFrame(view: View | null, use: (frame?: Frame) => void): void {
  if (!IS_IOS || !view) use();
  else view.measureInWindow((x, y, width, height) => use({ x, y, width, height }));
}
