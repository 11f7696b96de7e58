import { type ReactNode, useState } from 'react';
import { Image, type ImageProps } from 'react-native';

interface FirstImageProps extends Omit<ImageProps, 'source' | 'onError'> {
  /** In the order of preference. */
  addresses: readonly string[];
  /** When none can be had. */
  otherwise?: ReactNode;
}

/** Shows the first of its pictures that can be had: without a network that may be the last. */
export function FirstImage({ addresses, otherwise = null, ...rest }: FirstImageProps) {
  const [first] = addresses;
  const [failed, setFailed] = useState({ first, count: 0 });
  const count = failed.first === first ? failed.count : 0;
  const uri = addresses[count];
  if (!uri) return otherwise;
  return (
    <Image {...rest} source={{ uri }} onError={() => setFailed({ first, count: count + 1 })} />
  );
}
