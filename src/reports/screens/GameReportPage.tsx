import { type ReactNode, useMemo } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { useRequest } from '#common/useRequest.ts';
import type { GameRecord } from '#games/record.ts';
import { buildSettingsSchema } from '#games/settingsSchema.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Divider, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';
import { analyzePlayDuration, analyzeScore } from '#progress/averages.ts';
import { fetchPlayingDuration, fetchScore, gameMaterialSuccess } from '#progress/reports.ts';
import { DayGraph } from '../components/DayGraph.tsx';
import { MaterialReport } from '../components/MaterialReport.tsx';
import { useVisit } from '../useVisit.ts';

const TITLES: Record<string, Parameters<typeof t>[0] | undefined> = {
  '24h': 'analytics.todayPlayed',
  '7days': 'analytics.last7Days',
  '4weeks': 'analytics.last4Weeks',
};

const BLUE = colors.blue.primary1;
const ORANGE = colors.orange.primary1;
const MATERIALS_CACHE_MS = 360_000;

interface PageProps extends ScreenProps<{ gameId: string; type: string }> {}

export function GameReportPage(props: PageProps) {
  const { gameId } = props.params;
  const game = useAppSelector((state) => state.games.list.find((game) => game.gameId === gameId));
  if (game) return <Report {...props} game={game} />;
  return (
    <Navigation.Page
      title={t('analytics.todayPlayed')}
      onBackPress={props.navigation.goBack}
      contentContainerStyle={styles.full}
    >
      <View style={styles.notFound}>
        <KavuniText variant="title3" style={styles.centred}>
          {t('kavuni.family.mychild.gameReport.index_tsx.gameNotFound')}
        </KavuniText>
      </View>
    </Navigation.Page>
  );
}

function Total({
  value,
  unit,
  label,
  color,
}: Record<'unit' | 'label' | 'color', string> & { value: number }) {
  return (
    <View>
      <KavuniText variant="headline" style={{ color }}>
        {`${value.toFixed(1)} ${unit}`}
      </KavuniText>
      <KavuniText variant="caption" color="textSecondary">
        {label}
      </KavuniText>
    </View>
  );
}

function Chart({
  title,
  unit,
  color,
  children,
}: Record<'title' | 'unit' | 'color', string> & { children: ReactNode }) {
  return (
    <View style={styles.chart}>
      <View style={styles.chartTitle}>
        <KavuniText variant="title2">{title}</KavuniText>
        <KavuniText variant="headline" style={{ color }}>
          {unit}
        </KavuniText>
      </View>
      {children}
    </View>
  );
}

function Report({ navigation, params: { gameId, type }, game }: PageProps & { game: GameRecord }) {
  const window = useWindowDimensions();
  const childId = useAppSelector((state) => state.common.child?.id ?? '');
  const language = useAppSelector((state) => state.common.language);
  const release = useAppSelector((state) =>
    state.games._games.find((game) => game.gameId === gameId),
  );
  const settings = useMemo(
    () => buildSettingsSchema(release, language, game.labels),
    [release, language, game.labels],
  );

  const inputs = [type, childId, gameId];
  const visit = useVisit(navigation);
  const durationPoints = useRequest(
    () => fetchPlayingDuration(type, childId, gameId),
    inputs,
    visit,
  )?.response;
  const scorePoints = useRequest(() => fetchScore(type, childId, gameId), inputs, visit)?.response;
  const successes = useRequest(
    () => gameMaterialSuccess(gameId, MATERIALS_CACHE_MS, childId, true),
    inputs,
    visit,
  )?.response;
  const duration = useMemo(
    () => durationPoints && analyzePlayDuration(durationPoints),
    [durationPoints],
  );
  const score = useMemo(() => scorePoints && analyzeScore(scorePoints), [scorePoints]);

  const text = (name: 'playDuration' | 'minutes' | 'score' | 'points' | 'played' | 'collected') =>
    t(`kavuni.family.mychild.gameReport.index_tsx.${name}`);
  const titleKey = TITLES[type];
  const hasCharts = settings !== undefined && type !== '24h';
  const hasScore = score !== undefined && score.scoreSum > 0;
  const hasPlayed = duration !== undefined && duration.durationSum > 0;
  return (
    <Navigation.Page
      title={titleKey ? String(t(titleKey)) : ''}
      onBackPress={navigation.goBack}
      contentContainerStyle={styles.content}
    >
      <Divider size="thin" style={styles.first} />
      <View style={styles.header}>
        <View style={{ maxWidth: window.width - (IS_IPAD ? 112 : 96) - 32, flexShrink: 1 }}>
          <KavuniText variant="overline" color="primary">
            {game.categoryTitle || game.categoryName}
          </KavuniText>
          <KavuniText variant="title2">{game.visibleName}</KavuniText>
          <KavuniText variant="body" color="textSecondary">
            {game.summary}
          </KavuniText>
        </View>
        <Image source={{ uri: game.icon }} resizeMode="contain" style={styles.icon} />
      </View>
      <Divider size="thin" />
      {(hasScore || hasPlayed) && (
        <View style={styles.totals}>
          {hasScore && (
            <Total
              value={score.scoreSum}
              unit={text('points')}
              label={text('collected')}
              color={BLUE}
            />
          )}
          {hasPlayed && (
            <Total
              value={duration.durationSum}
              unit={text('minutes')}
              label={text('played')}
              color={ORANGE}
            />
          )}
        </View>
      )}
      {settings && <MaterialReport {...settings} game={game} successes={successes} />}
      {hasCharts && duration && (
        <Chart title={text('playDuration')} unit={text('minutes')} color={ORANGE}>
          <DayGraph {...duration} primaryColor={ORANGE} secondaryColor={ORANGE} />
        </Chart>
      )}
      {hasCharts && hasScore && (
        <>
          <Divider size="thin" />
          <Chart title={text('score')} unit={text('points')} color={BLUE}>
            <DayGraph {...score} primaryColor={BLUE} secondaryColor={BLUE} />
          </Chart>
        </>
      )}
    </Navigation.Page>
  );
}

const styles = StyleSheet.create({
  full: { flexGrow: 1 },
  notFound: { flexGrow: 1, justifyContent: 'center', padding: 24 },
  centred: { textAlign: 'center' },
  content: { paddingBottom: 24 },
  first: { marginTop: 16 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    padding: 16,
  },
  icon: { width: 80, height: 80 },
  totals: { flexDirection: 'row', gap: 48, padding: 16 },
  chart: { paddingVertical: 24 },
  chartTitle: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginHorizontal: 16,
  },
});
