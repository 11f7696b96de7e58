import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CARD_RADIUS, IS_IPAD } from '#app/constants/layout.ts';
import { TabHeader } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';

const SHAPES = {
  searchIcon: { width: 24, height: 24, borderRadius: 12 },
  searchField: { flex: 1, height: 24, borderRadius: 12 },
  heading: { width: 180, height: 24 },
  line: { width: 120, height: 16 },
  icon: { width: 128, height: 128, borderRadius: 24 },
  smallIcon: { width: 80, height: 80, borderRadius: 18 },
  button: { width: 88, height: 36, borderRadius: 18 },
  tab: { width: 140, height: 28 },
  chip: { width: 72, height: 28, borderRadius: 14 },
} satisfies Record<string, ViewStyle>;

const Shape = ({ as }: { as: keyof typeof SHAPES }) => <View style={[styles.shape, SHAPES[as]]} />;

const SearchBar = () => (
  <View style={styles.row}>
    <Shape as="searchIcon" />
    <Shape as="searchField" />
  </View>
);

const GameofTheWeekCard = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.week, style]}>
    <Shape as="heading" />
    <Shape as="icon" />
    <Shape as="heading" />
    <Shape as="line" />
    <Shape as="button" />
  </View>
);

const LoadingHugeGameCard = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.huge, style]}>
    <View style={styles.hugeTop}>
      <Shape as="smallIcon" />
      <View style={styles.texts}>
        <View style={[styles.shape, styles.hugeHeading]} />
        <View style={[styles.shape, styles.hugeLine]} />
      </View>
      <Shape as="button" />
    </View>
    <View style={[styles.shape, styles.picture]} />
    <Shape as="heading" />
    <Shape as="line" />
  </View>
);

export const CatalogSkeleton = () => (
  <View style={styles.page}>
    <TabHeader title={t('tabBar.games')} />
    <SearchBar />
    <View style={styles.rule} />
    <GameofTheWeekCard />
    <Divider size="thin" />
    <View style={styles.row}>
      <Shape as="tab" />
    </View>
    <View style={styles.cards}>
      <LoadingHugeGameCard style={styles.fill} />
      {IS_IPAD && <LoadingHugeGameCard style={styles.fill} />}
    </View>
    <Divider />
    <SearchBar />
    <Divider />
    <View style={styles.row}>
      <Shape as="tab" />
      {['a', 'b', 'c', 'd', 'e'].map((key) => (
        <Shape key={key} as="chip" />
      ))}
    </View>
    <View style={styles.row}>
      <Shape as="tab" />
    </View>
    <View style={styles.cards}>
      <LoadingHugeGameCard style={styles.fill} />
      <LoadingHugeGameCard style={styles.fill} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  shape: { borderRadius: 8, backgroundColor: colors.grayscale.b1mid },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  rule: { height: 1, backgroundColor: colors.grayscale.b1mid },
  week: {
    width: '100%',
    maxWidth: 358,
    alignSelf: 'center',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 24,
  },
  cards: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
  fill: { flex: 1 },
  huge: { gap: 12 },
  hugeTop: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 8 },
  hugeHeading: { width: '80%', height: 20 },
  hugeLine: { width: '50%', height: 14 },
  picture: { height: 192, borderRadius: CARD_RADIUS },
});
