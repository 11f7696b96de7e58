import type { Category, Exercise, Media } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { imageMediaOnlyDisk } from './media.ts';

const logger = createLogger('speech.search');
const delays = { exercise: 10_000, category: 12_500 };
const plurals = { exercise: 'exercises', category: 'categories' };

interface Entry {
  id: string;
  title: string;
  description?: string;
  thumbnail?: Media;
}

/** Lets the phone's own search find them, once the start is over. */
function index(kind: keyof typeof delays, entries: readonly Entry[]): void {
  setTimeout(() => {
    const items = entries.map(({ id, title, description = '', thumbnail }) => ({
      domain: `${kind}.${SPEECH_HOST}`,
      uniqueIdentifier: `${kind}.${id}`,
      keywords: ['kavuni', 'speech', kind, title],
      title,
      thumbnailUri: thumbnail ? imageMediaOnlyDisk(thumbnail) : '',
      contentDescription: description,
    }));
    modules.KavuniModule.indexSearchItems(items).catch((error) =>
      logger.error(`failed to index ${plurals[kind]}`, error),
    );
  }, delays[kind]);
}

export function indexForSearch(
  exercises: readonly Exercise[],
  categories: readonly Category[],
): void {
  if (!IS_IOS) return;
  index(
    'exercise',
    exercises.map(({ id, title, thumbnail }) => ({ id, title, thumbnail })),
  );
  index('category', categories);
}
