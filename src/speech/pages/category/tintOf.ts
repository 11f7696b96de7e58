import type { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';

/** Of what is written and pressed on a category's pages. */
export const tintOf = (category: Category | undefined): string | undefined =>
  category?.annotations['text-color'] || category?.color?.primary;
