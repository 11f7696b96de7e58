import { levelStarCount } from '#games/stars.ts';
import { fromBase64 } from '#messages/base64.ts';
import { StartGame } from '#messages/generated/family/game_bridge.ts';
import { fromUtf8 } from '#messages/text.ts';
import { emit } from '../modules/events.ts';
import { AppState } from '../page/appState.ts';
import { BackHandler } from '../page/backHandler.ts';
import { receiveLink } from '../page/linking.ts';
import { watch } from './camera.ts';
import { prepareVersion, releaseFiles, rootOfGames } from './gameFiles.ts';
import { report } from './outbox.ts';
import { askAgain, askPaused, rest, showWaiting } from './pages.ts';
import { completeLevel, levelOf, nextLevelWith } from './path.ts';
import { type Ending, startPlay, type Tally } from './play.ts';
import { keepScenePicture } from './scenePicture.ts';
import { openScreen } from './screen.ts';

/** What comes sooner needs no picture to wait with. */
const WAITING_MS = 300;
const PNG = 'data:image/png;base64,';
const BOARDS = 'kavunifamily://app/aac';

function parse(settings: Uint8Array): Record<string, unknown> {
  try {
    return Object(JSON.parse(fromUtf8(settings)));
  } catch {
    return {};
  }
}

