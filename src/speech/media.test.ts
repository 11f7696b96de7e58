import { beforeEach, expect, test, vi } from 'vitest';
import { Exercise, Media } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { type DeviceOptions, mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const host = installTestHost();
const { directories } = host;
beforeEach(() => {
  vi.resetModules();
});

const loadMedia = (device: DeviceOptions) => {
  mockDevice({ ...device, info: { ...directories, ...device.info } });
  return import('./media.ts');
};

test.each([
  ['', '0'],
  ['abc', '96354'],
  ['abcdefg', '1206291356'],
])('hashes "%s" to %s', async (text, hash) => {
  expect((await loadMedia({})).magicalHash(text)).toBe(hash);
});

const videoAndImage = (width: number) =>
  ['video/mp4', 'image/png'].map((mime) => ({
    url: `http://x/${width}.${mime.slice(-3)}`,
    mime,
    width,
    height: width,
  }));

test.each<[string, DeviceOptions, number]>([
  ['the widest on iOS', { platform: 'ios' }, 4000],
  ['the smallest for a weak GPU', { info: { openGlFragUniVector: 256 } }, 100],
  ['the closest to the screen size', { info: { openGlFragUniVector: 4096 } }, 600],
])('picks the video and thumbnail that are %s', async (_, device, width) => {
  const { getVideoAndThumbnail } = await loadMedia(device);
  const { Dimensions } = await import('react-native');
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width: 400, height: 800, scale: 1, fontScale: 1 });
  const video = Media.create({
    url: 'http://x/all.mp4',
    width: 4000,
    height: 4000,
    variations: [4000, 600, 100].flatMap(videoAndImage),
  });
  expect(getVideoAndThumbnail({ video })).toEqual({
    videoSrc: `http://x/${width}.mp4`,
    thumbnailSrc: `http://x/${width}.png`,
  });
});

test.each(['ios', 'android'] as const)(
  'plays the main file if no variation is a video (on %s)',
  async (platform) => {
    const { getVideoAndThumbnail } = await loadMedia({ platform });
    const variations = videoAndImage(600).slice(1);
    const video = Media.create({ url: 'http://x/all.mp4', width: 4000, height: 4000, variations });
    expect(getVideoAndThumbnail({ video }).videoSrc).toBe('http://x/all.mp4');
  },
);

const pathOf = (url = '') => decodeURIComponent(new URL(url).pathname);

test.each(['', '?v=1', '?sig=a%2Fb&v=1.2', '#1'])(
  'uses a downloaded video at once, and a downloaded image after a restart (URL ending "%s")',
  async (urlEnding) => {
    const { cachePath, getVideoAndThumbnail, imageMedia, prepare } = await loadMedia({});
    const { createText } = await import('#sdk/files.ts');
    const videoFile = Media.create({ url: `http://x/a.mp4${urlEnding}` });
    const imageFile = Media.create({ url: `http://x/a.png${urlEnding}` });
    const remoteSource = imageMedia(imageFile);
    expect(remoteSource).toMatchObject({ uri: imageFile.url });
    prepare();
    for (const { url } of [videoFile, imageFile]) createText(cachePath(url), 'x');
    expect(pathOf(getVideoAndThumbnail({ video: videoFile }).videoSrc)).toBe(
      cachePath(videoFile.url),
    );
    expect(imageMedia(imageFile)).toEqual(remoteSource);
    const restarted = await loadMedia(vi.resetModules() && {});
    expect(pathOf((restarted.imageMedia(imageFile) as { uri: string }).uri)).toBe(
      cachePath(imageFile.url),
    );
  },
);

test('downloads a video and its thumbnail only once', async () => {
  const { cachePath, downloadExercises } = await loadMedia({});
  await import('#app/store/index.ts');
  const { createText } = await import('#sdk/files.ts');
  const download = vi.spyOn(host, 'download_file').mockReturnValue();
  const [videoUrl = '', imageUrl = ''] = ['http://x/new.mp4', 'http://x/new.png'];
  const [video, thumbnail] = [videoUrl, imageUrl].map((url) => Media.create({ url }));
  const exercises = [Exercise.create({ video, thumbnail })];
  await downloadExercises(exercises);
  for (const url of [videoUrl, imageUrl]) createText(cachePath(url), 'x');
  await downloadExercises(exercises);
  expect(download.mock.calls).toEqual([videoUrl, imageUrl].map((url) => [url, cachePath(url)]));
});
