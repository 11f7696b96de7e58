import { levelStarCount } from '#games/stars.ts';
import { fromBase64 } from '#messages/base64.ts';
import { StartGame } from '#messages/generated/family/game_bridge.ts';
import { fromUtf8 } from '#messages/text.ts';
import { emit } from '../modules/events.ts';
import { AppState } from '../page/appState.ts';
import { BackHandler } from '../page/backHandler.ts';
import { receiveLink } from '../page/linking.ts';
import { watchCamera } from './camera.ts';
import { getGamesUrl, prepareVersion, releaseFiles } from './gameFiles.ts';
import { queueReport } from './outbox.ts';
import { askToRetry, showLoading, showPauseMenu, showResult } from './pages.ts';
import { completeLevel, findNextLevel, levelOf } from './path.ts';
import { type EndReason, type PlayResult, startPlay } from './play.ts';
import { saveSceneImage } from './scenePicture.ts';
import { openScreen } from './screen.ts';

/** The loading screen is shown only if finding or downloading the game's files takes longer than this. */
const LOADING_DELAY_MS = 300;
const PNG_PREFIX = 'data:image/png;base64,';
const BOARDS_LINK = 'kavunifamily://app/aac';

function parseSettings(settings: Uint8Array): Record<string, unknown> {
  try {
    return Object(JSON.parse(fromUtf8(settings)));
  } catch {
    return {};
  }
}

