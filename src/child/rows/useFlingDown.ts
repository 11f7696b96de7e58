import { useEffectEvent, useState } from 'react';
import { PanResponder } from 'react-native';
import { releaseFingers } from '#packages/kavuni-ui/press/eachFinger.ts';

const MIN_DISTANCE = 24;
const MIN_SPEED = 0.3;

/**
 * Calls `onFling` after a quick swipe down with one finger. The card under the finger loses the
 * touch, or it would start its game.
 */
export function useFlingDown(onFling?: () => void) {
  const fling = useEffectEvent(() => onFling?.());
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy, numberActiveTouches }) =>
        // On iOS this number is 0 when another finger has just been lifted
        numberActiveTouches < 2 && dy > MIN_DISTANCE && dy > 2 * Math.abs(dx),
      onPanResponderGrant: releaseFingers,
      onPanResponderRelease: (_event, { dy, vy }) => {
        if (dy > MIN_DISTANCE && vy > MIN_SPEED) fling();
      },
    }),
  );
  return responder.panHandlers;
}
