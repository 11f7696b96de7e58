import type { Settings } from '../savedData.ts';
import type { SchemaProperty } from '../settingsSchema.ts';

export const settingValue = (
  settings: Settings,
  { id, default: value }: SchemaProperty,
): unknown => (Object.hasOwn(settings, id) ? settings[id] : value);

/**
 * What is stored for a choice. One that stands for a group keeps the member that was there, or else
 * takes the group's default.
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
