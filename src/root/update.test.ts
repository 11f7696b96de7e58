import { beforeEach, expect, test, vi } from 'vitest';
import { GetChildrenFromProfileResponse } from '#messages/generated/apipb/account.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import {
  AACUser,
  UpdateUserReq,
  UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { toUtf8 } from '#messages/text.ts';
import { toTimestamp } from '#messages/time.ts';
import type { SqlValue } from '#sdk/native/host.ts';
import { type RestartOptions, withPhone } from '../../shell/testing/phone.ts';
import { TABLES_ON_PHONES } from '../../shell/testing/tablesOnPhones.ts';

const phone = withPhone();
const host = globalThis.$kavuni as NonNullable<typeof globalThis.$kavuni>;
const db = host.systemdb as number;

const NOW = Date.now();
const today = new Date(NOW).toLocaleDateString('sv');
const claims = { sub: 'ada', email: 'ada@example.com', iss: 'home', exp: NOW / 1000 + 3600 };
const child = (id: string, firstName: string) => ({ id, firstName, parentId: 'ada', active: true });
const speechUser = (userId: string): SqlValue[] => [
  userId,
  'ada',
  1,
  480,
  0,
  SpeechUser.encode({ userId, parentId: 'ada', stageTrack: 'Default_2' }),
];

type Tables = Record<string, SqlValue[][]>;

/**
 * Account data as earlier versions have stored it on phones. Never change it: when a key or table
 * gets a new name, the app must still read the old one.
 */
const ACCOUNT_DATA: Tables = {
  session: [['ada', 'ada@example.com', `.${btoa(JSON.stringify(claims))}.`, 'r', 'bearer']],
  games: [
    [
      'shapes',
      '["de"]',
      1,
      1,
      GameRelease.encode({
        gameId: 'shapes',
        version: '1.0.0',
        gameManifest: { languages: ['de'], metadata: [{ language: 'de' }] },
      }),
    ],
  ],
  category: [['basics', 1, GameCategory.encode({ name: 'basics' })]],
  blob_kv: [
    ['app-cloud-config', KavuniServices.encode({ issuer: 'home' })],
    ['app-profile', Profile.encode({ id: 'ada', language: 'de' })],
    [
      'app-children',
      GetChildrenFromProfileResponse.encode({ children: [child('bo', 'Bo'), child('can', 'C')] }),
    ],
    ['app-children:can', Child.encode(child('can', 'Can'))],
  ],
};

/** Progress, settings and phrases of the children as earlier versions have stored them. */
const CHILDREN_DATA: Tables = {
  kavuni_kv: [
    ['app-child-id', 'can'],
    ['child-mode', 'lp'],
    ['can-flow-state', 'switchModeButton'],
    ['can-test-age', '48'],
    ['game-day:can', today.replaceAll('-', '')],
    ['game-play-duration:can', '600'],
    ['can:AACVoice', 'stand-in-en-GB'],
    ['RATE_US_SHOWN_KEY', 'rated'],
    ['WIKI_READ', '["sleep"]'],
    ['handed-over', 'true'],
    ['active-speech-user', 'can'],
    ['isTutorialShown', 'completed'],
    ['BackgroundMusic', '0'],
  ],
  blob_kv: [
    [
      'app-streak-data:can',
      UserTargetStatus.encode({
        ownerId: 'can',
        activeTargets: [{ goal: 1800 }],
        history: [{ date: today, streak: 4 }],
      }),
    ],
    ['AAC:can', AACUser.encode({ id: 'can', options: { borderColor: 'red' } })],
    [
      'AACRecent:can:0:hi',
      UserFavoritePhrase.encode({ id: 'hi', addedAt: toTimestamp(NOW), items: [{ text: 'hi' }] }),
    ],
  ],
  learning_path_levels: [['can', 1, 'shapes', 3, 2, NOW, 2, '']],
  remote_updates: [
    [
      'change',
      'can',
      'kavuni',
      'UpdateUserReq',
      UpdateUserReq.encode({
        fields: { paths: ['options.card_color'] },
        user: { id: 'can', options: { cardColor: 'pink' } },
      }),
      AACUser.encode({ id: 'can' }),
      NOW,
    ],
  ],
  speech_users: [speechUser('bo'), speechUser('can')],
};

