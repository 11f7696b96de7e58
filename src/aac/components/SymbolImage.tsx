import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path, SvgUri } from 'react-native-svg';
import { KavuniAacMediaCacheNames, namedSymbols, SYMBOL_VIEW_BOX } from '#assets/symbols/index.ts';

export const NextArrowName = 'arrow-next';
export const PrevArrowName = 'arrow-prev';

interface SymbolImageProps {
  /** A drawing's name or a symbol's address; without one nothing is drawn. */
  uri?: string;
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}

const ignore = () => undefined;

/** Each picture of the boards. Only those that did not ship with the app need a network. */
export const SymbolImage = memo(function SymbolImage({
  uri,
  width = '100%',
  height = '100%',
  style,
}: SymbolImageProps) {
  if (!uri) return null;
  const drawing = (namedSymbols[uri] ?? KavuniAacMediaCacheNames[uri])?.();
  if (drawing)
    return (
      <Svg width={width} height={height} viewBox={SYMBOL_VIEW_BOX} style={style}>
        {drawing.map((path) => (
          <Path key={path.d} {...path} />
        ))}
      </Svg>
    );
  if (!/^https?:\/\//i.test(uri)) return null;
  return (
    <View style={[{ width, height }, style]}>
      <SvgUri uri={uri} width="100%" height="100%" onError={ignore} />
    </View>
  );
});
