import { StyleSheet, View } from 'react-native';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';

const placeholders = Array.from({ length: 7 }, (_, index) => `row${index}`);

const Game = () => (
  <View>
    <View style={[styles.shape, styles.icon]} />
    <View style={[styles.shape, styles.name]} />
    <View style={[styles.shape, styles.category]} />
  </View>
);

export const CatalogSkeleton = () => (
  <View style={styles.page}>
    <View style={[styles.shape, styles.search]} />
    <Divider size="thin" />
    {placeholders.map((row) => (
      <View key={row}>
        <View style={styles.group}>
          <View style={[styles.shape, styles.title]} />
          <View style={[styles.shape, styles.count]} />
          <View style={styles.games}>
            {placeholders.map((game) => (
              <Game key={game} />
            ))}
          </View>
        </View>
        <Divider size="thin" />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  shape: { borderRadius: 8, backgroundColor: colors.grayscale.b1mid },
  search: { height: 44, margin: 16, borderRadius: 24 },
  group: { gap: 8, paddingVertical: 24, paddingLeft: 16 },
  title: { width: 180, height: 24 },
  count: { width: 72, height: 16 },
  games: { flexDirection: 'row', gap: 16, marginTop: 8 },
  icon: { width: 80, height: 80, borderRadius: 18 },
  name: { width: 72, height: 14, marginTop: 8 },
  category: { width: 48, height: 12, marginTop: 6 },
});
