import { useEffect, useState } from 'react';
import { Image } from 'react-native';
import { FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import { PICTURE_SCHEME } from '#sdk/settings.ts';
import { fullScreen, inWidth } from './imageSize.ts';
import type { MarkdownStyles } from './styles.ts';

const SIDE = IS_IPAD ? 96 : FAMILY_MARGIN;

interface Props {
  /** Without its scheme, as in "//host/bed.png". */
  address: string;
  alt: string;
  /** Of the text around it. */
  width: number;
  styles: MarkdownStyles;
}

/** As wide as the text, and as high as the picture then is; nothing while there is none. */
export function MarkdownImage({ address, alt, width, styles }: Props) {
  const uri = inWidth(`${PICTURE_SCHEME}${address}`, fullScreen(2 * SIDE));
  const [ratio, setRatio] = useState<number>();
  useEffect(() => {
    let isShown = true;
    Image.getSize(
      uri,
      (wide, high) => isShown && setRatio(wide / high),
      () => {},
    );
    return () => {
      isShown = false;
    };
  }, [uri]);
  if (!ratio) return null;
  return (
    <Image
      source={{ uri, cache: 'force-cache' }}
      accessibilityLabel={alt}
      style={[styles.image, { width, height: width / ratio }]}
    />
  );
}

export const imageWidth = (screenWidth: number): number => screenWidth - 2 * SIDE - 8;
