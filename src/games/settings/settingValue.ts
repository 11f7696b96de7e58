import type { Settings } from '../savedData.ts';
import type { SchemaProperty } from '../settingsSchema.ts';

export const settingValue = (
  settings: Settings,
  { id, default: value }: SchemaProperty,
): unknown => (Object.hasOwn(settings, id) ? settings[id] : value);

/**
 * Returns the value to store for a choice. For a group of values, this is the previous value if it belongs to
 * the group, otherwise the group's default. A group without a default is stored like a single value.
 */
export function resolveChoice(
  { enumValues, defaultEnumGroupValue }: SchemaProperty,
  choice: unknown,
  previous: unknown,
): unknown {
  const groupDefault = enumValues && defaultEnumGroupValue[String(choice)];
  if (!groupDefault) return choice;
  const isMember = previous && enumValues.get(String(choice))?.includes(String(previous));
  return isMember ? previous : groupDefault;
}
