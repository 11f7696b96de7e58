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

export interface GameRowTileProps {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
}

const ICON = IS_SMALL ? 60 : 80;

/** Between its icon and a button, a name has room for long words, as German ones are. */
export const gameRow = StyleSheet.create({
  icon: { width: ICON, height: ICON, marginRight: IS_SMALL ? 10 : 16, borderRadius: 18 },
  title: { fontSize: IS_SMALL ? 16 : 18 },
});

/** With room for the longest words of a name. */
const HALF = 360;

export function useRowWidth(): number {
  const { width, height } = useWindowDimensions();
  const short = Math.min(width, height);
  return useIsWide() ? Math.max(short / 2, HALF) - 16 : short - 32;
}

/** A game as a row whose button leads to its page. */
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
          addresses={[game.icon]}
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
