import { Image, StyleSheet, View } from 'react-native';
import { CHART_HEIGHT } from '#app/constants/layout.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { useRequest } from '#common/useRequest.ts';
import { Loading } from '#common/widgets/index.ts';
import { GameScrollerRaw } from '#games/catalog/components/GameScrollerRaw.tsx';
import { t } from '#i18n/lookup.ts';
import { Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { fetchRecentGames } from '#progress/reports.ts';
import { deviceinfo } from '#sdk/native/device.ts';

interface RecentGamesProps {
  childId: string;
  navigation: Pick<Navigation, 'navigate'>;
  /** For a school's demo student: shows `gameIds` if the service returns no recent games. */
  isDemo?: boolean;
  gameIds?: readonly string[];
  /** From `useVisit`. A new number reloads the data. */
  visit?: number;
}

export function RecentGames({ childId, navigation, isDemo, gameIds, visit }: RecentGamesProps) {
  const result = useRequest(() => fetchRecentGames(childId), [childId], visit);
  const title = t('analytics.recentGames');
  if (!result)
    return (
      <View style={styles.block}>
        <KavuniText variant="title1">{title}</KavuniText>
        <View style={styles.loading}>
          <Loading text={t('analytics.fetch')} />
        </View>
      </View>
    );
  if (result.response?.length)
    return (
      <>
        <GameScrollerRaw title={title} gameIds={result.response} navigation={navigation} />
        <Divider size="thin" />
      </>
    );
  if (deviceinfo.edition !== 'school') return null;
  if (isDemo) return <GameScrollerRaw title={title} gameIds={gameIds} navigation={navigation} />;
  if (result.error)
    return (
      <View style={styles.block}>
        <KavuniText variant="body" color="textSecondary" style={styles.centred}>
          {t('no-connection')}
        </KavuniText>
      </View>
    );
  return (
    <View style={[styles.block, styles.empty]}>
      <Image source={pictures.emptyReports} style={styles.picture} />
      <KavuniText variant="headline" style={styles.centred}>
        {t('kavuni.family.analytics.recentGames_tsx.noPlayingReportYet')}
      </KavuniText>
      <KavuniText variant="body" color="textSecondary" style={styles.centred}>
        {t(
          'kavuni.family.analytics.recentGames_tsx.pressThePlayButtonBelowToStartTheJourneyOfYourStudent',
        )}
      </KavuniText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { padding: 16, paddingVertical: 24 },
  loading: { height: CHART_HEIGHT, justifyContent: 'center' },
  empty: { alignItems: 'center', gap: 8 },
  picture: { width: 240, height: 180 },
  centred: { textAlign: 'center' },
});
