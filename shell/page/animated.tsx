import type { ViewProps } from 'react-native';
import { View, Animated as WebAnimated } from 'react-native-web';
import { Image } from './image.tsx';
import { ScrollView } from './scrollView.tsx';

type Config = { useNativeDriver?: boolean };

/**
 * Sets `useNativeDriver` to false. Browsers have no native driver, and react-native-web would log a warning.
 */
const withoutNativeDriver =
  <A extends unknown[], R>(run: (value: never, config: never, ...rest: A) => R) =>
  (value: unknown, config: Config, ...rest: A): R =>
    run(value as never, { ...config, useNativeDriver: false } as never, ...rest);

const layerStyle = { willChange: 'transform' } as object;

/**
 * Gives a view that Android keeps as a texture its own layer, so that browsers move it without repainting it.
 */
const LayerView = ({ renderToHardwareTextureAndroid: isLayer, style, ...rest }: ViewProps) => (
  <View {...rest} style={isLayer ? [style, layerStyle] : style} />
);

const AnimatedLayerView = WebAnimated.createAnimatedComponent(LayerView);

/** Drops a prop that has no use in browsers. On phones, it tells React where a native animation ends. */
const AnimatedView = ({
  passthroughAnimatedPropExplicitValues: _,
  ...view
}: ViewProps & { passthroughAnimatedPropExplicitValues?: unknown }) => (
  <AnimatedLayerView {...view} />
);

export const Animated = {
  ...WebAnimated,
  View: AnimatedView,
  Image: WebAnimated.createAnimatedComponent(Image),
  ScrollView: WebAnimated.createAnimatedComponent(ScrollView),
  timing: withoutNativeDriver(WebAnimated.timing),
  spring: withoutNativeDriver(WebAnimated.spring),
  event: withoutNativeDriver(WebAnimated.event as never),
};
