import type { Category, Exercise, Media } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { imageMediaOnlyDisk } from './media.ts';

const logger = createLogger('speech.search');
const delaysMs = { exercise: 10_000, category: 12_500 };
const plurals = { exercise: 'exercises', category: 'categories' };

interface Entry {
  id: string;
  title: string;
  description?: string;
  thumbnail?: Media;
}

/** Adds the entries to the phone's search, after a delay that keeps this work out of the app's start. */
function indexEntries(kind: keyof typeof delaysMs, entries: readonly Entry[]): void {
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
  }, delaysMs[kind]);
}

export function indexForSearch(
  exercises: readonly Exercise[],
  categories: readonly Category[],
): void {
  if (!IS_IOS) return;
  indexEntries(
    'exercise',
    exercises.map(({ id, title, thumbnail }) => ({ id, title, thumbnail })),
  );
  indexEntries('category', categories);
}
