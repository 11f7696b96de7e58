import { memo, useEffect, useMemo, useRef } from 'react';
import { View } from 'react-native';
import { SCREEN_LONG } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { getFiles } from '#games/files.ts';
import type { GameRecord } from '#games/record.ts';
import { scenesOf } from '#games/scenes.ts';
import { useGameSettings } from '#games/settings/useGameSettings.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { SceneTile } from '../cards/SceneTile.tsx';
import { type OnScroll, Row } from './Row.tsx';

const EDGE = 2 * Math.floor(0.02 * SCREEN_LONG);

interface SceneScrollerProps {
  isOpen: boolean;
  /** The game whose scenes are shown. */
  gameId?: string;
  sceneCategory?: string;
  games: readonly GameRecord[];
  onScroll: OnScroll;
  backToCategory: () => void;
}

interface Shown {
  game: GameRecord;
  sceneCategory?: string;
}

/** The scenes of one game. It keeps the last ones while it slides away. */
export const SceneScroller = memo(
  ({ isOpen, gameId, sceneCategory, games, onScroll, backToCategory }: SceneScrollerProps) => {
    const version = useAppSelector((state) => state.config.sceneImageVersion);
    const rewind = useRef<() => void>(null);
    const last = useRef<Shown>(undefined);
    const game = gameId && games.find((other) => other.gameId === gameId);
    const shown = game ? { game, sceneCategory } : last.current;

    useEffect(() => {
      last.current = shown;
    });
    useEffect(() => {
      if (isOpen && IS_ANDROID) rewind.current?.();
    }, [isOpen]);

    const shownId = shown?.game.gameId;
    const [settings] = useGameSettings(shownId ?? '');
    const files = useMemo(
      // A game that has drawn new pictures raises the version
      () => new Map((shownId && version >= 0 ? getFiles(shownId) : []).map((f) => [f.name, f])),
      [shownId, version],
    );

    return (
      <Row
        testID="sceneRow"
        isOpen={isOpen}
        side="below"
        insets={[EDGE, EDGE]}
        rewind={rewind}
        onScroll={onScroll}
        onFlingDown={backToCategory}
      >
        {shown &&
          scenesOf(shown.game, shown.sceneCategory, settings).map((scene) => (
            <SceneTile key={scene.id} game={shown.game} scene={scene} file={files.get(scene.id)} />
          ))}
        <View style={{ width: 20 }} />
      </Row>
    );
  },
);
