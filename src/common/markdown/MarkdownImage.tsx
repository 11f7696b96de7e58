import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';
import { FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import { PICTURE_SCHEME } from '#sdk/settings.ts';
import { fullScreen, inWidth } from './imageSize.ts';
import type { MarkdownStyles } from './styles.ts';

const SIDE = IS_IPAD ? 96 : FAMILY_MARGIN;

interface Props {
  /** URL without its scheme, as in "//host/bed.png". */
  address: string;
  alt: string;
  /** Width of the text around the image. */
  width: number;
  styles: MarkdownStyles;
}

/** An image as wide as the text, or as the list or table around it allows. */
export function MarkdownImage({ address, alt, width, styles }: Props) {
  const uri = inWidth(`${PICTURE_SCHEME}${address}`, fullScreen(2 * SIDE));
  // A guess until the size is known: without any height, an article of images would open at its end.
  const [ratio, setRatio] = useState(3 / 2);
  useEffect(() => {
    let isShown = true;
    Image.getSize(
      uri,
      (naturalWidth, naturalHeight) => isShown && setRatio(naturalWidth / naturalHeight),
      () => isShown && setRatio(0),
    );
    return () => {
      isShown = false;
    };
  }, [uri]);
  if (!ratio) return null;
  return (
    <View style={{ width, maxWidth: '100%', alignSelf: 'center' }}>
      <Image
        source={{ uri, cache: 'force-cache' }}
        accessibilityLabel={alt}
        style={[styles.image, { width: '100%', aspectRatio: ratio }]}
      />
    </View>
  );
}

export const imageWidth = (screenWidth: number): number => screenWidth - 2 * SIDE - 8;
