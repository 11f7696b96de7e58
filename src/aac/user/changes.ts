import { store } from '#app/store/index.ts';
import type { AACUserOptions, UserFavoritePhrase } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { createLogger } from '#sdk/logger.ts';
import { normalizeOptions, type OtherOption } from '../options.ts';
import { enqueueUserUpdate } from './user.ts';

const logger = createLogger('aac.changes');

const report = (sent: Promise<void>) =>
  sent.catch((error) => logger.warn('a change waits to be sent:', error));

/** Shown at once, kept until the service has it. */
function updateOptions(partial: Partial<AACUserOptions>, path: string): void {
  const { options, engine } = store.getState().aac;
  const merged = { ...options, ...partial, other: { ...options.other, ...partial.other } };
  const sent = enqueueUserUpdate({ fields: { paths: [path] }, user: { options: partial } });
  store.dispatch({ type: 'AACSetLocalOptions', options: normalizeOptions(merged, engine) });
  report(sent);
}

const toSnakeCase = (name: string) =>
  name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

const optionSetter =
  <Field extends Exclude<keyof AACUserOptions, 'other'>>(field: Field) =>
  (value: AACUserOptions[Field]): void =>
    updateOptions({ [field]: value }, `options.${toSnakeCase(field)}`);

const otherSetter =
  (key: OtherOption) =>
  (value: string): void =>
    updateOptions({ other: { [key]: value } }, `options.other.${key}`);

export const changeBorderWidth = optionSetter('borderWidth');
export const changeBorderColor = optionSetter('borderColor');
export const changeBackgroundColor = optionSetter('backgroundColor');
export const changeCardColor = optionSetter('cardColor');
/** In milliseconds. */
export const changeHoldDuration = optionSetter('holdDuration');
export const changePopupsDisabled = optionSetter('popupsDisabled');
export const changeGrammarList = optionSetter('grammar');
export const changeContentList = optionSetter('content');
export const changeBoard = optionSetter('board');
export const changeLocale = optionSetter('locale');
export const changeDisplayType = otherSetter('displayType');
export const changeShortcutButton = otherSetter('shortcutButton');
export const changeButtonSpacing = otherSetter('buttonSpacing');

export async function addFavoritePhrase(phrase: UserFavoritePhrase): Promise<void> {
  const sent = enqueueUserUpdate({ addedFavoritePhrases: [phrase] });
  store.dispatch({ type: 'AACAddLocalFavoritePhrase', phrase });
  await report(sent);
}

export async function removeFavoritePhrase(id: string): Promise<void> {
  const sent = enqueueUserUpdate({ removedFavoritePhrases: [id] });
  store.dispatch({ type: 'AACRemoveLocalFavoritePhrase', id });
  await report(sent);
}
