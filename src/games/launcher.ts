import { changePageToAAC, navigationPush } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { url } from '#app/navigation/address.ts';
import { answerTo } from '#app/navigation/missingConsent.ts';
import { type AppState, store } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { textsAt } from '#i18n/lookup.ts';
import { toBase64 } from '#messages/base64.ts';
import type { GameOption, GameRelease } from '#messages/generated/apipb/game.ts';
import {
  type Frame,
  type ProvisionerGame,
  StartGame,
} from '#messages/generated/family/game_bridge.ts';
import type { Init } from '#messages/message.ts';
import { toUtf8 } from '#messages/text.ts';
import { getLevelNotifications } from '#progress/reminders/leaveTexts.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { setIsInGame } from './actions.ts';
import { unsavedSettings } from './changeSettings.ts';
import { enterGame } from './gameEvents.ts';
import { unsentStates } from './outbox.ts';
import { canBeOnDevice } from './packages.ts';
import { getLevels } from './path/levels.ts';
import type { GameRecord } from './record.ts';
import { entryOf, readSettings, type Settings } from './savedData.ts';

const logger = createLogger('games.launcher');

/** The rectangle on the screen that the game opens from. */
export type GameFrame = Init<Frame>;

let launches = 0;

/** How many games were started since it was asked the last time. */
export function resetCounter(): number {
  const count = launches;
  launches = 0;
  return count;
}

const isSet = ({ labels }: GameRecord, label: string) =>
  labels[label] === 'yes' || labels[label] === 'true';

const selectedEntry = ({ gameId }: GameRecord) => entryOf(store.getState().common.child, gameId);

/** Without an entry, that of the selected child. */
export const currentSettings = (game: GameRecord, entry = selectedEntry(game)): Settings =>
  readSettings(entry);

/** What games have kept for the selected child and the service does not have yet, by their ids. */
type Kept = ReturnType<typeof unsentStates>;

/** What the game itself has kept for the selected child. */
export function localSettings(game: GameRecord, kept: Kept): Uint8Array {
  const unsent = kept[game.gameId];
  if (unsent !== undefined) return toUtf8(unsent);
  return selectedEntry(game)?.localSettings ?? new Uint8Array();
}

const releaseOf = ({ games }: AppState, { gameId }: GameRecord): GameRelease | undefined =>
  games._games.find((release) => release.gameId === gameId);

function defaultOf({ type, default: text }: GameOption): unknown {
  if (type === 'boolean') return text === 'true';
  if (type !== 'number' && type !== 'integer') return text;
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? null : number;
}

function settingsOf({ gameManifest }: GameRelease, game: GameRecord, extra?: Settings): Uint8Array {
  const options = Object.entries(gameManifest?.options ?? {});
  return toUtf8(
    JSON.stringify({
      ...Object.fromEntries(options.map(([id, option]) => [id, defaultOf(option)])),
      ...currentSettings(game),
      // A parent who opens a game right after a change expects to see it.
      ...unsavedSettings(store.getState().common.child?.id, game.gameId),
      ...extra,
    }),
  );
}

function languageOf({ common: { child, profile } }: AppState): string {
  const code = Edition.select({ corvanta: 'tr', default: child?.language || profile?.language });
  return supportedOrDefaultLanguage(code);
}

const provisionerGame = (game: GameRecord, language: string): ProvisionerGame => ({
  gameId: game.gameId,
  version: game.version,
  image: `/${game.gameId}/${game.version}/${game.manifest.metadata[0]?.icon ?? ''}`,
  color: game.backgroundColor,
  language,
});

/** What the runner gets of every game, whether it opens now or waits in the queue. */
const messageOf = (
  state: AppState,
  game: GameRecord,
  release: GameRelease,
  kept: Kept,
  extra?: Settings,
): Init<StartGame> => ({
  game: provisionerGame(game, languageOf(state)),
  manifest: release.gameManifest,
  settings: settingsOf(release, game, extra),
  localSettings: localSettings(game, kept),
  isUserPremium: true,
  translations: textsAt('provisioner'),
});

function shuffle<T>(list: T[]): T[] {
  for (let place = list.length - 1; place > 0; place--) {
    const other = Math.floor(Math.random() * (place + 1));
    [list[place], list[other]] = [list[other] as T, list[place] as T];
  }
  return list;
}

const canFollow = (game: GameRecord) =>
  canBeOnDevice(game) && isSet(game, 'supports-provisioner') && !isSet(game, 'no-game-jump');

