import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { AACUser, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { claimsOf, createCaller, postForm } from '../../../backend/testing.ts';
import { type Restart, withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone();
const SERVICE = 'kavuni.aac.v1.AACUserService';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => vi.restoreAllMocks());

let token = '';
let childId = '';

/** The app as a fresh process, with the board open. */
async function open(device: Restart = {}) {
  held.restart(device);
  const { store } = await import('#app/store/index.ts');
  const { services } = await import('#messages/generated/services.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { GrpcModule } = await import('#sdk/native/grpc.ts');
  updateServiceAddresses(held.backend.rpcAddress);
  if (!token) {
    const address = `http://${held.backend.httpAddress}/accounts/shadowRegister`;
    const session = await postForm(address, {});
    token = session.access_token;
    const parent = createCaller(held.backend.rpcAddress, token);
    const child = { parentId: claimsOf(session).sub, firstName: 'Leo', active: true };
    ({ id: childId } = await parent.call(services['kavuni.v2.ApiService'].addChild, child));
    parent.close();
  }
  GrpcModule.addHeader('authorization', `Bearer ${token}`);
  const user = await import('./user.ts');
  const changes = await import('./changes.ts');
  const { handleOptions } = await import('../options.ts');
  const found = await user.getUser(childId, true);
  const options = handleOptions(found.user, undefined);
  store.dispatch({ type: 'AACBootstrapSettings', user: found.user, options, displayType: '' });
  return {
    type: found.type,
    changes,
    sync: () => user.syncWithRemoteUserData(childId),
    state: () => store.getState().aac,
    /** When all that was sent has been answered. */
    quiet: () => user.handleWaitingUpdateTransactions(childId).catch(() => undefined),
  };
}

/** Another device of the family, by bare calls. */
async function elsewhere() {
  const { services } = await import('#messages/generated/services.ts');
  const service = services[SERVICE];
  const caller = createCaller(held.backend.rpcAddress, token);
  return {
    user: () => caller.call(service.getUser, { id: childId }),
    change: (path: string, options: object) =>
      caller.call(service.updateUser, {
        fields: { paths: [path] },
        user: { id: childId, options },
      }),
    addPhrase: (id: string) =>
      caller.call(service.updateUser, { user: { id: childId }, addedFavoritePhrases: [{ id }] }),
    close: () => caller.close(),
  };
}

const offline = () => held.backend.faults.set('*', { kind: 'drop' });
const online = () => held.backend.faults.clear();
const phrase = (id: string) => ({ id, items: [], addedAt: undefined });

test('changes made offline on two devices meet without a loss, also after a kill', async () => {
  const first = await open();
  const other = await elsewhere();
  expect(first.type).toBe('remote');
  offline();
  first.changes.changeCardColor('red');
  first.changes.changeBorderColor('red');
  first.changes.changeBorderColor('blue');
  first.changes.changeGrammarList([]);
  first.changes.addFavoritePhrase(phrase('here'));
  expect(first.state().options).toMatchObject({
    cardColor: 'red',
    borderColor: 'blue',
    grammar: [],
  });
  await first.quiet();

  const killed = await open();
  expect(killed.type).toBe('cached');
  expect(killed.state().options).toMatchObject({ borderColor: 'blue', grammar: [] });
  expect(killed.state().favorites.map(({ id }) => id)).toEqual(['here']);
  killed.changes.changeBorderColor('green');
  await killed.quiet();

  online();
  await other.change('options.card_color', { cardColor: 'white' });
  await other.change('options.popups_disabled', { popupsDisabled: true });
  await other.addPhrase('there');
  await killed.sync();

  const expected = { cardColor: 'white', borderColor: 'green', grammar: [], popupsDisabled: true };
  const { options, favoritePhrases } = await other.user();
  expect(options).toMatchObject(expected);
  expect(options?.content).not.toEqual([]);
  expect(favoritePhrases.map(({ id }) => id).sort()).toEqual(['here', 'there']);
  expect(killed.state().options).toMatchObject(expected);
  other.close();
});

test('the last change wins over those that waited, and over a lost answer', async () => {
  const app = await open();
  const other = await elsewhere();
  offline();
  app.changes.changeBackgroundColor('red');
  app.changes.addFavoritePhrase(phrase('x'));
  await app.quiet();
  online();
  app.changes.changeBackgroundColor('white');
  await app.changes.removeFavoritePhrase('x');
  await app.quiet();
  const after = await other.user();
  expect(after.options?.backgroundColor).toBe('white');
  expect(after.favoritePhrases.map(({ id }) => id)).not.toContain('x');

  // Carried out, but the answer and what follows get lost
  held.backend.faults.set(`${SERVICE}/UpdateUser`, { kind: 'cut', times: 1 });
  held.backend.faults.set(`${SERVICE}/GetUser`, { kind: 'drop' });
  app.changes.changeDisplayType('Image');
  await app.quiet();
  held.backend.faults.set(`${SERVICE}/UpdateUser`, { kind: 'drop' });
  app.changes.changeDisplayType('Label');
  expect(app.state().displayType).toBe('Label');
  await app.quiet();
  online();
  await app.quiet();
  expect((await other.user()).options?.other.displayType).toBe('Label');
  expect(app.state().displayType).toBe('Label');
  other.close();
});

test('what is changed while an answer is on its way does not jump back on screen', async () => {
  const app = await open();
  const { store } = await import('#app/store/index.ts');
  app.changes.changeBackgroundColor('red');
  app.changes.changeCardColor('brown');
  app.changes.changeCardColor('pink');
  const seen = new Set<string>();
  const stop = store.subscribe(() => seen.add(app.state().options.cardColor));
  await app.quiet();
  stop();
  expect([...seen]).toEqual(['pink']);
});

test('an un-star that follows a star and an un-star reaches the service', async () => {
  const other = await elsewhere();
  await other.addPhrase('y');
  const app = await open();
  await app.sync();
  offline();
  app.changes.removeFavoritePhrase('y');
  app.changes.addFavoritePhrase(phrase('y'));
  app.changes.removeFavoritePhrase('y');
  await app.quiet();
  online();
  await app.quiet();
  expect((await other.user()).favoritePhrases.map(({ id }) => id)).not.toContain('y');
  other.close();
});

test('a kind of words switched here brings none back that another device has switched off', async () => {
  const { VERB, NOUN, PRONOUN, ADVERB } = WordType;
  const app = await open();
  const other = await elsewhere();
  const stored = async () => (await other.user()).options?.grammar;
  const switchElsewhere = (grammar: WordType[]) => other.change('options.grammar', { grammar });
  await switchElsewhere([VERB, NOUN, PRONOUN]);
  await app.sync();
  expect(app.state().options.grammar).toEqual([VERB, NOUN, PRONOUN]);

  await switchElsewhere([NOUN, PRONOUN]);
  app.changes.changeGrammarList([VERB, PRONOUN]);
  await app.quiet();
  expect(await stored()).toEqual([PRONOUN]);
  expect(app.state().options.grammar).toEqual([PRONOUN]);

  // Without a network, also when the first of two changes arrives and its answer is lost
  offline();
  app.changes.changeGrammarList([PRONOUN, NOUN]);
  await app.quiet();
  online();
  await switchElsewhere([PRONOUN, ADVERB]);
  held.backend.faults.set(`${SERVICE}/UpdateUser`, { kind: 'cut' });
  await app.quiet();
  expect(await stored()).toEqual([PRONOUN, NOUN, ADVERB]);
  app.changes.changeGrammarList(app.state().options.grammar.filter((type) => type !== NOUN));
  await app.quiet();
  online();
  await app.quiet();
  expect(await stored()).toEqual([PRONOUN, ADVERB]);
  expect(app.state().options.grammar).toEqual([PRONOUN, ADVERB]);
  other.close();
});

test('what earlier versions kept of kinds of words ends as it was switched last', async () => {
  const { VERB, NOUN } = WordType;
  const before = await open();
  const other = await elsewhere();
  await other.change('options.grammar', { grammar: [VERB, NOUN] });
  await before.sync();
  const { createQueue } = await import('./queue.ts');
  const { UpdateUserReq } = await import('#messages/generated/kavuni/aac/v1/aac.ts');
  const queue = createQueue('UpdateUserReq', UpdateUserReq, AACUser);
  const held = await other.user();
  // Both were compared with the service's copy
  for (const grammar of [[VERB], [VERB, NOUN]]) {
    const user = { id: childId, options: { grammar } };
    const request = { fields: { paths: ['options.grammar'] }, user };
    queue.addTransaction(childId, 'kavuni', request, held);
  }
  const app = await open();
  expect(app.state().options.grammar).toEqual([VERB, NOUN]);
  await app.quiet();
  expect((await other.user()).options?.grammar).toEqual([VERB, NOUN]);
  other.close();
});

test('the board speaks with the accent that another device has chosen', async () => {
  const app = await open();
  const other = await elsewhere();
  const { tts } = await import('#sdk/native/tts.ts');
  const voice = (identifier: string, language: string) => ({ identifier, name: '', language });
  vi.spyOn(tts, 'listVoices').mockResolvedValue([voice('amber', 'en-US'), voice('basil', 'en-GB')]);
  const language = vi.spyOn(tts, 'setDefaultLanguage');
  await other.change('options.locale', { locale: 'en-GB' });
  await app.sync();
  await vi.waitFor(() => expect(app.state().voice).toBe('basil'));
  expect(language.mock.calls).toEqual([['en-GB']]);
  other.close();
});

test('where the phone lacks that accent, the child keeps its voice', async () => {
  const app = await open();
  const other = await elsewhere();
  const { tts } = await import('#sdk/native/tts.ts');
  const { store } = await import('#app/store/index.ts');
  const amber = { identifier: 'amber', name: '', language: 'en-US' };
  const voices = vi.spyOn(tts, 'listVoices').mockResolvedValue([amber]);
  store.dispatch({ type: 'AACChangeVoice', voice: 'amber' });
  // On some phones a language takes the voice away.
  let speaks = 'amber';
  vi.spyOn(tts, 'setDefaultLanguage').mockImplementation(() => {
    speaks = '';
  });
  vi.spyOn(tts, 'setDefaultVoice').mockImplementation((voice) => {
    speaks = voice;
  });
  await other.change('options.locale', { locale: 'en-AU' });
  await app.sync();
  await vi.waitFor(() => expect(voices).toHaveBeenCalled());
  await vi.waitFor(() => expect(speaks).toBe('amber'));
  other.close();
});

test('a changed favourite names no field, and leaves the options alone', async () => {
  const app = await open();
  const other = await elsewhere();
  const { options } = await other.user();
  const { AACUserService } = await import('#sdk/rpc/clients.ts');
  const update = vi.spyOn(AACUserService.prototype, 'updateUser');
  await app.changes.addFavoritePhrase(phrase('z'));
  await app.changes.removeFavoritePhrase('z');
  expect(update.mock.calls.map(([request]) => request)).toMatchObject([
    { fields: { paths: [] }, addedFavoritePhrases: [{ id: 'z' }] },
    { fields: { paths: [] }, removedFavoritePhrases: ['z'] },
  ]);
  expect((await other.user()).options).toEqual(options);
  other.close();
});

test('unreadable records on the device do not close the board', async () => {
  const { storage, setBlob, RemoteUpdateTable } = await import('#sdk/storage/index.ts');
  const junk = new Uint8Array([255, 255, 255]);
  setBlob(`AAC:${childId}`, junk);
  storage().db.execute(
    `INSERT INTO ${RemoteUpdateTable} VALUES ('bad', $1, 'kavuni', 'UpdateUserReq', $2, $3, 1)`,
    [childId, junk, junk],
  );
  const app = await open();
  expect(app.type).toBe('remote');
  expect(app.state().options.borderColor).toBe('green');
});

test('an empty answer takes no card from the board', async () => {
  held.backend.faults.set('*', { kind: 'lie', message: '' });
  const { getUser } = await import('./user.ts');
  expect(await getUser('new', false)).toMatchObject({ type: 'simulated', user: { id: 'new' } });
  const app = await open();
  await app.sync();
  app.changes.changeBorderColor('red');
  await app.quiet();
  expect(app.state().user.id).toBe(childId);
  expect(app.state().options.content).not.toEqual([]);
  online();
  await app.quiet();
  const other = await elsewhere();
  expect((await other.user()).options?.borderColor).toBe('red');
  other.close();
});

test('an answer that comes after a family has signed out leaves nothing of its child behind', async () => {
  const app = await open();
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

test("the service keeps another family's children to themselves", async () => {
  const { services } = await import('#messages/generated/services.ts');
  const address = `http://${held.backend.httpAddress}/accounts/shadowRegister`;
  const stranger = createCaller(
    held.backend.rpcAddress,
    (await postForm(address, {})).access_token,
  );
  const { ensureUser, updateUser } = services[SERVICE];
  const refused = { code: 7 };
  await expect(stranger.call(ensureUser, { id: childId })).rejects.toMatchObject(refused);
  await expect(stranger.call(updateUser, { user: { id: childId } })).rejects.toMatchObject(refused);
  stranger.close();
});

test('on a full phone a change reaches the service too, and nothing of it is left', async () => {
  const app = await open();
  const other = await elsewhere();
  const { RemoteUpdateTable, storage } = await import('#sdk/storage/index.ts');
  const { usersWithChanges } = await import('./queue.ts');
  storage().db.execute(`DELETE FROM ${RemoteUpdateTable}`);
  offline();
  app.changes.changeBorderColor('pink');
  await app.quiet();
  storage().db.execute_batch('PRAGMA query_only = ON');
  app.changes.changeCardColor('pink');
  await app.quiet();
  expect(usersWithChanges('kavuni')).toEqual([childId]);
  online();
  await app.sync();
  expect((await other.user()).options).toMatchObject({ borderColor: 'pink', cardColor: 'pink' });
  expect(usersWithChanges('kavuni')).toEqual([]);

  storage().db.execute_batch('PRAGMA query_only = OFF');
  await app.changes.addFavoritePhrase(phrase('room'));
  const rows = storage().db.query(`SELECT id FROM ${RemoteUpdateTable}`);
  expect(rows.map((row) => row).value).toEqual([]);
  other.close();
});

test('a week of changes without a network does not copy hundreds of favourites each time', async () => {
  const app = await open();
  const other = await elsewhere();
  for (let i = 0; i < 30; i++) await other.addPhrase(`${'long'.repeat(100)} ${i}`);
  await app.sync();
  offline();
  for (const color of ['red', 'blue', 'green']) app.changes.changeBorderColor(color);
  await app.quiet();
  const { RemoteUpdateTable, storage } = await import('#sdk/storage/index.ts');
  const kept = () =>
    storage()
      .db.query<[number]>(`SELECT LENGTH(request) + LENGTH(checkpoint) FROM ${RemoteUpdateTable}`)
      .map(([bytes]) => bytes).value ?? [];
  expect(kept()).toHaveLength(3);
  expect(Math.max(...kept())).toBeLessThan(2000);
  online();
  await app.quiet();
  expect(app.state().favorites.length).toBeGreaterThanOrEqual(30);
  other.close();
});

test('whichever option is changed offline, it outlives a kill', async () => {
  await open();
  const { DefaultOptions } = await import('../options.ts');
  const { enqueueUserUpdate } = await import('./user.ts');
  const chosen = { string: 'pink', number: 7, boolean: true, object: [WordType.NOUN] };
  const { other: _, ...defaults } = DefaultOptions;
  const options = Object.fromEntries(
    Object.entries(defaults).map(([name, value]) => [name, chosen[typeof value as 'string']]),
  );
  offline();
  const sent = Object.entries(options).map(([name, value]) => {
    const path = `options.${name.replace(/[A-Z]/g, '_$&').toLowerCase()}`;
    return enqueueUserUpdate({ fields: { paths: [path] }, user: { options: { [name]: value } } });
  });
  await Promise.all(sent);
  expect((await open()).state().options).toMatchObject(options);
});

test('what is chosen before the service has heard of a child reaches it', async () => {
  // Another family, with a child of its own
  token = '';
  for (const call of ['EnsureUser', 'GetUser', 'UpdateUser'])
    held.backend.faults.set(`${SERVICE}/${call}`, { kind: 'drop' });
  const app = await open();
  expect(app.type).toBe('simulated');
  app.changes.changeBorderColor('red');
  app.changes.changeDisplayType('Image');
  await app.changes.addFavoritePhrase(phrase('first'));
  online();
  await app.quiet();
  const other = await elsewhere();
  expect(await other.user()).toMatchObject({
    options: { borderColor: 'red', other: { displayType: 'Image' } },
    favoritePhrases: [{ id: 'first' }],
  });
  expect(app.state().displayType).toBe('Image');
  other.close();
});
