import { cloneElement, type ReactElement } from 'react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';

interface IconLike {
  size?: number;
  color?: string;
  style?: StyleProp<ImageStyle>;
}

/** Gives a button's icon or image a colour and a size, unless the element sets its own. */
export function wrapIcon(icon: ReactElement | undefined, color: string, size: number) {
  if (!icon) return null;
  const ownProps = icon.props as IconLike;
  return icon.type === Image
    ? cloneElement(icon as ReactElement<IconLike>, {
        style: [{ width: size, height: size, tintColor: color }, ownProps.style],
      })
    : cloneElement(icon as ReactElement<IconLike>, {
        size: ownProps.size ?? size,
        color: ownProps.color ?? color,
      });
}
