import { useEffectEvent, useState } from 'react';
import { PanResponder } from 'react-native';
import { releaseFingers } from '#packages/kavuni-ui/press/eachFinger.ts';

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
        // None, on an iPhone, when another one has just left
        numberActiveTouches < 2 && dy > START && dy > 2 * Math.abs(dx),
      onPanResponderGrant: releaseFingers,
      onPanResponderRelease: (_event, { dy, vy }) => {
        if (dy > START && vy > SPEED) fling();
      },
    }),
  );
  return responder.panHandlers;
}
