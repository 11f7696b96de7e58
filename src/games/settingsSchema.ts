import { IS_X } from '#app/constants/layout.ts';
import { Translator, t } from '#i18n/lookup.ts';
import type { GameOption, GameRelease } from '#messages/generated/apipb/game.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

const MATERIAL_PREFIX = '_item_';

export interface SchemaProperty {
  /** `undefined` for a number option without a valid default. */
  default: boolean | number | string | undefined;
  id: string;
  type: string;
  enum: string[];
  /** For each choice, the values that it stands for: one value, or a group of them. */
  enumValues?: Map<string, string[]>;
  /** By the group's key. */
  defaultEnumGroupValue: Record<string, string>;
  /** Relative to the game's `urlRoot`. */
  image: string;
}

/** The settings and the materials of a game, by option key. */
interface SettingsSchema {
  properties: Record<string, SchemaProperty>;
  materials: Record<string, SchemaProperty>;
}

export interface SchemaWithTexts {
  schema: SettingsSchema;
  /** The texts of the settings. `titleAdress` and the functions next to it return the keys. */
  kv: Record<string, string>;
}

export const checkLanguage = (language: string, languages: readonly string[]): string =>
  languages.includes(language) ? language : (languages[0] ?? '');

export const titleAdress = (id: string): string => `settings/${id}/title`;
export const descriptionAdress = (id: string): string => `settings/${id}/description`;
export const imageAdress = (id: string): string => `settings/${id}/image`;
export const choiceAdress = (id: string, choice: string): string =>
  `settings/${id}/keys/${choice}/title`;

export function typedDefault({ type, default: text }: GameOption): SchemaProperty['default'] {
  if (type === 'boolean') return text === 'true';
  if (type !== 'number' && type !== 'integer') return text;
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? undefined : number;
}

const isWholeNumber = (key: string) => /^(0|[1-9]\d*)$/.test(key) && Number(key) <= 2 ** 32 - 2;

/**
 * Sorts choices in the order in which the settings show them: first whole numbers in ascending order, then
 * the others in their given order. Numbers above 2^32 - 2 count as others, as for the keys of an object.
 */
function sortChoices(choices: Map<string, string[]>): Map<string, string[]> {
  const entries = [...choices];
  const numbers = entries.filter(([key]) => isWholeNumber(key));
  const others = entries.filter(([key]) => !isWholeNumber(key));
  return new Map([...numbers.sort(([a], [b]) => Number(a) - Number(b)), ...others]);
}

function choicesOf({ enum: values, enumGroups }: GameOption) {
  const groupedValues = new Set(enumGroups.flatMap((group) => group.values));
  const singleValues = values.filter((value) => !groupedValues.has(value));
  const choices = new Map(singleValues.map((value) => [value, [value]]));
  const defaultEnumGroupValue: Record<string, string> = {};
  for (const group of enumGroups) {
    if (!group.key) continue;
    choices.set(group.key, group.values);
    defaultEnumGroupValue[group.key] = group.defaultValue;
  }
  return { enumValues: sortChoices(choices), defaultEnumGroupValue };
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

/**
 * Returns the settings that a game offers to parents, with texts in the app's language if the game has it.
 * `undefined` if the release has no options.
 */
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
  const languagePrefix = language ? MATERIAL_PREFIX + language : undefined;
  for (const [key, option] of options) {
    const isMaterial = key.startsWith(MATERIAL_PREFIX);
    if (isMaterial && !(languagePrefix && key.startsWith(languagePrefix))) continue;
    schema[isMaterial ? 'materials' : 'properties'][key] = propertyOf(option);
  }
  const texts = manifest.metadata.find((entry) => entry.language === language);
  return { schema, kv: texts?.annotations ?? {} };
}

/** Converts a score between 0 and 5 to a percentage. */
export const toPercent = (score: number): number => score * 20;

/** Returns how well the child knows a material, as text. */
export const getScore = (entry: { score: number } | undefined): string =>
  entry
    ? t('games.gameDetail.knowledge', { percentage: Math.round(toPercent(entry.score)) })
    : t('games.gameDetail.noData');

/** Returns the space above the content of a page that fills the window. */
export function marginTop(): number {
  if (deviceinfo.edition === 'school') return 0;
  if (IS_X) return 32;
  return IS_IOS ? 20 : 0;
}
