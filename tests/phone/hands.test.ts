import { expect, test, vi } from 'vitest';
import { type App, withApp } from './app.ts';

type View = Awaited<ReturnType<App['find']>>;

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
function handsOn({ find, screen }: App, isIOS: boolean) {
  /** What lies below a finger, by its place: each name has one of its own. */
  const names: string[] = [];
  const fingers = new Map<number, { touch: Touch; view: View; name: string }>();
  let first: { view: View; name: string };
  Object.assign(screen.manager, {
    findNodeAtPoint: (_page: View, x: number, _y: number, tell: (found: unknown) => void) =>
      tell(screen.find(names[x / 100])?.handle ?? null),
  });

  function tell(event: string, touch: Touch, own: { view: View; name: string }): void {
    const { view, name } = isIOS ? own : first;
    const touches = Array.from(fingers.values(), (finger) => finger.touch);
    const handle = screen.find(name)?.tag === view.tag ? view.handle : null;
    const payload = { ...touch, target: view.tag, touches, changedTouches: [touch] };
    screen.send({ ...view, handle }, event, payload);
  }
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  async function put(identifier: number, name: string): Promise<void> {
    const view = await find(name);
    if (!fingers.size) first = { view, name };
    if (!names.includes(name)) names.push(name);
    const place = { pageX: 100 * names.indexOf(name), pageY: 0 };
    const target = isIOS ? view.tag : first.view.tag;
    const touch = { ...place, identifier, target, timestamp: performance.now() };
    fingers.set(identifier, { touch, view, name });
    tell('topTouchStart', touch, { view, name });
    await wait(100);
  }
  async function lift(identifier: number): Promise<void> {
    const finger = fingers.get(identifier);
    fingers.delete(identifier);
    if (finger) tell('topTouchEnd', { ...finger.touch, timestamp: performance.now() }, finger);
    await wait(400);
  }
  return {
    put,
    lift,
    wait,
    async tap(name: string) {
      await put(1, name);
      await lift(1);
    },
  };
}

const start = withApp();

test.for(['android', 'ios'] as const)(
  'two hands on the boards of an %s phone',
  async (platform) => {
    const app = await start({ app: 'aac', platform, signedIn: true });
    const { put, lift, wait, tap } = handsOn(app, platform === 'ios');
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
    await wait(500);
    await lift(1);
    await tap('my bread');
    expect(said()).toBe('I want bread my bread');
    await tap('bar-house');
    await lift(0);
    expect(said()).toBe('I want bread my bread');

    // So does one of which two fingers lie there
    await put(0, 'stop');
    await put(1, 'help');
    await wait(2000);
    await lift(0);
    await lift(1);
    await tap('yes');
    expect(said()).toBe('I want bread my bread yes');
    expect(app.faults).toEqual({});
  },
);
