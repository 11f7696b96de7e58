import { FlatList, Image, StyleSheet, View } from 'react-native';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { getBadgeImage, getGreyBadgeImage } from '#common/badges/badges.ts';
import { BackHeader } from '#common/widgets/index.ts';
import { levelStarTable } from '#games/stars.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

function Badge({ level, reachedLevel }: { level: number; reachedLevel: number }) {
  const isLocked = level > reachedLevel + 1;
  return (
    <View style={styles.cell}>
      <View style={styles.disc}>
        <Image
          source={isLocked ? getGreyBadgeImage(level) : getBadgeImage(level)}
          resizeMode="contain"
          style={[styles.badge, level === reachedLevel + 1 && styles.next]}
        />
      </View>
    </View>
  );
}

/** Badges that the child has reached are in full colour. */
export function AllBadgesPage({ navigation }: ScreenProps) {
  const reachedLevel = useAppSelector((state) => state.common.child?.level) || 1;
  return (
    <View style={styles.page}>
      <BackHeader goBack={navigation.goBack} />
      <FlatList
        data={levelStarTable}
        numColumns={3}
        keyExtractor={({ name }) => name}
        ListHeaderComponent={
          <View style={styles.head}>
            <AppText variant="display4" accessibilityRole="header" style={styles.title}>
              {t('mychild.badges')}
            </AppText>
            <View style={styles.rule} />
          </View>
        }
        contentContainerStyle={styles.list}
        renderItem={({ item }) => <Badge level={item.level} reachedLevel={reachedLevel} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  list: { paddingBottom: 72 },
  head: { marginBottom: 12 },
  title: { marginHorizontal: FAMILY_MARGIN },
  rule: { height: 1, marginTop: 4, backgroundColor: '#f4f4f4' },
  cell: { width: '33.33%', alignItems: 'center' },
  disc: {
    width: 96,
    height: 96,
    marginVertical: 12,
    borderRadius: 48,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f2f2f2',
  },
  badge: { width: 64, height: 64 },
  next: { opacity: 0.2 },
});
