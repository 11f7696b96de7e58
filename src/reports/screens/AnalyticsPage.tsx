import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IS_ANDROID } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { navigate } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { TabHeader } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';
import { PlayedGameList } from '../components/PlayedGameList.tsx';
import { RecentGames } from '../components/RecentGames.tsx';
import { TodayStreakBox } from '../components/TodayStreakBox.tsx';
import { useVisit } from '../useVisit.ts';

/** The selected child's progress today, and the games played recently. */
export function AnalyticsPage({ navigation }: ScreenProps) {
  const childId = useAppSelector((state) => state.common.child?.id);
  const visit = useVisit(navigation);
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      {IS_ANDROID ? (
        <StatusBar backgroundColor={colors.brand.blue} barStyle="light-content" />
      ) : (
        <StatusBar barStyle="dark-content" />
      )}
      <TabHeader title={t('kavuni.family.mychild.page_tsx.summary')} buttonTestID="SwitchButton" />
      <Divider size="thin" />
      {childId && (
        <ScrollView>
          <View style={styles.content}>
            <TodayStreakBox
              childId={childId}
              visit={visit}
              onSetGoal={() => navigate('SetGoal')}
              onOpenReports={() => navigation.push('DetailedReports')}
            />
            <Divider size="thin" />
            <RecentGames childId={childId} navigation={navigation} visit={visit} />
            <PlayedGameList type="24h" childId={childId} navigation={navigation} visit={visit} />
          </View>
        </ScrollView>
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.mono.white },
  content: { paddingBottom: 24 },
});
