import { StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { Divider } from './widgets/Divider.tsx';

interface RadioOption<V> {
  value: V;
  label?: string;
}

interface RadioOptionListProps<V> {
  items?: ReadonlyArray<RadioOption<V>>;
  selectedValue?: V;
  onChange?: (value: V) => void;
  /** Called after `onChange`. */
  onComplete?: () => void;
  /** With "color", each value is a colour, shown as a swatch. */
  type?: 'items' | 'color';
  theme?: 'bold' | 'extraBold';
  primaryColor?: string;
}

interface RadioCircleProps {
  size: number;
  isChosen: boolean;
  color: string;
}

const RadioCircle = ({ size, isChosen, color }: RadioCircleProps) => (
  <View style={[styles.ring, { width: size, height: size, borderColor: color }]}>
    {isChosen && (
      <View
        style={[styles.dot, { width: size * 0.57, height: size * 0.57, backgroundColor: color }]}
      />
    )}
  </View>
);

interface RowProps extends Pick<RadioOptionListProps<unknown>, 'theme'> {
  label?: string;
  isChosen: boolean;
  primaryColor: string;
}

const Row = ({ label, theme, isChosen, primaryColor }: RowProps) =>
  theme ? (
    <>
      <View style={styles.row}>
        <AppText
          variant={theme === 'extraBold' ? 'button1' : 'body4'}
          style={[styles.label, { color: isChosen ? primaryColor : 'black' }]}
        >
          {label}
        </AppText>
        <RadioCircle
          size={28}
          isChosen={isChosen}
          color={isChosen ? primaryColor : colors.warmGreyTwo}
        />
      </View>
      <Divider style={styles.divider} />
    </>
  ) : (
    <View style={[styles.row, styles.plain]}>
      <AppText variant="body2" style={[styles.label, styles.plainLabel]}>
        {label}
      </AppText>
      <RadioCircle size={18} isChosen={isChosen} color="black" />
    </View>
  );

export function RadioOptionList<V extends string | number>({
  items = [],
  selectedValue,
  onChange,
  onComplete,
  type = 'items',
  theme,
  primaryColor = colors.azure,
}: RadioOptionListProps<V>) {
  const isColor = type === 'color';
  return (
    <View accessibilityRole="radiogroup" style={isColor && styles.swatches}>
      {items.map(({ value, label }) => {
        const isChosen = value === selectedValue;
        return (
          <Pressable
            key={value}
            testID={String(value)}
            accessibilityRole="radio"
            accessibilityLabel={label}
            aria-checked={isChosen}
            onPress={() => {
              onChange?.(value);
              onComplete?.();
            }}
            style={isColor && [styles.swatch, { backgroundColor: String(value) }]}
          >
            {!isColor && (
              <Row label={label} theme={theme} isChosen={isChosen} primaryColor={primaryColor} />
            )}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  plain: { paddingVertical: 12 },
  label: { flex: 1, marginRight: 12 },
  plainLabel: { fontSize: 18, color: colors.greyishBrownTwo },
  divider: { marginVertical: 12 },
  ring: { alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 14 },
  dot: { borderRadius: 8 },
  swatches: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  swatch: { width: 48, height: 48, margin: 8, borderRadius: 24 },
});
