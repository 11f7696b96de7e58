import type { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';

type Summary = Pick<
  Content,
  'slug' | 'title' | 'language' | 'thumbnail' | 'date' | 'category' | 'timeToRead'
>;

/** A complete post from the service, or a summary from the device. */
export type WikiPost = Summary & Partial<Content>;
