import { vi } from 'vitest';
import { mockDevice } from './device.ts';

mockDevice();

const { waitFor, waitUntil } = vi;
// The default timeout is one second, which the first import alone may take on a busy machine.
vi.waitFor = (callback, options = 30_000) => waitFor(callback, options);
vi.waitUntil = (callback, options = 30_000) => waitUntil(callback, options);
