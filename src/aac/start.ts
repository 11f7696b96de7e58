import { useEffect, useEffectEvent, useState } from 'react';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { type AppState, store } from '#app/store/index.ts';
import { onForeground } from '#common/onForeground.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { findHost } from '#sdk/native/host.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { tts } from '#sdk/native/tts.ts';
import { EnglishEngine } from './engines/EnglishEngine.ts';
import { TurkishEngine } from './engines/TurkishEngine.ts';
import { DefaultOptions, handleOptions } from './options.ts';
import { getUser, getVoice, syncWithRemoteUserData } from './user/user.ts';
import { chooseVoice } from './voices.ts';

const logger = createLogger('aac.start');
const FRAME_MS = 16;
const SYNC_DELAY_MS = 2000;
const HOUR_MS = 3_600_000;
/** After this time the board opens without waiting for the speech engine: some never respond. */
const VOICE_TIMEOUT_MS = 3000;
const TIMED_OUT = Symbol('timed out');
const GOOGLE_TTS = 'com.google.android.tts';

const delay = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Returns the id of the selected child or, if there is none, of the parent. */
export const boardUserId = ({ common }: AppState): string =>
  common.child?.id ?? common.profile?.id ?? common.profileID;

const engineClassOf = ({ common }: AppState) =>
  IS_FAMILY_APP && (common.language === 'tr' || deviceinfo.edition === 'corvanta')
    ? TurkishEngine
    : EnglishEngine;

/**
 * Prepares the speech engine and returns the voice to set; `undefined` in the Corvanta edition, which has its
 * own speech service. Errors are only logged, since a child can point at the cards without a voice.
 */
async function prepareVoice(userId: string, locale: string): Promise<string | undefined> {
  try {
    if (deviceinfo.edition === 'corvanta') {
      tts.setDefaultEngine('corvanta');
      return undefined;
    }
    if (deviceinfo.edition === 'kavuni' && IS_ANDROID) {
      // Some tablets come without Google's speech engine
      await tts
        .setDefaultEngine(GOOGLE_TTS, true)
        .catch((error) => logger.warn("using the phone's default speech engine:", error));
    }
    return await chooseVoice(locale, getVoice(userId));
  } catch (error) {
    logger.warn('failed to choose a voice:', error);
    return getVoice(userId) ?? '';
  }
}

function syncUser(): void {
  const { id } = store.getState().aac.user;
  if (!id) return;
  syncWithRemoteUserData(id).catch((error) => logger.warn('failed to send changes:', error));
}

let latestStart = 0;
let syncTimer: ReturnType<typeof setTimeout> | undefined;

/** Loads the current user's board into the store. If called again meanwhile, only the last call counts. */
export async function start(): Promise<void> {
  latestStart += 1;
  const thisStart = latestStart;
  const isSuperseded = () => thisStart !== latestStart;
  // The phone installs the host object shortly after the script has started
  while (deviceinfo.app === 'aac' && !findHost()) {
    await delay(FRAME_MS);
  }
  const id = boardUserId(store.getState());
  const { type, user, hasUnsent } = await getUser(id, true);
  const engine = new (engineClassOf(store.getState()))();
  await engine.prepare();
  const cards = await engine.getCards();
  const options = handleOptions(user, engine);
  const pendingVoice = prepareVoice(id, options.locale);
  const voice = await Promise.race([
    pendingVoice,
    delay(VOICE_TIMEOUT_MS).then((): typeof TIMED_OUT => TIMED_OUT),
  ]);
  if (isSuperseded()) return;

  store.dispatch({ type: 'AACSetEngine', engine });
  store.dispatch({ type: 'AACSetCards', cards });
  const applyVoice = (newVoice: string | undefined) => {
    if (newVoice === undefined || isSuperseded()) return;
    store.dispatch({ type: 'AACChangeVoice', voice: newVoice });
  };
  if (voice === TIMED_OUT)
    pendingVoice.then((lateVoice) => {
      // If the accent has changed meanwhile, ignore this voice: it was chosen for the old accent
      if (store.getState().aac.options.locale === options.locale) applyVoice(lateVoice);
    });
  else applyVoice(voice);
  const displayType = options.other.displayType || DefaultOptions.other.displayType;
  store.dispatch({ type: 'AACBootstrapSettings', options, user, displayType });
  // `AACBootstrapSettings` has set the language, which on some phones resets the voice
  if (voice && voice !== TIMED_OUT) tts.setDefaultVoice(voice);
  clearTimeout(syncTimer);
  // Nothing to sync: the user was just loaded from the service, and no changes are unsent
  if (type === 'remote' && !hasUnsent) return;
  syncTimer = setTimeout(syncUser, SYNC_DELAY_MS);
}

/**
 * Loads the board of the current user and language, and returns whether it is ready. With `shouldRestart`, a
 * loaded board starts again from its first page.
 */
export function useBoard(shouldRestart = false): boolean {
  const id = useAppSelector(boardUserId);
  const Engine = useAppSelector(engineClassOf);
  const isLoaded = useAppSelector(({ aac }) => aac.engine instanceof Engine && aac.user.id === id);
  const [isStarted, setStarted] = useState(!shouldRestart);
  // Signing out clears the store. The board must then be loaded again, even if the user id stays the same.
  const needsRestart = isStarted && !isLoaded;
  const startOrSync = useEffectEvent(() => {
    // The user's options may have changed on another device
    if (isStarted && isLoaded) return syncUser();
    start().then(
      () => setStarted(true),
      (error) => logger.warn('Bootstrap failed: ', error),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each user and language needs its own board
  useEffect(() => startOrSync(), [id, Engine, needsRestart]);
  // Also syncs every hour: on a mounted tablet, the board may stay in the foreground for weeks
  useEffect(() => {
    const unsubscribe = onForeground(syncUser);
    const syncInterval = setInterval(syncUser, HOUR_MS);
    return () => {
      unsubscribe();
      clearInterval(syncInterval);
    };
  }, []);
  return isStarted && isLoaded;
}
