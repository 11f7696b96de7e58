import { Alert } from 'react-native';
import { isCancelled, isOffline } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';

export function alertLoginFailure(failure = ''): void {
  if (!failure || isCancelled(failure)) return;
  Alert.alert(t('error.loginFail'), isOffline(failure) ? t('boarding.noInternetError') : failure);
}
