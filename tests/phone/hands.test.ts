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
 * Simulates several fingers. iOS sends each touch to the view under its finger, Android sends all
 * touches to the view under the first finger. Once that view is unmounted, they have no target.
 */
function createHands({ find, screen, isIOS }: App) {
  const fingers = new Map<number, { touch: Touch; view: View }>();
  let firstView: View;

  function sendTouch(event: string, touch: Touch, fingerView: View): void {
    const view = isIOS ? fingerView : firstView;
    const touches = Array.from(fingers.values(), (finger) => finger.touch);
    const instanceHandle = screen.middleOf(view) ? view.instanceHandle : null;
    const payload = { ...touch, target: view.tag, touches, changedTouches: [touch] };
    screen.send({ ...view, instanceHandle }, event, payload);
  }
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  async function putDown(identifier: number, name: string, { ms = 100, offsetX = 0 } = {}) {
    const view = await find(name);
    if (!fingers.size) firstView = view;
    const { x, y } = screen.middleOf(view) ?? expect.fail(`${name} has no position`);
    const target = isIOS ? view.tag : firstView.tag;
    const touch = {
      pageX: x + offsetX,
      pageY: y,
      identifier,
      target,
      timestamp: performance.now(),
    };
    fingers.set(identifier, { touch, view });
    sendTouch('topTouchStart', touch, view);
    await wait(ms);
  }
  async function lift(identifier: number): Promise<void> {
    const finger = fingers.get(identifier);
    fingers.delete(identifier);
    if (finger)
      sendTouch('topTouchEnd', { ...finger.touch, timestamp: performance.now() }, finger.view);
    await wait(400);
  }
  /** The finger stays within the touched card. */
  async function flingDown(identifier: number): Promise<void> {
    const finger = fingers.get(identifier) ?? expect.fail('this finger is not down');
    for (let step = 0; step < 10; step++) {
      finger.touch = {
        ...finger.touch,
        pageY: finger.touch.pageY + 6,
        timestamp: performance.now(),
      };
      sendTouch('topTouchMove', finger.touch, finger.view);
      await wait(16);
    }
    await lift(identifier);
  }
  return {
    putDown,
    lift,
    flingDown,
    wait,
    async tap(name: string) {
      await putDown(1, name);
      await lift(1);
    },
  };
}

const start = withApp();
const platforms = ['android', 'ios'] as const;

test.for(platforms)('accepts taps beside a resting hand on the boards, %s', async (platform) => {
  const app = await start({ app: 'aac', platform, signedIn: true });
  const { putDown, lift, wait, tap } = createHands(app);
  const sentence = () => app.screen.find('sentence')?.props.accessibilityLabel;

  await app.find('I');
  await wait(1000);
  await putDown(0, 'I');
  await putDown(1, 'want');
  await lift(0);
  await lift(1);
  expect(sentence()).toBe('I want');

  // A finger rests on a card, which unmounts when another page opens
  await putDown(0, 'no');
  await wait(2000);
  for (const card of ['all words', 'food', 'bread']) await tap(card);
  expect(sentence()).toBe('I want bread');
  await putDown(1, 'bread');
  await wait(300);
  await lift(1);
  await tap('my bread');
  expect(sentence()).toBe('I want bread my bread');
  await tap('bar-house');
  await lift(0);
  expect(sentence()).toBe('I want bread my bread');

  // On iOS, the sentence bar could believe that it is still touched after a tap beside a resting finger.
  // When it then scrolls to a new word, it would take the next touch from a card.
  await putDown(0, 'home');
  await tap('sentence');
  await lift(0);
  for (const card of ['go', 'like']) await tap(card);
  expect(sentence()).toBe('I want bread my bread go like');

  // Two fingers that rest on cards add no words
  await putDown(0, 'stop');
  await putDown(1, 'help');
  await wait(2000);
  await lift(0);
  await lift(1);
  await tap('yes');
  expect(sentence()).toBe('I want bread my bread go like yes');
  expect(app.faults).toEqual({});
});

test.for(platforms)(
  'presses each button once when several fingers touch, on %s',
  async (platform) => {
    const app = await start({ app: 'aac', platform, signedIn: true });
    const { putDown, lift, wait, tap } = createHands(app);
    const sentence = () => app.screen.find('sentence')?.props.accessibilityLabel;
    await app.find('I');
    await wait(1000);
    // The first finger is at the edge of its card, which shrinks while it is pressed
    await putDown(0, 'I', { offsetX: 45 });
    await putDown(1, 'help');
    await lift(0);
    await lift(1);
    await tap('You');
    expect(sentence()).toBe('I help you');

    await putDown(0, 'undo');
    await putDown(1, 'undo');
    await lift(0);
    await lift(1);
    expect(sentence()).toBe('I help');

    // A palm causes several touches, which start and end at any time
    await putDown(0, 'more', { ms: 20 });
    await putDown(1, 'want', { ms: 20 });
    await putDown(2, 'more');
    await lift(0);
    await putDown(0, 'want', { offsetX: 20 });
    for (const point of [0, 1, 2]) await lift(point);
    expect(sentence()).toBe('I help more');

    await putDown(0, 'undo', { ms: 20 });
    await putDown(1, 'undo');
    await wait(1000);
    expect(sentence()).toBe('');
    expect(app.faults).toEqual({});
  },
);

test.for(platforms)(
  'closes the game row when a card that two fingers touched is flung down, %s',
  async (platform) => {
    const app = await start({ platform, form: 'tablet', signedIn: true });
    const games = { open: vi.fn(), addToQueue: vi.fn() };
    Object.assign(shell(), { games });
    const { putDown, lift, flingDown, wait } = createHands(app);
    await app.touch('appSelectChild');
    await app.touch('category-basic-skills');
    await putDown(0, 'Sort the Shapes');
    await putDown(1, 'Sort the Shapes', { ms: 20, offsetX: 20 });
    await lift(1);
    await flingDown(0);
    await wait(1000);
    expect(app.isVisible('homeRow')).toBe(true);
    expect(games.open).not.toHaveBeenCalled();
    await app.touch('category-basic-skills');
    await app.touch('Sort the Shapes');
    expect(games.open).toHaveBeenCalledOnce();
  },
);

test('does not press the wrong button with a second finger when child mode is scaled down', async () => {
  const window = { width: 507, height: 768 };
  const app = await start({ platform: 'ios', form: 'tablet', window, signedIn: true });
  const { putDown, tap } = createHands(app);
  await app.touch('appSelectChild');
  await putDown(0, 'category-basic-skills');
  await tap('avatarsButton');
  expect(app.isVisible('learningPath')).toBe(false);
});

test('React Native still provides `findNodeAtPoint` with four parameters', () => {
  const uiManager = 'node_modules/react-native/ReactCommon/react/renderer/uimanager';
  expect(readFileSync(`${uiManager}/UIManagerBinding.cpp`, 'utf8')).toMatch(
    /"findNodeAtPoint"\) \{\s*auto paramCount = 4;/,
  );
});

test('accepts taps without `findNodeAtPoint` while a hand rests on the title of the board', async () => {
  const app = await start({ app: 'aac', platform: 'ios', signedIn: true });
  Object.assign(app.screen.manager, { findNodeAtPoint: undefined });
  const { putDown, wait, tap } = createHands(app);
  await app.find('I');
  await wait(1000);
  await putDown(0, 'home');
  await tap('yes');
  expect(app.screen.find('sentence')?.props.accessibilityLabel).toBe('yes');
});
