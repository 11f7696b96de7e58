import { useEffect, useMemo, useState } from 'react';
import { Alert } from 'react-native';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { useWhileMissing } from '#common/useWhileMissing.ts';
import { noteTouch } from '#games/gameEvents.ts';
import { startLPGameByNumber } from '#games/launcher.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { knowsRetiredGames, learnRetiredGames } from '#games/path/retiredGames.ts';
import type { LPLevel } from '#games/path/slice.ts';
import { gamePictures } from '#games/pictures.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { logError } from '#sdk/analytics/index.ts';
import { Road } from './road/index.tsx';

const NONE: string[] = [];

async function play({ level, gameId = '' }: LPLevel): Promise<void> {
  KavuniSoundController.openGame();
  try {
    await startLPGameByNumber(level, gameId);
  } catch (error) {
    logError('child.path.play', error, { game: gameId });
    Alert.alert(t('premium-pages.errorTitle'), t('no-connection'));
  }
}

function PathOf({ child }: { child: Child }) {
  const dispatch = useAppDispatch();
  const { levels, currentLevel, animLevel, stage } = useAppSelector((state) => state.lp);
  const games = useAppSelector((state) => state.games.listKv);
  const isInGame = useAppSelector((state) => state.games.isInGame);
  const picturesOf = useMemo(() => {
    const known = new Map(
      Object.values(games).map((game) => [game.gameId, gamePictures(game, game.icon)]),
    );
    return (gameId: string) => known.get(gameId) ?? NONE;
  }, [games]);
  const [place, setPlace] = useState(stage === 'animate-progress' ? animLevel : currentLevel);

  const arrive = () => {
    setPlace(currentLevel);
    dispatch({ type: 'LPChangeStage', stage: 'start' });
  };
  return (
    <Road
      levels={levels.slice(1)}
      picturesOf={picturesOf}
      // The child sees itself walk, and not behind a game that still covers the road.
      currentLevel={isInGame ? place : currentLevel}
      from={place}
      color={child.childInfo.color}
      onChoose={(level) => {
        // A switch or a screen reader presses without a touch
        const wasEndMissed = noteTouch();
        // Until then the road stood as before the game: the press was meant for the next level
        if (wasEndMissed && level.level === place && place < currentLevel) return;
        // Two fingers may choose before the page is drawn anew
        if (!store.getState().games.isInGame) play(level);
      }}
      onArrive={arrive}
      onLocked={KavuniSoundController.notClickableClick}
    />
  );
}

/** The road of the selected child's levels. */
export function LearningPathView() {
  const child = useAppSelector((state) => state.common.child);
  const id = child?.id;
  const hasGames = useAppSelector((state) => state.games._games.length > 0);
  const [shown, setShown] = useState<string>();
  // The app may have started without a network.
  const [areGamesSure, setGamesSure] = useState(knowsRetiredGames);
  useWhileMissing(hasGames && !areGamesSure, () => learnRetiredGames().then(setGamesSure));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a level whose game is gone gets another one then
  useEffect(() => {
    // Until then the store may hold no path, or that of another child.
    if (id)
      learningPathData(id)
        .refresh()
        .then(() => setShown(id));
  }, [id, areGamesSure]);
  useEffect(() => {
    if (id && hasGames) learningPathData(id).makeIfEmpty();
  }, [id, hasGames]);
  return child && shown === id ? <PathOf key={id} child={child} /> : null;
}
