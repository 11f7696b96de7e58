import type { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';

type Summary = Pick<
  Content,
  'slug' | 'title' | 'language' | 'thumbnail' | 'date' | 'category' | 'timeToRead'
>;

/** Whole as the service sends it, or the summary that the device keeps. */
export type WikiPost = Summary & Partial<Content>;
