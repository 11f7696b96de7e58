import { catalogues, type Node } from '#i18n/catalogues.ts';
import { Languages } from '#i18n/languages.ts';
import { Choice, query } from './address.tsx';

type TextsByKey = Map<string, string>;

function flattenTexts(
  node: Node | undefined,
  path = '',
  texts: TextsByKey = new Map(),
): TextsByKey {
  if (typeof node === 'string') texts.set(path, node);
  else
    for (const [name, child] of Object.entries(node ?? {}))
      flattenTexts(child, path ? `${path}.${name}` : name, texts);
  return texts;
}

/** Group of texts whose keys have no dot. */
const UNGROUPED = '(single texts)';
const groupOf = (key: string) => key.split('.').slice(0, -1).slice(0, 3).join('.') || UNGROUPED;

const englishTexts = flattenTexts(catalogues.en);
const groups = [...new Set([...englishTexts.keys()].map(groupOf))].sort();

export function Texts() {
  const language = Object.values(Languages).find((code) => code === query.get('language')) ?? 'en';
  const group = groups.find((name) => name === query.get('group')) ?? UNGROUPED;
  const translations = flattenTexts(catalogues[language]);
  const keys = [...englishTexts.keys()].filter((key) => groupOf(key) === group);
  return (
    <div className="texts">
      <header>
        <Choice name="language" values={Object.keys(Languages)} value={language} />
        <Choice name="group" values={groups} value={group} />
        <span>
          {keys.length} texts, {translations.size} in the whole language
        </span>
      </header>
      <table lang={language}>
        <tbody>
          {keys.map((key) => (
            <tr key={key}>
              <td>{key}</td>
              <td>
                {translations.get(key) ?? (
                  <span className="missing">English: {englishTexts.get(key)}</span>
                )}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