/** From the first game to the moment when the child is back in the app. */
function openSession(first: StartGame, hasCamera: boolean) {
  const { child, translations: texts } = first;
  const childId = child?.id ?? '';
  const root = rootOfGames();
  const queue: StartGame[] = [];
  /** What the app has not been told yet: what the games have changed, and how long they were played. */
  const untold = { updated: new Set<string>(), duration: 0 };
  const savedStates = new Map<string, string>();
  const progress = { level: child?.level || 1, stars: child?.levelStarCount ?? 0 };
  let play: ReturnType<typeof startPlay> | undefined;
  let isAsking = false;

  /** Ends the session from wherever it stands. */
  let leave = (_ending: Ending) => {};
  const left = new Promise<Ending>((resolve) => {
    leave = resolve;
  });

  const screen = openScreen({ label: texts.paused ?? '', onHeld: pause });
  if (first.frame) screen.growFrom(first.frame);

  const isStill = () => isAsking || AppState.currentState !== 'active';
  /** Holds or frees what is going on: a game, or the wait for the next one. */
  function settleDown(): void {
    screen.setStill(isStill());
    if (isStill()) play?.pause();
    else play?.resume();
  }

  async function pause(): Promise<void> {
    if (isAsking) return;
    isAsking = true;
    settleDown();
    const choice = await askPaused(screen, texts);
    isAsking = false;
    if (choice === 'resume') settleDown();
    else leave(choice);
  }

  const subscriptions = [
    BackHandler.addEventListener('hardwareBackPress', () => {
      screen.hint();
      return true;
    }),
    AppState.addEventListener('change', settleDown),
  ];

  function tell(event: string, what: object): void {
    if (child?.id) report(child.parentId, event, { childId, ...what });
  }

  function keepDrawing({ game, manifest }: StartGame, scene: unknown, image: string): void {
    if (!game || !image.startsWith(PNG)) return;
    const png = image.slice(PNG.length);
    tell('game:drawing', { gameId: game.gameId, image: png });
    const option = manifest?.options[String(scene)];
    if (!option?.scene?.canOverrideImage) return;
    keepScenePicture(game.gameId, option.id, fromBase64(png));
    untold.updated.add('scene_logo');
  }

  /** The address of a game's files, or nothing when the child has left meanwhile. */
  async function filesOf({ game }: StartGame): Promise<string | undefined> {
    const { gameId = '', version = '', image = '' } = game ?? {};
    const gone = left.then(() => undefined);
    for (;;) {
      const waiting = setTimeout(async () => showWaiting(screen, (await root) + image), WAITING_MS);
      try {
        const there = await Promise.race([prepareVersion(gameId, version), gone]);
        return there && `${await root}/${gameId}/${there}`;
      } catch (error) {
        console.warn('the game cannot be had:', error);
        clearTimeout(waiting);
        const choice = await Promise.race([askAgain(screen), gone]);
        if (choice !== 'again') return undefined;
      } finally {
        clearTimeout(waiting);
      }
    }
  }

  async function playOnce(message: StartGame, step: number): Promise<[Ending, Tally?]> {
    const { game, manifest } = message;
    const gameId = game?.gameId ?? '';
    screen.setColor(game?.color ?? '');
    const files = await filesOf(message);
    // Another game may have taken the place of one that was still being fetched.
    if (!files) return [await Promise.race([left, 'leave' as const])];
    const settings = {
      ...parse(message.settings),
      ...(step && levelOf(childId, step)?.optionsExtra),
    };
    const frame = screen.load(`${files}/${manifest?.main || 'index.html'}`);
    let closeCamera = () => {};
    play = startPlay(
      frame,
      {
        language: game?.language ?? 'en',
        settings,
        localState: savedStates.get(gameId) ?? fromUtf8(message.localSettings),
        child: { firstName: child?.firstname ?? '', sound: child?.sound ?? true },
        ...(step && { level: step }),
      },
      {
        onReady() {
          screen.uncover();
          frame.focus();
        },
        save(data) {
          savedStates.set(gameId, data);
          emit('SaveLocalSettings', { game: gameId, data });
        },
        draw: (image) => keepDrawing(message, settings.scene, image),
        openCamera(send) {
          closeCamera();
          if (hasCamera) closeCamera = watch(send);
        },
      },
    );
    if (isStill()) play.pause();
    const ending = await Promise.race([play.ending, left]);
    const tally = play.close();
    play = undefined;
    closeCamera();
    return [ending, tally];
  }

  function settle(message: StartGame, step: number, isDone: boolean, tally: Tally): void {
    const { seconds, stars, items } = tally;
    untold.duration += seconds;
    if (stars) emit('StarsEarned', { stars });
    if (step && isDone) {
      completeLevel(childId, step, stars);
      untold.updated.add('learning_path');
    }
    const gameId = message.game?.gameId;
    tell('game:played', { gameId, seconds, score: stars, items });
  }

  function tellEnd(isQuit: boolean): void {
    const { duration, updated } = untold;
    emit('KavuniGameEnd', { isQuit, duration, updated: [...updated] });
    untold.duration = 0;
    updated.clear();
  }

  /** As the app counts: at most one level at a time. At the last one the bar is full, as the app's. */
  function addStars(stars: number) {
    const needed = () => levelStarCount(progress.level + 1);
    const share = () => (needed() ? Math.min(progress.stars / needed(), 1) : 1);
    const from = share();
    progress.stars += stars;
    const isLevelUp = needed() > 0 && progress.stars >= needed();
    if (isLevelUp) {
      progress.stars -= needed();
      progress.level += 1;
    }
    return { stars, level: progress.level, from: isLevelUp ? 0 : from, to: share(), isLevelUp };
  }

  async function run(): Promise<void> {
    let game = first;
    let step = first.lpMode ? first.lpLevel : 0;
    let ending: Ending;
    for (;;) {
      const [how, tally] = await playOnce(game, step);
      ending = how;
      if (tally) settle(game, step, ending === 'end', tally);
      if (ending !== 'end') break;
      tellEnd(false);

      const next = first.disableGameJump ? undefined : queue[0];
      const nextStep =
        (next && step && nextLevelWith(childId, step, next.game?.gameId ?? '')?.level) || 0;
      const won = addStars(tally?.stars ?? 0);
      const image = next && (await root) + next.game?.image;
      const choice = await Promise.race([
        rest(screen, {
          ...won,
          texts,
          next: image ? { image, step: nextStep } : undefined,
          isOnPath: first.lpMode,
        }),
        left,
      ]);
      if (choice === 'next' && next) {
        queue.shift();
        game = next;
        step = nextStep;
      } else if (choice !== 'again') {
        ending = choice as Ending;
        break;
      }
    }
    for (const subscription of subscriptions) subscription.remove();
    screen.close();
    // What replaced it is being played by now.
    if (ending !== 'replaced') releaseFiles();
    tellEnd(ending !== 'replaced');
    if (ending === 'settings') emit('OpenGameSettings', { game: game.game?.gameId });
    if (ending === 'boards') receiveLink(BOARDS);
  }

  return { queue, run, replace: () => leave('replaced') };
}

let current: ReturnType<typeof openSession> | undefined;

const read = (message: string) => StartGame.decode(fromBase64(message));

/** Opens a game over the app; a second one takes the place of the first. */
export function open(message: string, hasCamera: boolean): void {
  current?.replace();
  const session = openSession(read(message), hasCamera);
  current = session;
  session.run().finally(() => {
    if (current === session) current = undefined;
  });
}

export const addToQueue = (message: string): void => {
  current?.queue.push(read(message));
};
