import { Alert } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { failureText } from '#shared/account/failure.ts';

export const alertFailure = (error: unknown): void =>
  Alert.alert(t('options.failedToProcess'), failureText(error));
