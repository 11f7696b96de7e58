import { alertFailure } from '#common/alertFailure.ts';
import { alertParent } from '#common/alertParent.ts';
import { errorMessage } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';

/**
 * Shows an alert that a change of a child's game could not be saved. While a child has the device, the
 * alert is held.
 */
export const tellFailure = (error: unknown, toMessage = errorMessage): void =>
  alertFailure(error, () => alertParent(t('games.failHeader'), toMessage(String(error))));
