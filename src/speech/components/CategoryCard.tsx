import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { FAMILY_MARGIN, IS_IPAD, SPEECH_PAGE_WIDTH } from '#app/constants/layout.ts';
import type { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { useHasLandscapePages } from '../lockOrientation.ts';
import { imageMedia } from '../media.ts';

/** Left and right margin of a card by its column, as shares of `FAMILY_MARGIN`. */
const MARGINS = {
  equal: [1 / 2, 1 / 2],
  left: [2 / 3, 1 / 3],
  right: [1 / 3, 2 / 3],
} as const;
const RADIUS = 32;

interface CategoryCardProps {
  category: Category;
  onClick: () => void;
  /** Width available for the card's row. */
  size: number;
  /** The card's column, which decides its margins. "equal" is for a single column. Ignored in landscape. */
  space: keyof typeof MARGINS;
}

const Picture = ({ squareThumbnail, title }: Category) =>
  squareThumbnail && (
    <Image source={imageMedia(squareThumbnail)} accessibilityLabel={title} style={styles.full} />
  );

export function CategoryCard({ category, onClick, size, space }: CategoryCardProps) {
  const { id, title, color } = category;
  const button = {
    testID: `category-${id}`,
    accessibilityRole: 'button',
    accessibilityLabel: title,
    onPress: onClick,
  } as const;
  if (useHasLandscapePages())
    return (
      <View style={styles.wideCell}>
        <Pressable {...button} style={[styles.wideCard, { backgroundColor: color?.primary }]}>
          <Picture {...category} />
        </Pressable>
      </View>
    );

  const side = (IS_IPAD ? size / 2 : size) - FAMILY_MARGIN;
  const [left, right] = MARGINS[space].map((share) => share * FAMILY_MARGIN) as [number, number];
  return (
    <View style={{ marginLeft: left, marginRight: right, marginBottom: Math.max(left, right) }}>
      <Pressable
        {...button}
        style={({ pressed }) => [
          styles.card,
          { width: side, height: side, opacity: pressed ? 0.8 : 1 },
        ]}
      >
        <Svg style={StyleSheet.absoluteFill} width={side} height={side}>
          <Defs>
            <LinearGradient id={`category-${id}`} x1="0" y1="1" x2="0" y2="0">
              <Stop offset="0" stopColor={color?.secondary} />
              <Stop offset="1" stopColor={color?.primary} />
            </LinearGradient>
          </Defs>
          <Rect width={side} height={side} fill={`url(#category-${id})`} />
        </Svg>
        <Picture {...category} />
      </Pressable>
    </View>
  );
}

interface CategoryRowProps extends Pick<CategoryCardProps, 'category' | 'onClick'> {
  /** The card's column, in a grid with two columns. */
  columnIndex?: number;
}

export function CategoryRow({ columnIndex, ...rest }: CategoryRowProps) {
  const size = Math.min(useWindowDimensions().width, SPEECH_PAGE_WIDTH);
  const space = columnIndex === undefined ? 'equal' : columnIndex === 0 ? 'left' : 'right';
  return <CategoryCard {...rest} size={size} space={space} />;
}

const styles = StyleSheet.create({
  card: { borderRadius: RADIUS, overflow: 'hidden' },
  full: { width: '100%', height: '100%' },
  wideCell: { flex: 1, marginBottom: 16, marginHorizontal: -32 },
  wideCard: { aspectRatio: 1, borderRadius: RADIUS, overflow: 'hidden' },
});
