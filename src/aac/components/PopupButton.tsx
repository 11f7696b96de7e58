import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { calculateFontSize, fitFontSize, spacingOf } from '../measures.ts';
import type { Area } from '../useArea.ts';
import { SymbolImage } from './SymbolImage.tsx';

const LINES = 2;

interface PopupButtonProps {
  cell: Area;
  text: string;
  image?: string;
  borderColor?: string;
  borderWidth?: number;
  onPress: () => void;
}

/** A white card of a popup, in a cell of the board's own grid. */
export function PopupButton({
  cell,
  text,
  image,
  borderColor = 'black',
  borderWidth = 3,
  onPress,
}: PopupButtonProps) {
  const displayType = useAppSelector((state) => state.aac.displayType);
  const spacing = useAppSelector((state) => state.aac.options.other.buttonSpacing);
  const share = spacingOf(spacing) * cell.width;
  const inset = IS_IPAD ? share : share / 2;
  const height = cell.height - 2 * inset;
  const width = cell.width - 2 * inset;
  const fontSize = fitFontSize(
    text,
    Math.max(calculateFontSize(displayType, height), 12),
    width - 10,
    LINES,
  );
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={text}
      pressRetentionOffset={32}
      onPress={onPress}
      style={{ ...cell, padding: inset }}
    >
      {({ pressed }) => (
        <View style={[styles.card, { borderColor, borderWidth }, pressed && styles.pressed]}>
          <Text
            allowFontScaling={false}
            numberOfLines={LINES}
            style={[styles.text, { fontSize, lineHeight: fontSize * 1.15 }]}
          >
            {text}
          </Text>
          <View style={styles.symbol}>
            <SymbolImage uri={image} />
          </View>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, padding: 2, borderRadius: 8, backgroundColor: 'white', overflow: 'hidden' },
  pressed: { backgroundColor: '#cfcfcf', transform: [{ scale: 0.95 }] },
  text: { fontFamily: 'Nunito-Bold', textAlign: 'center', color: 'black' },
  symbol: { flex: 1, minHeight: 0, padding: 2 },
});
