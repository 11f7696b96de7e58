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
  const { container, rerender } = render(<FirstImage addresses={['/a.png', '/b.png']} />);
  const shown = () => container.querySelector('img')?.getAttribute('src');
  const fail = () => fireEvent.error(container.querySelector('img') as Element);
  expect(shown()).toBe('/a.png');
  fail();
  expect(shown()).toBe('/b.png');
  fail();
  expect(shown()).toBeUndefined();
  rerender(<FirstImage addresses={['/c.png']} />);
  expect(shown()).toBe('/c.png');
});

test('replaces a stalled image only for a second if it can be loaded after all', async () => {
  vi.spyOn(Image, 'prefetch').mockResolvedValue(true);
  const { container } = render(
    <>
      <FirstImage addresses={['http://a/4.png', '/4.png']} />
      <FirstImage addresses={['http://a/5.png']} />
    </>,
  );
  const shown = () => [...container.querySelectorAll('img')].map((one) => one.getAttribute('src'));
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  // The second image has no replacement, so it stays
  expect(shown()).toEqual(['/4.png', 'http://a/5.png']);
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(shown()).toEqual(['http://a/4.png', 'http://a/5.png']);
});

test('replaces a stalled image, but not while other images arrive on a slow network', async () => {
  vi.spyOn(Image, 'prefetch').mockReturnValue(new Promise(() => {}));
  const { container } = render(
    <>
      <FirstImage addresses={['http://a/1.png', '/1.png']} />
      <FirstImage addresses={['http://a/2.png', '/2.png']} />
      <FirstImage addresses={['http://a/3.png', '/3.png']} />
    </>,
  );
  const images = () => [...container.querySelectorAll('img')];
  const shown = () => images().map((one) => one.getAttribute('src'));
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  for (const one of images().slice(0, 2)) {
    await pass(8);
    fireEvent.load(one);
  }
  await pass(8);
  expect(shown()).toEqual(['http://a/1.png', 'http://a/2.png', 'http://a/3.png']);
  await pass(60);
  expect(shown()).toEqual(['http://a/1.png', 'http://a/2.png', '/3.png']);
});

test('remounts a stalled image on Android when it has no replacement', async () => {
  vi.spyOn(Image, 'prefetch').mockReturnValue(new Promise(() => {}));
  const { container } = render(
    <>
      <FirstImage addresses={['http://a/6.png']} />
      <FirstImage addresses={['http://a/7.png']} />
      <FirstImage addresses={['http://a/8.png', '/8.png']} />
    </>,
  );
  const images = () => [...container.querySelectorAll('img')];
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  const [brought, hanging, other] = images();
  await pass(8);
  fireEvent.load(brought as Element);
  await pass(8);
  expect(images()).toEqual([brought, hanging, other]);
  expect(other?.getAttribute('src')).toBe('http://a/8.png');
  await pass(60);
  expect(images()).toHaveLength(2);
  await pass(1);
  expect(images()[0]).toBe(brought);
  expect(images()[1]).not.toBe(hanging);
  expect(images()[1]?.getAttribute('src')).toBe('http://a/7.png');
});

test('requests one missing image at a time while offline, and the others when one has loaded', async () => {
  let isOnline = false;
  const asked = vi.spyOn(Image, 'prefetch').mockImplementation(async (address) => {
    if (!isOnline || address === '/gone.png') throw new Error('no network');
    return true;
  });
  const { container } = render(
    <>
      <FirstImage addresses={['/gone.png']} />
      <FirstImage addresses={['/cow.png', '/animals.png']} />
      <FirstImage addresses={['/duck.png']} />
    </>,
  );
  const shown = () => [...container.querySelectorAll('img')].map((one) => one.getAttribute('src'));
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  for (const picture of container.querySelectorAll('img')) fireEvent.error(picture);
  expect(shown()).toEqual(['/animals.png']);
  await pass(60);
  expect(asked.mock.calls.length).toBeLessThanOrEqual(6);
  isOnline = true;
  await pass(30);
  expect(shown()).toEqual(['/cow.png', '/duck.png']);
});

test.each([
  ['it does not exist', false],
  ['the file is not an image', true],
])(
  'requests an image no more than once a minute in the long run when %s',
  async (_, isDownloaded) => {
    const asked = vi.spyOn(Image, 'prefetch').mockImplementation(async () => {
      if (!isDownloaded) throw new Error('404');
      return true;
    });
    const { container } = render(<FirstImage addresses={['/gone.png']} />);
    for (let seconds = 0; seconds < 3600; seconds += 5) {
      const picture = container.querySelector('img');
      if (picture) fireEvent.error(picture);
      await act(() => vi.advanceTimersByTimeAsync(5000));
    }
    expect(asked.mock.calls.length).toBeGreaterThan(10);
    expect(asked.mock.calls.length).toBeLessThan(70);
  },
);
