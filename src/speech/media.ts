import { Dimensions, type ImageURISource } from 'react-native';
import type {
  Exercise,
  Media,
  MediaVariation,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { watchAccount } from '#sdk/app.ts';
import { dirs, exists, downloadFile as fetchFile, fileAddress, ls, mkdir } from '#sdk/files.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { SpeechNative } from '#sdk/native/speech.ts';

const cacheDir = `${dirs.documentDirectory}/Videos`;
const WEAK_GRAPHICS = 256;

/** Files that come with the app, by the address that they stand for. */
export const DodudaVuvodaMediaCacheNames: ReadonlyMap<string, string> = new Map();

export function magicalHash(text: string): string {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) | 0;
  return String(Math.abs(hash));
}

export const cachePath = (url: string): string =>
  `${cacheDir}/${magicalHash(url)}.${url.slice(url.lastIndexOf('.') + 1)}`;

export const cacheExists = (path: string): boolean => exists(path);

export function prepare(): void {
  if (!exists(cacheDir)) mkdir(cacheDir);
}

interface Chosen {
  video?: Pick<MediaVariation, 'url'>;
  thumbnail?: Pick<MediaVariation, 'url'>;
}

const kindOf = ({ mime }: MediaVariation): keyof Chosen | undefined =>
  mime.includes('video') ? 'video' : mime.includes('image') ? 'thumbnail' : undefined;

function widest({ variations }: Media): Chosen {
  const chosen: { [Kind in keyof Chosen]?: MediaVariation } = {};
  for (const variation of variations) {
    const kind = kindOf(variation);
    if (kind && variation.width > (chosen[kind]?.width ?? -1)) chosen[kind] = variation;
  }
  return chosen;
}

/** The pair that is nearest to the screen, or the smallest for weak graphics. */
function fitting(media: Media): Chosen {
  if (!media.variations.length) return { video: media };
  const { width, height, scale } = Dimensions.get('screen');
  const isWeak = IS_ANDROID && deviceinfo.openGlFragUniVector <= WEAK_GRAPHICS;
  const target = isWeak ? 0 : width * height * scale;
  const distanceOf = (size: Pick<Media, 'width' | 'height'>) =>
    Math.abs(target - size.width * size.height);
  const chosen: Chosen = {};
  // One measure for both kinds: they come in pairs of the same size.
  let nearest = distanceOf(media);
  for (const variation of media.variations) {
    if (distanceOf(variation) > nearest) continue;
    nearest = distanceOf(variation);
    const kind = kindOf(variation);
    if (kind) chosen[kind] = variation;
  }
  return chosen;
}

/** Without a film among its variations, the main file is the film. */
function chooseMediaVariant(media: Media): Chosen {
  const chosen = IS_IOS ? widest(media) : fitting(media);
  return { ...chosen, video: chosen.video ?? media };
}

/** Only starts the download. */
export function downloadFile(url: string): void {
  if (IS_IOS) SpeechNative.download(url);
  else fetchFile(url, cachePath(url));
}

const cachedNames = () => new Set(ls(cacheDir).value);

/** Starts the downloads that are missing, a few at a time: the child may be using the app. */
export async function downloadExercises(exercises: readonly Exercise[]): Promise<void> {
  const hasLeft = watchAccount();
  prepare();
  const known = cachedNames();
  for (const { video, narrativeInitial, narrativeEnding, thumbnail } of exercises) {
    const urls = [video, narrativeInitial, narrativeEnding].flatMap((media) => {
      const chosen = media && chooseMediaVariant(media);
      return [chosen?.video?.url, chosen?.thumbnail?.url];
    });
    let hasStarted = false;
    for (const url of [...urls, thumbnail?.url]) {
      if (!url || DodudaVuvodaMediaCacheNames.has(url)) continue;
      const name = cachePath(url).slice(cacheDir.length + 1);
      if (known.has(name)) continue;
      known.add(name);
      downloadFile(url);
      hasStarted = true;
    }
    if (hasStarted) await new Promise((resolve) => setTimeout(resolve));
    if (hasLeft()) return;
  }
}

function sourceOf(url: string | undefined): string | undefined {
  if (!url) return undefined;
  const builtIn = DodudaVuvodaMediaCacheNames.get(url);
  if (builtIn) return builtIn;
  return cacheExists(cachePath(url)) ? fileAddress(cachePath(url)) : url;
}

export function getVideoAndThumbnail({ video }: Pick<Exercise, 'video'>): {
  videoSrc?: string;
  thumbnailSrc?: string;
} {
  const chosen = video ? chooseMediaVariant(video) : {};
  return { videoSrc: sourceOf(chosen.video?.url), thumbnailSrc: sourceOf(chosen.thumbnail?.url) };
}

export function image(url: string | null | undefined): ImageURISource | undefined {
  if (!url) return undefined;
  const builtIn = DodudaVuvodaMediaCacheNames.get(url);
  if (builtIn) return { uri: builtIn };
  return url.startsWith('file://') ? { uri: url } : { uri: url, cache: 'force-cache' };
}

/** For the system, which cannot fetch: the file may still be missing. */
export const imageMediaOnlyDisk = ({ url }: Pick<Media, 'url'>): string =>
  url && (DodudaVuvodaMediaCacheNames.get(url) ?? cachePath(url));

/** A picture keeps its source for the whole run, so that it is not drawn anew. */
const isOnDisk = new Map<string, boolean>();
const LISTED_FOR = 10_000;
let listed = { names: new Set<string>(), until: 0 };

function wasOnDisk(url: string): boolean {
  let isThere = isOnDisk.get(url);
  if (isThere === undefined) {
    // One call for all the pictures of a page.
    if (Date.now() >= listed.until)
      listed = { names: cachedNames(), until: Date.now() + LISTED_FOR };
    isThere = listed.names.has(cachePath(url).slice(cacheDir.length + 1));
    isOnDisk.set(url, isThere);
  }
  return isThere;
}

export function imageMedia(
  media: Pick<Media, 'url' | 'width' | 'height' | 'variations'>,
): ImageURISource | ImageURISource[] {
  const { url, width, height, variations } = media;
  const builtIn = DodudaVuvodaMediaCacheNames.get(url);
  if (builtIn) return { uri: builtIn };
  if (url && wasOnDisk(url)) return { uri: fileAddress(cachePath(url)) };
  if (!variations.length) return { uri: url, width, height, cache: 'force-cache' };
  const largest = Math.max(width, ...variations.map((variation) => variation.width));
  return variations.map((variation) => ({
    uri: variation.url,
    width: variation.width,
    height: variation.height,
    scale: variation.width / largest,
    cache: 'force-cache',
  }));
}
