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

/** Removes `file://`, since the pretend phone's server serves files by their paths. */
const toWebUrl = (url: string): string => (url.startsWith(FILE) ? url.slice(FILE.length) : url);

const findLargest = (sources: ImageURISource[]): ImageURISource | undefined =>
  sources.reduce<ImageURISource | undefined>(
    (best, source) => ((source.width ?? 0) > (best?.width ?? -1) ? source : best),
    undefined,
  );

/** Returns the largest source, with a URL that the browser can load. */
function toWebSource(source: ImageSourcePropType | undefined): ImageSourcePropType | undefined {
  if (Array.isArray(source)) return toWebSource(findLargest(source));
  if (typeof source !== 'object' || !source.uri?.startsWith(FILE)) return source;
  return { ...source, uri: toWebUrl(source.uri) };
}

const OBJECT_FITS: Partial<Record<string, CSSProperties['objectFit']>> = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
};

/** Props that need react-native-web's `Image`, which is slower: it measures and renders several times. */
const WEB_IMAGE_PROPS = [
  'blurRadius',
  'defaultSource',
  'onLayout',
  'onLoadEnd',
  'shadowOffset',
  'src',
  'tintColor',
];

function Picture(props: ImageProps) {
  const source = toWebSource(props.source);
  const { resizeMode: styleResizeMode, ...style } = StyleSheet.flatten(props.style) ?? {};
  const { source: _, resizeMode = styleResizeMode ?? 'cover', ...others } = props;
  const { onError, onLoad, onLoadStart, ...rest } = others;
  const fit = OBJECT_FITS[resizeMode];
  const needsWebImage = WEB_IMAGE_PROPS.some((name) => name in rest || name in style);
  // An image that the app imports is a plain URL string.
  const { uri, width, height } = (
    typeof source === 'object' ? source : { uri: source }
  ) as ImageURISource;
  const canUseImg = !needsWebImage && fit && typeof uri === 'string' && uri !== '';
  // biome-ignore lint/correctness/useExhaustiveDependencies: called once for each image
  useEffect(() => {
    if (canUseImg) onLoadStart?.();
  }, [canUseImg, uri]);
  if (!canUseImg) return <WebImage {...props} source={source} />;
  return (
    <View {...rest} style={[styles.frame, { width, height }, style as ViewStyle]}>
      <img
        src={uri}
        alt=""
        draggable={false}
        style={{ ...FILL, objectFit: fit }}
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

const FILL: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

const styles = StyleSheet.create({ frame: { flexBasis: 'auto', overflow: 'hidden' } });

export const Image = Object.assign(Picture, {
  getSize: WebImage.getSize,
  prefetch: WebImage.prefetch,
  resolveAssetSource: WebImage.resolveAssetSource,
});