const listTables = () =>
  host.sqlite.query(db, "SELECT name FROM sqlite_master WHERE type = 'table'", [])
    .value as string[][];

beforeEach(() => {
  // The stored data has today's date, so the clock must not pass midnight during the test.
  vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
  phone.backend.faults.set('*', { kind: 'drop' });
  const dropStatements = listTables().map(([name]) => `DROP TABLE ${name};`);
  host.sqlite.execute_batch(db, dropStatements.join('') + TABLES_ON_PHONES);
});

/** Starts the updated app offline, with the data that an earlier version has stored. */
async function startUpdatedApp(storedData: Tables, device: RestartOptions = {}) {
  for (const [table, rows] of [...Object.entries(ACCOUNT_DATA), ...Object.entries(storedData)])
    for (const row of rows) {
      const placeholders = row.map((_, index) => `$${index + 1}`);
      const result = host.sqlite.execute(db, `INSERT INTO ${table} VALUES (${placeholders})`, row);
      expect(result).toMatchObject({ is_ok: true });
    }
  phone.restart({
    ...device,
    respond(method) {
      if (method === 'accounts.getSession') throw new Error('no account on the native side');
    },
  });
  const { store } = await import('#app/store/index.ts');
  const { start } = await import('#start/index.ts');
  await (await import('./senders.ts')).loadSpeechSenders();
  const { startSpeech } = await import('#speech/start.ts');
  const logInfo = vi.spyOn(console, 'info').mockClear();
  await start(() => {}, device.app === 'speech' ? startSpeech : undefined);
  await vi.waitFor(() => expect(logInfo.mock.calls.flat()).toContain('first page'));
  return store;
}

async function hasUnsentAfterUpdate(storedData: Tables): Promise<boolean> {
  await startUpdatedApp(storedData);
  return (await import('#common/unsentData.ts')).hasUnsent();
}

test('has no unsent data after an update if the earlier version had none', async () => {
  expect(await hasUnsentAfterUpdate({})).toBe(false);
});

/** Returns the last request. */
async function sendUnsent(): Promise<unknown> {
  const { ApiService, Speech } = await import('#sdk/rpc/clients.ts');
  const can = SpeechUser.create({ userId: 'can' });
  let lastRequest: unknown;
  for (const [{ prototype }, response] of [
    [ApiService, { ...Profile.create(), ...Child.create(child('can', 'Can')) }],
    [Speech, { ...can, users: [can] }],
  ] as const)
    for (const call of Object.getOwnPropertyNames(prototype).filter(
      (name) => name !== 'constructor',
    ))
      vi.spyOn(prototype, call as never).mockImplementation((async (request: unknown) => {
        lastRequest = request;
        return response;
      }) as never);
  await (await import('#common/unsentData.ts')).sendUnsent();
  return lastRequest;
}

test.each<[string, unknown, object]>([
  ['unsent-play:can', { stars: [2], states: {} }, { starsEarned: 2 }],
  ['unsent-play:can', { stars: [], states: { draw: '{}' } }, { settings: toUtf8('{}') }],
  [
    'unsent-settings:can/shapes',
    { changes: { speed: 1 }, origins: {} },
    { settings: toUtf8('{"speed":1}') },
  ],
  [
    'unsent-test:can',
    { paths: ['child_info.verbal'], childInfo: { verbal: 'verbal' }, held: ['[]'] },
    { child: { childInfo: { verbal: 'verbal' } } },
  ],
  [
    'unsent-practice:can',
    { practices: [{ exerciseId: 'moo', completedAt: NOW }] },
    { exerciseId: 'moo' },
  ],
  ['unsent-levels:can', { value: { trackName: 'two' }, madeAt: NOW }, { trackName: 'two' }],
  ['unsent-goal:can', { value: 960, madeAt: NOW }, { user: { streakTarget: 960 } }],
  ['refused-emails:ada', ['reports'], { profile: { labels: { reports: 'false' } } }],
  [
    'unsent-disclosure:ada',
    { answer: 'true', held: [''] },
    { profile: { labels: { corvanta_aydinlatma: 'true' } } },
  ],
  [
    'unsent-camera-consent:ada',
    { answer: 'false', held: ['', 'false'] },
    { profile: { labels: { corvanta_ml_consent: 'false' } } },
  ],
])('sends what an earlier version has stored as "%s"', async (key, value, request) => {
  expect(await hasUnsentAfterUpdate({ kavuni_kv: [[key, JSON.stringify(value)]] })).toBe(true);
  expect(await sendUnsent()).toMatchObject(request);
});

