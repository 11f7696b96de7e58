import { beforeEach, expect, test, vi } from 'vitest';
import { Exercise, Media } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { type Pretend, pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

const host = installTestHost();
const { directories } = host;
beforeEach(() => {
  vi.resetModules();
});

const load = (device: Pretend) => {
  pretend({ ...device, info: { ...directories, ...device.info } });
  return import('./media.ts');
};

test.each([
  ['', '0'],
  ['abc', '96354'],
  ['abcdefg', '1206291356'],
])('the hash of "%s"', async (text, hash) => {
  expect((await load({})).magicalHash(text)).toBe(hash);
});

const pair = (width: number) =>
  ['video/mp4', 'image/png'].map((mime) => ({
    url: `http://x/${width}.${mime.slice(-3)}`,
    mime,
    width,
    height: width,
  }));

test.each<[string, Pretend, number]>([
  ['the widest on iOS', { platform: 'ios' }, 4000],
  ['the smallest for weak graphics', { info: { openGlFragUniVector: 256 } }, 100],
  ['the nearest to the screen', { info: { openGlFragUniVector: 4096 } }, 600],
])('takes the film and picture that are %s', async (_, device, width) => {
  const { getVideoAndThumbnail } = await load(device);
  const { Dimensions } = await import('react-native');
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width: 400, height: 800, scale: 1, fontScale: 1 });
  const video = Media.create({
    url: 'http://x/all.mp4',
    width: 4000,
    height: 4000,
    variations: [4000, 600, 100].flatMap(pair),
  });
  expect(getVideoAndThumbnail({ video })).toEqual({
    videoSrc: `http://x/${width}.mp4`,
    thumbnailSrc: `http://x/${width}.png`,
  });
});

test.each(['ios', 'android'] as const)(
  'a film whose variations are only pictures is played itself: %s',
  async (platform) => {
    const { getVideoAndThumbnail } = await load({ platform });
    const variations = pair(600).slice(1);
    const video = Media.create({ url: 'http://x/all.mp4', width: 4000, height: 4000, variations });
    expect(getVideoAndThumbnail({ video }).videoSrc).toBe('http://x/all.mp4');
  },
);

const fileAt = (address = '') => decodeURIComponent(new URL(address).pathname);

test.each(['', '?v=1', '?sig=a%2Fb&v=1.2', '#1'])(
  'a film on the device is played from there, and a picture keeps its source: "%s"',
  async (tail) => {
    const { cachePath, getVideoAndThumbnail, imageMedia, prepare } = await load({});
    const { createText } = await import('#sdk/files.ts');
    const film = Media.create({ url: `http://x/a.mp4${tail}` });
    const picture = Media.create({ url: `http://x/a.png${tail}` });
    const remote = imageMedia(picture);
    expect(remote).toMatchObject({ uri: picture.url });
    prepare();
    for (const { url } of [film, picture]) createText(cachePath(url), 'x');
    expect(fileAt(getVideoAndThumbnail({ video: film }).videoSrc)).toBe(cachePath(film.url));
    expect(imageMedia(picture)).toEqual(remote);
    const later = await load(vi.resetModules() && {});
    expect(fileAt((later.imageMedia(picture) as { uri: string }).uri)).toBe(cachePath(picture.url));
  },
);

test('a film and its picture come to the phone once, and stay there', async () => {
  const { cachePath, downloadExercises } = await load({});
  await import('#app/store/index.ts');
  const { createText } = await import('#sdk/files.ts');
  const fetched = vi.spyOn(host, 'download_file').mockReturnValue();
  const [film = '', picture = ''] = ['http://x/new.mp4', 'http://x/new.png'];
  const [video, thumbnail] = [film, picture].map((url) => Media.create({ url }));
  const exercises = [Exercise.create({ video, thumbnail })];
  await downloadExercises(exercises);
  for (const url of [film, picture]) createText(cachePath(url), 'x');
  await downloadExercises(exercises);
  expect(fetched.mock.calls).toEqual([film, picture].map((url) => [url, cachePath(url)]));
});
