import type { FromGame, GameStart, ToGame } from '../../games/protocol.ts';
import { say, stopSpeaking } from '../modules/speech.ts';

export interface PlayResult {
  seconds: number;
  stars: number;
  items: Record<string, { right: number; wrong: number }>;
}

/**
 * Why a game ended. "end" and "boards" are messages of the game: it is finished, or opens the picture boards.
 * "leave" and "settings" are buttons of the game runner. "replaced" means that another game was opened.
 */
export type EndReason = 'end' | 'boards' | 'leave' | 'settings' | 'replaced';

const MAX_STARS = 100;

/** Measures the seconds of play without pauses. */
function createStopwatch() {
  let elapsedMs = 0;
  let startedAt: number | undefined = performance.now();
  return {
    stop() {
      if (startedAt !== undefined) elapsedMs += performance.now() - startedAt;
      startedAt = undefined;
    },
    start() {
      startedAt ??= performance.now();
    },
    seconds: () =>
      Math.round(
        (elapsedMs + (startedAt === undefined ? 0 : performance.now() - startedAt)) / 1000,
      ),
  };
}

interface Listeners {
  onReady(): void;
  onSave(data: string): void;
  onDrawing(image: string): void;
  onCameraRequest(send: (image: ImageBitmap) => void): void;
}

/** Starts the game that this frame loads, and handles its messages until `close` is called. */
export function startPlay(frame: HTMLIFrameElement, start: GameStart, listeners: Listeners) {
  const stopwatch = createStopwatch();
  const result: PlayResult = { seconds: 0, stars: 0, items: {} };
  let isClosed = false;
  let isPaused = false;
  let finish = (_reason: EndReason) => {};
  const endReason = new Promise<EndReason>((resolve) => {
    finish = resolve;
  });
  // The target is "*" because a sandboxed frame has no origin.
  const send = (message: ToGame, transfer: Transferable[] = []) =>
    frame.contentWindow?.postMessage(message, '*', transfer);

  /** Games are not trusted, so the values in their messages are converted and limited. */
  function listen({ source, data }: MessageEvent<FromGame>): void {
    if (source !== frame.contentWindow || isClosed) return;
    switch (data?.type) {
      case 'ready':
        listeners.onReady();
        send({ type: 'start', ...start });
        if (isPaused) send({ type: 'pause' });
        else stopwatch.start();
        break;
      case 'speak': {
        const { id } = data;
        // Children touch faster than the voice speaks, so a new text interrupts the previous one.
        stopSpeaking();
        const speech = start.child.sound
          ? say(String(data.text), String(data.language))
          : undefined;
        Promise.resolve(speech).finally(() => send({ type: 'spoken', id }));
        break;
      }
      case 'stars':
        result.stars += Math.min(Math.max(Math.floor(Number(data.stars)) || 0, 0), MAX_STARS);
        break;
      case 'answer': {
        if (!data.item) break;
        const item = String(data.item);
        result.items[item] ??= { right: 0, wrong: 0 };
        result.items[item][data.isRight ? 'right' : 'wrong'] += 1;
        break;
      }
      case 'save':
        listeners.onSave(String(data.data));
        break;
      case 'drawing':
        listeners.onDrawing(String(data.image));
        break;
      case 'camera':
        listeners.onCameraRequest((image) => send({ type: 'picture', image }, [image]));
        break;
      case 'boards':
      case 'end':
        finish(data.type);
        break;
    }
  }
  window.addEventListener('message', listen);
  stopwatch.stop();

  return {
    endReason,
    pause() {
      isPaused = true;
      stopwatch.stop();
      stopSpeaking();
      send({ type: 'pause' });
    },
    resume() {
      isPaused = false;
      stopwatch.start();
      send({ type: 'resume' });
    },
    /** Returns the result, and ignores all further messages of the game. */
    close(): PlayResult {
      isClosed = true;
      stopwatch.stop();
      stopSpeaking();
      window.removeEventListener('message', listen);
      return { ...result, seconds: stopwatch.seconds() };
    },
  };
}
