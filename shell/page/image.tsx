import type { ImageProps, ImageSourcePropType, ImageURISource } from 'react-native';
import { Image as WebImage } from 'react-native-web';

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

const Picture = ({ source, ...rest }: ImageProps) => (
  <WebImage {...rest} source={webSource(source)} />
);

export const Image = Object.assign(Picture, {
  getSize: WebImage.getSize,
  prefetch: WebImage.prefetch,
  queryCache: WebImage.queryCache,
  resolveAssetSource: WebImage.resolveAssetSource,
});
