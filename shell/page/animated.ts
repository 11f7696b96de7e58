import { Animated as WebAnimated } from 'react-native-web';

type Config = { useNativeDriver?: boolean };

/** A browser has no native driver; asking for it would warn at every animation. */
const inScript =
  <A extends unknown[], R>(run: (value: never, config: never, ...rest: A) => R) =>
  (value: unknown, config: Config, ...rest: A): R =>
    run(value as never, { ...config, useNativeDriver: false } as never, ...rest);

export const Animated = {
  ...WebAnimated,
  timing: inScript(WebAnimated.timing),
  spring: inScript(WebAnimated.spring),
  decay: inScript(WebAnimated.decay),
  event: inScript(WebAnimated.event as never),
};
