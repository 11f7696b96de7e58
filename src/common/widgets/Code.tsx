import { StyleSheet, View } from 'react-native';
import { DEFAULT_CARD_COLOR } from '#app/constants/layout.ts';
import { checkValue, valuesOfId } from './barCode.ts';

/** Shows values from 0 to 7 as bars of different heights, followed by a check bar. */
export function Code({ code, color }: { code: number[]; color: string }) {
  return (
    <View style={styles.row}>
      <View style={[styles.ring, { borderColor: color }]} />
      {[0, ...code, checkValue(code), 0].map((value, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: bars are identified by their position
          key={index}
          testID="bar"
          style={[styles.bar, { height: 5 * (value + 1), backgroundColor: color }]}
        />
      ))}
    </View>
  );
}

export function ObjectIDCode({ id, color = DEFAULT_CARD_COLOR }: { id: string; color?: string }) {
  return <Code code={valuesOfId(id)} color={color} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  ring: { width: 32, height: 32, borderRadius: 16, borderWidth: 8, backgroundColor: 'white' },
  bar: { width: 5, marginHorizontal: 1, borderRadius: 2 },
});
