import type { FromGame, GameStart, ToGame } from '../../games/protocol.ts';
import { say, stopSpeaking } from '../modules/speech.ts';

/** What a play has come to so far. */
export interface Tally {
  seconds: number;
  stars: number;
  items: Record<string, { right: number; wrong: number }>;
}

/** How a play comes to its end: by the game itself, by who plays, or by another start. */
export type Ending = 'end' | 'boards' | 'leave' | 'settings' | 'replaced';

const MOST_STARS = 100;

/** Seconds of play, without the pauses. */
function stopwatch() {
  let passed = 0;
  let since: number | undefined = performance.now();
  return {
    stop() {
      if (since !== undefined) passed += performance.now() - since;
      since = undefined;
    },
    go() {
      since ??= performance.now();
    },
    seconds: () =>
      Math.round((passed + (since === undefined ? 0 : performance.now() - since)) / 1000),
  };
}

interface Listeners {
  onReady(): void;
  save(data: string): void;
  draw(image: string): void;
  openCamera(send: (image: ImageBitmap) => void): void;
}

/** Talks to the game in this frame until it ends. */
export function startPlay(frame: HTMLIFrameElement, start: GameStart, listeners: Listeners) {
  const clock = stopwatch();
  const tally: Tally = { seconds: 0, stars: 0, items: {} };
  let isOver = false;
  let isPaused = false;
  let finish = (_ending: Ending) => {};
  const ending = new Promise<Ending>((resolve) => {
    finish = resolve;
  });
  // The frame has no origin that could be named.
  const send = (message: ToGame, transfer: Transferable[] = []) =>
    frame.contentWindow?.postMessage(message, '*', transfer);

  /** What a game says is a stranger's word: only what makes sense is taken. */
  function listen({ source, data }: MessageEvent<FromGame>): void {
    if (source !== frame.contentWindow || isOver) return;
    switch (data?.type) {
      case 'ready':
        listeners.onReady();
        send({ type: 'start', ...start });
        if (isPaused) send({ type: 'pause' });
        else clock.go();
        break;
      case 'speak': {
        const { id } = data;
        // A child is faster than a voice: what it touches now is what it hears.
        stopSpeaking();
        const said = start.child.sound ? say(String(data.text), String(data.language)) : undefined;
        Promise.resolve(said).finally(() => send({ type: 'spoken', id }));
        break;
      }
      case 'stars':
        tally.stars += Math.min(Math.max(Math.floor(Number(data.stars)) || 0, 0), MOST_STARS);
        break;
      case 'answer': {
        if (!data.item) break;
        const item = String(data.item);
        tally.items[item] ??= { right: 0, wrong: 0 };
        tally.items[item][data.isRight ? 'right' : 'wrong'] += 1;
        break;
      }
      case 'save':
        listeners.save(String(data.data));
        break;
      case 'drawing':
        listeners.draw(String(data.image));
        break;
      case 'camera':
        listeners.openCamera((image) => send({ type: 'picture', image }, [image]));
        break;
      case 'boards':
      case 'end':
        finish(data.type);
        break;
    }
  }
  window.addEventListener('message', listen);
  clock.stop();

  return {
    ending,
    pause() {
      isPaused = true;
      clock.stop();
      stopSpeaking();
      send({ type: 'pause' });
    },
    resume() {
      isPaused = false;
      clock.go();
      send({ type: 'resume' });
    },
    /** Nothing that the game says counts from now on. */
    close(): Tally {
      isOver = true;
      clock.stop();
      stopSpeaking();
      window.removeEventListener('message', listen);
      return { ...tally, seconds: clock.seconds() };
    },
  };
}
