import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { root } from './prepare.mjs';

const LICENCES_PAGE = `${root}backend/seed/website/licenses.html`;

/** Third-party assets whose licences are files of this repository. */
const ASSETS = [
  { name: 'Nunito', file: 'src/assets/fonts/Nunito-LICENSE.txt' },
  { name: 'Phosphor Icons', file: 'assets-src/icons/LICENSE' },
  { name: 'Fluent Emoji', file: 'assets-src/symbols/LICENSE' },
];

const escapeHtml = (text) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

const readText = (path) => readFileSync(path, 'utf8').replaceAll('\r\n', '\n').trim();

const packageFolderOf = (source) => /^(.*\/node_modules\/(?:@[^/]+\/)?[^/]+)\//.exec(source)?.[1];

function readLicence(folder) {
  const file = readdirSync(folder).find((name) => /^licen[cs]e(\.|$)/i.test(name));
  return file && readText(`${folder}/${file}`);
}

function describePackage(folder) {
  const { name, license, author, repository } = JSON.parse(readText(`${folder}/package.json`));
  const owner = typeof author === 'object' ? author.name : author;
  const home = typeof repository === 'object' ? repository.url : repository;
  const summary = [license, owner, home].filter(Boolean).join(' · ');
  return { name, text: readLicence(folder) ?? summary };
}

/**
 * Writes the website's page with the licences of the assets and of all packages in the bundles.
 * `sources` are the paths of the bundled files.
 */
export function writeLicences(sources) {
  const folders = new Set(
    sources.map(packageFolderOf).filter((folder) => folder && existsSync(folder)),
  );
  const items = [
    ...ASSETS.map(({ name, file }) => ({ name, text: readText(root + file) })),
    ...[...folders].map(describePackage),
  ];
  const namesByText = new Map();
  for (const { name, text } of items)
    namesByText.set(text, (namesByText.get(text) ?? new Set()).add(name));
  const sections = [...namesByText]
    .map(([text, names]) => ({ title: [...names].sort().join(', '), text }))
    .sort((a, b) => (a.title.toLowerCase() < b.title.toLowerCase() ? -1 : 1))
    .map(({ title, text }) => `<h2>${escapeHtml(title)}</h2>\n<pre>${escapeHtml(text)}</pre>`);
  const html = `<!doctype html>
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
  if (!existsSync(LICENCES_PAGE) || readFileSync(LICENCES_PAGE, 'utf8') !== html)
    writeFileSync(LICENCES_PAGE, html);
}
