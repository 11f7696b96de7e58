import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';

const RATIO = 0.527638191;
const WIDEST = 600;
/** They stand behind the hill, which is lower at its sides. */
const DEPTH = IS_IPAD ? 54 : 34;

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, flexDirection: 'row' },
  mirrored: { transform: [{ scaleX: -1 }] },
});

export interface TreesProps {
  source: ImageSourcePropType;
  width: number;
  /** Where the hill begins. */
  foot: number;
}

/** A row of trees across the page; a wide one has it twice, the second time mirrored. */
export function Trees({ source, width, foot }: TreesProps) {
  const isWide = width > WIDEST;
  const each = isWide ? width / 2 : width;
  const size = { width: each, height: each * RATIO };
  return (
    <View pointerEvents="none" style={[styles.row, { top: foot + DEPTH - size.height }]}>
      <Image source={source} style={size} />
      {isWide && <Image source={source} style={[size, styles.mirrored]} />}
    </View>
  );
}
