import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { ModelVideoProps } from './types.ts';
import { usePaused } from './usePaused.ts';

const withoutScheme = (url?: string) => url?.replace(/^file:\/\//, '');

/** Plays without sound if the browser blocks sound, as it does until the user touches the page. */
async function play(video: HTMLVideoElement): Promise<void> {
  try {
    await video.play();
  } catch (error) {
    if ((error as Error).name !== 'NotAllowedError') return;
    video.muted = true;
    await video.play().catch(() => {});
  }
}

export function ModelVideo({
  source,
  poster,
  paused,
  rate = 1,
  onLoad,
  onReadyForDisplay,
  style,
}: ModelVideoProps) {
  const player = useRef<HTMLVideoElement>(null);
  const isPaused = usePaused(paused);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `source` has to be started
  useEffect(() => {
    const video = player.current;
    if (!video) return;
    video.playbackRate = rate;
    if (isPaused) video.pause();
    else play(video);
  }, [isPaused, rate, source]);

  return (
    <View style={style}>
      <video
        ref={player}
        src={withoutScheme(source)}
        poster={withoutScheme(poster)}
        loop={!paused}
        preload="auto"
        playsInline
        tabIndex={-1}
        aria-hidden
        onLoadedMetadata={onLoad}
        onLoadedData={onReadyForDisplay}
        style={{ width: '100%', height: '100%', objectFit: 'cover' }}
      >
        <track kind="captions" />
      </video>
    </View>
  );
}

export const SteadySound = () => null;
