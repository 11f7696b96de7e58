import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Image, type ImageProps, type ImageURISource, View, type ViewStyle } from 'react-native';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { retryImage } from './missingPictures.ts';

/** An image fails after this time without any data from the network. */
const STALL_MS = 10_000;
/** Android joins a new request to a hanging one for the same image, so the hanging one must end first. */
const REMOUNT_DELAY_MS = 1000;
/** When data of any image last arrived: on a slow network images wait for each other. */
let lastDataAt = Number.NEGATIVE_INFINITY;
const noteData = () => {
  lastDataAt = performance.now();
};

/**
 * Calls `onStall` when neither the image nor any other gets data for `limit` ms. The phone itself would wait
 * for a minute or forever, and meanwhile iOS doesn't load local images either.
 */
function useStallTimer(url = '', limit: number, onStall: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const loadedUrl = useRef<string>(undefined);
  const latest = useRef(onStall);
  latest.current = onStall;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each image has its own timer
  useLayoutEffect(() => () => clearTimeout(timer.current), [url]);
  if (!url.startsWith('http')) return undefined;
  const startTimer = (delay: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const remaining = lastDataAt + limit - performance.now();
      if (remaining > 0) startTimer(remaining);
      else latest.current();
    }, delay);
  };
  return {
    // Start the timer here, not on mount: Android loads an image only when it is on the screen
    onLoadStart() {
      // iOS may call `onLoad` before `onLoadStart`
      if (loadedUrl.current !== url) startTimer(limit);
    },
    onProgress: noteData,
    onLoad() {
      noteData();
      loadedUrl.current = url;
      clearTimeout(timer.current);
    },
  };
}

interface FirstImageProps
  extends Omit<ImageProps, 'source' | 'onError' | 'onLoadStart' | 'onProgress' | 'onLoad'>,
    Pick<ImageURISource, 'cache'> {
  /** URLs, the preferred one first. */
  addresses: readonly string[];
  /** Shown when no image can be loaded, instead of an empty view. */
  otherwise?: ReactNode;
}

/**
 * Shows the first image that can be loaded, for example a local one while offline. Returns to the preferred
 * image when that becomes available.
 */
export function FirstImage({ addresses, cache, otherwise, ...rest }: FirstImageProps) {
  const [first] = addresses;
  const [failed, setFailed] = useState({ first, count: 0 });
  const count = failed.first === first ? failed.count : 0;
  const isMissing = count > 0;
  useEffect(() => {
    if (!isMissing || !first) return;
    return retryImage(first, () => setFailed({ first, count: 0 }));
  }, [first, isMissing]);
  const uri = addresses[count];
  const fail = () => setFailed({ first, count: count + 1 });
  const [stalledUri, setStalledUri] = useState<string>();
  useEffect(() => {
    if (!stalledUri) return;
    const timer = setTimeout(() => setStalledUri(undefined), REMOUNT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [stalledUri]);
  // On Android an image that leaves the screen stops loading and seems to stall. If there is nothing else to
  // show, it is mounted again instead of failing, and loads when it is back on the screen
  const canFail = IS_IOS || otherwise !== undefined || count + 1 < addresses.length;
  const handlers = useStallTimer(
    uri,
    canFail ? STALL_MS : CONTENT_LIMIT,
    canFail ? fail : () => setStalledUri(uri),
  );
  if (!uri || uri === stalledUri) return otherwise ?? <View style={rest.style as ViewStyle} />;
  return <Image {...rest} {...handlers} source={{ uri, cache }} onError={fail} />;
}
