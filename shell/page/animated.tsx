import type { ViewProps } from 'react-native';
import { View, Animated as WebAnimated } from 'react-native-web';
import { Image } from './image.tsx';
import { ScrollView } from './scrollView.tsx';

type Config = { useNativeDriver?: boolean };

/** A browser has no native driver; asking for it would warn at every animation. */
const inScript =
  <A extends unknown[], R>(run: (value: never, config: never, ...rest: A) => R) =>
  (value: unknown, config: Config, ...rest: A): R =>
    run(value as never, { ...config, useNativeDriver: false } as never, ...rest);

const ownLayer = { willChange: 'transform' } as object;

/** What a phone keeps as a texture is no more painted for each step of a browser either. */
const Layered = ({ renderToHardwareTextureAndroid: isLayer, style, ...rest }: ViewProps) => (
  <View {...rest} style={isLayer ? [style, ownLayer] : style} />
);

const Drawn = WebAnimated.createAnimatedComponent(Layered);

/** A browser draws each step itself; a phone is also told where the last one leads. */
const Moving = ({
  passthroughAnimatedPropExplicitValues: _,
  ...view
}: ViewProps & { passthroughAnimatedPropExplicitValues?: unknown }) => <Drawn {...view} />;

export const Animated = {
  ...WebAnimated,
  View: Moving,
  Image: WebAnimated.createAnimatedComponent(Image),
  ScrollView: WebAnimated.createAnimatedComponent(ScrollView),
  timing: inScript(WebAnimated.timing),
  spring: inScript(WebAnimated.spring),
  decay: inScript(WebAnimated.decay),
  event: inScript(WebAnimated.event as never),
};