/** The games that the runner may go on to, in any order. */
function queueFor({ common, games }: AppState, game: GameRecord): GameRecord[] {
  if (!canFollow(game)) return [];
  const others = (common.child?.games ?? [])
    .filter(({ active, id }) => active && id !== game.gameId)
    .flatMap(({ id }) => games.listKv[id] ?? []);
  return shuffle(others.filter(canFollow));
}

const send = (message: Init<StartGame>) => toBase64(StartGame.encode(message));

/** The same game may follow hundreds of times, with all that the child has drawn in it: it is written once. */
function addGamesToQueue(state: AppState, games: readonly GameRecord[], kept: Kept): void {
  const messages = new Map<GameRecord, string>();
  for (const game of games) {
    const release = releaseOf(state, game);
    if (!release) continue;
    const message = messages.get(game) ?? send(messageOf(state, game, release, kept));
    messages.set(game, message);
    modules.KavuniGame.addGameToQueue(message);
  }
}

/** Lets the runner go on with the levels after this one. */
export function initLPQueue(childId: string, state: AppState, level: number, kept: Kept): void {
  const games = getLevels(childId, level).flatMap(({ gameId }) => state.games.listKv[gameId] ?? []);
  addGamesToQueue(state, games, kept);
}

const needsCamera = (game: GameRecord) =>
  Edition.select({ corvanta: game.labels['corvanta-emotions-ai-game'] === 'yes' }) ?? false;

async function open(message: Init<StartGame>, game: GameRecord): Promise<void> {
  const { KavuniGame } = modules;
  await (needsCamera(game) ? KavuniGame.openEmotionsGame : KavuniGame.openGame).call(
    KavuniGame,
    send(message),
  );
}

interface Launch {
  /** On the learning path. */
  level?: number;
  extra?: Settings;
  frame?: GameFrame;
}

async function launch(game: GameRecord, { level, extra, frame }: Launch): Promise<void> {
  const state = store.getState();
  if (needsCamera(game) && answerTo('corvanta_ml_consent', state.common.profile) !== 'true') {
    store.dispatch(navigationPush(url('/mlConsent'), 'camera-game'));
    return;
  }
  launches++;
  const release = releaseOf(state, game);
  if (!release) {
    logger.warn('game not found!', state.games._games.length);
    return;
  }
  const { child } = state.common;
  const isOnPath = level !== undefined;
  const queue = isOnPath ? [] : queueFor(state, game);
  // Once for all games: with a drawing among it, it takes long to read.
  const kept = unsentStates(child?.id ?? '');
  const message = messageOf(state, game, release, kept, extra);
  const supportsProvisioner = isSet(game, 'supports-provisioner');
  open(
    {
      ...message,
      child: {
        firstname: child?.firstName,
        lastname: child?.lastName,
        sound: child?.soundsEnabled,
        gameid: game.gameId,
        parentId: child?.parentId,
        id: child?.id,
        level: child?.level,
        levelStarCount: child?.levelStarCount,
        language: message.game?.language,
      },
      queue: queue.map(({ gameId, version }) => ({ gameId, version })),
      supportsProvisioner,
      disableGameJump: isSet(game, 'no-game-jump') || !supportsProvisioner,
      frame,
      lpMode: isOnPath,
      lpLevel: level,
      terminationNotifications: isOnPath ? getLevelNotifications() : {},
    },
    game,
  ).catch((error) => {
    logger.error('the game was not opened', error);
    store.dispatch(setIsInGame(false));
  });
  if (!isOnPath) addGamesToQueue(state, queue, kept);
  else if (child) initLPQueue(child.id, state, level, kept);
  enterGame();
}

/** Opens a game for the selected child; `extra` settings hold for this time only. */
export async function startGame(
  game: GameRecord,
  extra?: Settings,
  frame?: GameFrame,
): Promise<void> {
  if (game.labels['native-aac'] === 'yes') store.dispatch(changePageToAAC('game-card'));
  else await launch(game, { extra, frame });
}

/** Opens the game of a level of the learning path. */
export const startLPGame = (game: GameRecord, level: number, frame?: GameFrame): Promise<void> =>
  launch(game, { level, frame });

export async function startLPGameByNumber(
  level: number,
  gameId: string,
  frame?: GameFrame,
): Promise<void> {
  const game = store.getState().games.listKv[gameId];
  if (game) await startLPGame(game, level, frame);
}
