import { changePageToAAC, navigationPush } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { url } from '#app/navigation/address.ts';
import { getConsentAnswer } from '#app/navigation/missingConsent.ts';
import { type AppState, store } from '#app/store/index.ts';
import { shuffle } from '#common/shuffle.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { textsAt } from '#i18n/lookup.ts';
import { toBase64 } from '#messages/base64.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import {
  type Frame,
  type ProvisionerGame,
  StartGame,
} from '#messages/generated/family/game_bridge.ts';
import type { Init } from '#messages/message.ts';
import { toUtf8 } from '#messages/text.ts';
import { getLevelNotifications } from '#progress/reminders/leaveTexts.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';
import { setIsInGame } from './actions.ts';
import { unsentSettings } from './changeSettings.ts';
import { enterGame } from './gameEvents.ts';
import { unsentStates } from './outbox.ts';
import { canBeOnDevice } from './packages.ts';
import { getLevels } from './path/levels.ts';
import type { GameRecord } from './record.ts';
import { entryOf, readSettings, type Settings } from './savedData.ts';
import { typedDefault } from './settingsSchema.ts';

const logger = createLogger('games.launcher');

/** The rectangle on the screen that the game opens from. */
export type GameFrame = Init<Frame>;

let launchCount = 0;

/** Returns how often the app has tried to open a game since the last call. */
export function resetCounter(): number {
  const count = launchCount;
  launchCount = 0;
  return count;
}

const isLabelSet = ({ labels }: GameRecord, label: string) =>
  labels[label] === 'yes' || labels[label] === 'true';

const selectedEntry = ({ gameId }: GameRecord) => entryOf(store.getState().common.child, gameId);

/** Returns the saved settings of a game, by default those of the selected child. */
export const currentSettings = (game: GameRecord, entry = selectedEntry(game)): Settings =>
  readSettings(entry);

/** The selected child's unsent game states, by game id. */
type UnsentStates = ReturnType<typeof unsentStates>;

/** Returns the state that the game itself has saved for the selected child, such as a drawing. */
export function localSettings(game: GameRecord, unsentByGame: UnsentStates): Uint8Array {
  const unsent = unsentByGame[game.gameId];
  if (unsent !== undefined) return toUtf8(unsent);
  return selectedEntry(game)?.localSettings ?? new Uint8Array();
}

const releaseOf = ({ games }: AppState, { gameId }: GameRecord): GameRelease | undefined =>
  games._games.find((release) => release.gameId === gameId);

function settingsOf(
  { gameManifest }: GameRelease,
  game: GameRecord,
  extraSettings?: Settings,
): Uint8Array {
  const options = Object.entries(gameManifest?.options ?? {});
  return toUtf8(
    JSON.stringify({
      // `JSON.stringify` would leave out an option whose default is `undefined`.
      ...Object.fromEntries(options.map(([id, option]) => [id, typedDefault(option) ?? null])),
      ...currentSettings(game),
      // A parent may change a setting and open the game before the change is sent.
      ...unsentSettings(store.getState().common.child?.id, game.gameId),
      ...extraSettings,
    }),
  );
}

function languageOf({ common: { child, profile } }: AppState): string {
  const languageCode = Edition.select({
    corvanta: 'tr',
    default: child?.language || profile?.language,
  });
  return supportedOrDefaultLanguage(languageCode);
}

const provisionerGame = (game: GameRecord, language: string): ProvisionerGame => ({
  gameId: game.gameId,
  version: game.version,
  image: `/${game.gameId}/${game.version}/${game.manifest.metadata[0]?.icon ?? ''}`,
  color: game.backgroundColor,
  language,
});

/** Returns the data that the game runner needs to open or queue a game. */
const messageOf = (
  state: AppState,
  game: GameRecord,
  release: GameRelease,
  unsentByGame: UnsentStates,
  extraSettings?: Settings,
): Init<StartGame> => ({
  game: provisionerGame(game, languageOf(state)),
  manifest: release.gameManifest,
  settings: settingsOf(release, game, extraSettings),
  localSettings: localSettings(game, unsentByGame),
  isUserPremium: true,
  translations: textsAt('provisioner'),
});

const supportsQueue = (game: GameRecord) =>
  canBeOnDevice(game) &&
  isLabelSet(game, 'supports-provisioner') &&
  !isLabelSet(game, 'no-game-jump');

