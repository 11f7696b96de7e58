import { store } from '#app/store/index.ts';
import type { AACUserOptions, UserFavoritePhrase } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { normalizeOptions, type OtherOption } from '../options.ts';
import { enqueueUserUpdate } from './user.ts';

function updateOptions(partial: Partial<AACUserOptions>, path: string): void {
  const { options, engine } = store.getState().aac;
  const mergedOptions = { ...options, ...partial, other: { ...options.other, ...partial.other } };
  enqueueUserUpdate({ fields: { paths: [path] }, user: { options: partial } });
  store.dispatch({ type: 'AACSetLocalOptions', options: normalizeOptions(mergedOptions, engine) });
}

const toSnakeCase = (name: string) =>
  name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

const createOptionSetter =
  <Field extends Exclude<keyof AACUserOptions, 'other'>>(field: Field) =>
  (value: AACUserOptions[Field]): void =>
    updateOptions({ [field]: value }, `options.${toSnakeCase(field)}`);

const createOtherOptionSetter =
  (key: OtherOption) =>
  (value: string): void =>
    updateOptions({ other: { [key]: value } }, `options.other.${key}`);

export const changeBorderWidth = createOptionSetter('borderWidth');
export const changeBorderColor = createOptionSetter('borderColor');
export const changeBackgroundColor = createOptionSetter('backgroundColor');
export const changeCardColor = createOptionSetter('cardColor');
/** In milliseconds. */
export const changeHoldDuration = createOptionSetter('holdDuration');
export const changePopupsDisabled = createOptionSetter('popupsDisabled');
export const changeGrammarList = createOptionSetter('grammar');
export const changeContentList = createOptionSetter('content');
export const changeBoard = createOptionSetter('board');
export const changeLocale = createOptionSetter('locale');
export const changeDisplayType = createOtherOptionSetter('displayType');
export const changeShortcutButton = createOtherOptionSetter('shortcutButton');
export const changeButtonSpacing = createOtherOptionSetter('buttonSpacing');

export function addFavoritePhrase(phrase: UserFavoritePhrase): Promise<void> {
  const sending = enqueueUserUpdate({ addedFavoritePhrases: [phrase] });
  store.dispatch({ type: 'AACAddLocalFavoritePhrase', phrase });
  return sending;
}

export function removeFavoritePhrase(id: string): Promise<void> {
  const sending = enqueueUserUpdate({ removedFavoritePhrases: [id] });
  store.dispatch({ type: 'AACRemoveLocalFavoritePhrase', id });
  return sending;
}
