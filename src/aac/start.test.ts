import { afterEach, expect, test, vi } from 'vitest';
import { updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { AACUser, UpdateUserReq, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Init } from '#messages/message.ts';
import { tts } from '#sdk/native/tts.ts';
import { RemoteUpdateTable, storage } from '#sdk/storage/index.ts';
import { pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { DefaultOptions } from './options.ts';
import { boardUserId, start } from './start.ts';
import { usersWithChanges } from './user/queue.ts';
import { setVoice } from './user/user.ts';
import { chooseVoice } from './voices.ts';

installTestHost();
afterEach(() => vi.restoreAllMocks());

test('a speech engine that is slow to answer keeps no child from the board', async () => {
  let answer = () => {};
  vi.spyOn(tts, 'setDefaultEngine').mockReturnValue(
    new Promise<void>((resolve) => {
      answer = resolve;
    }),
  );
  vi.spyOn(tts, 'listVoices').mockResolvedValue([
    { identifier: 'amber', name: 'Amber', language: 'en-US' },
  ]);
  await start();
  expect(store.getState().aac.pageData).toBeDefined();
  expect(store.getState().aac.voice).toBeUndefined();
  answer();
  await vi.waitFor(() => expect(store.getState().aac.voice).toBe('amber'));
});

test("a tablet without Google's speech engine keeps the child's voice", async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(tts, 'setDefaultEngine').mockRejectedValue(new Error('not installed'));
  const voice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice('amber'), voice('blue')]);
  setVoice(boardUserId(store.getState()), 'blue');
  await start();
  expect(store.getState().aac.voice).toBe('blue');
});

test("a phone that does not tell its voices yet keeps the child's, for that child alone", async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(tts, 'listVoices').mockRejectedValue(new Error('not ready'));
  setVoice(boardUserId(store.getState()), 'blue');
  const chosen = vi.spyOn(tts, 'setDefaultVoice');
  await start();
  expect(chosen).toHaveBeenLastCalledWith('blue');
  store.dispatch(updateProfile(Profile.create({ id: 'another' })));
  await start();
  expect(chosen).toHaveBeenLastCalledWith('');
});

test.each([
  ['en-GB', 'amber', 'basil', 'another accent gives way'],
  ['en-GB', 'bea', 'bea', 'the accent has two voices'],
  ['en-US', 'amber', 'amber', 'it fits'],
  ['en-AU', 'amber', 'amber', 'the phone lacks the accent'],
  ['en-IE', 'amber', 'amber', 'what the phone has cannot be chosen'],
  ['tr-TR', 'amber', '', 'the phone lacks the language'],
])('in %s the stored voice %s becomes "%s": %s', async (locale, stored, chosen) => {
  const voices = { far: 'en-GB', amber: 'en-US', basil: 'en-GB', bea: 'en-GB', '': 'en-IE' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue(
    Object.entries(voices).map(([identifier, language]) => ({
      identifier,
      name: '',
      language,
      // It would fall silent on the way to school
      isNetworkConnectionRequired: identifier === 'far',
    })),
  );
  expect(await chooseVoice(locale, stored)).toBe(chosen);
});

test('an iPhone is asked for a voice by its identifier, not by the name that is shown', async () => {
  vi.resetModules();
  pretend({ platform: 'ios' });
  const { tts } = await import('#sdk/native/tts.ts');
  const voice = { identifier: 'com.apple.voice.Amber', name: 'Amber', language: 'en-US' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice]);
  const { chooseVoice } = await import('./voices.ts');
  expect(await chooseVoice('en-US', null)).toBe(voice.identifier);
});

/** The boards' own app, where nobody signs in, as a fresh process. */
async function openOwnApp() {
  vi.resetModules();
  pretend({ app: 'aac' });
  const own = await import('#app/store/index.ts');
  await (await import('./start.ts')).start();
  return { ...(await import('./user/changes.ts')), aac: () => own.store.getState().aac };
}

