import { type ReactNode, useEffect, useState } from 'react';
import { Image, type ImageProps, type ImageURISource, View, type ViewStyle } from 'react-native';
import { awaitPicture } from './missingPictures.ts';

interface FirstImageProps
  extends Omit<ImageProps, 'source' | 'onError'>,
    Pick<ImageURISource, 'cache'> {
  /** In the order of preference. */
  addresses: readonly string[];
  /** When none can be had; else its place stays empty. */
  otherwise?: ReactNode;
}

/**
 * Shows the first of its pictures that can be had: without a network that may be the last. Once the
 * network is back, the first takes its place.
 */
export function FirstImage({ addresses, cache, otherwise, ...rest }: FirstImageProps) {
  const [first] = addresses;
  const [failed, setFailed] = useState({ first, count: 0 });
  const count = failed.first === first ? failed.count : 0;
  const isMissing = count > 0;
  useEffect(() => {
    if (!isMissing || !first) return;
    return awaitPicture(first, () => setFailed({ first, count: 0 }));
  }, [first, isMissing]);
  const uri = addresses[count];
  if (!uri) return otherwise ?? <View style={rest.style as ViewStyle} />;
  return (
    <Image
      {...rest}
      source={{ uri, cache }}
      onError={() => setFailed({ first, count: count + 1 })}
    />
  );
}
