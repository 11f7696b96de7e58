import { afterEach, expect, test, vi } from 'vitest';
import { updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { AACUser, UpdateUserReq, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Init } from '#messages/message.ts';
import { tts } from '#sdk/native/tts.ts';
import { RemoteUpdateTable, storage } from '#sdk/storage/index.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { DefaultOptions } from './options.ts';
import { boardUserId, start } from './start.ts';
import { usersWithChanges } from './user/queue.ts';
import { setVoice } from './user/user.ts';
import { chooseVoice } from './voices.ts';

installTestHost();
afterEach(() => vi.restoreAllMocks());

test('opens the board before a slow speech engine responds, and sets the voice afterwards', async () => {
  let respond = () => {};
  vi.spyOn(tts, 'setDefaultEngine').mockReturnValue(
    new Promise<void>((resolve) => {
      respond = resolve;
    }),
  );
  vi.spyOn(tts, 'listVoices').mockResolvedValue([
    { identifier: 'amber', name: 'Amber', language: 'en-US' },
  ]);
  await start();
  expect(store.getState().aac.pageData).toBeDefined();
  expect(store.getState().aac.voice).toBeUndefined();
  respond();
  await vi.waitFor(() => expect(store.getState().aac.voice).toBe('amber'));
});

test("sets the stored voice on a tablet without Google's speech engine", async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(tts, 'setDefaultEngine').mockRejectedValue(new Error('not installed'));
  const createVoice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([createVoice('amber'), createVoice('blue')]);
  setVoice(boardUserId(store.getState()), 'blue');
  await start();
  expect(store.getState().aac.voice).toBe('blue');
});

test("sets the user's stored voice when listing the phone's voices fails, but not for another user", async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(tts, 'listVoices').mockRejectedValue(new Error('not ready'));
  setVoice(boardUserId(store.getState()), 'blue');
  const setDefaultVoice = vi.spyOn(tts, 'setDefaultVoice');
  await start();
  expect(setDefaultVoice).toHaveBeenLastCalledWith('blue');
  store.dispatch(updateProfile(Profile.create({ id: 'another' })));
  await start();
  expect(setDefaultVoice).toHaveBeenLastCalledWith('');
});

test.each([
  ['en-GB', 'amber', 'basil', 'the stored voice has another accent'],
  ['en-GB', 'bea', 'bea', 'the stored voice has the accent, though it is not the first'],
  ['en-US', 'amber', 'amber', 'the stored voice has the accent'],
  ['en-AU', 'amber', 'amber', 'the phone has no voice for the accent'],
  ['en-IE', 'amber', 'amber', "the accent's only voice has no identifier"],
  ['tr-TR', 'amber', '', 'the phone has no voice for the language'],
])('for %s and the stored voice "%s", chooses "%s": %s', async (locale, stored, expected) => {
  const voices = { far: 'en-GB', amber: 'en-US', basil: 'en-GB', bea: 'en-GB', '': 'en-IE' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue(
    Object.entries(voices).map(([identifier, language]) => ({
      identifier,
      name: '',
      language,
      // Never chosen, since it would be silent without a network
      isNetworkConnectionRequired: identifier === 'far',
    })),
  );
  expect(await chooseVoice(locale, stored)).toBe(expected);
});

test('chooses a voice by its identifier on iOS, not by its name', async () => {
  vi.resetModules();
  mockDevice({ platform: 'ios' });
  const { tts } = await import('#sdk/native/tts.ts');
  const voice = { identifier: 'com.apple.voice.Amber', name: 'Amber', language: 'en-US' };
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice]);
  const { chooseVoice } = await import('./voices.ts');
  expect(await chooseVoice('en-US', null)).toBe(voice.identifier);
});

/** Starts the standalone app, which has no accounts, with newly loaded modules as after a restart. */
async function openStandaloneApp() {
  vi.resetModules();
  mockDevice({ app: 'aac' });
  const storeModule = await import('#app/store/index.ts');
  await (await import('./start.ts')).start();
  return { ...(await import('./user/changes.ts')), aac: () => storeModule.store.getState().aac };
}

