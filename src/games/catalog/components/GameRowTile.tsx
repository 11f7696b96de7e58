import { StyleSheet, useWindowDimensions } from 'react-native';
import { IS_SMALL } from '#app/constants/layout.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { useIsWide } from '#common/useIsWide.ts';
import { t } from '#i18n/lookup.ts';
import { Button } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { openGameAndNavigate } from '../../actions.ts';
import type { GameRecord } from '../../record.ts';

interface GameRowTileProps {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
}

const ICON_SIZE = IS_SMALL ? 60 : 80;

/** Sizes that leave room for long words, as in German names, between icon and button. */
export const gameRow = StyleSheet.create({
  icon: { width: ICON_SIZE, height: ICON_SIZE, marginRight: IS_SMALL ? 10 : 16, borderRadius: 18 },
  title: { fontSize: IS_SMALL ? 16 : 18 },
});

/** Minimum width of a column if there are two, so that the longest words fit. */
const MIN_HALF_WIDTH = 360;

export function useRowWidth(): number {
  const { width, height } = useWindowDimensions();
  const shortSide = Math.min(width, height);
  return useIsWide() ? Math.max(shortSide / 2, MIN_HALF_WIDTH) - 16 : shortSide - 32;
}

/** The row's button opens the game's page. */
export function GameRowTile({ game, navigation }: GameRowTileProps) {
  const dispatch = useAppDispatch();
  const width = useRowWidth();
  return (
    <RowWithSubtitle
      style={{ width }}
      title={game.visibleName}
      titleNumberOfLines={2}
      titleStyle={gameRow.title}
      subtitle={game.categoryTitle}
      subtitleNumberOfLines={1}
      LeftElement={
        <FirstImage
          urls={[game.icon]}
          cache="force-cache"
          resizeMode="contain"
          style={gameRow.icon}
        />
      }
      RightElement={
        <Button
          size="small"
          apperance="subtle"
          title={t('games.action.view')}
          style={styles.button}
          accessibilityLabel={`${t('games.action.view')} ${game.visibleName}`}
          onPress={() => dispatch(openGameAndNavigate(game, navigation))}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  button: { marginLeft: 8, ...(IS_SMALL && { paddingHorizontal: 12 }) },
});
