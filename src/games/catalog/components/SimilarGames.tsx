import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { Section } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { filterGamesForCategory } from '../../categories.ts';
import type { GameRecord } from '../../record.ts';
import { VerticalListRow } from './VerticalListRow.tsx';

/** Lets the rest of the page render first. */
const RENDER_DELAY_MS = 750;
const MAX_GAMES = 3;

/** Other games of the same category, whether or not the child has them. */
export function SimilarGames({
  game: { gameId, categoryName, language },
  navigation,
}: {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
}) {
  const list = useAppSelector((state) => state.games.list);
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setReady(true), RENDER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  const similar = useMemo(
    () =>
      filterGamesForCategory(categoryName, list, language, false)
        .filter((game) => game.gameId !== gameId)
        .slice(0, MAX_GAMES),
    [categoryName, list, language, gameId],
  );
  return (
    <View>
      <Section text={t('games.similarGames')} style={{ marginHorizontal: 16 }} />
      {isReady &&
        similar.map((game) => (
          <VerticalListRow key={game.gameId} game={game} navigation={navigation} />
        ))}
    </View>
  );
}
