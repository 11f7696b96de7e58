import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import type { GameRecord } from '#games/record.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Icon, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';

interface PlayedGameRowProps {
  gameId: string;
  /** Seconds. */
  duration: number;
  color?: string;
  onPress: () => void;
  game?: GameRecord;
}

/** Returns minutes, rounded to a tenth and at least 1. */
const minutesShown = (seconds: number) => Math.round(Math.max(seconds / 60, 1) * 10) / 10;

export function PlayedGameRow({ gameId, duration, color, onPress, game }: PlayedGameRowProps) {
  const { primary } = useTheme();
  const listedGame = useAppSelector(({ games }) =>
    games.list.find((record) => record.gameId === gameId || record.uniqueName === gameId),
  );
  const record = game ?? listedGame;
  return (
    <RowWithSubtitle
      testID={`played-${gameId}`}
      accessibilityRole="button"
      title={record?.visibleName ?? gameId}
      titleStyle={styles.title}
      subtitle={record?.categoryTitle}
      divider="bottom"
      onPress={onPress}
      LeftElement={<View style={[styles.dot, { backgroundColor: color ?? primary }]} />}
      RightElement={
        <>
          <KavuniText variant="body" color="textSecondary" style={styles.minutes}>
            {t('analytics.min', { dur: minutesShown(duration) })}
          </KavuniText>
          <Icon name="chevron-right" size={21} color={colors.grayscale.b3mid} />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 18 },
  dot: { width: 16, height: 16, marginRight: 16, borderRadius: 8 },
  minutes: { marginHorizontal: 8 },
});
