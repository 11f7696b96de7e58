import { sounds } from '#assets/sounds/index.ts';
import { ask, shell } from './bridge.ts';

/** Songs that a browser holds back until the page is first touched; a phone never does. */
const waiting = new Set<HTMLAudioElement>();

function start(player: HTMLAudioElement): void {
  player.play().catch(() => {
    if (!player.loop) return;
    waiting.add(player);
    window.addEventListener('pointerup', () => waiting.delete(player) && start(player), {
      once: true,
    });
  });
}

/** The sound library: players by number, as the phone's module keeps them. */
export function soundPlayerModule() {
  const players = new Map<number, HTMLAudioElement>();
  let last = 0;
  return {
    create(source: string, options: { loops: boolean; volume: number }) {
      const id = ++last;
      if (!shell().silent && typeof Audio !== 'undefined') {
        const player = new Audio(source);
        player.loop = options.loops;
        player.volume = options.volume;
        players.set(id, player);
      }
      return id;
    },
    play(id: number, name: string) {
      ask('sound', name);
      const player = players.get(id);
      if (!player) return;
      if (!player.loop) player.currentTime = 0;
      start(player);
    },
    stop(id: number) {
      const player = players.get(id);
      if (!player) return;
      waiting.delete(player);
      player.pause();
      player.currentTime = 0;
    },
    setVolume(id: number, volume: number) {
      const player = players.get(id);
      if (player) player.volume = Math.min(1, Math.max(0, volume));
    },
    setCategory() {},
    reloadContext() {},
  };
}

export function hapticsModule() {
  return { play: (pattern: string) => ask('system', `haptic ${pattern}`) };
}

/** iOS only: plays files of the app's bundle by their names. */
export function oneShotModule() {
  return {
    play(file: keyof typeof sounds) {
      ask('sound', file);
      if (!shell().silent) start(new Audio(sounds[file] as string));
    },
    warmUp() {},
  };
}
