import { StyleSheet, View } from 'react-native';
import { colors, DEVELOPMENTAL_TEST_PICKER_FONT_SIZE } from '#app/constants/layout.ts';
import { Chip } from './Chip.tsx';

export interface PickerItem<V> {
  value: V;
  label: string;
}

interface ValuePickerProps<V> {
  /** The first one has a row of its own when they stand side by side. */
  items: ReadonlyArray<PickerItem<V>>;
  value: V;
  onChange: (value: V) => void;
  isPaired?: boolean;
  testID?: string;
}

/** All values at once: nothing to turn or to open, and nothing chosen by passing over it. */
export const ValuePicker = <V extends string | number>({
  items,
  value,
  onChange,
  isPaired = false,
  testID,
}: ValuePickerProps<V>) => (
  <View testID={testID} accessibilityRole="radiogroup" style={styles.list}>
    {items.map((item, place) => (
      <Chip
        key={item.value}
        testID={String(item.value)}
        title={item.label}
        isRadio
        isChosen={item.value === value}
        onPress={() => onChange(item.value)}
        style={isPaired && place ? styles.half : styles.whole}
        titleStyle={[styles.label, item.value !== value && styles.open]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  whole: { width: '100%', minHeight: 40 },
  half: { width: '48.5%', minHeight: 40 },
  label: {
    textAlign: 'center',
    fontSize: DEVELOPMENTAL_TEST_PICKER_FONT_SIZE,
  },
  open: { color: colors.lavenderBlue },
});
