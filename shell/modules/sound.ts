import { ask, shell } from './bridge.ts';
import { emit } from './events.ts';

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
        player.onended = () => emit('KavuniSoundEnded', { id });
        players.set(id, player);
      }
      return id;
    },
    play(id: number, name: string) {
      ask('sound', name);
      // Browsers refuse sound before the first touch; a phone never does.
      players
        .get(id)
        ?.play()
        .catch(() => {});
    },
    stop(id: number) {
      const player = players.get(id);
      if (!player) return;
      player.pause();
      player.currentTime = 0;
    },
    setVolume(id: number, volume: number) {
      const player = players.get(id);
      if (player) player.volume = Math.min(1, Math.max(0, volume));
    },
    release(id: number) {
      players.get(id)?.pause();
      players.delete(id);
    },
    setCategory() {},
    reloadContext() {},
  };
}

export function hapticsModule() {
  return { play: (pattern: string) => ask('system', `haptic ${pattern}`) };
}
