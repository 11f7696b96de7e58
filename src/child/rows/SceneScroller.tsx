import { memo, useEffect, useMemo, useRef } from 'react';
import { SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { getFiles } from '#games/files.ts';
import type { GameRecord } from '#games/record.ts';
import { scenesOf } from '#games/scenes.ts';
import { useGameSettings } from '#games/settings/useGameSettings.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { SceneTile } from '../cards/SceneTile.tsx';
import { type OnScroll, Row } from './Row.tsx';

const SIDE_INSET = 2 * Math.floor(0.02 * SCREEN_LONG_SIDE);

interface SceneScrollerProps {
  isOpen: boolean;
  gameId?: string;
  sceneCategory?: string;
  games: readonly GameRecord[];
  onScroll: OnScroll;
  backToCategory: () => void;
}

interface ShownScenes {
  game: GameRecord;
  sceneCategory?: string;
}

/** Keeps showing the game's scenes while the row slides out. */
export const SceneScroller = memo(
  ({ isOpen, gameId, sceneCategory, games, onScroll, backToCategory }: SceneScrollerProps) => {
    const version = useAppSelector((state) => state.config.sceneImageVersion);
    const rewind = useRef<() => void>(null);
    const lastShown = useRef<ShownScenes>(undefined);
    const game = gameId && games.find((other) => other.gameId === gameId);
    const shownScenes = game ? { game, sceneCategory } : lastShown.current;

    useEffect(() => {
      lastShown.current = shownScenes;
    });
    useEffect(() => {
      if (isOpen && IS_ANDROID) rewind.current?.();
    }, [isOpen]);

    const shownId = shownScenes?.game.gameId;
    const [settings] = useGameSettings(shownId ?? '');
    const files = useMemo(
      // Reads the files again when a game has drawn new pictures, which increases `version`
      () =>
        new Map(
          (shownId && version >= 0 ? getFiles(shownId) : []).map((file) => [file.name, file]),
        ),
      [shownId, version],
    );

    return (
      <Row
        testID="sceneRow"
        isOpen={isOpen}
        side="below"
        insets={[SIDE_INSET, SIDE_INSET + 20]}
        rewind={rewind}
        onScroll={onScroll}
        onFlingDown={backToCategory}
      >
        {shownScenes &&
          scenesOf(shownScenes.game, shownScenes.sceneCategory, settings).map((scene) => (
            <SceneTile
              key={scene.id}
              game={shownScenes.game}
              scene={scene}
              file={files.get(scene.id)}
            />
          ))}
      </Row>
    );
  },
);
