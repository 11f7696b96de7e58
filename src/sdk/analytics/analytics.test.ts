import { expect, test, vi } from 'vitest';
import { type Pretend, pretend } from '../../../shell/testing/device.ts';

async function load(device: Pretend = {}) {
  vi.resetModules();
  const asked = pretend(device);
  const analytics = await import('./index.ts');
  const events = () => asked.filter(({ what }) => what === 'event').map(({ detail }) => detail);
  return { asked, events, ...analytics };
}

test.each(['android', 'ios'] as const)('events reach the back end of %s', async (platform) => {
  const { event, events } = await load({ platform });
  event('game:end', { from: 2147483647, to: 2147483648, below: -2147483649 });
  event('bare');
  expect(events()).toEqual([
    ['game:end', { from: 2147483647, to: '2147483648', below: -2147483649 }],
    ['bare', {}],
  ]);
});

test('a step of the tutorial is told once, under one session', async () => {
  const { logTutorialStepStart, logTutorialStepComplete, logTutorialComplete, events } =
    await load();
  logTutorialStepStart('tap', 1);
  logTutorialStepStart('tap', 1);
  logTutorialStepStart('tap', 2);
  logTutorialStepComplete('tap', 1);
  logTutorialComplete();
  const told = events() as [string, { session: string }][];
  expect(told.map(([name]) => name)).toEqual([
    'tutorial:stepstart',
    'tutorial:stepstart',
    'tutorial:stepcomplete',
    'tutorial:complete',
  ]);
  const sessions = new Set(told.map(([, { session }]) => session));
  expect(sessions.size).toBe(1);
  expect([...sessions][0]).toMatch(
    /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
  );
});

test('errors of every kind can be told', async () => {
  const { logError, events } = await load();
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

test('analytics start once, when there is an address', async () => {
  const { start, asked } = await load();
  for (const address of ['', 'listener:1', 'listener:2']) start(address);
  const given = asked.filter(({ what }) => what === 'services').map(({ detail }) => detail);
  expect(given.at(-1)).toEqual({ kavuni: 'listener:1' });
  expect(given).toHaveLength(2);
});
