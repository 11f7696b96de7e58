import { type GameRelease, ReleaseState } from '#messages/generated/apipb/game.ts';
import type { Init } from '#messages/message.ts';

const languages: Record<string, { name: string; words: string[] }> = {
  en: {
    name: 'Shapes',
    words: 'find drag match shape shadow name listen repeat colour sound'.split(' '),
  },
  tr: {
    name: 'Şekiller',
    words: 'bul sürükle eşleştir şekil gölge isim dinle tekrarla renk ses'.split(' '),
  },
  fr: {
    name: 'Les formes',
    words: 'trouve glisse associe forme ombre nom écoute répète couleur son'.split(' '),
  },
  de: {
    name: 'Formen',
    words: 'finde ziehe ordne Form Schatten Name höre wiederhole Farbe Ton'.split(' '),
  },
  es: {
    name: 'Las formas',
    words: 'busca arrastra une forma sombra nombre escucha repite color sonido'.split(' '),
  },
};

/** Returns `wordCount` pseudo-random words, the same for the same seed. */
function createText(words: string[], seed: number, wordCount: number): string {
  let state = seed * 2654435761 + wordCount;
  return Array.from({ length: wordCount }, () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return words[state % words.length];
  }).join(' ');
}

export const categories = ['basicSkills', 'math', 'vocabulary', 'puzzle', 'music', 'dailyLife'];

/** Returns releases with as much data as real ones: five languages, labels, settings and scenes. */
export const sampleGames = (count: number): Init<GameRelease>[] =>
  Array.from({ length: count }, (_, i) => {
    const gameId = (0x5f000000 + i * 4096).toString(16).padEnd(24, '0af3');
    const version = `1.${i % 20}.${i % 7}`;
    const option = (id: string, type: string, more = {}) => ({ id, type, ...more });
    const options = [
      option('difficulty', 'string', { default: 'easy', enum: ['easy', 'medium', 'hard'] }),
      option('rounds', 'integer', { default: '5', minValue: 1, maxValue: 20 }),
      option('voice', 'boolean', { default: 'true' }),
      ...['circle', 'square', 'star', 'heart', 'moon'].map((shape) =>
        option(`_item_en_${shape}`, 'boolean', { default: 'true', image: `items/${shape}.png` }),
      ),
      option('garden', 'category', { image: 'scenes/garden.png', scene: { index: 1 } }),
      ...[1, 2, 3].map((index) =>
        option(`garden-${index}`, 'scene', {
          image: `scenes/garden-${index}.png`,
          scene: { index, parentId: 'garden' },
        }),
      ),
    ];
    return {
      releaseId: `${gameId}-${version}`,
      gameId,
      version,
      releasedAt: 1_700_000_000_000 + i * 86_400_000,
      releasedBy: 'registry',
      releaseState: ReleaseState.PRODUCTION,
      intVersion: 1_000_000 + i,
      storage: 'games',
      archiveFormat: 'zip',
      packageUrl: `/packages/${gameId}/${version}/package.zip`,
      gameManifest: {
        uniqueName: `matching-shapes-${i}`,
        languages: Object.keys(languages),
        main: 'index.html',
        version,
        supportedOrientations: ['landscape'],
        metadata: Object.entries(languages).map(([language, { name, words }]) => ({
          language,
          visibleName: `${name} ${i}`,
          summary: createText(words, i, 8),
          description: createText(words, i, 40),
          logo: `assets/${language}/logo.png`,
          icon: 'assets/icon.png',
          images: [1, 2, 3].map((n) => `assets/${language}/screen-${n}.png`),
          annotations: {
            knowledge: createText(words, i, 6),
            'settings/difficulty/title': createText(words, i % 9, 3),
            'settings/rounds/title': createText(words, i % 9, 2),
          },
        })),
        settings: 'settings.json',
        defaultLanguage: 'en',
        loadingColor: '#ffd166',
        labels: {
          categories: categories[i % categories.length] as string,
          'category-order': String(i),
          'skill-set': 'matching',
          'lp-frequency': '3',
          'lp-penalty': '2',
          'lp-tags': 'visual, shapes',
        },
        manifestVersion: 2,
        options: Object.fromEntries(options.map((entry) => [entry.id, entry])),
      },
    };
  });