test("speaks through the Corvanta edition's own speech service", async () => {
  vi.resetModules();
  mockDevice({ edition: 'corvanta', language: 'tr' });
  const storeModule = await import('#app/store/index.ts');
  const { tts } = await import('#sdk/native/tts.ts');
  const setDefaultEngine = vi.spyOn(tts, 'setDefaultEngine');
  const speak = vi.spyOn(tts, 'speak');
  storeModule.store.dispatch({ type: 'ConfigTestDataSet', data: { 'tts-url': 'https://voice' } });
  await (await import('./start.ts')).start();
  storeModule.store.getState().aac.engine?.speakQuery([{ type: 'keyboard', card: { text: 'su' } }]);
  expect(setDefaultEngine.mock.calls).toEqual([['corvanta']]);
  expect(speak).toHaveBeenCalledWith('su', { url: 'https://voice', wordOrientation: true });
});

test("without an account, migrates an earlier version's unsent changes, even if the app is killed before all of them are deleted", async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  const { db } = storage();
  const createPhrase = (id: string) => ({ id, items: [], addedAt: undefined });
  const withoutVerbs = DefaultOptions.grammar.filter((type) => type !== WordType.VERB);
  const optionChange = (path: string, options: object) => ({
    fields: { paths: [`options.${path}`] },
    user: { id: '', options },
  });
  const requests: Init<UpdateUserReq>[] = [
    optionChange('border_color', { borderColor: 'red' }),
    optionChange('grammar', { grammar: withoutVerbs }),
    { user: { id: '' }, addedFavoritePhrases: [createPhrase('a')] },
    { user: { id: '' }, addedFavoritePhrases: [createPhrase('b')] },
    { user: { id: '' }, removedFavoritePhrases: ['a'] },
    optionChange('border_color', { borderColor: 'blue' }),
  ];
  const checkpoint = AACUser.encode({ id: '', options: DefaultOptions, revision: -1 });
  const insert = `INSERT INTO ${RemoteUpdateTable} VALUES ($1, $2, 'kavuni', 'UpdateUserReq', $3, $4, $5)`;
  requests.forEach((request, i) => {
    const bytes = UpdateUserReq.encode({ knownRevision: -1, ...request });
    db.execute(insert, [`old${i}`, '', bytes, checkpoint, 1_700_000_000_000 + i]);
  });
  db.execute(insert, ['damaged', '', new Uint8Array([255]), checkpoint, 2]);
  db.execute(insert, ['sent later', 'a child', UpdateUserReq.encode({}), checkpoint, 1]);
  // A signed-in user must not send changes that were made without an account
  expect(usersWithChanges('kavuni')).toEqual(['a child']);
  const getSettings = ({ aac }: Awaited<ReturnType<typeof openStandaloneApp>>) => {
    const { favorites, options } = aac();
    return [options.borderColor, options.grammar, favorites.map(({ id }) => id)];
  };
  const migratedSettings = ['blue', withoutVerbs, ['b']];

  db.execute_batch(`CREATE TRIGGER killed BEFORE DELETE ON ${RemoteUpdateTable}
WHEN OLD.id > 'old2' BEGIN SELECT RAISE(FAIL, 'killed'); END`);
  expect(getSettings(await openStandaloneApp())).toEqual(migratedSettings);
  db.execute_batch('DROP TRIGGER killed');
  const board = await openStandaloneApp();
  expect(getSettings(board)).toEqual(migratedSettings);

  board.changeGrammarList(DefaultOptions.grammar);
  board.changeBorderColor('red');
  board.removeFavoritePhrase('b');
  board.addFavoritePhrase(createPhrase('a'));
  expect(getSettings(await openStandaloneApp())).toEqual(['red', DefaultOptions.grammar, ['a']]);
  expect(db.query(`SELECT id FROM ${RemoteUpdateTable}`).map(([id]) => id).value).toEqual([
    'sent later',
  ]);
});

test('keeps the stored voice on phones where setting the language changes the voice', async () => {
  let currentVoice = '';
  vi.spyOn(tts, 'setDefaultVoice').mockImplementation((voice) => {
    currentVoice = voice;
  });
  vi.spyOn(tts, 'setDefaultLanguage').mockImplementation(() => {
    currentVoice = "the language's";
  });
  const createVoice = (identifier: string) => ({ identifier, name: '', language: 'en-US' });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([createVoice('amber'), createVoice('blue')]);
  setVoice(boardUserId(store.getState()), 'blue');
  await start();
  expect(currentVoice).toBe('blue');
  const { options } = store.getState().aac;
  store.dispatch({ type: 'AACSetLocalOptions', options: { ...options, borderColor: 'red' } });
  expect(currentVoice).toBe('blue');
});
