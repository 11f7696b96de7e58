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

const phone = withPhone();

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

let endSession = () => {};
afterEach(() => {
  endSession();
  phone.backend.faults.clear();
});

/** Restarts the app and waits for its first page. */
async function restartApp() {
  endSession();
  const calls: string[] = [];
  phone.restart({
    app: 'speech',
    edition: 'speech',
    respond(method, args) {
      if (method.startsWith('grpc.')) calls.push(String(args[1]).slice(1));
      return undefined;
    },
  });
  const { store } = await import('#app/store/index.ts');
  endSession = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  const { start } = await import('#start/index.ts');
  await (await import('./senders.ts')).loadSpeechSenders();
  const { startSpeech } = await import('#speech/start.ts');
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  vi.mocked(console.info).mockClear();
  await start(() => {}, startSpeech);
  const page = await vi.waitFor(() => {
    const logLine = vi.mocked(console.info).mock.calls.find((line) => line.includes('first page'));
    expect(logLine).toBeDefined();
    return logLine?.at(-1);
  });
  return { store, calls: calls.filter((call) => !call.startsWith('apipb.Discovery')), page, alert };
}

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

test('restores a family without requests, and hides its data and photos from the next family', async () => {
  expect((await restartApp()).page).toBe('Boarding');
  const { host } = await import('#sdk/native/host.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const download = vi.spyOn(host(), 'download_file').mockReturnValue();
  const firstFamilyId = await signUp('first@example.com');
  // After the sign-up, the app downloads exercise videos and schedules reminders.
  await expect.poll(() => modules.LocalNotifications.list()).not.toEqual([]);
  expect(download).toHaveBeenCalled();

  phone.backend.faults.set('*', { kind: 'drop' });
  const restarted = await restartApp();
  expect([restarted.page, restarted.calls]).toEqual(['Home', []]);
  const { speech, common } = restarted.store.getState();
  expect(common.profile?.id).toBe(firstFamilyId);
  expect(speech.user).toMatchObject({ parentId: firstFamilyId, stageTrack: 'Default_2' });
  expect(speech.categories.length).toBeGreaterThan(7);
  expect(speech.exercises.length).toBeGreaterThan(59);
  expect(speech.exercises[0]?.category?.id).toBe(speech.exercises[0]?.categoryId);
  expect(speech.tracks?.[0]?.stages.length).toBeGreaterThan(3);
  const { exists } = await import('#sdk/files.ts');
  expect(exists(speech.stickerDbPath)).toBe(true);
  phone.backend.faults.clear();

  const { messages } = await import('#speech/reminderMessages.ts');
  const ids = new Set([...speech.categories, ...speech.exercises].map(({ id }) => id));
  for (const { exerciseID, categoryID } of messages)
    expect(ids).toContain(exerciseID ?? categoryID ?? 'moo');

  // Recreate what earlier versions left on the phone at a sign-out: the family's children and
  // photos.
  const { createText, mkdir } = await import('#sdk/files.ts');
  const { cacheSpeechUser } = await import('#sdk/storage/index.ts');
  const { practicePhotosDir } = await import('#sdk/speechFiles.ts');
  const { SpeechUser } = await import('#messages/generated/kavuni/speech/v1/speech.ts');
  const { addKidUser } = await import('#speech/users.ts');
  const kid = await addKidUser({ parentId: firstFamilyId });
  mkdir(practicePhotosDir);
  const { signOut } = await import('#sdk/accounts/index.ts');
  await signOut();
  const now = toTimestamp(Date.now());
  cacheSpeechUser(
    SpeechUser.create({ userId: firstFamilyId, parentId: firstFamilyId, updatedAt: now }),
  );
  // Another family used the phone later. It must not get the photos without a user id.
  cacheSpeechUser(SpeechUser.create({ userId: 'guest', parentId: 'guest' }));
  // The file names of the earliest versions contain no user id.
  for (const name of ['1', `2.${firstFamilyId}`, `3.${kid.userId}`])
    createText(`${practicePhotosDir}/${name}.jpg`, 'photo');

  expect((await restartApp()).page).toBe('Boarding');
  const secondFamilyId = await signUp('second@example.com');
  createText(`${practicePhotosDir}/4.${secondFamilyId}.jpg`, 'photo');
  const getPhotos = async ({ store }: Awaited<ReturnType<typeof restartApp>>) => {
    const { getSpeechImages } = await import('#speech/photos.ts');
    store.dispatch(getSpeechImages());
    const { images = [], userImages } = store.getState().speech;
    const photoNumbers = images.map((photo) => photo.split('/').at(-1)?.split('.')[0]).join('');
    return [photoNumbers, Object.keys(userImages).sort()];
  };
  const restartedAgain = await restartApp();
  expect(await getPhotos(restartedAgain)).toEqual(['4', [secondFamilyId]]);
  const { user, userList } = restartedAgain.store.getState().speech;
  expect([user.parentId, userList.map(({ parentId }) => parentId)]).toEqual([
    secondFamilyId,
    [secondFamilyId],
  ]);

  const { signOut: signOutAgain } = await import('#sdk/accounts/index.ts');
  await signOutAgain();
  await restartApp();
  expect(await signIn('first@example.com')).toBe(firstFamilyId);
  expect(await getPhotos(await restartApp())).toEqual(['321', [firstFamilyId, kid.userId].sort()]);
});

test('opens the welcome page as signed out when the account is not cached and the service is offline', async () => {
  await restartApp();
  const { removeBlob } = await import('#sdk/storage/index.ts');
  removeBlob('app-profile');
  phone.backend.faults.set('*', { kind: 'drop' });
  const { page, store, alert } = await restartApp();
  expect(page).toBe('Boarding');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  expect(store.getState().authorization.authorization[AUTHORIZATION_USER]).toBe(false);
  expect(alert).toHaveBeenCalledOnce();
});

test('marks exercises as completed only for the child who did them', async () => {
  const { store, page } = await restartApp();
  expect(page).toBe('Home');
  const { completeExercise, switchSpeechUser } = await import('#speech/actions.ts');
  const { addKidUser } = await import('#speech/users.ts');
  const isCompleted = (id: string) =>
    store.getState().speech.exercises.find((exercise) => exercise.id === id)?.isCompleted ?? false;

  await store.dispatch(completeExercise({ id: 'moo' }));
  expect(isCompleted('moo')).toBe(true);

  const { loadProgress } = await import('#speech/progress.ts');
  const { setItem } = await import('#sdk/storage/index.ts');
  setItem('speech-progress-cache', '{"valid');
  await store.dispatch(loadProgress());
  const { user, analytics } = store.getState().speech;
  const days = analytics[user.userId ?? '']?.byTime ?? [];
  expect(days.map((day) => day.progress > 0)).toEqual([...Array(6).fill(false), true]);

  const sister = await addKidUser({ parentId: user.parentId, annotations: { name: 'Eda' } });
  store.dispatch(switchSpeechUser(sister));
  // An exercise that is reported late still belongs to the other child.
  await store.dispatch(completeExercise({ id: 'baa' }, undefined, user.userId));
  expect(['moo', 'baa'].filter(isCompleted)).toEqual([]);
  expect((await restartApp()).store.getState().speech.user.userId).toBe(sister.userId);
});

test('loads settings changed on another device when the app returns to the foreground', async () => {
  const { store } = await restartApp();
  const { AppState } = await import('react-native');
  const listeners = vi.spyOn(AppState, 'addEventListener');
  const { syncOnForeground } = await import('#speech/syncOnForeground.ts');
  const { ApiService, Speech } = await import('#sdk/rpc/clients.ts');
  syncOnForeground();
  // Wait until the data requested at the start has arrived.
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

test('keeps exercises completed offline across a restart and sends them once', async () => {
  const firstApp = await restartApp();
  const { completeExercise } = await import('#speech/actions.ts');
  const stage = firstApp.store.getState().speech.tracks?.[0]?.stages[0];
  const exerciseId = stage?.exercises[0]?.exerciseId ?? '';
  phone.backend.faults.set('*', { kind: 'drop' });
  await firstApp.store.dispatch(completeExercise({ id: 'quack' }));
  await firstApp.store.dispatch(completeExercise({ id: exerciseId }, stage?.id));

  const { store } = await restartApp();
  const { sendUnsent } = await import('#common/unsentData.ts');
  const getQuack = () => store.getState().speech.exercises.find(({ id }) => id === 'quack');
  expect(getQuack()?.isCompleted).toBe(true);
  phone.backend.faults.set('*', { kind: 'lie', message: '' });
  await sendUnsent();
  phone.backend.faults.clear();
  // The service counts the exercise, but its response is lost.
  phone.backend.faults.set('kavuni.speech.v1.Speech/CompleteStageExercise', { kind: 'cut' });
  await sendUnsent();
  phone.backend.faults.clear();
  await Promise.all([sendUnsent(), sendUnsent()]);
  const { user } = store.getState().speech;
  expect(user.stages?.[stage?.id ?? '']?.items[exerciseId]?.currentProgress).toBe(1);
  expect(user.progress?.map((entry) => entry.exerciseId)).toContain('quack');
  const { getUsersWithUnsent } = await import('#speech/unsent.ts');
  expect(getUsersWithUnsent()).toEqual([]);
});

test.each([
  ['is sent later', 'drop', undefined, 1800],
  ['is replaced by a later choice', 'drop', 960, 960],
  ['is replaced by a later choice after a lost response', 'cut', 960, 960],
] as const)(
  'the daily goal chosen in an offline developmental test %s',
  async (_, kind, laterGoal, expected) => {
    const firstApp = await restartApp();
    const { user, userList } = firstApp.store.getState().speech;
    const { prepareUserLP } = await import('#speech/levelSkipping.ts');
    const { dailyGoal } = await import('#speech/unsentChoices.ts');
    const { addKidUser, updateUser } = await import('#speech/users.ts');
    const { switchSpeechUser } = await import('#speech/actions.ts');
    const child = await addKidUser({ parentId: user.parentId, streakTarget: 480 });
    const { userId } = child;
    firstApp.store.dispatch(switchSpeechUser(child));
    for (const call of ['SetUserTrack', 'UpdateUser'])
      phone.backend.faults.set(`kavuni.speech.v1.Speech/${call}`, { kind });
    prepareUserLP({ 'age.72': 1 });
    dailyGoal.save(userId, 1800);
    await (await import('#common/unsentData.ts')).sendUnsent();
    phone.backend.faults.clear();
    if (laterGoal) await updateUser(['streak_target'], { userId, streakTarget: laterGoal });
    // Another child is selected when the data is sent.
    firstApp.store.dispatch(switchSpeechUser(userList[0]));

    await restartApp();
    const { hasUnsent } = await import('#common/unsentData.ts');
    await expect.poll(hasUnsent).toBe(false);
    const { getUser } = await import('#speech/users.ts');
    const savedUser = await getUser(userId);
    expect(savedUser.streakTarget).toBe(expected);
    expect(Number(savedUser.annotations.lp_skip)).toBeGreaterThan(0);
  },
);

test('keeps the selected child and completed exercises when an earlier refresh finishes late', async () => {
  const { store } = await restartApp();
  const { batchedSpeechData } = await import('#speech/speechData.ts');
  const { completeExercise, switchSpeechUser } = await import('#speech/actions.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { user, userList } = store.getState().speech;
  const otherChild = userList.find(({ userId }) => userId !== user.userId);
  if (!otherChild) throw new Error('the account has only one child');
  const requested = phone.holdRequest('/Fetch');
  const load = batchedSpeechData(user.parentId ?? '', newAccountsApi());
  const release = await requested;
  store.dispatch(switchSpeechUser(otherChild));
  await store.dispatch(completeExercise({ id: 'baa' }));
  release();
  await load;
  const { speech } = store.getState();
  expect(speech.user.userId).toBe(otherChild.userId);
  expect(speech.exercises.find(({ id }) => id === 'baa')?.isCompleted).toBe(true);
});

test.each([
  ['the child selected last', 'sister', 'brother', 'sister'],
  ['the only child that an earlier version stored', undefined, 'brother', 'brother'],
  ['the child selected last, even if the older data is unreadable', 'sister', 'junk', 'sister'],
] as const)('after an update, selects %s', async (_, selectedChild, legacyChild, expected) => {
  const { speech } = (await restartApp()).store.getState();
  const [brother, sister] = speech.userList;
  if (!brother?.userId || !sister?.userId) throw new Error('the account has only one child');
  const children = { brother, sister };
  const { removeItem, setBlob, setItem } = await import('#sdk/storage/index.ts');
  const { SpeechUser } = await import('#messages/generated/kavuni/speech/v1/speech.ts');
  removeItem('speech-user-migrated');
  removeItem('active-speech-user');
  if (selectedChild) setItem('active-speech-user', children[selectedChild].userId);
  setBlob(
    'speech-user',
    legacyChild === 'junk'
      ? new Uint8Array([255, 255, 255])
      : SpeechUser.encode(children[legacyChild]),
  );

  const updatedApp = await restartApp();
  expect(updatedApp.page).toBe('Home');
  expect(updatedApp.store.getState().speech.user.userId).toBe(children[expected].userId);
  const { switchSpeechUser } = await import('#speech/actions.ts');
  const otherChild = expected === 'sister' ? brother : sister;
  updatedApp.store.dispatch(switchSpeechUser(otherChild));
  expect((await restartApp()).store.getState().speech.user.userId).toBe(otherChild.userId);
});

test('continues the learning path after the service removed some of its stages and exercises', async () => {
  const firstApp = await restartApp();
  const { addKidUser, completeStageExercise, getUser } = await import('#speech/users.ts');
  const { switchSpeechUser } = await import('#speech/actions.ts');
  const { userId, parentId } = await addKidUser({
    parentId: firstApp.store.getState().speech.user.parentId,
  });
  const { speech } = phone.backend.content;
  const originalContent = { ...speech };
  const [track] = speech.tracks;
  const [warmUp, lips, singing, tongue, farm] = track?.stages ?? [];
  if (!track || !farm) throw new Error('the test needs a speech track with at least five stages');
  const idsOf = (stage = warmUp) => stage?.exercises.map(({ exerciseId }) => exerciseId) ?? [];
  const [unplayed = '', ...played] = idsOf();
  for (const exerciseId of [...played, ...played, ...played])
    await completeStageExercise({ userId, exerciseId, stageId: warmUp?.id });
  firstApp.store.dispatch(switchSpeechUser(await getUser(userId)));

  const removedIds = [unplayed, ...idsOf(lips), idsOf(singing)[0]];
  speech.exercises = speech.exercises.filter(({ id }) => !removedIds.includes(id));
  speech.tracks = [{ ...track, stages: track.stages.filter((stage) => stage !== tongue) }];
  const refresh = async () => {
    const { batchedSpeechData } = await import('#speech/speechData.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    await batchedSpeechData(parentId, newAccountsApi());
  };
  const getPathState = async ({ store }: Awaited<ReturnType<typeof restartApp>>) => {
    const { lpCurrentStage, lpSelector } = await import('#speech/learningPath.ts');
    const { getNextExercise } = await import('#speech/practice.ts');
    const lastExercise = store.getState().speech.exercises.find(({ id }) => id === played.at(-1));
    return {
      path: lpSelector(store.getState()).map(({ id }) => id),
      current: lpCurrentStage().stage?.id,
      next: lastExercise && getNextExercise(lastExercise, warmUp?.id).exercise?.id,
    };
  };
  const expected = {
    path: track.stages.flatMap((stage) => (stage === lips || stage === tongue ? [] : stage.id)),
    current: singing?.id,
    next: idsOf(singing)[1],
  };
  const secondApp = await restartApp();
  await vi.waitFor(async () => expect(await getPathState(secondApp)).toEqual(expected), 5000);

  // A response without any exercises removes none.
  const { exercises } = speech;
  speech.exercises = [];
  await refresh();
  speech.exercises = exercises;

  phone.backend.faults.set('*', { kind: 'drop' });
  const offlineApp = await restartApp();
  expect(await getPathState(offlineApp)).toEqual(expected);
  phone.backend.faults.clear();

  // A developmental test skips the first stages, also those whose exercises are missing now. They
  // are still skipped when the service has the exercises again.
  const { prepareUserLP } = await import('#speech/levelSkipping.ts');
  const { sendUnsent } = await import('#common/unsentData.ts');
  prepareUserLP({ 'age.72': 1 });
  await sendUnsent();
  const { current } = await getPathState(offlineApp);
  speech.exercises = originalContent.exercises;
  await refresh();
  expect((await getPathState(offlineApp)).path).toContain(lips?.id);
  expect((await getPathState(offlineApp)).current).toBe(current);

  const { setItem } = await import('#sdk/storage/index.ts');
  setItem('speech-path', '{"a":');
  expect((await restartApp()).page).toBe('Home');
});

test('hides removed categories and exercises, also after an offline restart', async () => {
  const { store } = await restartApp();
  const { parentId = '' } = store.getState().speech.user;
  const { speech } = phone.backend.content;
  const originalContent = { ...speech };
  const refresh = async () => {
    const { batchedSpeechData } = await import('#speech/speechData.ts');
    const { newAccountsApi } = await import('#sdk/accounts/index.ts');
    await batchedSpeechData(parentId, newAccountsApi());
  };
  const getShownIds = ({
    store: { getState },
  }: Pick<Awaited<ReturnType<typeof restartApp>>, 'store'>) => {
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
  expect(getShownIds({ store })).toEqual(expected);
  // A response without any exercises or tracks removes none.
  for (const missingList of ['exercises', 'tracks'] as const) {
    const originalItems = speech[missingList];
    Object.assign(speech, { [missingList]: [] });
    await refresh();
    expect(getShownIds({ store })).toEqual(expected);
    Object.assign(speech, { [missingList]: originalItems });
  }

  phone.backend.faults.set('*', { kind: 'drop' });
  expect(getShownIds(await restartApp())).toEqual(expected);
  phone.backend.faults.clear();
  Object.assign(speech, originalContent);
  await refresh();
  expect(getShownIds(await restartApp())[0]).toContain(category?.id);
});

/**
 * Opens an exercise on the native screen. Returns a function that completes it and returns the next
 * one.
 */
async function openNativeExercise(exercise: PreparedExercise | undefined, stageId?: string) {
  if (!exercise) throw new Error('exercise not found');
  const { listenNextExerciseEvent, openExercise } = await import('#speech/practice.ts');
  const { SpeechNative } = await import('#sdk/native/speech.ts');
  vi.spyOn(SpeechNative, 'start').mockReturnValue();
  const sendNext = vi.spyOn(SpeechNative, 'next').mockReturnValue();
  listenNextExerciseEvent();
  openExercise(exercise, stageId);
  return (exerciseId = exercise.id) => {
    sendNext.mockClear();
    DeviceEventEmitter.emit('SpeechCompleteAndSendNextExercise', { exerciseId, stageId });
    const [message = ''] = sendNext.mock.lastCall ?? [];
    const sentExercise = StartNativeExercise.decode(fromBase64(message));
    return { id: sentExercise.exercise?.id, stageId: sentExercise.lpStageId };
  };
}

test.each([
  ['unresponsive', undefined],
  ['offline', { kind: 'drop' }],
  ['rejecting requests', { kind: 'fail', status: 5 }],
] as const)(
  'repeats the only exercise of a stage until it is complete while the service is %s',
  async (stageId, fault) => {
    const { store } = await restartApp();
    const { categories, exercises } = store.getState().speech;
    const [exercise, nextExercise] = exercises;
    const stageOf = (id: string, index: number, exerciseId = '') =>
      Stage.create({ id, index, exercises: [{ exerciseId, requiredCompletion: 2 }] });
    const stages = [stageOf(stageId, 0, exercise?.id), stageOf('after', 1, nextExercise?.id)];
    const tracks = [TrackStages.create({ name: 'Default_2', stages })];
    store.dispatch({ type: 'SpeechListSet', categories, exercises, tracks });
    if (fault) phone.backend.faults.set('*', fault);
    else phone.holdRequest('/GetUsers');
    const finish = await openNativeExercise(exercise, stageId);
    // The app must send the next exercise to the native screen without waiting for a response: on
    // Android, the app's timers may be paused while that screen is open.
    expect(finish()).toEqual({ id: exercise?.id, stageId });
    if (fault) await (await import('#common/unsentData.ts')).sendUnsent();
    expect(finish()).toEqual({ id: nextExercise?.id, stageId: 'after' });
  },
);

test.each(['in the catalogue', 'on the path'])(
  'counts an exercise %s only for the child who did it, even if another device removes the child',
  async (where) => {
    const { store } = await restartApp();
    const { refreshUsers, switchSpeechUser } = await import('#speech/actions.ts');
    const { addKidUser } = await import('#speech/users.ts');
    const { Speech } = await import('#sdk/rpc/clients.ts');
    const { exercises, tracks, user } = store.getState().speech;
    const stage = where === 'on the path' ? tracks?.[0]?.stages.at(-1) : undefined;
    const id = stage ? stage.exercises[0]?.exerciseId : exercises.at(-1)?.id;
    const child = await addKidUser({ parentId: user.parentId });
    const { userId } = child;
    store.dispatch(switchSpeechUser(child));
    const finish = await openNativeExercise(
      exercises.find((exercise) => exercise.id === id),
      stage?.id,
    );

    const fields = { paths: ['is_disabled'] };
    await new Speech().updateUser({ fields, user: { userId, isDisabled: true } });
    await store.dispatch(refreshUsers());
    expect(store.getState().speech.user.userId).not.toBe(userId);
    finish();
    await (await import('#common/unsentData.ts')).sendUnsent();
    const everybody = { parentId: user.parentId, includeDisabled: true };
    const { users } = await new Speech().getUsers(everybody);
    const usersWithExercise = users.filter(({ progress, stages }) =>
      stage ? stages[stage.id] : progress.some(({ exerciseId }) => exerciseId === id),
    );
    expect(usersWithExercise.map((each) => each.userId)).toEqual([userId]);
  },
);

test.each([
  ['are sent after the next sign-in', 'ended@example.com', 'ended@example.com', 2],
  ['are not sent for another family', 'gone@example.com', 'first@example.com', 0],
])(
  'exercises completed after the account was removed from the phone %s',
  async (_, email, next, count) => {
    const { store } = await restartApp();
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
    const [firstExerciseId, secondExerciseId] = inOrder.map(({ exerciseId }) => exerciseId);
    const exercise = exercises.find(({ id }) => id === firstExerciseId);
    const finish = await openNativeExercise(exercise, stage?.id);

    const { modules } = await import('#sdk/native/modules.ts');
    await modules.KavuniAccountManager.removeAccounts();
    DeviceEventEmitter.emit('KavuniAccountRemoved', { email });
    await vi.waitFor(() => expect(store.getState().config.session).toBeUndefined());
    expect(finish()).toEqual({ id: secondExerciseId, stageId: stage?.id });
    expect(finish(secondExerciseId).stageId).toBe(stage?.id);

    expect((await restartApp()).page).toBe('Boarding');
    const boarding = await import('#speech/boarding/account.ts');
    const delegate = new (await import('#account/delegate.ts')).Delegate();
    await delegate.login(next, 'playtime', boarding.enterAccount);
    const { hasUnsent, sendUnsent } = await import('#common/unsentData.ts');
    await sendUnsent();
    expect(hasUnsent()).toBe(false);
    const family = createCaller(phone.backend.rpcAddress, session?.accessToken);
    const { stages } = await family.call(services['kavuni.speech.v1.Speech'].getUser, { userId });
    family.close();
    expect(Object.keys(stages[stage?.id ?? '']?.items ?? {})).toHaveLength(count);
  },
);
