import { vi } from 'vitest';
import { pretend } from './device.ts';

pretend();

const { waitFor, waitUntil } = vi;
// By themselves they give up after a second, which a busy machine may need for the first import alone.
vi.waitFor = (callback, options = 30_000) => waitFor(callback, options);
vi.waitUntil = (callback, options = 30_000) => waitUntil(callback, options);
