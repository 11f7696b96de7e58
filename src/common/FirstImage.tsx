import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Image, type ImageProps, type ImageURISource, View, type ViewStyle } from 'react-native';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { awaitPicture } from './missingPictures.ts';

/** For so long the network may bring nothing, in ms. */
const PATIENCE = 10_000;
/** Android adds a request to one for the same picture that still hangs: that one has to go first. */
const PAUSE = 1000;
/** When it last brought a piece of any picture: on a slow one they wait for each other. */
let broughtAt = Number.NEGATIVE_INFINITY;
const bring = () => {
  broughtAt = performance.now();
};

/**
 * Gives up a picture of which nothing comes, on a network that swallows all. The phone itself would wait
 * for a minute or for ever, and an iPhone meanwhile loads none of its own files either.
 */
function usePatience(address = '', patience: number, giveUp: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const come = useRef<string>(undefined);
  const latest = useRef(giveUp);
  latest.current = giveUp;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each picture has its own time
  useLayoutEffect(() => () => clearTimeout(timer.current), [address]);
  if (!address.startsWith('http')) return undefined;
  const wait = (time: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const rest = broughtAt + patience - performance.now();
      if (rest > 0) wait(rest);
      else latest.current();
    }, time);
  };
  return {
    // Not when it is drawn: Android loads only what is on the screen
    onLoadStart() {
      // An iPhone may tell the end before the beginning
      if (come.current !== address) wait(patience);
    },
    onProgress: bring,
    onLoad() {
      bring();
      come.current = address;
      clearTimeout(timer.current);
    },
  };
}

interface FirstImageProps
  extends Omit<ImageProps, 'source' | 'onError' | 'onLoadStart' | 'onProgress' | 'onLoad'>,
    Pick<ImageURISource, 'cache'> {
  /** In the order of preference. */
  addresses: readonly string[];
  /** When none can be had; else its place stays empty. */
  otherwise?: ReactNode;
}

/**
 * Shows the first of its pictures that can be had: without a network that may be the last. Once the
 * network is back, the first takes its place.
 */
export function FirstImage({ addresses, cache, otherwise, ...rest }: FirstImageProps) {
  const [first] = addresses;
  const [failed, setFailed] = useState({ first, count: 0 });
  const count = failed.first === first ? failed.count : 0;
  const isMissing = count > 0;
  useEffect(() => {
    if (!isMissing || !first) return;
    return awaitPicture(first, () => setFailed({ first, count: 0 }));
  }, [first, isMissing]);
  const uri = addresses[count];
  const fail = () => setFailed({ first, count: count + 1 });
  const [letGo, setLetGo] = useState<string>();
  useEffect(() => {
    if (!letGo) return;
    const timer = setTimeout(() => setLetGo(undefined), PAUSE);
    return () => clearTimeout(timer);
  }, [letGo]);
  // Android stops loading what leaves the screen, which then seems to hang: without another one to show,
  // it is asked for anew, and only once it is back
  const canGiveWay = IS_IOS || otherwise !== undefined || count + 1 < addresses.length;
  const patience = usePatience(
    uri,
    canGiveWay ? PATIENCE : CONTENT_LIMIT,
    canGiveWay ? fail : () => setLetGo(uri),
  );
  if (!uri || uri === letGo) return otherwise ?? <View style={rest.style as ViewStyle} />;
  return <Image {...rest} {...patience} source={{ uri, cache }} onError={fail} />;
}
