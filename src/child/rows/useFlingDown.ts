import { useEffectEvent, useState } from 'react';
import { PanResponder } from 'react-native';

const START = 24;
const SPEED = 0.3;

/**
 * One finger thrown downwards. It is taken from the card under the finger, which would start its
 * game otherwise.
 */
export function useFlingDown(onFling?: () => void) {
  const fling = useEffectEvent(() => onFling?.());
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy, numberActiveTouches }) =>
        numberActiveTouches === 1 && dy > START && dy > 2 * Math.abs(dx),
      onPanResponderRelease: (_event, { dy, vy }) => {
        if (dy > START && vy > SPEED) fling();
      },
    }),
  );
  return responder.panHandlers;
}
