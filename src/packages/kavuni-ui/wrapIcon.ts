import { cloneElement, type ReactElement } from 'react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';

interface IconLike {
  size?: number;
  color?: string;
  style?: StyleProp<ImageStyle>;
}

/** An icon or image as a button wants it; what the element says of itself comes first. */
export function wrapIcon(icon: ReactElement | undefined, color: string, size: number) {
  if (!icon) return null;
  const own = icon.props as IconLike;
  return icon.type === Image
    ? cloneElement(icon as ReactElement<IconLike>, {
        style: [{ width: size, height: size, tintColor: color }, own.style],
      })
    : cloneElement(icon as ReactElement<IconLike>, {
        size: own.size ?? size,
        color: own.color ?? color,
      });
}
