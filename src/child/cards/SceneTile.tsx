import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CHILD_CARD_BORDER_RADIUS } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import type { GameFile } from '#games/files.ts';
import { gameImageUrls } from '#games/pictures.ts';
import type { GameRecord } from '#games/record.ts';
import { sceneTitle } from '#games/scenes.ts';
import type { GameOption } from '#messages/generated/apipb/game.ts';
import { TouchableOpacity } from '#packages/kavuni-ui/index.ts';
import { play, withFrame } from '../play.ts';

interface SceneTileProps {
  game: GameRecord;
  scene: GameOption;
  /** The family's own picture for this scene. */
  file?: GameFile;
}

export function SceneTile({ game, scene, file }: SceneTileProps) {
  const tile = useRef<View>(null);
  const version = useAppSelector((state) => state.config.sceneImageVersion);
  const pictures = gameImageUrls(game, game.urlRoot + scene.image);
  // A game can redraw the picture without changing `url`. `version` makes the URL new, or the
  // old picture would be taken from the image cache.
  if (scene.scene?.canOverrideImage && file) pictures.unshift(`${file.url}-${version}`);
  const [imageUrl = ''] = pictures;
  const start = () =>
    withFrame(tile.current, { color: game.backgroundColor, imageUrl }, (frame) =>
      play(
        game,
        'child-game-with-scene',
        { gameid: game.gameId, scene: scene.id },
        { extra: { scene: scene.id }, frame },
      ),
    );
  return (
    <TouchableOpacity
      testID={`scene-${scene.id}`}
      accessibilityRole="button"
      accessibilityLabel={sceneTitle(game, scene)}
      style={styles.touch}
      onPress={start}
    >
      <View ref={tile} collapsable={false} style={styles.tile}>
        <FirstImage urls={pictures} style={styles.picture} />
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  touch: { height: '90%', aspectRatio: 1, marginHorizontal: 12 },
  tile: { flex: 1, padding: 6, borderRadius: CHILD_CARD_BORDER_RADIUS, backgroundColor: 'white' },
  picture: { width: '100%', height: '100%', borderRadius: CHILD_CARD_BORDER_RADIUS - 6 },
});
