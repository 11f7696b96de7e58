import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path, SvgUri } from 'react-native-svg';
import { KavuniAacMediaCacheNames, namedSymbols, SYMBOL_VIEW_BOX } from '#assets/symbols/index.ts';

export const NextArrowName = 'arrow-next';
export const PrevArrowName = 'arrow-prev';

interface SymbolImageProps {
  /** Name of an image that is part of the app, or a URL. Without it, nothing is rendered. */
  uri?: string;
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}

const ignoreError = () => undefined;

export const SymbolImage = memo(function SymbolImage({
  uri,
  width = '100%',
  height = '100%',
  style,
}: SymbolImageProps) {
  if (!uri) return null;
  const paths = (namedSymbols[uri] ?? KavuniAacMediaCacheNames[uri])?.();
  if (paths)
    return (
      <Svg width={width} height={height} viewBox={SYMBOL_VIEW_BOX} style={style}>
        {paths.map((path) => (
          <Path key={path.d} {...path} />
        ))}
      </Svg>
    );
  if (!/^https?:\/\//i.test(uri)) return null;
  return (
    <View style={[{ width, height }, style]}>
      <SvgUri uri={uri} width="100%" height="100%" onError={ignoreError} />
    </View>
  );
});
