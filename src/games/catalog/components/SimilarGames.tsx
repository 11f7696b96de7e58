import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { Section } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { filterGamesForCategory } from '../../categories.ts';
import type { GameRecord } from '../../record.ts';
import { VerticalListRow } from './VerticalListRow.tsx';

/** The page above comes first. */
const DELAY = 750;
const MOST = 3;

/** Others of the same category, whether or not the child has them. */
export function SimilarGames({
  game: { gameId, categoryName, language },
  navigation,
}: {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
}) {
  const list = useAppSelector((state) => state.games.list);
  const [isUp, setUp] = useState(false);
  useEffect(() => {
    const waiting = setTimeout(() => setUp(true), DELAY);
    return () => clearTimeout(waiting);
  }, []);
  const similar = useMemo(
    () =>
      filterGamesForCategory(categoryName, list, language, false)
        .filter((game) => game.gameId !== gameId)
        .slice(0, MOST),
    [categoryName, list, language, gameId],
  );
  return (
    <View>
      <Section text={t('games.similarGames')} style={{ marginHorizontal: 16 }} />
      {isUp &&
        similar.map((game) => (
          <VerticalListRow key={game.gameId} game={game} navigation={navigation} />
        ))}
    </View>
  );
}