test("a partner's boards speak with its own service", async () => {
  vi.resetModules();
  pretend({ edition: 'corvanta', language: 'tr' });
  const own = await import('#app/store/index.ts');
  const { tts } = await import('#sdk/native/tts.ts');
  const engine = vi.spyOn(tts, 'setDefaultEngine');
  const said = vi.spyOn(tts, 'speak');
  own.store.dispatch({ type: 'ConfigTestDataSet', data: { 'tts-url': 'https://voice' } });
  await (await import('./start.ts')).start();
  own.store.getState().aac.engine?.speakQuery([{ type: 'keyboard', card: { text: 'su' } }]);
  expect(engine.mock.calls).toEqual([['corvanta']]);
  expect(said).toHaveBeenCalledWith('su', { url: 'https://voice', wordOrientation: true });
});

test('what an earlier version had wait for an account is taken over once, also when the app is killed meanwhile', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  const { db } = storage();
  const phrase = (id: string) => ({ id, items: [], addedAt: undefined });
  const withoutVerbs = DefaultOptions.grammar.filter((type) => type !== WordType.VERB);
  const option = (path: string, options: object) => ({
    fields: { paths: [`options.${path}`] },
    user: { id: '', options },
  });
  const waiting: Init<UpdateUserReq>[] = [
    option('border_color', { borderColor: 'red' }),
    option('grammar', { grammar: withoutVerbs }),
    { user: { id: '' }, addedFavoritePhrases: [phrase('a')] },
    { user: { id: '' }, addedFavoritePhrases: [phrase('b')] },
    { user: { id: '' }, removedFavoritePhrases: ['a'] },
    option('border_color', { borderColor: 'blue' }),
  ];
  const checkpoint = AACUser.encode({ id: '', options: DefaultOptions, revision: -1 });
  const insert = `INSERT INTO ${RemoteUpdateTable} VALUES ($1, $2, 'kavuni', 'UpdateUserReq', $3, $4, $5)`;
  waiting.forEach((request, i) => {
    const bytes = UpdateUserReq.encode({ knownRevision: -1, ...request });
    db.execute(insert, [`old${i}`, '', bytes, checkpoint, 1_700_000_000_000 + i]);
  });
  db.execute(insert, ['damaged', '', new Uint8Array([255]), checkpoint, 2]);
  db.execute(insert, ['sent later', 'a child', UpdateUserReq.encode({}), checkpoint, 1]);
  // Whoever is signed in in another mode must not send them in the meantime.
  expect(usersWithChanges('kavuni')).toEqual(['a child']);
  const shown = ({ aac }: Awaited<ReturnType<typeof openOwnApp>>) => {
    const { favorites, options } = aac();
    return [options.borderColor, options.grammar, favorites.map(({ id }) => id)];
  };
  const old = ['blue', withoutVerbs, ['b']];

  db.execute_batch(`CREATE TRIGGER killed BEFORE DELETE ON ${RemoteUpdateTable}
WHEN OLD.id > 'old2' BEGIN SELECT RAISE(FAIL, 'killed'); END`);
  expect(shown(await openOwnApp())).toEqual(old);
  db.execute_batch('DROP TRIGGER killed');
  const board = await openOwnApp();
  expect(shown(board)).toEqual(old);

  board.changeGrammarList(DefaultOptions.grammar);
  board.changeBorderColor('red');
  board.removeFavoritePhrase('b');
  board.addFavoritePhrase(phrase('a'));
  expect(shown(await openOwnApp())).toEqual(['red', DefaultOptions.grammar, ['a']]);
  expect(db.query(`SELECT id FROM ${RemoteUpdateTable}`).map(([id]) => id).value).toEqual([
    'sent later',
  ]);
});

test("a phone where a language brings its own voice keeps the child's, also when the board changes", async () => {
  let speaks = '';
  vi.spyOn(tts, 'setDefaultVoice').mockImplementation((voice) => {
    speaks = voice;
  });
  vi.spyOn(tts, 'setDefaultLanguage').mockImplementation(() => {
    speaks = "the language's";
  });
  const voice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice('amber'), voice('blue')]);
  setVoice(boardUserId(store.getState()), 'blue');
  await start();
  expect(speaks).toBe('blue');
  const { options } = store.getState().aac;
  store.dispatch({ type: 'AACSetLocalOptions', options: { ...options, borderColor: 'red' } });
  expect(speaks).toBe('blue');
});
