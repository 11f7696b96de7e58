import type { WikiPost } from './slice.ts';

/** Summaries of the posts that are kept on the device. */
export const cachedItems = (): WikiPost[] => [];
