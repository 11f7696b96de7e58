import { Dimensions, type ImageURISource } from 'react-native';
import type {
  Exercise,
  Media,
  MediaVariation,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { watchAccount } from '#sdk/app.ts';
import { dirs, exists, downloadFile as fetchFile, fileUrl, ls, mkdir } from '#sdk/files.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { SpeechNative } from '#sdk/native/speech.ts';

const cacheDir = `${dirs.documentDirectory}/Videos`;
/** A GPU with at most this many uniform vectors gets the smallest videos. */
const WEAK_GPU_VECTORS = 256;

/** Paths of files that are bundled with the app, by the URL that they replace. */
export const DodudaVuvodaMediaCacheNames: ReadonlyMap<string, string> = new Map();

/** Names the cached files. With another hash, phones would download all files again. */
export function magicalHash(text: string): string {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) | 0;
  return String(Math.abs(hash));
}

const cacheName = (url: string): string =>
  `${magicalHash(url)}.${url.slice(url.lastIndexOf('.') + 1)}`;

export const cachePath = (url: string): string => `${cacheDir}/${cacheName(url)}`;

export const cacheExists = (path: string): boolean => exists(path);

export function prepare(): void {
  if (!exists(cacheDir)) mkdir(cacheDir);
}

interface PickedMedia {
  video?: Pick<MediaVariation, 'url'>;
  thumbnail?: Pick<MediaVariation, 'url'>;
}

const kindOf = ({ mime }: MediaVariation): keyof PickedMedia | undefined =>
  mime.includes('video') ? 'video' : mime.includes('image') ? 'thumbnail' : undefined;

function pickWidest({ variations }: Media): PickedMedia {
  const chosenVariations: { [Kind in keyof PickedMedia]?: MediaVariation } = {};
  for (const variation of variations) {
    const kind = kindOf(variation);
    if (kind && variation.width > (chosenVariations[kind]?.width ?? -1))
      chosenVariations[kind] = variation;
  }
  return chosenVariations;
}

/**
 * Picks the video and thumbnail closest to the screen's size, or the smallest ones for a weak GPU. If the
 * main file is closer than all variations, picks none.
 */
function pickFitting(media: Media): PickedMedia {
  if (!media.variations.length) return { video: media };
  const { width, height, scale } = Dimensions.get('screen');
  const hasWeakGpu = IS_ANDROID && deviceinfo.openGlFragUniVector <= WEAK_GPU_VECTORS;
  const targetPixels = hasWeakGpu ? 0 : width * height * scale;
  const distanceOf = (size: Pick<Media, 'width' | 'height'>) =>
    Math.abs(targetPixels - size.width * size.height);
  const chosenVariations: PickedMedia = {};
  // Videos and thumbnails share this distance, since they come in pairs of the same size.
  let nearestDistance = distanceOf(media);
  for (const variation of media.variations) {
    if (distanceOf(variation) > nearestDistance) continue;
    nearestDistance = distanceOf(variation);
    const kind = kindOf(variation);
    if (kind) chosenVariations[kind] = variation;
  }
  return chosenVariations;
}

function chooseMediaVariant(media: Media): PickedMedia {
  const chosenVariations = IS_IOS ? pickWidest(media) : pickFitting(media);
  return { ...chosenVariations, video: chosenVariations.video ?? media };
}

/** Starts the download without waiting for it. */
export function downloadFile(url: string): void {
  if (IS_IOS) SpeechNative.download(url);
  else fetchFile(url, cachePath(url));
}

const listCachedFiles = () => new Set(ls(cacheDir).value);

/**
 * Starts the missing downloads. Lets other work run after each exercise, since a child may be using the app.
 */
export async function downloadExercises(exercises: readonly Exercise[]): Promise<void> {
  const hasLeftAccount = watchAccount();
  prepare();
  const cachedFiles = listCachedFiles();
  for (const { video, narrativeInitial, narrativeEnding, thumbnail } of exercises) {
    const urls = [video, narrativeInitial, narrativeEnding].flatMap((media) => {
      const chosenVariations = media && chooseMediaVariant(media);
      return [chosenVariations?.video?.url, chosenVariations?.thumbnail?.url];
    });
    let hasStarted = false;
    for (const url of [...urls, thumbnail?.url]) {
      if (!url || DodudaVuvodaMediaCacheNames.has(url)) continue;
      const name = cacheName(url);
      if (cachedFiles.has(name)) continue;
      cachedFiles.add(name);
      downloadFile(url);
      hasStarted = true;
    }
    if (hasStarted) await new Promise((resolve) => setTimeout(resolve));
    if (hasLeftAccount()) return;
  }
}

function sourceOf(url: string | undefined): string | undefined {
  if (!url) return undefined;
  const bundledPath = DodudaVuvodaMediaCacheNames.get(url);
  if (bundledPath) return bundledPath;
  return cacheExists(cachePath(url)) ? fileUrl(cachePath(url)) : url;
}

export function getVideoAndThumbnail({ video }: Pick<Exercise, 'video'>): {
  videoSrc?: string;
  thumbnailSrc?: string;
} {
  const chosenVariations = video ? chooseMediaVariant(video) : {};
  return {
    videoSrc: sourceOf(chosenVariations.video?.url),
    thumbnailSrc: sourceOf(chosenVariations.thumbnail?.url),
  };
}

export function image(url: string | null | undefined): ImageURISource | undefined {
  if (!url) return undefined;
  const bundledPath = DodudaVuvodaMediaCacheNames.get(url);
  if (bundledPath) return { uri: bundledPath };
  return url.startsWith('file://') ? { uri: url } : { uri: url, cache: 'force-cache' };
}

/** Returns the path for the phone's search, which can't download. The file may not exist yet. */
export const imageMediaOnlyDisk = ({ url }: Pick<Media, 'url'>): string =>
  url && (DodudaVuvodaMediaCacheNames.get(url) ?? cachePath(url));

/**
 * Whether each image was cached when it was first shown. An image keeps its source, the file or the URL,
 * until the app restarts: another source would render it again.
 */
const wasCachedByUrl = new Map<string, boolean>();
const LISTING_VALID_MS = 10_000;
let cacheListing = { names: new Set<string>(), validUntil: 0 };

function wasCached(url: string): boolean {
  let isCached = wasCachedByUrl.get(url);
  if (isCached === undefined) {
    // One native call serves all images of a page.
    if (Date.now() >= cacheListing.validUntil)
      cacheListing = { names: listCachedFiles(), validUntil: Date.now() + LISTING_VALID_MS };
    isCached = cacheListing.names.has(cacheName(url));
    wasCachedByUrl.set(url, isCached);
  }
  return isCached;
}

export function imageMedia(
  media: Pick<Media, 'url' | 'width' | 'height' | 'variations'>,
): ImageURISource | ImageURISource[] {
  const { url, width, height, variations } = media;
  const bundledPath = DodudaVuvodaMediaCacheNames.get(url);
  if (bundledPath) return { uri: bundledPath };
  if (url && wasCached(url)) return { uri: fileUrl(cachePath(url)) };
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
