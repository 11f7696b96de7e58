import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Image, type ImageProps, type ImageURISource, View } from 'react-native';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { retryImage } from './missingPictures.ts';

/**
 * After this time without data, a loading image counts as failed. Android waits longer if there is
 * nothing else to show.
 */
const STALL_MS = 10_000;
/**
 * How long a stalled image stays unmounted on Android. Unmounting cancels its hanging request a
 * moment later. If the image was mounted again at once, Android would reuse that request.
 */
const REMOUNT_DELAY_MS = 1000;
/** When data last arrived for any image. On a slow network, some images wait while others load. */
let lastDataAt = Number.NEGATIVE_INFINITY;
const updateLastDataAt = () => {
  lastDataAt = performance.now();
};

/**
 * Returns `Image` handlers that call `onStall` when neither this nor any other image has got data
 * for `limit` ms. React Native itself would wait for a minute or forever, and meanwhile iOS would
 * not load local images either.
 */
function useStallTimer(url = '', limit: number, onStall: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const loadedUrl = useRef<string>(undefined);
  const latest = useLatest(onStall);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each image has its own timer
  useLayoutEffect(() => () => clearTimeout(timer.current), [url]);
  if (!url.startsWith('http')) return undefined;
  const startTimer = (delay: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const remainingMs = lastDataAt + limit - performance.now();
      if (remainingMs > 0) startTimer(remainingMs);
      else latest.current();
    }, delay);
  };
  return {
    // Start the timer here, not on mount: Android loads only images on the screen
    onLoadStart() {
      // iOS may call `onLoad` before `onLoadStart`
      if (loadedUrl.current !== url) startTimer(limit);
    },
    onProgress: updateLastDataAt,
    onLoad() {
      updateLastDataAt();
      loadedUrl.current = url;
      clearTimeout(timer.current);
    },
  };
}

interface FirstImageProps
  extends Omit<ImageProps, 'source' | 'onError' | 'onLoadStart' | 'onProgress' | 'onLoad'>,
    Pick<ImageURISource, 'cache'> {
  /** The preferred image first. */
  urls: readonly string[];
  /** Shown when no image can be loaded, instead of an empty view. */
  fallback?: ReactNode;
}

/**
 * Shows the first image that can be loaded, for example a local one while offline. Returns to the
 * preferred image when that becomes available.
 */
export function FirstImage({ urls, cache, fallback, ...rest }: FirstImageProps) {
  const [preferredUrl] = urls;
  const [failures, setFailures] = useState({ url: preferredUrl, count: 0 });
  const failedCount = failures.url === preferredUrl ? failures.count : 0;
  const isPreferredMissing = failedCount > 0;
  useEffect(() => {
    if (!isPreferredMissing || !preferredUrl) return;
    return retryImage(preferredUrl, () => setFailures({ url: preferredUrl, count: 0 }));
  }, [preferredUrl, isPreferredMissing]);
  const uri = urls[failedCount];
  const markFailed = () => setFailures({ url: preferredUrl, count: failedCount + 1 });
  const [stalledUri, setStalledUri] = useState<string>();
  useEffect(() => {
    if (!stalledUri) return;
    const timer = setTimeout(() => setStalledUri(undefined), REMOUNT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [stalledUri]);
  // On Android, an image that leaves the screen stops loading, which looks like a stall. If there
  // is nothing else to show, the image is remounted instead of failing, and loads when it is back
  // on the screen
  const canFail = IS_IOS || fallback !== undefined || failedCount + 1 < urls.length;
  const handlers = useStallTimer(
    uri,
    canFail ? STALL_MS : CONTENT_TIMEOUT_MS,
    canFail ? markFailed : () => setStalledUri(uri),
  );
  if (!uri || uri === stalledUri) return fallback ?? <View style={rest.style} />;
  return <Image {...rest} {...handlers} source={{ uri, cache }} onError={markFailed} />;
}