/** Returns the games that the game runner may open after this one, in random order. */
function queueFor({ common, games }: AppState, game: GameRecord): GameRecord[] {
  if (!supportsQueue(game)) return [];
  const otherGames = (common.child?.games ?? [])
    .filter(({ active, id }) => active && id !== game.gameId)
    .flatMap(({ id }) => games.listKv[id] ?? []);
  return shuffle(otherGames.filter(supportsQueue));
}

const encodeMessage = (message: Init<StartGame>) => toBase64(StartGame.encode(message));

/**
 * The learning path may queue a game hundreds of times, and its message may contain large drawings. So each
 * game's message is encoded only once.
 */
function addGamesToQueue(
  state: AppState,
  games: readonly GameRecord[],
  unsentByGame: UnsentStates,
): void {
  const messages = new Map<GameRecord, string>();
  for (const game of games) {
    const release = releaseOf(state, game);
    if (!release) continue;
    const message =
      messages.get(game) ?? encodeMessage(messageOf(state, game, release, unsentByGame));
    messages.set(game, message);
    modules.KavuniGame.addGameToQueue(message);
  }
}

/** Queues the games of all levels after this one. */
export function initLPQueue(
  childId: string,
  state: AppState,
  level: number,
  unsentByGame: UnsentStates,
): void {
  const games = getLevels(childId, level).flatMap(({ gameId }) => state.games.listKv[gameId] ?? []);
  addGamesToQueue(state, games, unsentByGame);
}

const needsCamera = (game: GameRecord) =>
  deviceinfo.edition === 'corvanta' && game.labels['corvanta-emotions-ai-game'] === 'yes';

async function openInRunner(message: Init<StartGame>, game: GameRecord): Promise<void> {
  const { KavuniGame } = modules;
  await (needsCamera(game) ? KavuniGame.openEmotionsGame : KavuniGame.openGame).call(
    KavuniGame,
    encodeMessage(message),
  );
}

interface LaunchOptions {
  /** Set only if the game is opened from the learning path. */
  level?: number;
  extraSettings?: Settings;
  sourceFrame?: GameFrame;
}

async function launch(
  game: GameRecord,
  { level, extraSettings, sourceFrame }: LaunchOptions,
): Promise<void> {
  const state = store.getState();
  if (
    needsCamera(game) &&
    getConsentAnswer('corvanta_ml_consent', state.common.profile) !== 'true'
  ) {
    store.dispatch(navigationPush(url('/mlConsent'), 'camera-game'));
    return;
  }
  launchCount++;
  const release = releaseOf(state, game);
  if (!release) {
    logger.warn('game not found!', state.games._games.length);
    return;
  }
  const { child } = state.common;
  const isOnPath = level !== undefined;
  const queue = isOnPath ? [] : queueFor(state, game);
  // Read once for all games, since drawings take long to read.
  const unsentByGame = unsentStates(child?.id ?? '');
  const message = messageOf(state, game, release, unsentByGame, extraSettings);
  const supportsProvisioner = isLabelSet(game, 'supports-provisioner');
  openInRunner(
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
      disableGameJump: isLabelSet(game, 'no-game-jump') || !supportsProvisioner,
      frame: sourceFrame,
      lpMode: isOnPath,
      lpLevel: level,
      terminationNotifications: isOnPath ? getLevelNotifications() : {},
    },
    game,
  ).catch((error) => {
    logger.error('failed to open the game:', error);
    store.dispatch(setIsInGame(false));
  });
  if (!isOnPath) addGamesToQueue(state, queue, unsentByGame);
  else if (child) initLPQueue(child.id, state, level, unsentByGame);
  enterGame();
}

/** Opens a game for the selected child. The `extraSettings` apply only this time. */
export async function startGame(
  game: GameRecord,
  extraSettings?: Settings,
  sourceFrame?: GameFrame,
): Promise<void> {
  // This "game" is only a card that opens the picture boards.
  if (game.labels['native-aac'] === 'yes') store.dispatch(changePageToAAC('game-card'));
  else await launch(game, { extraSettings, sourceFrame });
}

/** Opens the game of a level of the learning path. */
export const startLPGame = (
  game: GameRecord,
  level: number,
  sourceFrame?: GameFrame,
): Promise<void> => launch(game, { level, sourceFrame });

export async function startLPGameByNumber(
  level: number,
  gameId: string,
  sourceFrame?: GameFrame,
): Promise<void> {
  const game = store.getState().games.listKv[gameId];
  if (game) await startLPGame(game, level, sourceFrame);
}
