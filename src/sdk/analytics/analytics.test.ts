import { expect, test, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../../shell/testing/device.ts';

async function loadAnalytics(device: DeviceOptions = {}) {
  vi.resetModules();
  const calls = mockDevice(device);
  const analytics = await import('./index.ts');
  const events = () => calls.filter(({ what }) => what === 'event').map(({ detail }) => detail);
  return { calls, events, ...analytics };
}

test.each(['android', 'ios'] as const)(
  'sends events on %s, large numbers as text',
  async (platform) => {
    const { event, events } = await loadAnalytics({ platform });
    event('game:end', { from: 2147483647, to: 2147483648, below: -2147483649 });
    event('bare');
    expect(events()).toEqual([
      ['game:end', { from: 2147483647, to: '2147483648', below: -2147483649 }],
      ['bare', {}],
    ]);
  },
);

test('logs each tutorial step once, all with the same session id', async () => {
  const { logTutorialStepStart, logTutorialStepComplete, logTutorialComplete, events } =
    await loadAnalytics();
  logTutorialStepStart('tap', 1);
  logTutorialStepStart('tap', 1);
  logTutorialStepStart('tap', 2);
  logTutorialStepComplete('tap', 1);
  logTutorialComplete();
  const steps = events() as [string, { session: string }][];
  expect(steps.map(([name]) => name)).toEqual([
    'tutorial:stepstart',
    'tutorial:stepstart',
    'tutorial:stepcomplete',
    'tutorial:complete',
  ]);
  const sessions = new Set(steps.map(([, { session }]) => session));
  expect(sessions.size).toBe(1);
  expect([...sessions][0]).toMatch(
    /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
  );
});

test('logs errors of any type, even circular objects', async () => {
  const { logError, events } = await loadAnalytics();
  const circular: Record<string, unknown> = {};
  circular.self = circular;
  logError('a', new TypeError('broken'), { game: 'g1' });
  logError('b', 'refused');
  logError('c', circular);
  logError('d');
  expect(events()).toEqual([
    [
      'app:error',
      {
        where: 'a',
        game: 'g1',
        message: 'broken',
        err_name: 'TypeError',
        err_stack: expect.any(String),
      },
    ],
    ['app:error', { where: 'b', message: '"refused"' }],
    ['app:error', { where: 'c' }],
    ['app:error', { where: 'd' }],
  ]);
});

test('starts analytics with the first address that is not empty, and ignores later ones', async () => {
  const { start, calls } = await loadAnalytics();
  for (const address of ['', 'listener:1', 'listener:2']) start(address);
  const initCalls = calls.filter(({ what }) => what === 'services').map(({ detail }) => detail);
  expect(initCalls.at(-1)).toEqual({ kavuni: 'listener:1' });
  expect(initCalls).toHaveLength(2);
});
