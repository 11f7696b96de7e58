import { sounds } from '#assets/sounds/index.ts';
import { recordCall, shell } from './bridge.ts';

/** Looping sounds that the browser blocks until the page is touched. */
const blocked = new Set<HTMLAudioElement>();

function startPlayer(player: HTMLAudioElement): void {
  player.play().catch(() => {
    if (!player.loop) return;
    blocked.add(player);
    window.addEventListener('pointerup', () => blocked.delete(player) && startPlayer(player), {
      once: true,
    });
  });
}

/** The app creates a player for each sound, and refers to it by its number. */
export function soundPlayerModule() {
  const players = new Map<number, HTMLAudioElement>();
  let lastId = 0;
  return {
    create(source: string, options: { loops: boolean; volume: number }) {
      const id = ++lastId;
      if (!shell().silent && typeof Audio !== 'undefined') {
        const player = new Audio(source);
        player.loop = options.loops;
        player.volume = options.volume;
        players.set(id, player);
      }
      return id;
    },
    play(id: number, name: string) {
      recordCall('sound', name);
      const player = players.get(id);
      if (!player) return;
      if (!player.loop) player.currentTime = 0;
      startPlayer(player);
    },
    stop(id: number) {
      const player = players.get(id);
      if (!player) return;
      blocked.delete(player);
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
  return { play: (pattern: string) => recordCall('system', `haptic ${pattern}`) };
}

/** iOS only: plays files of the app's bundle by their names. */
export function oneShotModule() {
  return {
    play(file: keyof typeof sounds) {
      recordCall('sound', file);
      if (!shell().silent) startPlayer(new Audio(sounds[file] as string));
    },
    warmUp() {},
  };
}
