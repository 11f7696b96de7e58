import { act, cleanup, fireEvent, render } from '@testing-library/react';
import { Image } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FirstImage } from './FirstImage.tsx';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(async () => {
  cleanup();
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('shows the next image when one fails, and starts over when the first URL changes', () => {
  const { container, rerender } = render(<FirstImage urls={['/a.png', '/b.png']} />);
  const shownUrl = () => container.querySelector('img')?.getAttribute('src');
  const failImage = () => fireEvent.error(container.querySelector('img') as Element);
  expect(shownUrl()).toBe('/a.png');
  failImage();
  expect(shownUrl()).toBe('/b.png');
  failImage();
  expect(shownUrl()).toBeUndefined();
  rerender(<FirstImage urls={['/c.png']} />);
  expect(shownUrl()).toBe('/c.png');
});

test('shows a replacement for a stalled image, and returns to the image when it can be loaded', async () => {
  vi.spyOn(Image, 'prefetch').mockResolvedValue(true);
  const { container } = render(
    <>
      <FirstImage urls={['http://a/4.png', '/4.png']} />
      <FirstImage urls={['http://a/5.png']} />
    </>,
  );
  const shownUrls = () =>
    [...container.querySelectorAll('img')].map((image) => image.getAttribute('src'));
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  // The second image has no replacement, so it stays mounted
  expect(shownUrls()).toEqual(['/4.png', 'http://a/5.png']);
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(shownUrls()).toEqual(['http://a/4.png', 'http://a/5.png']);
});

test('replaces a stalled image only when no other images are arriving either', async () => {
  vi.spyOn(Image, 'prefetch').mockReturnValue(new Promise(() => {}));
  const { container } = render(
    <>
      <FirstImage urls={['http://a/1.png', '/1.png']} />
      <FirstImage urls={['http://a/2.png', '/2.png']} />
      <FirstImage urls={['http://a/3.png', '/3.png']} />
    </>,
  );
  const images = () => [...container.querySelectorAll('img')];
  const shownUrls = () => images().map((image) => image.getAttribute('src'));
  const advance = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  for (const image of images().slice(0, 2)) {
    await advance(8);
    fireEvent.load(image);
  }
  await advance(8);
  expect(shownUrls()).toEqual(['http://a/1.png', 'http://a/2.png', 'http://a/3.png']);
  await advance(60);
  expect(shownUrls()).toEqual(['http://a/1.png', 'http://a/2.png', '/3.png']);
});

test('remounts a stalled image on Android when it has no replacement', async () => {
  vi.spyOn(Image, 'prefetch').mockReturnValue(new Promise(() => {}));
  const { container } = render(
    <>
      <FirstImage urls={['http://a/6.png']} />
      <FirstImage urls={['http://a/7.png']} />
      <FirstImage urls={['http://a/8.png', '/8.png']} />
    </>,
  );
  const images = () => [...container.querySelectorAll('img')];
  const advance = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  const [loaded, stalled, replaceable] = images();
  await advance(8);
  fireEvent.load(loaded);
  await advance(8);
  expect(images()).toEqual([loaded, stalled, replaceable]);
  expect(replaceable?.getAttribute('src')).toBe('http://a/8.png');
  await advance(60);
  expect(images()).toHaveLength(2);
  await advance(1);
  expect(images()[0]).toBe(loaded);
  expect(images()[1]).not.toBe(stalled);
  expect(images()[1]?.getAttribute('src')).toBe('http://a/7.png');
});

test('retries one missing image at a time while offline, and the others when one has loaded', async () => {
  let isOnline = false;
  const prefetch = vi.spyOn(Image, 'prefetch').mockImplementation(async (url) => {
    if (!isOnline || url === '/gone.png') throw new Error('no network');
    return true;
  });
  const { container } = render(
    <>
      <FirstImage urls={['/gone.png']} />
      <FirstImage urls={['/cow.png', '/animals.png']} />
      <FirstImage urls={['/duck.png']} />
    </>,
  );
  const shownUrls = () =>
    [...container.querySelectorAll('img')].map((image) => image.getAttribute('src'));
  const advance = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  for (const image of container.querySelectorAll('img')) fireEvent.error(image);
  expect(shownUrls()).toEqual(['/animals.png']);
  await advance(60);
  expect(prefetch.mock.calls.length).toBeLessThanOrEqual(6);
  isOnline = true;
  await advance(30);
  expect(shownUrls()).toEqual(['/cow.png', '/duck.png']);
});

test.each([
  ['its URL does not exist', false],
  ['the file is not an image', true],
])('keeps retrying an image, but at most about once a minute, when %s', async (_, isDownloaded) => {
  const prefetch = vi.spyOn(Image, 'prefetch').mockImplementation(async () => {
    if (!isDownloaded) throw new Error('404');
    return true;
  });
  const { container } = render(<FirstImage urls={['/gone.png']} />);
  for (let seconds = 0; seconds < 3600; seconds += 5) {
    const image = container.querySelector('img');
    if (image) fireEvent.error(image);
    await act(() => vi.advanceTimersByTimeAsync(5000));
  }
  expect(prefetch.mock.calls.length).toBeGreaterThan(10);
  expect(prefetch.mock.calls.length).toBeLessThan(70);
});
