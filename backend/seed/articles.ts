import { readdirSync, readFileSync } from 'node:fs';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { toTimestamp } from '#messages/time.ts';

const LANGUAGES = ['en', 'tr'];
const WEBSITE = 'https://www.kavuni.com';

/**
 * Returns the articles in English and Turkish, newest first. A file's name is the article's slug. The
 * article's image has the same name, unless the file's header names another "picture". Paths to
 * "pictures/" in the text are replaced by URLs.
 */
export function readArticles(imageUrl: (name: string) => string, revision: number): Content[] {
  const imageFolderUrl = imageUrl('').replace(/^https?:|[^/]*$/g, '');
  const readArticle = (language: string, file: string) => {
    const text = readFileSync(new URL(`./articles/${language}/${file}`, import.meta.url), 'utf8');
    const [header, ...body] = text.split('\n\n');
    const fields = Object.fromEntries(header.split('\n').map((line) => line.split(/: (.*)/, 2)));
    const slug = file.replace(/\.md$/, '');
    const thumbnail = imageUrl(fields.picture ?? slug);
    return Content.create({
      slug,
      title: fields.title,
      language,
      thumbnail,
      markdown: body.join('\n\n').replaceAll('](pictures/', `](${imageFolderUrl}`),
      date: toTimestamp(Date.parse(fields.date)),
      category: fields.category,
      url: `${WEBSITE}/${language}/${slug}/`,
      tags: fields.tags.split(', '),
      timeToRead: Number(fields.minutes),
      revision,
    });
  };
  return LANGUAGES.flatMap((language) =>
    readdirSync(new URL(`./articles/${language}/`, import.meta.url))
      // Ignore files that editors and operating systems create.
      .filter((file) => /^[\w-]+\.md$/.test(file))
      .map((file) => readArticle(language, file)),
  ).sort((a, b) => Number((b.date?.seconds ?? 0n) - (a.date?.seconds ?? 0n)));
}
