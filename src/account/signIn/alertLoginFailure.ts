import { Alert } from 'react-native';
import { isCancelled, isOffline } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';

/** Unlike `alertLoginFailure`, also shows an alert if the user has cancelled the sign-in. */
export function alertAnyLoginFailure(failure = ''): void {
  Alert.alert(t('error.loginFail'), isOffline(failure) ? t('boarding.noInternetError') : failure);
}

export function alertLoginFailure(failure = ''): void {
  if (failure && !isCancelled(failure)) alertAnyLoginFailure(failure);
}
