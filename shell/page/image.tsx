import { type CSSProperties, useEffect } from 'react';
import type {
  ImageLoadEvent,
  ImageProps,
  ImageSourcePropType,
  ImageURISource,
  ViewStyle,
} from 'react-native';
import { StyleSheet, View, Image as WebImage } from 'react-native-web';

const FILE = 'file://';

/** The shell serves the device's files by their paths. */
export const webAddress = (address: string): string =>
  address.startsWith(FILE) ? address.slice(FILE.length) : address;

const largest = (sources: ImageURISource[]): ImageURISource | undefined =>
  sources.reduce<ImageURISource | undefined>(
    (best, source) => ((source.width ?? 0) > (best?.width ?? -1) ? source : best),
    undefined,
  );

/** Browsers take one source, and know neither the phone's files nor its way to cache. */
function webSource(source: ImageSourcePropType | undefined): ImageSourcePropType | undefined {
  if (Array.isArray(source)) return webSource(largest(source));
  if (typeof source !== 'object' || !source.uri?.startsWith(FILE)) return source;
  return { ...source, uri: webAddress(source.uri) };
}

const FITS: Partial<Record<string, CSSProperties['objectFit']>> = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
};

/** What only react-native-web's own picture can do, which is measured and drawn several times. */
const SPECIAL = [
  'blurRadius',
  'defaultSource',
  'onLayout',
  'onLoadEnd',
  'shadowOffset',
  'src',
  'tintColor',
];

function Picture(props: ImageProps) {
  const source = webSource(props.source);
  const { resizeMode: ownMode, ...style } = StyleSheet.flatten(props.style) ?? {};
  const { source: _, resizeMode = ownMode ?? 'cover', ...others } = props;
  const { onError, onLoad, onLoadStart, ...rest } = others;
  const fit = FITS[resizeMode];
  const isSpecial = SPECIAL.some((name) => name in rest || name in style);
  // The app's own pictures come as bare addresses.
  const { uri, width, height } = (
    typeof source === 'object' ? source : { uri: source }
  ) as ImageURISource;
  const isPlain = !isSpecial && fit && typeof uri === 'string' && uri !== '';
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each picture
  useEffect(() => {
    if (isPlain) onLoadStart?.();
  }, [isPlain, uri]);
  if (!isPlain) return <WebImage {...props} source={source} />;
  return (
    <View {...rest} style={[styles.frame, { width, height }, style as ViewStyle]}>
      <img
        src={uri}
        alt=""
        draggable={false}
        style={{ ...FULL, objectFit: fit }}
        onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
          onLoad?.({
            nativeEvent: { source: { uri, width: naturalWidth, height: naturalHeight } },
          } as ImageLoadEvent)
        }
        onError={() => onError?.({ nativeEvent: { error: uri } } as never)}
      />
    </View>
  );
}

const FULL: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

const styles = StyleSheet.create({ frame: { flexBasis: 'auto', overflow: 'hidden' } });

export const Image = Object.assign(Picture, {
  getSize: WebImage.getSize,
  prefetch: WebImage.prefetch,
  queryCache: WebImage.queryCache,
  resolveAssetSource: WebImage.resolveAssetSource,
});