test('keeps the children, their progress and their settings after an update', async () => {
  const { common, config, games } = (await startUpdatedApp(CHILDREN_DATA)).getState();
  const can = common.child as Child;
  const { hasFinishedTest } = await import('#children/flowState.ts');
  const { savedResult } = await import('#developmentalTest/saveResponses.ts');
  const { checkLPEnabled } = await import('#child/useMode.ts');
  const { getLevels } = await import('#games/path/levels.ts');
  const { goalAndStreakOf } = await import('#progress/streak.ts');
  const { KavuniStreakNotifications } = await import('#progress/reminders/streak.ts');
  const { isWikiRead } = await import('#blog/readPosts.ts');
  expect({
    child: can.firstName,
    children: common.children?.map(({ firstName }) => firstName),
    language: common.language,
    hasFinishedTest: hasFinishedTest(can),
    ageInTest: savedResult(can).testResult?.min,
    isOnPath: checkLPEnabled(['lp', 'category']),
    stars: getLevels('can').map(({ starsEarned }) => starsEarned),
    ...goalAndStreakOf('can'),
    games: games._games.map(({ gameId }) => gameId),
    played: KavuniStreakNotifications.getGamePlayDuration('can'),
    review: config.rateUsState,
    hasRead: isWikiRead('sleep'),
  }).toEqual({
    child: 'Can',
    children: ['Bo', 'Can'],
    language: 'de',
    hasFinishedTest: true,
    ageInTest: 48,
    isOnPath: true,
    stars: [3],
    goal: 1800,
    streak: 4,
    games: ['shapes'],
    played: 600,
    review: 'rated',
    hasRead: true,
  });
});

test("keeps a child's board options, voice and recent phrases after an update", async () => {
  const store = await startUpdatedApp(CHILDREN_DATA);
  await (await import('#aac/start.ts')).start();
  const { options, voice, phraseHistory } = store.getState().aac;
  expect([options.borderColor, options.cardColor, voice]).toEqual([
    'red',
    'pink',
    'stand-in-en-GB',
  ]);
  // Without a duration every tap would count as a long press, and say nothing
  expect(options.holdDuration).toBe(300);
  expect(phraseHistory.map(({ id }) => id)).toEqual(['hi']);
});

test('opens the parental gate, not the classroom, if a student has the device during an update', async () => {
  const { navigation } = (await startUpdatedApp(CHILDREN_DATA, { edition: 'school' })).getState();
  expect(navigation.url).toMatchObject({ path: '/child', query: { parental_gate: '1' } });
});

test("keeps the speech app's selected child, photos and settings after an update", async () => {
  const { speech, config } = (
    await startUpdatedApp(CHILDREN_DATA, { app: 'speech', edition: 'speech' })
  ).getState();
  expect([speech.user.userId, speech.userList.length]).toEqual(['can', 2]);
  expect(config.isTutorialShown).toBe('completed');
  const { backgroundMusic } = await import('#app/sounds/backgroundMusic.ts');
  expect(backgroundMusic.isEnabled()).toBe(false);
  const { createText, dirs, mkdir } = await import('#sdk/files.ts');
  const { practicePhotosOf } = await import('#sdk/speechFiles.ts');
  mkdir(`${dirs.documentDirectory}/Exercise`);
  createText(`${dirs.documentDirectory}/Exercise/1.can.jpg`, 'photo');
  expect(practicePhotosOf('ada', new Set(['can']))).toEqual(['1.can.jpg']);
});
