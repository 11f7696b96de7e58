import { useEffect, useEffectEvent, useState } from 'react';
import { AppState as Phone } from 'react-native';
import { App, Edition } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { type AppState, store } from '#app/store/index.ts';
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
const FRAME = 16;
const SYNC_AFTER = 2000;
const HOUR = 3_600_000;
/** A speech engine that never answers must not keep a child from the pictures. */
const VOICE_PATIENCE = 3000;
const LATE = Symbol('late');
const GOOGLE_SPEECH = 'com.google.android.tts';

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Who talks with the board: the child, or the parent without one. */
export const boardUserId = ({ common }: AppState): string =>
  common.child?.id ?? common.profile?.id ?? common.profileID;

const engineOf = ({ common }: AppState) =>
  App.select({ kavuni: common.language === 'tr' || Edition.select({ corvanta: true }) })
    ? TurkishEngine
    : EnglishEngine;

/** A board without a voice still shows what a child means. */
async function prepareVoice(userId: string, locale: string): Promise<string | undefined> {
  try {
    if (Edition.select({ corvanta: true })) {
      tts.setDefaultEngine('corvanta');
      return undefined;
    }
    if (deviceinfo.edition === 'kavuni' && IS_ANDROID) {
      // Some tablets come without it, and speak with their own
      await tts
        .setDefaultEngine(GOOGLE_SPEECH, true)
        .catch((error) => logger.warn("the board speaks with the phone's own engine:", error));
    }
    return await chooseVoice(locale, getVoice(userId));
  } catch (error) {
    logger.warn('the phone does not tell its voices:', error);
    return getVoice(userId) ?? '';
  }
}

/** What others have changed comes in, and what waits here goes out. */
function catchUp(): void {
  const { id } = store.getState().aac.user;
  if (!id) return;
  syncWithRemoteUserData(id).catch((error) => logger.warn('changes still wait:', error));
}

let lastStart = 0;
let sync: ReturnType<typeof setTimeout> | undefined;

/** Fills the board's state. Of two starts, the later one counts. */
export async function start(): Promise<void> {
  lastStart += 1;
  const own = lastStart;
  const isOver = () => own !== lastStart;
  while (App.select({ aac: true }) && !findHost()) {
    await pause(FRAME);
  }
  const id = boardUserId(store.getState());
  const { type, user, isWaiting } = await getUser(id, true);
  const engine = new (engineOf(store.getState()))();
  await engine.prepare();
  const cards = await engine.getCards();
  const options = handleOptions(user, engine);
  const voice = prepareVoice(id, options.locale);
  const known = await Promise.race([voice, pause(VOICE_PATIENCE).then((): typeof LATE => LATE)]);
  if (isOver()) return;

  store.dispatch({ type: 'AACSetEngine', engine });
  store.dispatch({ type: 'AACSetCards', cards });
  const takeVoice = (chosen: string | undefined) => {
    if (chosen === undefined || isOver()) return;
    store.dispatch({ type: 'AACChangeVoice', voice: chosen });
  };
  if (known === LATE)
    voice.then((late) => {
      // Meanwhile another accent may have got its own
      if (store.getState().aac.options.locale === options.locale) takeVoice(late);
    });
  else takeVoice(known);
  const displayType = options.other.displayType || DefaultOptions.other.displayType;
  store.dispatch({ type: 'AACBootstrapSettings', options, user, displayType });
  // On some phones a language brings a voice of its own.
  if (known && known !== LATE) tts.setDefaultVoice(known);
  clearTimeout(sync);
  if (type === 'remote' && !isWaiting) return;
  sync = setTimeout(catchUp, SYNC_AFTER);
}

/**
 * Has the board started for whoever uses the app, and tells when it is theirs. Pages over an open
 * board find it as it is.
 */
export function useBoard(isOpening = false): boolean {
  const id = useAppSelector(boardUserId);
  const Engine = useAppSelector(engineOf);
  const isHeld = useAppSelector(({ aac }) => aac.engine instanceof Engine && aac.user.id === id);
  const [isStarted, setStarted] = useState(!isOpening);
  // An account that is left takes its board with it, also when nobody else uses the app from then on.
  const isLost = isStarted && !isHeld;
  const begin = useEffectEvent(() => {
    // Another device may have changed it since
    if (isStarted && isHeld) return catchUp();
    start().then(
      () => setStarted(true),
      (error) => logger.warn('Bootstrap failed: ', error),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each user and language has a board of its own
  useEffect(() => begin(), [id, Engine, isLost]);
  // It may stay open for weeks, on a stand also without ever leaving the front
  useEffect(() => {
    const returns = Phone.addEventListener('change', (state) => {
      if (state === 'active') catchUp();
    });
    const hourly = setInterval(catchUp, HOUR);
    return () => {
      returns.remove();
      clearInterval(hourly);
    };
  }, []);
  return isStarted && isHeld;
}
