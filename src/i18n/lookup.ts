import { catalogues } from './catalogues.ts';
import { Translator as Lookup } from './translator.ts';

export { interpolate } from './interpolate.ts';

/** The one lookup of the app. */
export const Translator = new Lookup(catalogues);

export const { t, ta, textAt, textsAt } = Translator;
