import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { findGame } from '../../findGame.ts';
import type { GameRecord } from '../../record.ts';
import { GameRowTile, useRowWidth } from './GameRowTile.tsx';
import { Strip } from './Strip.tsx';

interface GameScrollerRawProps {
  title: string;
  subtitle?: string;
  /** Ids or unique names. Games that are not in the store's list are left out. */
  gameIds?: readonly string[];
  /** Ignored if `gameIds` is given. */
  games?: readonly (GameRecord | undefined)[];
  navigation: Pick<Navigation, 'navigate'>;
}

/** A horizontal list with two games in each column. */
export function GameScrollerRaw({
  title,
  subtitle,
  gameIds,
  games = [],
  navigation,
}: GameScrollerRawProps) {
  const list = useAppSelector((state) => state.games.list);
  const width = useRowWidth();
  const shownGames = gameIds
    ? gameIds.flatMap((id) => findGame(list, id) ?? [])
    : games.flatMap((game) => (game && findGame(list, game.gameId) ? [game] : []));
  if (!shownGames.length) return null;
  const columns = Array.from({ length: Math.ceil(shownGames.length / 2) }, (_, i) =>
    shownGames.slice(2 * i, 2 * i + 2),
  );
  return (
    <View style={styles.strip}>
      <KavuniText variant="title2" accessibilityRole="header" style={styles.text}>
        {title}
      </KavuniText>
      {subtitle ? (
        <KavuniText variant="body" color="textSecondary" style={styles.text}>
          {subtitle}
        </KavuniText>
      ) : null}
      <Strip
        items={columns}
        getKey={([upper]) => upper.gameId}
        itemWidth={width}
        renderItem={(column) => (
          <View style={{ width }}>
            {column.map((game, row) => (
              <Fragment key={game.gameId}>
                {row > 0 && <Divider size="thin" position="center" />}
                <GameRowTile game={game} navigation={navigation} />
              </Fragment>
            ))}
          </View>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { paddingTop: 24, paddingBottom: 8 },
  text: { marginHorizontal: 16 },
});
