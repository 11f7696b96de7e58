import { StyleSheet, View } from 'react-native';
import { colors, DEVELOPMENTAL_TEST_PICKER_FONT_SIZE } from '#app/constants/layout.ts';
import { Chip } from './Chip.tsx';

interface PickerItem<V> {
  value: V;
  label: string;
}

interface ValuePickerProps<V> {
  /** With `isPaired`, the first item fills a row, and the others are shown in two columns. */
  items: ReadonlyArray<PickerItem<V>>;
  value: V;
  onChange: (value: V) => void;
  isPaired?: boolean;
  testID?: string;
}

/** Shows all values at once. In a wheel picker, parents could choose one by scrolling past it. */
export const ValuePicker = <V extends string | number>({
  items,
  value,
  onChange,
  isPaired = false,
  testID,
}: ValuePickerProps<V>) => (
  <View testID={testID} accessibilityRole="radiogroup" style={styles.list}>
    {items.map((item, index) => (
      <Chip
        key={item.value}
        testID={String(item.value)}
        title={item.label}
        isRadio
        isChosen={item.value === value}
        onPress={() => onChange(item.value)}
        style={isPaired && index ? styles.half : styles.whole}
        titleStyle={[styles.label, item.value !== value && styles.unselected]}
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
  unselected: { color: colors.lavenderBlue },
});
