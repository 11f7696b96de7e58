import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { root } from './prepare.mjs';

const PAGE = `${root}backend/seed/website/licenses.html`;

/** What the app takes along beside packages. */
const ASSETS = [
  { name: 'Nunito', file: 'src/assets/fonts/Nunito-LICENSE.txt' },
  { name: 'Phosphor Icons', file: 'assets-src/icons/LICENSE' },
  { name: 'Fluent Emoji', file: 'assets-src/symbols/LICENSE' },
];

const escaped = (text) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

const readText = (path) => readFileSync(path, 'utf8').replaceAll('\r\n', '\n').trim();

/** The innermost package that a bundled source comes from. */
const folderOf = (source) => /^(.*\/node_modules\/(?:@[^/]+\/)?[^/]+)\//.exec(source)?.[1];

function licenceIn(folder) {
  const file = readdirSync(folder).find((name) => /^licen[cs]e(\.|$)/i.test(name));
  return file && readText(`${folder}/${file}`);
}

function describe(folder) {
  const { name, license, author, repository } = JSON.parse(readText(`${folder}/package.json`));
  const owner = typeof author === 'object' ? author.name : author;
  const home = typeof repository === 'object' ? repository.url : repository;
  const short = [license, owner, home].filter(Boolean).join(' · ');
  return { name, text: licenceIn(folder) ?? short };
}

/** Writes the website's page of licences from the sources that are in the app's bundles. */
export function writeLicences(sources) {
  const folders = new Set(sources.map(folderOf).filter((folder) => folder && existsSync(folder)));
  const items = [
    ...ASSETS.map(({ name, file }) => ({ name, text: readText(root + file) })),
    ...[...folders].map(describe),
  ];
  const namesOf = new Map();
  for (const { name, text } of items) namesOf.set(text, (namesOf.get(text) ?? new Set()).add(name));
  const sections = [...namesOf]
    .map(([text, names]) => ({ title: [...names].sort().join(', '), text }))
    .sort((a, b) => (a.title.toLowerCase() < b.title.toLowerCase() ? -1 : 1))
    .map(({ title, text }) => `<h2>${escaped(title)}</h2>\n<pre>${escaped(text)}</pre>`);
  const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8"><meta name="viewport" content="width=device-width">
<style>
  body { max-width: 40em; margin: 0 auto; padding: 24px 20px 64px; color: #2a2f3a; font: 17px/1.6 system-ui, sans-serif }
  h1 { color: #0454ff; font-size: 28px; line-height: 1.2 }
  h2 { margin-top: 32px; font-size: 20px }
  pre { font-size: 13px; white-space: pre-wrap }
</style>
<title>Open source</title>
<h1>Open source</h1>
<p>The app is built with the work of many people who share it. These are their licences.</p>
${sections.join('\n')}
</html>
`;
  if (!existsSync(PAGE) || readFileSync(PAGE, 'utf8') !== page) writeFileSync(PAGE, page);
}
