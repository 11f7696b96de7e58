import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { shell } from '../../shell/modules/bridge.ts';
import { type App, withApp } from './app.ts';
import type { View } from './view.ts';

interface Touch {
  identifier: number;
  pageX: number;
  pageY: number;
  target: number;
  timestamp: number;
}

/**
 * Fingers, each on what it names. An iPhone tells the view below each of them. Android tells all to
 * the view below the first one, and to none once that has gone.
 */
function handsOn({ find, screen, isIOS }: App) {
  const fingers = new Map<number, { touch: Touch; view: View }>();
  let first: View;

  function tell(event: string, touch: Touch, own: View): void {
    const view = isIOS ? own : first;
    const touches = Array.from(fingers.values(), (finger) => finger.touch);
    const handle = screen.placeOf(view) ? view.handle : null;
    const payload = { ...touch, target: view.tag, touches, changedTouches: [touch] };
    screen.send({ ...view, handle }, event, payload);
  }
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  async function put(identifier: number, name: string, { ms = 100, beside = 0 } = {}) {
    const view = await find(name);
    if (!fingers.size) first = view;
    const { x, y } = screen.placeOf(view) ?? expect.fail(`${name} is nowhere`);
    const target = isIOS ? view.tag : first.tag;
    const touch = { pageX: x + beside, pageY: y, identifier, target, timestamp: performance.now() };
    fingers.set(identifier, { touch, view });
    tell('topTouchStart', touch, view);
    await wait(ms);
  }
  async function lift(identifier: number): Promise<void> {
    const finger = fingers.get(identifier);
    fingers.delete(identifier);
    if (finger) tell('topTouchEnd', { ...finger.touch, timestamp: performance.now() }, finger.view);
    await wait(400);
  }
  /** It leaves while it still moves, from within the card that it has touched. */
  async function throwDown(identifier: number): Promise<void> {
    const finger = fingers.get(identifier) ?? expect.fail('no such finger');
    for (let step = 0; step < 10; step++) {
      finger.touch = {
        ...finger.touch,
        pageY: finger.touch.pageY + 6,
        timestamp: performance.now(),
      };
      tell('topTouchMove', finger.touch, finger.view);
      await wait(16);
    }
    await lift(identifier);
  }
  return {
    put,
    lift,
    throwDown,
    wait,
    async tap(name: string) {
      await put(1, name);
      await lift(1);
    },
  };
}

const start = withApp();
const platforms = ['android', 'ios'] as const;

test.for(platforms)('two hands on the boards of an %s phone', async (platform) => {
  const app = await start({ app: 'aac', platform, signedIn: true });
  const { put, lift, wait, tap } = handsOn(app);
  const said = () => app.screen.find('sentence')?.props.accessibilityLabel;

  await app.find('I');
  await wait(1000);
  await put(0, 'I');
  await put(1, 'want');
  await lift(0);
  await lift(1);
  expect(said()).toBe('I want');

  // A hand rests on a card that goes with its page
  await put(0, 'no');
  await wait(2000);
  for (const card of ['all words', 'food', 'bread']) await tap(card);
  expect(said()).toBe('I want bread');
  await put(1, 'bread');
  await wait(300);
  await lift(1);
  await tap('my bread');
  expect(said()).toBe('I want bread my bread');
  await tap('bar-house');
  await lift(0);
  expect(said()).toBe('I want bread my bread');

  // Then the bar moves to each new word, and takes no touch from a card
  await put(0, 'home');
  await tap('sentence');
  await lift(0);
  for (const card of ['go', 'like']) await tap(card);
  expect(said()).toBe('I want bread my bread go like');

  // So does one of which two fingers lie there
  await put(0, 'stop');
  await put(1, 'help');
  await wait(2000);
  await lift(0);
  await lift(1);
  await tap('yes');
  expect(said()).toBe('I want bread my bread go like yes');
  expect(app.faults).toEqual({});
});

test.for(platforms)('a hand with several fingers on the boards, %s', async (platform) => {
  const app = await start({ app: 'aac', platform, signedIn: true });
  const { put, lift, wait, tap } = handsOn(app);
  const said = () => app.screen.find('sentence')?.props.accessibilityLabel;
  await app.find('I');
  await wait(1000);
  // A card shrinks under the first finger, which lies at its edge
  await put(0, 'I', { beside: 45 });
  await put(1, 'help');
  await lift(0);
  await lift(1);
  await tap('You');
  expect(said()).toBe('I help you');

  await put(0, 'undo');
  await put(1, 'undo');
  await lift(0);
  await lift(1);
  expect(said()).toBe('I help');

  // The points of a palm come and go
  await put(0, 'more', { ms: 20 });
  await put(1, 'want', { ms: 20 });
  await put(2, 'more');
  await lift(0);
  await put(0, 'want', { beside: 20 });
  for (const point of [0, 1, 2]) await lift(point);
  expect(said()).toBe('I help more');

  await put(0, 'undo', { ms: 20 });
  await put(1, 'undo');
  await wait(1000);
  expect(said()).toBe('');
  expect(app.faults).toEqual({});
});

test.for(platforms)('a game thrown down beside another finger leads back, %s', async (platform) => {
  const app = await start({ platform, form: 'tablet', signedIn: true });
  const games = { open: vi.fn(), addToQueue: vi.fn() };
  Object.assign(shell(), { games });
  const { put, lift, throwDown, wait } = handsOn(app);
  await app.touch('appSelectChild');
  await app.touch('category-basic-skills');
  await put(0, 'Sort the Shapes');
  await put(1, 'Sort the Shapes', { ms: 20, beside: 20 });
  await lift(1);
  await throwDown(0);
  await wait(1000);
  expect(app.sees('homeRow')).toBe(true);
  expect(games.open).not.toHaveBeenCalled();
  await app.touch('category-basic-skills');
  await app.touch('Sort the Shapes');
  expect(games.open).toHaveBeenCalledOnce();
});

test('where a small window has child mode drawn smaller, a second finger opens nothing else', async () => {
  const window = { width: 507, height: 768 };
  const app = await start({ platform: 'ios', form: 'tablet', window, signedIn: true });
  const { put, tap } = handsOn(app);
  await app.touch('appSelectChild');
  await put(0, 'category-basic-skills');
  await tap('avatarsButton');
  expect(app.sees('learningPath')).toBe(false);
});

test('React Native still answers what lies below a finger', () => {
  const uiManager = 'node_modules/react-native/ReactCommon/react/renderer/uimanager';
  expect(readFileSync(`${uiManager}/UIManagerBinding.cpp`, 'utf8')).toMatch(
    /"findNodeAtPoint"\) \{\s*auto paramCount = 4;/,
  );
});

test('where it does not, a card says its word beside a hand on the title, as ever', async () => {
  const app = await start({ app: 'aac', platform: 'ios', signedIn: true });
  Object.assign(app.screen.manager, { findNodeAtPoint: undefined });
  const { put, wait, tap } = handsOn(app);
  await app.find('I');
  await wait(1000);
  await put(0, 'home');
  await tap('yes');
  expect(app.screen.find('sentence')?.props.accessibilityLabel).toBe('yes');
});
