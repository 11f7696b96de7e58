import { DeviceEventEmitter } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fromBase64 } from '#messages/base64.ts';
import { StartNativeExercise } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { Stage, TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { services } from '#messages/generated/services.ts';
import { toTimestamp } from '#messages/time.ts';
import type { PreparedExercise } from '#speech/slice.ts';
import { createCaller } from '../../backend/testing.ts';
import { withPhone } from '../../shell/testing/phone.ts';

const held = withPhone();

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let leave = () => {};
afterEach(() => {
  leave();
  held.backend.faults.clear();
});

/** The speech app as a fresh process, brought up to its first page. */
async function start() {
  leave();
  const calls: string[] = [];
  held.restart({
    app: 'speech',
    edition: 'speech',
    answer(method, args) {
      if (method.startsWith('grpc.')) calls.push(String(args[1]).slice(1));
      return undefined;
    },
  });
  const { store } = await import('#app/store/index.ts');
  leave = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  const { start: bringUp } = await import('#start/index.ts');
  await (await import('./waiting.ts')).loadSpeech();
  const { startSpeech } = await import('#speech/start.ts');
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  vi.mocked(console.info).mockClear();
  await bringUp(() => {}, startSpeech);
  const page = await vi.waitFor(() => {
    const told = vi.mocked(console.info).mock.calls.find((line) => line.includes('first page'));
    expect(told).toBeDefined();
    return told?.at(-1);
  });
  return { store, calls: calls.filter((call) => !call.startsWith('apipb.Discovery')), page, alert };
}

/** A new family on the phone that the last process runs on. */
async function signUp(email: string) {
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  await newAccountsApi().register({ email, password: 'playtime', firstName: 'Ada', lastName: 'B' });
  return signIn(email);
}

async function signIn(email: string) {
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  const { initAccount } = await import('#speech/account.ts');
  const session = await newAccountsApi().login(email, 'playtime');
  store.dispatch(setSession(session));
  session.save();
  await initAccount(session, store.getState().common.cloud, true);
  return session.profileID;
}

test('a family comes back without a request, and the next one finds nothing of it', async () => {
  expect((await start()).page).toBe('Boarding');
  const { host } = await import('#sdk/native/host.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const fetch = vi.spyOn(host(), 'download_file').mockReturnValue();
  const first = await signUp('first@example.com');
  // The phone gets the films to practise with, and reminds of it
  await expect.poll(() => modules.LocalNotifications.list()).not.toEqual([]);
  expect(fetch).toHaveBeenCalled();

  held.backend.faults.set('*', { kind: 'drop' });
  const back = await start();
  expect([back.page, back.calls]).toEqual(['Home', []]);
  const { speech, common } = back.store.getState();
  expect(common.profile?.id).toBe(first);
  expect(speech.user).toMatchObject({ parentId: first, stageTrack: 'Default_2' });
  expect(speech.categories.length).toBeGreaterThan(7);
  expect(speech.exercises.length).toBeGreaterThan(59);
  expect(speech.exercises[0]?.category?.id).toBe(speech.exercises[0]?.categoryId);
  expect(speech.tracks?.[0]?.stages.length).toBeGreaterThan(3);
  const { exists } = await import('#sdk/files.ts');
  expect(exists(speech.stickerDbPath)).toBe(true);
  held.backend.faults.clear();

  const { messages } = await import('#speech/reminderMessages.ts');
  const ids = new Set([...speech.categories, ...speech.exercises].map(({ id }) => id));
  for (const { exerciseID, categoryID } of messages)
    expect(ids).toContain(exerciseID ?? categoryID ?? 'moo');

  // The phone keeps the photos and, as earlier versions did not empty the tables, the first family's children.
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { cacheSpeechUser } = await import('#sdk/storage/index.ts');
  const { practicePhotosDir } = await import('#sdk/speechFiles.ts');
  const { SpeechUser } = await import('#messages/generated/kavuni/speech/v1/speech.ts');
  const { addKidUser } = await import('#speech/users.ts');
  const kid = await addKidUser({ parentId: first });
  mkdir(practicePhotosDir);
  const { signOut } = await import('#sdk/accounts/index.ts');
  await signOut();
  const practised = toTimestamp(Date.now());
  cacheSpeechUser(SpeechUser.create({ userId: first, parentId: first, updatedAt: practised }));
  // Here for a moment after them, and not practising for long
  cacheSpeechUser(SpeechUser.create({ userId: 'guest', parentId: 'guest' }));
  // The earliest versions did not name whom a photo is of.
  for (const name of ['1', `2.${first}`, `3.${kid.userId}`])
    createText(`${practicePhotosDir}/${name}.jpg`, 'photo');

  expect((await start()).page).toBe('Boarding');
  const second = await signUp('second@example.com');
  createText(`${practicePhotosDir}/4.${second}.jpg`, 'photo');
  const photos = async ({ store }: Awaited<ReturnType<typeof start>>) => {
    const { getSpeechImages } = await import('#speech/actions.ts');
    store.dispatch(getSpeechImages());
    const { images = [], userImages } = store.getState().speech;
    const inOrder = images.map((photo) => photo.split('/').at(-1)?.split('.')[0]).join('');
    return [inOrder, Object.keys(userImages).sort()];
  };
  const next = await start();
  expect(await photos(next)).toEqual(['4', [second]]);
  const { user, userList } = next.store.getState().speech;
  expect([user.parentId, userList.map(({ parentId }) => parentId)]).toEqual([second, [second]]);

  const { signOut: leaveAgain } = await import('#sdk/accounts/index.ts');
  await leaveAgain();
  await start();
  expect(await signIn('first@example.com')).toBe(first);
  expect(await photos(await start())).toEqual(['321', [first, kid.userId].sort()]);
});

test('without cache and service there is only the welcome, which no link leads away from', async () => {
  await start();
  const { removeBlob } = await import('#sdk/storage/index.ts');
  removeBlob('app-profile');
  held.backend.faults.set('*', { kind: 'drop' });
  const { page, store, alert } = await start();
  expect(page).toBe('Boarding');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  expect(store.getState().authorization.authorization[AUTHORIZATION_USER]).toBe(false);
  expect(alert).toHaveBeenCalledOnce();
});

test('completed practice is marked for the child who did it', async () => {
  const { store, page } = await start();
  expect(page).toBe('Home');
  const { completeExercise, switchSpeechUser } = await import('#speech/actions.ts');
  const { addKidUser } = await import('#speech/users.ts');
  const isDone = (id: string) =>
    store.getState().speech.exercises.find((exercise) => exercise.id === id)?.isCompleted ?? false;

  await store.dispatch(completeExercise({ id: 'moo' }));
  expect(isDone('moo')).toBe(true);

  const { loadProgress } = await import('#speech/progress.ts');
  const { setItem } = await import('#sdk/storage/index.ts');
  setItem('speech-progress-cache', '{"valid');
  await store.dispatch(loadProgress());
  const { user, analytics } = store.getState().speech;
  const days = analytics[user.userId ?? '']?.byTime ?? [];
  expect(days.map((day) => day.progress > 0)).toEqual([...Array(6).fill(false), true]);

  const sister = await addKidUser({ parentId: user.parentId, annotations: { name: 'Eda' } });
  store.dispatch(switchSpeechUser(sister));
  // One that arrives late is still the other's
  await store.dispatch(completeExercise({ id: 'baa' }, undefined, user.userId));
  expect(['moo', 'baa'].filter(isDone)).toEqual([]);
  expect((await start()).store.getState().speech.user.userId).toBe(sister.userId);
});

test('whoever comes back finds what another device has chosen for the account', async () => {
  const { store } = await start();
  const { AppState } = await import('react-native');
  const listeners = vi.spyOn(AppState, 'addEventListener');
  const { watchReturns } = await import('#speech/returns.ts');
  const { ApiService, Speech } = await import('#sdk/rpc/clients.ts');
  watchReturns();
  // The start brings what there was by then
  await expect.poll(() => store.getState().speech.categoriesRevision).toBe(2);
  await new ApiService().updateProfile({
    profile: { id: store.getState().common.profileID, labels: { report_emails: 'false' } },
    fields: { paths: ['labels.report_emails'] },
  });
  await new Speech().updateUser({
    user: { userId: store.getState().speech.user.userId, streakTarget: 1800 },
    fields: { paths: ['streak_target'] },
  });
  listeners.mock.lastCall?.[1]('active');
  await vi.waitFor(() =>
    expect(store.getState().common.profile?.labels.report_emails).toBe('false'),
  );
  await vi.waitFor(() => expect(store.getState().speech.user.streakTarget).toBe(1800));
});

test('what is practised without a network outlives the app and reaches the service once', async () => {
  const first = await start();
  const { completeExercise } = await import('#speech/actions.ts');
  const stage = first.store.getState().speech.tracks?.[0]?.stages[0];
  const exerciseId = stage?.exercises[0]?.exerciseId ?? '';
  held.backend.faults.set('*', { kind: 'drop' });
  await first.store.dispatch(completeExercise({ id: 'quack' }));
  await first.store.dispatch(completeExercise({ id: exerciseId }, stage?.id));

  const { store } = await start();
  const { sendWaiting } = await import('#common/waiting.ts');
  const quack = () => store.getState().speech.exercises.find(({ id }) => id === 'quack');
  expect(quack()?.isCompleted).toBe(true);
  held.backend.faults.set('*', { kind: 'lie', message: '' });
  await sendWaiting();
  held.backend.faults.clear();
  // It is counted, and only the answer is lost.
  held.backend.faults.set('kavuni.speech.v1.Speech/CompleteStageExercise', { kind: 'cut' });
  await sendWaiting();
  held.backend.faults.clear();
  await Promise.all([sendWaiting(), sendWaiting()]);
  const { user } = store.getState().speech;
  expect(user.stages?.[stage?.id ?? '']?.items[exerciseId]?.currentProgress).toBe(1);
  expect(user.progress?.map((entry) => entry.exerciseId)).toContain('quack');
  const { usersWithUnsent } = await import('#speech/unsent.ts');
  expect(usersWithUnsent()).toEqual([]);
});

test.each([
  ['is sent later', 'drop', undefined, 1800],
  ['gives way to a later choice', 'drop', 960, 960],
  ['gives way to a later choice though only the answer was lost', 'cut', 960, 960],
] as const)(
  'what the first test decided without a network %s',
  async (_, kind, later, expected) => {
    const first = await start();
    const { user, userList } = first.store.getState().speech;
    const { prepareUserLP } = await import('#speech/levelSkipping.ts');
    const { dailyGoal } = await import('#speech/unsentChoices.ts');
    const { addKidUser, updateUser } = await import('#speech/users.ts');
    const { switchSpeechUser } = await import('#speech/actions.ts');
    const child = await addKidUser({ parentId: user.parentId, streakTarget: 480 });
    const { userId } = child;
    first.store.dispatch(switchSpeechUser(child));
    for (const call of ['SetUserTrack', 'UpdateUser'])
      held.backend.faults.set(`kavuni.speech.v1.Speech/${call}`, { kind });
    prepareUserLP({ 'age.72': 1 });
    dailyGoal.keep(userId, 1800);
    await (await import('#common/waiting.ts')).sendWaiting();
    held.backend.faults.clear();
    if (later) await updateUser(['streak_target'], { userId, streakTarget: later });
    // Another child is the active one by then.
    first.store.dispatch(switchSpeechUser(userList[0] as typeof child));

    await start();
    const { isWaiting } = await import('#common/waiting.ts');
    await expect.poll(isWaiting).toBe(false);
    const { getUser } = await import('#speech/users.ts');
    const placed = await getUser(userId);
    expect(placed.streakTarget).toBe(expected);
    expect(Number(placed.annotations.lp_skip)).toBeGreaterThan(0);
  },
);

test('a refresh on a slow network takes back no child chosen and no practice done meanwhile', async () => {
  const { store } = await start();
  const { batchedSpeechData } = await import('#speech/speechData.ts');
  const { completeExercise, switchSpeechUser } = await import('#speech/actions.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { user, userList } = store.getState().speech;
  const other = userList.find(({ userId }) => userId !== user.userId);
  if (!other) throw new Error('there is one child only');
  const asked = held.silence('/Fetch');
  const load = batchedSpeechData(user.parentId ?? '', newAccountsApi());
  const answer = await asked;
  store.dispatch(switchSpeechUser(other));
  await store.dispatch(completeExercise({ id: 'baa' }));
  answer();
  await load;
  const { speech } = store.getState();
  expect(speech.user.userId).toBe(other.userId);
  expect(speech.exercises.find(({ id }) => id === 'baa')?.isCompleted).toBe(true);
});

test.each([
  ['the child that was chosen last', 'sister', 'brother', 'sister'],
  ['the only one that was kept', undefined, 'brother', 'brother'],
  ['the child that was chosen last, beside one that is unreadable', 'sister', 'junk', 'sister'],
] as const)('an update goes on with %s', async (_, chosen, kept, expected) => {
  const { speech } = (await start()).store.getState();
  const [brother, sister] = speech.userList;
  if (!brother?.userId || !sister?.userId) throw new Error('there is one child only');
  const children = { brother, sister };
  const { removeItem, setBlob, setItem } = await import('#sdk/storage/index.ts');
  const { SpeechUser } = await import('#messages/generated/kavuni/speech/v1/speech.ts');
  removeItem('speech-user-migrated');
  removeItem('active-speech-user');
  if (chosen) setItem('active-speech-user', children[chosen].userId);
  setBlob(
    'speech-user',
    kept === 'junk' ? new Uint8Array([255, 255, 255]) : SpeechUser.encode(children[kept]),
  );

  const updated = await start();
  expect(updated.page).toBe('Home');
  expect(updated.store.getState().speech.user.userId).toBe(children[expected].userId);
  const { switchSpeechUser } = await import('#speech/actions.ts');
  const other = expected === 'sister' ? brother : sister;
  updated.store.dispatch(switchSpeechUser(other));
  expect((await start()).store.getState().speech.user.userId).toBe(other.userId);
});

test('what the editors retire between two starts stops no child on its path', async () => {
  const first = await start();
  const { addKidUser, completeStageExercise, getUser } = await import('#speech/users.ts');
  const { switchSpeechUser } = await import('#speech/actions.ts');
  const { userId, parentId } = await addKidUser({
    parentId: first.store.getState().speech.user.parentId,
  });
  const { speech } = held.backend.content;
  const before = { ...speech };
  const [track] = speech.tracks;
  const [warmUp, lips, singing, tongue, farm] = track?.stages ?? [];
  if (!track || !farm) throw new Error('the path is too short');
  const idsOf = (stage = warmUp) => stage?.exercises.map(({ exerciseId }) => exerciseId) ?? [];
  const [unplayed = '', ...played] = idsOf();
  for (const exerciseId of [...played, ...played, ...played])
    await completeStageExercise({ userId, exerciseId, stageId: warmUp?.id });
  first.store.dispatch(switchSpeechUser(await getUser(userId)));

  const gone = [unplayed, ...idsOf(lips), idsOf(singing)[0]];
  speech.exercises = speech.exercises.filter(({ id }) => !gone.includes(id));
  speech.tracks = [{ ...track, stages: track.stages.filter((stage) => stage !== tongue) }];
  const refresh = async () => {
    const { batchedSpeechData } = await import('#speech/speechData.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    await batchedSpeechData(parentId, newAccountsApi());
  };
  const place = async ({ store }: Awaited<ReturnType<typeof start>>) => {
    const { lpCurrentStage, lpSelector } = await import('#speech/learningPath.ts');
    const { getNextExercise } = await import('#speech/practice.ts');
    const last = store.getState().speech.exercises.find(({ id }) => id === played.at(-1));
    return {
      path: lpSelector(store.getState()).map(({ id }) => id),
      current: lpCurrentStage().stage?.id,
      next: last && getNextExercise(last, warmUp?.id).exercise?.id,
    };
  };
  const expected = {
    path: track.stages.flatMap((stage) => (stage === lips || stage === tongue ? [] : stage.id)),
    current: singing?.id,
    next: idsOf(singing)[1],
  };
  const second = await start();
  await vi.waitFor(async () => expect(await place(second)).toEqual(expected), 5000);

  // An answer without exercises is no news of the editors.
  const { exercises } = speech;
  speech.exercises = [];
  await refresh();
  speech.exercises = exercises;

  held.backend.faults.set('*', { kind: 'drop' });
  const third = await start();
  expect(await place(third)).toEqual(expected);
  held.backend.faults.clear();

  // What a test skips meanwhile stays skipped when the editors bring it back.
  const { prepareUserLP } = await import('#speech/levelSkipping.ts');
  const { sendWaiting } = await import('#common/waiting.ts');
  prepareUserLP({ 'age.72': 1 });
  await sendWaiting();
  const { current } = await place(third);
  speech.exercises = before.exercises;
  await refresh();
  expect((await place(third)).path).toContain(lips?.id);
  expect((await place(third)).current).toBe(current);

  const { setItem } = await import('#sdk/storage/index.ts');
  setItem('speech-path', '{"a":');
  expect((await start()).page).toBe('Home');
});

test('what the editors have retired is gone at the next start too', async () => {
  const { store } = await start();
  const { parentId = '' } = store.getState().speech.user;
  const { speech } = held.backend.content;
  const before = { ...speech };
  const refresh = async () => {
    const { batchedSpeechData } = await import('#speech/speechData.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    await batchedSpeechData(parentId, newAccountsApi());
  };
  const shown = ({ store: { getState } }: Pick<Awaited<ReturnType<typeof start>>, 'store'>) => {
    const { categories, exercises, tracks } = getState().speech;
    const idsOf = (items: { id: string }[] = []) => items.map(({ id }) => id).sort();
    return [categories, exercises, tracks?.[0]?.stages].map(idsOf);
  };

  const [category] = speech.categories;
  speech.categories = speech.categories.filter((other) => other !== category);
  speech.exercises = speech.exercises.filter(
    ({ id, categoryId }) => categoryId !== category?.id && id !== 'moo',
  );
  const expected = [speech.categories, speech.exercises, speech.tracks[0]?.stages ?? []].map(
    (items) => items.map(({ id }) => id).sort(),
  );
  await refresh();
  expect(shown({ store })).toEqual(expected);
  // What an answer lacks is no news of the editors.
  for (const lack of ['exercises', 'tracks'] as const) {
    const told = speech[lack];
    Object.assign(speech, { [lack]: [] });
    await refresh();
    expect(shown({ store })).toEqual(expected);
    Object.assign(speech, { [lack]: told });
  }

  held.backend.faults.set('*', { kind: 'drop' });
  expect(shown(await start())).toEqual(expected);
  held.backend.faults.clear();
  Object.assign(speech, before);
  await refresh();
  expect(shown(await start())[0]).toContain(category?.id);
});

/** An exercise on the phone's own screen. Gives what ends it, and tells what is sent to follow it. */
async function practise(exercise: PreparedExercise | undefined, stageId?: string) {
  if (!exercise) throw new Error('there is no such exercise');
  const { listenNextExerciseEvent, openExercise } = await import('#speech/practice.ts');
  const { SpeechNative } = await import('#sdk/native/speech.ts');
  vi.spyOn(SpeechNative, 'start').mockReturnValue();
  const next = vi.spyOn(SpeechNative, 'next').mockReturnValue();
  listenNextExerciseEvent();
  openExercise(exercise, stageId);
  return (exerciseId = exercise.id) => {
    next.mockClear();
    DeviceEventEmitter.emit('SpeechCompleteAndSendNextExercise', { exerciseId, stageId });
    const [message = ''] = next.mock.lastCall ?? [];
    const sent = StartNativeExercise.decode(fromBase64(message));
    return { id: sent.exercise?.id, stageId: sent.lpStageId };
  };
}

test.each([
  ['silent', undefined],
  ['away', { kind: 'drop' }],
  ['refusing it', { kind: 'fail', status: 5 }],
] as const)(
  'with the service %s a stage’s only exercise comes until its ring is full, then the next stage',
  async (stageId, fault) => {
    const { store } = await start();
    const { categories, exercises } = store.getState().speech;
    const [one, other] = exercises;
    const stageOf = (id: string, index: number, exerciseId = '') =>
      Stage.create({ id, index, exercises: [{ exerciseId, requiredCompletion: 2 }] });
    const stages = [stageOf(stageId, 0, one?.id), stageOf('after', 1, other?.id)];
    const tracks = [TrackStages.create({ name: 'Default_2', stages })];
    store.dispatch({ type: 'SpeechListSet', categories, exercises, tracks });
    if (fault) held.backend.faults.set('*', fault);
    else held.silence('/GetUsers');
    const finish = await practise(one, stageId);
    // The app's timers rest meanwhile, as they do below another screen on Android.
    expect(finish()).toEqual({ id: one?.id, stageId });
    if (fault) await (await import('#common/waiting.ts')).sendWaiting();
    expect(finish()).toEqual({ id: other?.id, stageId: 'after' });
  },
);

test.each(['in the catalogue', 'on the path'])(
  'what a child practises %s while another device removes it counts for it, and for no other child',
  async (where) => {
    const { store } = await start();
    const { refreshUsers, switchSpeechUser } = await import('#speech/actions.ts');
    const { addKidUser } = await import('#speech/users.ts');
    const { Speech } = await import('#sdk/rpc/clients.ts');
    const { exercises, tracks, user } = store.getState().speech;
    const stage = where === 'on the path' ? tracks?.[0]?.stages.at(-1) : undefined;
    const id = stage ? stage.exercises[0]?.exerciseId : exercises.at(-1)?.id;
    const child = await addKidUser({ parentId: user.parentId });
    const { userId } = child;
    store.dispatch(switchSpeechUser(child));
    const finish = await practise(
      exercises.find((exercise) => exercise.id === id),
      stage?.id,
    );

    const fields = { paths: ['is_disabled'] };
    await new Speech().updateUser({ fields, user: { userId, isDisabled: true } });
    await store.dispatch(refreshUsers());
    expect(store.getState().speech.user.userId).not.toBe(userId);
    finish();
    await (await import('#common/waiting.ts')).sendWaiting();
    const everybody = { parentId: user.parentId, includeDisabled: true };
    const { users } = await new Speech().getUsers(everybody);
    const practised = users.filter(({ progress, stages }) =>
      stage ? stages[stage.id] : progress.some(({ exerciseId }) => exerciseId === id),
    );
    expect(practised.map((each) => each.userId)).toEqual([userId]);
  },
);

test.each([
  ['reaches the service after the next one', 'ended@example.com', 'ended@example.com', 2],
  ['counts for no other family', 'gone@example.com', 'first@example.com', 0],
])(
  'what a child practises after its sign-in has ended elsewhere %s',
  async (_, email, next, count) => {
    const { store } = await start();
    const { enterAccount } = await import('#speech/boarding/account.ts');
    const { Delegate } = await import('#account/delegate.ts');
    await new Delegate().register('A', 'B', email, 'playtime', enterAccount);
    const { session } = store.getState().config;
    const { user, exercises, tracks } = store.getState().speech;
    const { addKidUser } = await import('#speech/users.ts');
    const { switchSpeechUser } = await import('#speech/actions.ts');
    const child = await addKidUser({ parentId: user.parentId });
    const { userId } = child;
    store.dispatch(switchSpeechUser(child));
    const stage = tracks?.[0]?.stages[0];
    const inOrder = stage?.exercises.toSorted((a, b) => a.index - b.index) ?? [];
    const [first, second] = inOrder.map(({ exerciseId }) => exerciseId);
    const exercise = exercises.find(({ id }) => id === first);
    const finish = await practise(exercise, stage?.id);

    const { modules } = await import('#sdk/native/modules.ts');
    await modules.KavuniAccountManager.removeAccounts();
    DeviceEventEmitter.emit('KavuniAccountRemoved', { email });
    await vi.waitFor(() => expect(store.getState().config.session).toBeUndefined());
    expect(finish()).toEqual({ id: second, stageId: stage?.id });
    expect(finish(second).stageId).toBe(stage?.id);

    expect((await start()).page).toBe('Boarding');
    const boarding = await import('#speech/boarding/account.ts');
    const later = new (await import('#account/delegate.ts')).Delegate();
    await later.login(next, 'playtime', boarding.enterAccount);
    const { isWaiting, sendWaiting } = await import('#common/waiting.ts');
    await sendWaiting();
    expect(isWaiting()).toBe(false);
    const family = createCaller(held.backend.rpcAddress, session?.accessToken);
    const { stages } = await family.call(services['kavuni.speech.v1.Speech'].getUser, { userId });
    family.close();
    expect(Object.keys(stages[stage?.id ?? '']?.items ?? {})).toHaveLength(count);
  },
);
