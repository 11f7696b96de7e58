import { StyleSheet, View } from 'react-native';
import { CHART_HEIGHT } from '#app/constants/layout.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useRequest } from '#common/useRequest.ts';
import { Loading } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { fetchPlayedGames } from '#progress/reports.ts';
import { PlayedGameRow } from './PlayedGameRow.tsx';

const BAR_COLORS = [
  colors.blue.primary1,
  colors.green.primary1,
  colors.orange.dark1,
  colors.purple.primary2,
  colors.yellow.primary1,
];

const TITLES: Record<string, Parameters<typeof t>[0] | undefined> = {
  '24h': 'analytics.todayPlayed',
  '7days': 'analytics.thisWeekPlayed',
  '4weeks': 'analytics.last4WeeksPlayed',
};

interface PlayedGameListProps {
  /** The period, such as "7days". */
  type: string;
  childId: string;
  /** Must be able to open the `GameReport` screen. */
  navigation: Pick<Navigation, 'navigate'>;
  /** From `useVisit`. A new number reloads the data. */
  visit?: number;
}

export function PlayedGameList({ type, childId, navigation, visit }: PlayedGameListProps) {
  const result = useRequest(() => fetchPlayedGames(type, childId), [type, childId], visit);
  const titleKey = TITLES[type];
  const title = titleKey ? String(t(titleKey)) : '';
  if (!result)
    return (
      <View style={styles.block}>
        <KavuniText variant="title1" style={styles.title}>
          {title}
        </KavuniText>
        <View style={styles.loading}>
          <Loading text={t('analytics.fetch')} />
        </View>
      </View>
    );
  if (!result.response?.length) return null;

  const games = result.response.map((game, i) => ({
    ...game,
    color: BAR_COLORS[i % BAR_COLORS.length],
  }));
  const hasDurations = games.some(({ duration }) => duration > 0);
  return (
    <View style={styles.block}>
      <KavuniText variant="title2" style={styles.title}>
        {title}
      </KavuniText>
      <View style={styles.bar}>
        {games.map(({ gameId, duration, color }) => (
          <View
            key={gameId}
            style={{ flex: hasDurations ? duration : 1, backgroundColor: color }}
          />
        ))}
      </View>
      <Divider size="thin" position="center" />
      {games.map(({ gameId, duration, color }) => (
        <PlayedGameRow
          key={gameId}
          gameId={gameId}
          duration={duration}
          color={color}
          onPress={() => navigation.navigate('GameReport', { gameId, type })}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingVertical: 24 },
  title: { marginHorizontal: 16, marginBottom: 16 },
  loading: { height: CHART_HEIGHT, justifyContent: 'center' },
  bar: {
    flexDirection: 'row',
    height: 12,
    marginHorizontal: 16,
    marginBottom: 16,
    borderRadius: 6,
    overflow: 'hidden',
  },
});
