import { useEffect, useMemo, useState } from 'react';
import { Alert } from 'react-native';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { useFetchWhileMissing } from '#common/useWhileMissing.ts';
import { detectMissedGameEnd } from '#games/gameEvents.ts';
import { startLPGameByNumber } from '#games/launcher.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { fetchRetiredGames, hasFetchedRetiredGames } from '#games/path/retiredGames.ts';
import type { LPLevel } from '#games/path/slice.ts';
import { gameImageUrls } from '#games/pictures.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { logError } from '#sdk/analytics/index.ts';
import { Road } from './road/index.tsx';

const NO_IMAGES: string[] = [];

async function play({ level, gameId = '' }: LPLevel): Promise<void> {
  KavuniSoundController.openGame();
  try {
    await startLPGameByNumber(level, gameId);
  } catch (error) {
    logError('child.path.play', error, { game: gameId });
    Alert.alert(t('premium-pages.errorTitle'), t('no-connection'));
  }
}

function ChildPath({ child }: { child: Child }) {
  const dispatch = useAppDispatch();
  const { levels, currentLevel, animLevel, stage } = useAppSelector((state) => state.lp);
  const games = useAppSelector((state) => state.games.listKv);
  const isInGame = useAppSelector((state) => state.games.isInGame);
  const picturesOf = useMemo(() => {
    const imagesByGame = new Map(
      Object.values(games).map((game) => [game.gameId, gameImageUrls(game, game.icon)]),
    );
    return (gameId: string) => imagesByGame.get(gameId) ?? NO_IMAGES;
  }, [games]);
  const [walkerLevel, setWalkerLevel] = useState(
    stage === 'animate-progress' ? animLevel : currentLevel,
  );

  const finishWalk = () => {
    setWalkerLevel(currentLevel);
    dispatch({ type: 'LPChangeStage', stage: 'start' });
  };
  return (
    <Road
      levels={levels.slice(1)}
      picturesOf={picturesOf}
      // While a game covers the road, keep the old level, or the child misses the avatar's walk.
      currentLevel={isInGame ? walkerLevel : currentLevel}
      from={walkerLevel}
      color={child.childInfo.color}
      onChoose={(level) => {
        // `RootApp` calls this at each touch, but screen readers press buttons without a touch
        const wasEndMissed = detectMissedGameEnd();
        // Ignore a press on the completed level that the road still showed as the next one
        if (wasEndMissed && level.level === walkerLevel && walkerLevel < currentLevel) return;
        // Two fingers can press levels before the next render, so check the store
        if (!store.getState().games.isInGame) play(level);
      }}
      onArrive={finishWalk}
      onLocked={KavuniSoundController.notClickableClick}
    />
  );
}

export function LearningPathView() {
  const child = useAppSelector((state) => state.common.child);
  const id = child?.id;
  const hasGames = useAppSelector((state) => state.games._games.length > 0);
  const [loadedChildId, setLoadedChildId] = useState<string>();
  // After a start without a network, the app doesn't know yet which games are retired.
  const [areRetiredGamesKnown, setRetiredGamesKnown] = useState(hasFetchedRetiredGames);
  useFetchWhileMissing(hasGames && !areRetiredGamesKnown, () =>
    fetchRetiredGames().then(setRetiredGamesKnown),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: `refresh` replaces retired games
  useEffect(() => {
    // Until `refresh` has finished, the store may hold no path, or another child's.
    if (id)
      learningPathData(id)
        .refresh()
        .then(() => setLoadedChildId(id));
  }, [id, areRetiredGamesKnown]);
  useEffect(() => {
    if (id && hasGames) learningPathData(id).ensureLevels();
  }, [id, hasGames]);
  return child && loadedChildId === id ? <ChildPath key={id} child={child} /> : null;
}
