import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';
import { FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import { PICTURE_SCHEME } from '#sdk/settings.ts';
import { fullScreen, resizedImageUrl } from './imageSize.ts';
import type { MarkdownStyles } from './styles.ts';

const SIDE_MARGIN = IS_IPAD ? 96 : FAMILY_MARGIN;

interface Props {
  /** URL without its scheme, as in "//host/bed.png". */
  url: string;
  alt: string;
  /** Width of the text around the image. */
  width: number;
  styles: MarkdownStyles;
}

/** An image as wide as the text around it. In a list or table it may be narrower. */
export function MarkdownImage({ url, alt, width, styles }: Props) {
  const uri = resizedImageUrl(`${PICTURE_SCHEME}${url}`, fullScreen(2 * SIDE_MARGIN));
  // Assumed until the size is known. If images had no height at first, an article that consists of
  // images would show its last lines when it opens.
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

export const imageWidth = (screenWidth: number): number => screenWidth - 2 * SIDE_MARGIN - 8;
