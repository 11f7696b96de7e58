import { readdirSync, readFileSync } from 'node:fs';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { toTimestamp } from '#messages/time.ts';

const LANGUAGES = ['en', 'tr'];
const WEBSITE = 'https://www.kavuni.com';

/**
 * The articles of a folder for each language. A file's name is the article's slug; its picture has
 * the same name unless it says another. Pictures in the text lie under "pictures/".
 */
export function readArticles(pictureOf: (name: string) => string, revision: number): Content[] {
  const pictures = pictureOf('').replace(/^https?:|[^/]*$/g, '');
  const read = (language: string, file: string) => {
    const text = readFileSync(new URL(`./articles/${language}/${file}`, import.meta.url), 'utf8');
    const [head, ...body] = text.split('\n\n');
    const fields = Object.fromEntries(head.split('\n').map((line) => line.split(/: (.*)/, 2)));
    const slug = file.replace(/\.md$/, '');
    const picture = pictureOf(fields.picture ?? slug);
    return Content.create({
      slug,
      title: fields.title,
      language,
      thumbnail: picture,
      markdown: body.join('\n\n').replaceAll('](pictures/', `](${pictures}`),
      date: toTimestamp(Date.parse(fields.date)),
      category: fields.category,
      url: `${WEBSITE}/${language}/${slug}/`,
      tags: fields.tags.split(', '),
      timeToRead: Number(fields.minutes),
      revision,
      image: { url: picture, width: 1024, height: 640 },
    });
  };
  return LANGUAGES.flatMap((language) =>
    readdirSync(new URL(`./articles/${language}/`, import.meta.url))
      // Editors and systems leave files of their own.
      .filter((file) => /^[\w-]+\.md$/.test(file))
      .map((file) => read(language, file)),
  ).sort((a, b) => Number((b.date?.seconds ?? 0n) - (a.date?.seconds ?? 0n)));
}
