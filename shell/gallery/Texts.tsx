import { catalogues, type Node } from '#i18n/catalogues.ts';
import { Languages } from '#i18n/languages.ts';
import { Choice, query } from './address.tsx';

type Leaves = Map<string, string>;

function leavesOf(node: Node | undefined, path = '', leaves: Leaves = new Map()): Leaves {
  if (typeof node === 'string') leaves.set(path, node);
  else
    for (const [name, child] of Object.entries(node ?? {}))
      leavesOf(child, path ? `${path}.${name}` : name, leaves);
  return leaves;
}

/** A group is the first three steps of a key; texts at the top stand alone. */
const ALONE = '(single texts)';
const groupOf = (key: string) => key.split('.').slice(0, -1).slice(0, 3).join('.') || ALONE;

const english = leavesOf(catalogues.en);
const groups = [...new Set([...english.keys()].map(groupOf))].sort();

export function Texts() {
  const language = Object.values(Languages).find((code) => code === query.get('language')) ?? 'en';
  const group = groups.find((name) => name === query.get('group')) ?? ALONE;
  const own = leavesOf(catalogues[language]);
  const keys = [...english.keys()].filter((key) => groupOf(key) === group);
  return (
    <div className="texts">
      <header>
        <Choice name="language" values={Object.keys(Languages)} value={language} />
        <Choice name="group" values={groups} value={group} />
        <span>
          {keys.length} texts, {own.size} in the whole language
        </span>
      </header>
      <table lang={language}>
        <tbody>
          {keys.map((key) => (
            <tr key={key}>
              <td>{key}</td>
              <td>
                {own.get(key) ?? <span className="missing">English: {english.get(key)}</span>}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
