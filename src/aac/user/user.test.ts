import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { AACUser, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { claimsOf, createCaller, postForm } from '../../../backend/testing.ts';
import { type RestartOptions, withPhone } from '../../../shell/testing/phone.ts';

const phone = withPhone();
const SERVICE = 'kavuni.aac.v1.AACUserService';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => vi.restoreAllMocks());

let token = '';
let childId = '';

async function startApp(device: RestartOptions = {}) {
  phone.restart(device);
  const { store } = await import('#app/store/index.ts');
  const { services } = await import('#messages/generated/services.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  updateServiceAddresses(phone.backend.rpcAddress);
  if (!token) {
    const registrationUrl = `http://${phone.backend.httpAddress}/accounts/shadowRegister`;
    const session = await postForm(registrationUrl, {});
    token = session.access_token;
    const parent = createCaller(phone.backend.rpcAddress, token);
    const child = { parentId: claimsOf(session).sub, firstName: 'Leo', active: true };
    ({ id: childId } = await parent.call(services['kavuni.v2.ApiService'].addChild, child));
    parent.close();
  }
  GrpcModule.addHeader('authorization', `Bearer ${token}`);
  const user = await import('./user.ts');
  const changes = await import('./changes.ts');
  const { handleOptions } = await import('../options.ts');
  const result = await user.getUser(childId, true);
  const options = handleOptions(result.user, undefined);
  store.dispatch({ type: 'AACBootstrapSettings', user: result.user, options, displayType: '' });
  return {
    type: result.type,
    changes,
    sync: () => user.syncWithRemoteUserData(childId),
    state: () => store.getState().aac,
    /** Waits for pending requests, then tries to send the unsent changes. */
    flush: () => user.handleWaitingUpdateTransactions(childId).catch(() => undefined),
  };
}

async function connectOtherDevice() {
  const { services } = await import('#messages/generated/services.ts');
  const service = services[SERVICE];
  const caller = createCaller(phone.backend.rpcAddress, token);
  return {
    getUser: () => caller.call(service.getUser, { id: childId }),
    changeOption: (path: string, options: object) =>
      caller.call(service.updateUser, {
        fields: { paths: [path] },
        user: { id: childId, options },
      }),
    addPhrase: (id: string) =>
      caller.call(service.updateUser, { user: { id: childId }, addedFavoritePhrases: [{ id }] }),
    close: () => caller.close(),
  };
}

const goOffline = () => phone.backend.faults.set('*', { kind: 'drop' });
const goOnline = () => phone.backend.faults.clear();
const createPhrase = (id: string) => ({ id, items: [], addedAt: undefined });

test('merges offline changes with those of another device, also after a restart', async () => {
  const firstStart = await startApp();
  const other = await connectOtherDevice();
  expect(firstStart.type).toBe('remote');
  goOffline();
  firstStart.changes.changeCardColor('red');
  firstStart.changes.changeBorderColor('red');
  firstStart.changes.changeBorderColor('blue');
  firstStart.changes.changeGrammarList([]);
  firstStart.changes.addFavoritePhrase(createPhrase('here'));
  expect(firstStart.state().options).toMatchObject({
    cardColor: 'red',
    borderColor: 'blue',
    grammar: [],
  });
  await firstStart.flush();

  const restarted = await startApp();
  expect(restarted.type).toBe('cached');
  expect(restarted.state().options).toMatchObject({ borderColor: 'blue', grammar: [] });
  expect(restarted.state().favorites.map(({ id }) => id)).toEqual(['here']);
  restarted.changes.changeBorderColor('green');
  await restarted.flush();

  goOnline();
  await other.changeOption('options.card_color', { cardColor: 'white' });
  await other.changeOption('options.popups_disabled', { popupsDisabled: true });
  await other.addPhrase('there');
  await restarted.sync();

  const expected = { cardColor: 'white', borderColor: 'green', grammar: [], popupsDisabled: true };
  const { options, favoritePhrases } = await other.getUser();
  expect(options).toMatchObject(expected);
  expect(options?.content).not.toEqual([]);
  expect(favoritePhrases.map(({ id }) => id).sort()).toEqual(['here', 'there']);
  expect(restarted.state().options).toMatchObject(expected);
  other.close();
});

test('keeps the last change if an earlier one was queued or its response was lost', async () => {
  const app = await startApp();
  const other = await connectOtherDevice();
  goOffline();
  app.changes.changeBackgroundColor('red');
  app.changes.addFavoritePhrase(createPhrase('x'));
  await app.flush();
  goOnline();
  app.changes.changeBackgroundColor('white');
  await app.changes.removeFavoritePhrase('x');
  await app.flush();
  const userAtService = await other.getUser();
  expect(userAtService.options?.backgroundColor).toBe('white');
  expect(userAtService.favoritePhrases.map(({ id }) => id)).not.toContain('x');

  // The service applies the first change, but its response and the next requests get lost
  phone.backend.faults.set(`${SERVICE}/UpdateUser`, { kind: 'cut', times: 1 });
  phone.backend.faults.set(`${SERVICE}/GetUser`, { kind: 'drop' });
  app.changes.changeDisplayType('Image');
  await app.flush();
  phone.backend.faults.set(`${SERVICE}/UpdateUser`, { kind: 'drop' });
  app.changes.changeDisplayType('Label');
  expect(app.state().displayType).toBe('Label');
  await app.flush();
  goOnline();
  await app.flush();
  expect((await other.getUser()).options?.other.displayType).toBe('Label');
  expect(app.state().displayType).toBe('Label');
  other.close();
});

test('keeps showing the last chosen colour while earlier choices are being sent', async () => {
  const app = await startApp();
  const { store } = await import('#app/store/index.ts');
  app.changes.changeBackgroundColor('red');
  app.changes.changeCardColor('brown');
  app.changes.changeCardColor('pink');
  const shownColors = new Set<string>();
  const unsubscribe = store.subscribe(() => shownColors.add(app.state().options.cardColor));
  await app.flush();
  unsubscribe();
  expect([...shownColors]).toEqual(['pink']);
});

test('removes a favourite that was removed, added and removed again offline', async () => {
  const other = await connectOtherDevice();
  await other.addPhrase('y');
  const app = await startApp();
  await app.sync();
  goOffline();
  app.changes.removeFavoritePhrase('y');
  app.changes.addFavoritePhrase(createPhrase('y'));
  app.changes.removeFavoritePhrase('y');
  await app.flush();
  goOnline();
  await app.flush();
  expect((await other.getUser()).favoritePhrases.map(({ id }) => id)).not.toContain('y');
  other.close();
});

test('merges changes of the selected word types from two devices, type by type', async () => {
  const { VERB, NOUN, PRONOUN, ADVERB } = WordType;
  const app = await startApp();
  const other = await connectOtherDevice();
  const getStoredGrammar = async () => (await other.getUser()).options?.grammar;
  const changeElsewhere = (grammar: WordType[]) =>
    other.changeOption('options.grammar', { grammar });
  await changeElsewhere([VERB, NOUN, PRONOUN]);
  await app.sync();
  expect(app.state().options.grammar).toEqual([VERB, NOUN, PRONOUN]);

  await changeElsewhere([NOUN, PRONOUN]);
  app.changes.changeGrammarList([VERB, PRONOUN]);
  await app.flush();
  expect(await getStoredGrammar()).toEqual([PRONOUN]);
  expect(app.state().options.grammar).toEqual([PRONOUN]);

  // The first change is made offline. Later the service applies it, but the response is lost.
  goOffline();
  app.changes.changeGrammarList([PRONOUN, NOUN]);
  await app.flush();
  goOnline();
  await changeElsewhere([PRONOUN, ADVERB]);
  phone.backend.faults.set(`${SERVICE}/UpdateUser`, { kind: 'cut' });
  await app.flush();
  expect(await getStoredGrammar()).toEqual([PRONOUN, NOUN, ADVERB]);
  app.changes.changeGrammarList(app.state().options.grammar.filter((type) => type !== NOUN));
  await app.flush();
  goOnline();
  await app.flush();
  expect(await getStoredGrammar()).toEqual([PRONOUN, ADVERB]);
  expect(app.state().options.grammar).toEqual([PRONOUN, ADVERB]);
  other.close();
});

test('applies the last selection of word types that an earlier app version has queued', async () => {
  const { VERB, NOUN } = WordType;
  const oldApp = await startApp();
  const other = await connectOtherDevice();
  await other.changeOption('options.grammar', { grammar: [VERB, NOUN] });
  await oldApp.sync();
  const { createQueue } = await import('./queue.ts');
  const { UpdateUserReq } = await import('#messages/generated/kavuni/aac/v1/aac.ts');
  const queue = createQueue('UpdateUserReq', UpdateUserReq, AACUser);
  const serverUser = await other.getUser();
  // Earlier versions stored the service's copy as the checkpoint of both changes
  for (const grammar of [[VERB], [VERB, NOUN]]) {
    const user = { id: childId, options: { grammar } };
    const request = { fields: { paths: ['options.grammar'] }, user };
    queue.addTransaction(childId, 'kavuni', request, serverUser);
  }
  const app = await startApp();
  expect(app.state().options.grammar).toEqual([VERB, NOUN]);
  await app.flush();
  expect((await other.getUser()).options?.grammar).toEqual([VERB, NOUN]);
  other.close();
});

test('switches to a voice for the locale that was chosen on another device', async () => {
  const app = await startApp();
  const other = await connectOtherDevice();
  const { tts } = await import('#sdk/native/tts.ts');
  const createVoice = (identifier: string, language: string) => ({
    identifier,
    name: '',
    language,
  });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([
    createVoice('amber', 'en-US'),
    createVoice('basil', 'en-GB'),
  ]);
  const setLanguage = vi.spyOn(tts, 'setDefaultLanguage');
  await other.changeOption('options.locale', { locale: 'en-GB' });
  await app.sync();
  await vi.waitFor(() => expect(app.state().voice).toBe('basil'));
  expect(setLanguage.mock.calls).toEqual([['en-GB']]);
  other.close();
});

test('keeps the voice if the phone has none for the locale chosen on another device', async () => {
  const app = await startApp();
  const other = await connectOtherDevice();
  const { tts } = await import('#sdk/native/tts.ts');
  const { store } = await import('#app/store/index.ts');
  const amber = { identifier: 'amber', name: '', language: 'en-US' };
  const listVoices = vi.spyOn(tts, 'listVoices').mockResolvedValue([amber]);
  store.dispatch({ type: 'AACChangeVoice', voice: 'amber' });
  // On some phones, setting the language resets the voice
  let currentVoice = 'amber';
  vi.spyOn(tts, 'setDefaultLanguage').mockImplementation(() => {
    currentVoice = '';
  });
  vi.spyOn(tts, 'setDefaultVoice').mockImplementation((voice) => {
    currentVoice = voice;
  });
  await other.changeOption('options.locale', { locale: 'en-AU' });
  await app.sync();
  await vi.waitFor(() => expect(listVoices).toHaveBeenCalled());
  await vi.waitFor(() => expect(currentVoice).toBe('amber'));
  other.close();
});

test('sends changed favourites with an empty field mask, which keeps the options', async () => {
  const app = await startApp();
  const other = await connectOtherDevice();
  const { options } = await other.getUser();
  const { AACUserService } = await import('#sdk/rpc/clients.ts');
  const updateUser = vi.spyOn(AACUserService.prototype, 'updateUser');
  await app.changes.addFavoritePhrase(createPhrase('z'));
  await app.changes.removeFavoritePhrase('z');
  expect(updateUser.mock.calls.map(([request]) => request)).toMatchObject([
    { fields: { paths: [] }, addedFavoritePhrases: [{ id: 'z' }] },
    { fields: { paths: [] }, removedFavoritePhrases: ['z'] },
  ]);
  expect((await other.getUser()).options).toEqual(options);
  other.close();
});

test('loads the user from the service if the records on the device are unreadable', async () => {
  const { storage, setBlob, RemoteUpdateTable } = await import('#sdk/storage/index.ts');
  const junk = new Uint8Array([255, 255, 255]);
  setBlob(`AAC:${childId}`, junk);
  storage().db.execute(
    `INSERT INTO ${RemoteUpdateTable} VALUES ('bad', $1, 'kavuni', 'UpdateUserReq', $2, $3, 1)`,
    [childId, junk, junk],
  );
  const app = await startApp();
  expect(app.type).toBe('remote');
  expect(app.state().options.borderColor).toBe('green');
});

test('keeps the board when responses are empty, and sends its changes later', async () => {
  phone.backend.faults.set('*', { kind: 'lie', message: '' });
  const { getUser } = await import('./user.ts');
  expect(await getUser('new', false)).toMatchObject({ type: 'simulated', user: { id: 'new' } });
  const app = await startApp();
  await app.sync();
  app.changes.changeBorderColor('red');
  await app.flush();
  expect(app.state().user.id).toBe(childId);
  expect(app.state().options.content).not.toEqual([]);
  goOnline();
  await app.flush();
  const other = await connectOtherDevice();
  expect((await other.getUser()).options?.borderColor).toBe('red');
  other.close();
});

test('discards a response that arrives after the account has changed', async () => {
  const app = await startApp();
  const { store } = await import('#app/store/index.ts');
  const { updateProfile } = await import('#app/actions.ts');
  const { AACUserService } = await import('#sdk/rpc/clients.ts');
  const { removeBlob, scanBlobs } = await import('#sdk/storage/index.ts');
  const { user } = app.state();
  vi.spyOn(AACUserService.prototype, 'ensureUser').mockImplementation(async () => {
    removeBlob(`AAC:${childId}`);
    store.dispatch(updateProfile(Profile.create({ id: 'another family' })));
    return AACUser.create(user);
  });
  await app.sync();
  expect(scanBlobs(`AAC:${childId}`)).toEqual([]);
});

test("denies other accounts access to the child's board options", async () => {
  const { services } = await import('#messages/generated/services.ts');
  const registrationUrl = `http://${phone.backend.httpAddress}/accounts/shadowRegister`;
  const otherAccount = createCaller(
    phone.backend.rpcAddress,
    (await postForm(registrationUrl, {})).access_token,
  );
  const { ensureUser, updateUser } = services[SERVICE];
  const permissionDenied = { code: 7 };
  await expect(otherAccount.call(ensureUser, { id: childId })).rejects.toMatchObject(
    permissionDenied,
  );
  await expect(otherAccount.call(updateUser, { user: { id: childId } })).rejects.toMatchObject(
    permissionDenied,
  );
  otherAccount.close();
});

test('sends changes even if the phone was too full to store them, and then empties the queue', async () => {
  const app = await startApp();
  const other = await connectOtherDevice();
  const { RemoteUpdateTable, storage } = await import('#sdk/storage/index.ts');
  const { usersWithChanges } = await import('./queue.ts');
  storage().db.execute(`DELETE FROM ${RemoteUpdateTable}`);
  goOffline();
  app.changes.changeBorderColor('pink');
  await app.flush();
  storage().db.execute_batch('PRAGMA query_only = ON');
  app.changes.changeCardColor('pink');
  await app.flush();
  expect(usersWithChanges('kavuni')).toEqual([childId]);
  goOnline();
  await app.sync();
  expect((await other.getUser()).options).toMatchObject({ borderColor: 'pink', cardColor: 'pink' });
  expect(usersWithChanges('kavuni')).toEqual([]);

  storage().db.execute_batch('PRAGMA query_only = OFF');
  await app.changes.addFavoritePhrase(createPhrase('room'));
  const rows = storage().db.query(`SELECT id FROM ${RemoteUpdateTable}`);
  expect(rows.map((row) => row).value).toEqual([]);
  other.close();
});

test('stores each offline change without a copy of all favourites', async () => {
  const app = await startApp();
  const other = await connectOtherDevice();
  for (let i = 0; i < 30; i++) await other.addPhrase(`${'long'.repeat(100)} ${i}`);
  await app.sync();
  goOffline();
  for (const color of ['red', 'blue', 'green']) app.changes.changeBorderColor(color);
  await app.flush();
  const { RemoteUpdateTable, storage } = await import('#sdk/storage/index.ts');
  const readStoredSizes = () =>
    storage()
      .db.query<[number]>(`SELECT LENGTH(request) + LENGTH(checkpoint) FROM ${RemoteUpdateTable}`)
      .map(([bytes]) => bytes).value ?? [];
  expect(readStoredSizes()).toHaveLength(3);
  expect(Math.max(...readStoredSizes())).toBeLessThan(2000);
  goOnline();
  await app.flush();
  expect(app.state().favorites.length).toBeGreaterThanOrEqual(30);
  other.close();
});

test('keeps options that were changed offline when the app restarts', async () => {
  await startApp();
  const { DefaultOptions } = await import('../options.ts');
  const { enqueueUserUpdate } = await import('./user.ts');
  const valuesByType = { string: 'pink', number: 7, boolean: true, object: [WordType.NOUN] };
  const { other: _, ...defaults } = DefaultOptions;
  const options = Object.fromEntries(
    Object.entries(defaults).map(([name, value]) => [name, valuesByType[typeof value as 'string']]),
  );
  goOffline();
  const sending = Object.entries(options).map(([name, value]) => {
    const path = `options.${name.replace(/[A-Z]/g, '_$&').toLowerCase()}`;
    return enqueueUserUpdate({ fields: { paths: [path] }, user: { options: { [name]: value } } });
  });
  await Promise.all(sending);
  expect((await startApp()).state().options).toMatchObject(options);
});

test('sends changes that were made before the service knew the child', async () => {
  // Makes `startApp` register another family with a new child
  token = '';
  for (const call of ['EnsureUser', 'GetUser', 'UpdateUser'])
    phone.backend.faults.set(`${SERVICE}/${call}`, { kind: 'drop' });
  const app = await startApp();
  expect(app.type).toBe('simulated');
  app.changes.changeBorderColor('red');
  app.changes.changeDisplayType('Image');
  await app.changes.addFavoritePhrase(createPhrase('first'));
  goOnline();
  await app.flush();
  const other = await connectOtherDevice();
  expect(await other.getUser()).toMatchObject({
    options: { borderColor: 'red', other: { displayType: 'Image' } },
    favoritePhrases: [{ id: 'first' }],
  });
  expect(app.state().displayType).toBe('Image');
  other.close();
});
