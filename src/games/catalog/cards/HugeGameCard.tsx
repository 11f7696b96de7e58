import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { openGameAndNavigate } from '../../actions.ts';
import { GameActionButton } from '../components/GameActionButton.tsx';
import { type GameInput, useGame } from '../components/GameIconCard.tsx';
import { gameRow } from '../components/GameRowTile.tsx';
import { GameStateIcon, stateOf } from '../components/GameStateIcon.tsx';

/** Returns a card width that leaves a part of the next card visible. */
export function useCardWidth(): number {
  const { width, height } = useWindowDimensions();
  return Math.min(width, height) - 1.5 * FAMILY_MARGIN;
}

const pickImage = (images: string[]) => images[Math.min(images.length - 1, 2)];

interface HugeGameCardProps extends GameInput {
  navigation: Pick<Navigation, 'navigate'>;
  width?: number;
}

export function HugeGameCard({ navigation, width, ...gameInput }: HugeGameCardProps) {
  const dispatch = useAppDispatch();
  const cardWidth = useCardWidth();
  const game = useGame(gameInput);
  if (!game) return null;
  const open = () => dispatch(openGameAndNavigate(game, navigation));
  const image = pickImage(game.images);
  return (
    <View style={{ width: width ?? cardWidth }}>
      <View style={styles.head}>
        <View style={styles.about}>
          <RowWithSubtitle
            accessibilityRole="button"
            title={game.visibleName}
            titleNumberOfLines={2}
            titleStyle={gameRow.title}
            subtitle={game.categoryTitle}
            subtitleNumberOfLines={1}
            onPress={open}
            style={styles.row}
            LeftElement={
              <View>
                <FirstImage
                  urls={[game.icon]}
                  cache="force-cache"
                  resizeMode="contain"
                  style={gameRow.icon}
                />
                <GameStateIcon state={stateOf(game)} />
              </View>
            }
          />
        </View>
        {/* Not inside the row: on iOS, a screen reader can't reach a button inside another button */}
        <GameActionButton game={game} navigation={navigation} />
      </View>
      {image && (
        <Pressable accessibilityRole="button" accessibilityLabel={game.visibleName} onPress={open}>
          <FirstImage urls={[image]} cache="force-cache" style={styles.image} />
        </Pressable>
      )}
      <KavuniText variant="caption" color="textSecondary" style={styles.summary}>
        {game.summary}
      </KavuniText>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 16 },
  about: { flex: 1 },
  row: { paddingHorizontal: 0 },
  image: { aspectRatio: 4 / 3, marginRight: 16, borderRadius: 20, backgroundColor: '#f6f6f6' },
  summary: { marginTop: 12, marginRight: 16 },
});
