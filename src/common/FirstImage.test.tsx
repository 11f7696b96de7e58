import { act, render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { FirstImage } from './FirstImage.tsx';

/** The pictures that are being fetched, the last one last. */
const fetched: { src: string; onerror?: (event: object) => void }[] = [];

afterEach(() => vi.unstubAllGlobals());

test('tries the next picture when one cannot be had, and begins anew with another first one', async () => {
  vi.stubGlobal(
    'Image',
    class {
      src = '';
      constructor() {
        fetched.push(this);
      }
    },
  );
  const fail = () => act(async () => fetched.at(-1)?.onerror?.({}));
  const { rerender } = render(<FirstImage addresses={['/a.png', '/b.png']} />);
  expect(fetched.at(-1)?.src).toBe('/a.png');
  await fail();
  expect(fetched.at(-1)?.src).toBe('/b.png');
  await fail();
  expect(fetched).toHaveLength(2);
  rerender(<FirstImage addresses={['/c.png']} />);
  expect(fetched.at(-1)?.src).toBe('/c.png');
});
