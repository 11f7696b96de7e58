import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CHILD_CARD_BORDER_RADIUS } from '#app/constants/layout.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { gameImageUrls } from '#games/pictures.ts';
import type { GameRecord } from '#games/record.ts';
import { sceneCategoriesOf, sceneTitle } from '#games/scenes.ts';
import { TouchableOpacity } from '#packages/kavuni-ui/index.ts';

const MARGIN = 6;

interface SceneCategoriesProps {
  game: GameRecord;
  open: (sceneCategory: string, gameId: string) => void;
}

/** Shows the categories as piles of cards in two rows. */
export function SceneCategories({ game, open }: SceneCategoriesProps) {
  const [height, setHeight] = useState(0);
  const piles = sceneCategoriesOf(game);
  // Two piles and their margins must fit into the height, or each pile would get its own column.
  const pileSize = Math.floor(Math.min(0.45 * height, height / 2 - 2 * MARGIN));
  // A view with `flexWrap` doesn't widen for further columns
  const width = Math.ceil(piles.length / 2) * pileSize;
  return (
    <View
      style={[styles.box, { width }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {height > 0 &&
        piles.map((pile) => (
          <TouchableOpacity
            key={pile.id}
            testID={`sceneCategory-${pile.id}`}
            accessibilityRole="button"
            accessibilityLabel={sceneTitle(game, pile)}
            style={{ width: pileSize, height: pileSize, marginVertical: MARGIN }}
            onPress={() => {
              KavuniSoundController.tap();
              open(pile.id, game.gameId);
            }}
          >
            <View style={[styles.strip, styles.second]} />
            <View style={[styles.strip, styles.first]} />
            <FirstImage
              urls={gameImageUrls(game, game.urlRoot + pile.image)}
              style={styles.picture}
              resizeMode="contain"
            />
          </TouchableOpacity>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: '95%', flexWrap: 'wrap', alignContent: 'flex-start', justifyContent: 'center' },
  picture: {
    width: '90%',
    aspectRatio: 1,
    marginHorizontal: 6,
    borderRadius: CHILD_CARD_BORDER_RADIUS / 1.5,
    borderWidth: 5,
    borderColor: 'white',
    backgroundColor: 'white',
  },
  strip: {
    position: 'absolute',
    height: 16,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
  },
  first: { left: '10%', right: '10%', top: '90%', marginTop: -12, backgroundColor: '#fef1ea' },
  second: { left: '15%', right: '15%', top: '90%', marginTop: -8, backgroundColor: '#fee5d8' },
});
