import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { spacingOf } from '../measures.ts';
import type { Area } from '../useArea.ts';
import { CardContent } from './cards.tsx';

interface PopupButtonProps {
  cell: Area;
  text: string;
  image?: string;
  borderColor?: string;
  borderWidth?: number;
  canRepeat?: boolean;
  onPress: () => void;
}

/** A white card with a text and an optional image. Ignores the board's display setting. */
export function PopupButton({
  cell,
  text,
  image,
  borderColor = 'black',
  borderWidth = 3,
  canRepeat,
  onPress,
}: PopupButtonProps) {
  const spacingOption = useAppSelector((state) => state.aac.options.other.buttonSpacing);
  const spacing = spacingOf(spacingOption) * cell.width;
  const inset = IS_IPAD ? spacing : spacing / 2;
  return (
    <SteadyPressable
      accessibilityRole="button"
      accessibilityLabel={text}
      pressRetentionOffset={32}
      canRepeat={canRepeat}
      onPress={onPress}
      style={{ ...cell, padding: inset }}
    >
      {({ pressed }) => (
        <View style={[styles.card, { borderColor, borderWidth }, pressed && styles.pressed]}>
          <CardContent
            displayType="ImageLabel"
            text={text}
            symbol={image}
            color="black"
            lines={2}
            width={cell.width - 2 * inset}
            height={cell.height - 2 * inset}
            borderWidth={borderWidth}
          />
        </View>
      )}
    </SteadyPressable>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, borderRadius: 8, backgroundColor: 'white', overflow: 'hidden' },
  pressed: { backgroundColor: '#cfcfcf', transform: [{ scale: 0.95 }] },
});