/** Covers the app. `run` plays games until the child returns to the app. */
function openSession(firstGame: StartGame, hasCamera: boolean) {
  const { child, translations: texts } = firstGame;
  const childId = child?.id ?? '';
  const gamesUrl = getGamesUrl();
  const queue: StartGame[] = [];
  /** Kinds of changed data, and seconds of play, since the last `KavuniGameEnd` event. */
  const unreportedPlay = { updated: new Set<string>(), duration: 0 };
  const savedStates = new Map<string, string>();
  const progress = { level: child?.level || 1, stars: child?.levelStarCount ?? 0 };
  let play: ReturnType<typeof startPlay> | undefined;
  let isMenuOpen = false;

  let endSession = (_reason: EndReason) => {};
  const sessionEnd = new Promise<EndReason>((resolve) => {
    endSession = resolve;
  });

  const screen = openScreen({ label: texts.paused ?? '', onHeld: openPauseMenu });
  if (firstGame.frame) screen.growFrom(firstGame.frame);

  const isPaused = () => isMenuOpen || AppState.currentState !== 'active';
  function updatePause(): void {
    screen.setPaused(isPaused());
    if (isPaused()) play?.pause();
    else play?.resume();
  }

  async function openPauseMenu(): Promise<void> {
    if (isMenuOpen) return;
    isMenuOpen = true;
    updatePause();
    const choice = await showPauseMenu(screen, texts);
    isMenuOpen = false;
    if (choice === 'resume') updatePause();
    else endSession(choice);
  }

  const subscriptions = [
    BackHandler.addEventListener('hardwareBackPress', () => {
      screen.showHint();
      return true;
    }),
    AppState.addEventListener('change', updatePause),
  ];

  function reportEvent(event: string, data: object): void {
    if (child?.id) queueReport(child.parentId, event, { childId, ...data });
  }

  function saveDrawing({ game, manifest }: StartGame, sceneId: unknown, image: string): void {
    if (!game || !image.startsWith(PNG_PREFIX)) return;
    const png = image.slice(PNG_PREFIX.length);
    reportEvent('game:drawing', { gameId: game.gameId, image: png });
    const option = manifest?.options[String(sceneId)];
    if (!option?.scene?.canOverrideImage) return;
    saveSceneImage(game.gameId, option.id, fromBase64(png));
    unreportedPlay.updated.add('scene_logo');
  }

  /**
   * Installs a missing game. Returns its URL, or `undefined` if the child has left or another game was
   * opened.
   */
  async function findGameUrl({ game }: StartGame): Promise<string | undefined> {
    const { gameId = '', version = '', image = '' } = game ?? {};
    const leaving = sessionEnd.then(() => undefined);
    for (;;) {
      const loadingTimer = setTimeout(
        async () => showLoading(screen, (await gamesUrl) + image),
        LOADING_DELAY_MS,
      );
      try {
        const playableVersion = await Promise.race([prepareVersion(gameId, version), leaving]);
        return playableVersion && `${await gamesUrl}/${gameId}/${playableVersion}`;
      } catch (error) {
        console.warn('failed to load the game:', error);
        clearTimeout(loadingTimer);
        const choice = await Promise.race([askToRetry(screen), leaving]);
        if (choice !== 'again') return undefined;
      } finally {
        clearTimeout(loadingTimer);
      }
    }
  }

  async function playOnce(
    message: StartGame,
    pathLevel: number,
  ): Promise<[EndReason, PlayResult?]> {
    const { game, manifest } = message;
    const gameId = game?.gameId ?? '';
    screen.setColor(game?.color ?? '');
    const gameUrl = await findGameUrl(message);
    // The session may have ended because another game was opened during the download.
    if (!gameUrl) return [await Promise.race([sessionEnd, 'leave' as const])];
    const settings = {
      ...parseSettings(message.settings),
      ...(pathLevel && levelOf(childId, pathLevel)?.optionsExtra),
    };
    const frame = screen.load(`${gameUrl}/${manifest?.main || 'index.html'}`);
    let closeCamera = () => {};
    play = startPlay(
      frame,
      {
        language: game?.language ?? 'en',
        settings,
        localState: savedStates.get(gameId) ?? fromUtf8(message.localSettings),
        child: { firstName: child?.firstname ?? '', sound: child?.sound ?? true },
        ...(pathLevel && { level: pathLevel }),
      },
      {
        onReady() {
          screen.uncover();
          frame.focus();
        },
        onSave(data) {
          savedStates.set(gameId, data);
          emit('SaveLocalSettings', { game: gameId, data });
        },
        onDrawing: (image) => saveDrawing(message, settings.scene, image),
        onCameraRequest(send) {
          closeCamera();
          if (hasCamera) closeCamera = watchCamera(send);
        },
      },
    );
    if (isPaused()) play.pause();
    const endReason = await Promise.race([play.endReason, sessionEnd]);
    const result = play.close();
    play = undefined;
    closeCamera();
    return [endReason, result];
  }

  function recordPlay(
    message: StartGame,
    pathLevel: number,
    isFinished: boolean,
    result: PlayResult,
  ): void {
    const { seconds, stars, items } = result;
    unreportedPlay.duration += seconds;
    if (stars) emit('StarsEarned', { stars });
    if (pathLevel && isFinished) {
      completeLevel(childId, pathLevel, stars);
      unreportedPlay.updated.add('learning_path');
    }
    const gameId = message.game?.gameId;
    reportEvent('game:played', { gameId, seconds, score: stars, items });
  }

  function emitGameEnd(isQuit: boolean): void {
    const { duration, updated } = unreportedPlay;
    emit('KavuniGameEnd', { isQuit, duration, updated: [...updated] });
    unreportedPlay.duration = 0;
    updated.clear();
  }

  /**
   * Adds stars by the same rules as the app: a child gains at most one level at a time, and on the last level
   * the progress bar is full.
   */
  function addStars(stars: number) {
    const starsNeeded = () => levelStarCount(progress.level + 1);
    const levelProgress = () => (starsNeeded() ? Math.min(progress.stars / starsNeeded(), 1) : 1);
    const oldProgress = levelProgress();
    progress.stars += stars;
    const isLevelUp = starsNeeded() > 0 && progress.stars >= starsNeeded();
    if (isLevelUp) {
      progress.stars -= starsNeeded();
      progress.level += 1;
    }
    return {
      stars,
      level: progress.level,
      oldProgress: isLevelUp ? 0 : oldProgress,
      newProgress: levelProgress(),
      isLevelUp,
    };
  }

  async function run(): Promise<void> {
    let game = firstGame;
    let pathLevel = firstGame.lpMode ? firstGame.lpLevel : 0;
    let endReason: EndReason;
    for (;;) {
      const [reason, result] = await playOnce(game, pathLevel);
      endReason = reason;
      if (result) recordPlay(game, pathLevel, endReason === 'end', result);
      if (endReason !== 'end') break;
      emitGameEnd(false);

      const next = firstGame.disableGameJump ? undefined : queue[0];
      const nextLevel =
        (next && pathLevel && findNextLevel(childId, pathLevel, next.game?.gameId ?? '')?.level) ||
        0;
      const won = addStars(result?.stars ?? 0);
      const image = next && (await gamesUrl) + next.game?.image;
      const choice = await Promise.race([
        showResult(screen, {
          ...won,
          texts,
          next: image ? { image, pathLevel: nextLevel } : undefined,
          isOnPath: firstGame.lpMode,
        }),
        sessionEnd,
      ]);
      if (choice === 'next' && next) {
        queue.shift();
        game = next;
        pathLevel = nextLevel;
      } else if (choice !== 'again') {
        endReason = choice as EndReason;
        break;
      }
    }
    for (const subscription of subscriptions) subscription.remove();
    screen.close();
    // If another game has replaced this one, this would release the files of the new game.
    if (endReason !== 'replaced') releaseFiles();
    emitGameEnd(endReason !== 'replaced');
    if (endReason === 'settings') emit('OpenGameSettings', { game: game.game?.gameId });
    if (endReason === 'boards') receiveLink(BOARDS_LINK);
  }

  return { queue, run, replace: () => endSession('replaced') };
}

let currentSession: ReturnType<typeof openSession> | undefined;

const decodeGame = (message: string) => StartGame.decode(fromBase64(message));

/** Opens a game on top of the app, and closes the one that is open. */
export function open(message: string, hasCamera: boolean): void {
  currentSession?.replace();
  const session = openSession(decodeGame(message), hasCamera);
  currentSession = session;
  session.run().finally(() => {
    if (currentSession === session) currentSession = undefined;
  });
}

export const addToQueue = (message: string): void => {
  currentSession?.queue.push(decodeGame(message));
};
