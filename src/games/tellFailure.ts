import { alertFailure } from '#common/alertFailure.ts';
import { errorMessage } from '#common/failure.ts';
import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';

/** Tells that a change of a child's game did not reach the service. */
export const tellFailure = (error: unknown, inWords = errorMessage): void =>
  alertFailure(error, () => tellGrownUp(t('games.failHeader'), inWords(String(error))));
