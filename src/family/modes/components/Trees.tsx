import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';

const HEIGHT_RATIO = 0.527638191;
const MAX_IMAGE_WIDTH = 600;
/** How far the trees reach below the hill's top, since the hill is lower at its sides. */
const OVERLAP = IS_IPAD ? 54 : 34;

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, flexDirection: 'row' },
  mirrored: { transform: [{ scaleX: -1 }] },
});

interface TreesProps {
  source: ImageSourcePropType;
  width: number;
  /** Distance of the hill's top from the top of the page. */
  hillTop: number;
}

/** Wide pages show the picture twice, the second time mirrored. */
export function Trees({ source, width, hillTop }: TreesProps) {
  const isWide = width > MAX_IMAGE_WIDTH;
  const imageWidth = isWide ? width / 2 : width;
  const size = { width: imageWidth, height: imageWidth * HEIGHT_RATIO };
  return (
    <View pointerEvents="none" style={[styles.row, { top: hillTop + OVERLAP - size.height }]}>
      <Image source={source} style={size} />
      {isWide && <Image source={source} style={[size, styles.mirrored]} />}
    </View>
  );
}
