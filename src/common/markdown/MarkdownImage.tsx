import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';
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

/** As wide as the text, or as a list or table lets it be, and as high as the picture then is. */
export function MarkdownImage({ address, alt, width, styles }: Props) {
  const uri = inWidth(`${PICTURE_SCHEME}${address}`, fullScreen(2 * SIDE));
  // A guess keeps the place, so that an article of pictures is not at its end when it opens.
  const [ratio, setRatio] = useState(3 / 2);
  useEffect(() => {
    let isShown = true;
    Image.getSize(
      uri,
      (wide, high) => isShown && setRatio(wide / high),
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
