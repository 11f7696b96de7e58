import { Alert } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { failureText, isOffline } from './failure.ts';

export function alertFailure(error: unknown): void {
  const text = failureText(error);
  Alert.alert(t('options.failedToProcess'), isOffline(text) ? t('no-connection') : text);
}
