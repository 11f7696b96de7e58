import { Edition } from '#app/constants/identity.ts';
import { IS_X } from '#app/constants/layout.ts';
import { Translator, t } from '#i18n/lookup.ts';
import type { GameOption, GameRelease } from '#messages/generated/apipb/game.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

const MATERIAL = '_item_';
const PERCENT_OF_POINT = 20;

export interface SchemaProperty {
  /** Nothing for a number option whose default holds none. */
  default: boolean | number | string | undefined;
  id: string;
  type: string;
  enum: string[];
  /** The choices, each with the values that it stands for. */
  enumValues?: Map<string, string[]>;
  /** By the group's key, the value that picking the group stores. */
  defaultEnumGroupValue: Record<string, string>;
  /** Relative to the game's `urlRoot`. */
  image: string;
}

/** Both by option key. */
export interface SettingsSchema {
  properties: Record<string, SchemaProperty>;
  materials: Record<string, SchemaProperty>;
}

export interface SchemaWithTexts {
  schema: SettingsSchema;
  /** The texts of the settings, by `titleAdress` and its like. */
  kv: Record<string, string>;
}

export const checkLanguage = (language: string, languages: readonly string[]): string =>
  languages.includes(language) ? language : (languages[0] ?? '');

export const titleAdress = (id: string): string => `settings/${id}/title`;
export const descriptionAdress = (id: string): string => `settings/${id}/description`;
export const imageAdress = (id: string): string => `settings/${id}/image`;
export const choiceAdress = (id: string, choice: string): string =>
  `settings/${id}/keys/${choice}/title`;

function typedDefault({ type, default: text }: GameOption): SchemaProperty['default'] {
  if (type === 'boolean') return text === 'true';
  if (type !== 'number' && type !== 'integer') return text;
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? undefined : number;
}

const isWholeNumber = (key: string) => /^(0|[1-9]\d*)$/.test(key) && Number(key) <= 2 ** 32 - 2;

/** Whole numbers first, rising; the others in the order in which they came. */
function inOrder(choices: Map<string, string[]>): Map<string, string[]> {
  const entries = [...choices];
  const numbers = entries.filter(([key]) => isWholeNumber(key));
  const others = entries.filter(([key]) => !isWholeNumber(key));
  return new Map([...numbers.sort(([a], [b]) => Number(a) - Number(b)), ...others]);
}

function choicesOf({ enum: values, enumGroups }: GameOption) {
  const grouped = new Set(enumGroups.flatMap((group) => group.values));
  const single = values.filter((value) => !grouped.has(value));
  const choices = new Map(single.map((value) => [value, [value]]));
  const defaultEnumGroupValue: Record<string, string> = {};
  for (const group of enumGroups) {
    if (!group.key) continue;
    choices.set(group.key, group.values);
    defaultEnumGroupValue[group.key] = group.defaultValue;
  }
  return { enumValues: inOrder(choices), defaultEnumGroupValue };
}

const propertyOf = (option: GameOption): SchemaProperty => ({
  default: typedDefault(option),
  id: option.id,
  type: option.type === 'number' ? 'integer' : option.type,
  enum: option.enum,
  image: option.image,
  defaultEnumGroupValue: {},
  ...(option.enum.length > 0 && choicesOf(option)),
});

/** What a grown-up may set for a game, in the app's language. Nothing when it declares nothing. */
export function buildSettingsSchema(
  release: GameRelease | undefined,
  appLanguage: string = Translator.locale,
  labels: Record<string, string> = {},
): SchemaWithTexts | undefined {
  const schema: SettingsSchema = { properties: {}, materials: {} };
  if (labels['no-settings'] === 'yes') return { schema, kv: {} };
  const manifest = release?.gameManifest;
  const options = Object.entries(manifest?.options ?? {});
  if (!manifest || !options.length) return undefined;
  const language = checkLanguage(appLanguage, manifest.languages);
  const ownMaterial = language ? MATERIAL + language : undefined;
  for (const [key, option] of options) {
    const isMaterial = key.startsWith(MATERIAL);
    if (isMaterial && !(ownMaterial && key.startsWith(ownMaterial))) continue;
    schema[isMaterial ? 'materials' : 'properties'][key] = propertyOf(option);
  }
  const texts = manifest.metadata.find((entry) => entry.language === language);
  return { schema, kv: texts?.annotations ?? {} };
}

/** How well the child knows a material, on a scale of 0 to 5. */
export const getScore = (entry: { score: number } | undefined): string =>
  entry
    ? t('games.gameDetail.knowledge', { percentage: Math.round(entry.score * PERCENT_OF_POINT) })
    : t('games.gameDetail.noData');

/** Above a page that fills the window. */
export function marginTop(): number {
  if (Edition.select({ school: true })) return 0;
  if (IS_X) return 32;
  return IS_IOS ? 20 : 0;
}
