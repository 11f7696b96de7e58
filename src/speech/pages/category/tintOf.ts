import type { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';

/** Returns the colour of a category's titles and buttons. */
export const tintOf = (category: Category | undefined): string | undefined =>
  category?.annotations['text-color'] || category?.color?.primary;
