import { catalogues } from './catalogues.ts';
import { Translator as Lookup } from './translator.ts';

export { interpolate } from './interpolate.ts';

/** The translator that the whole app uses. */
export const Translator = new Lookup(catalogues);

export const { t, ta, textAt, textsAt } = Translator;
