import { Alert } from 'react-native';
import { isCancelled, isOffline } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';

/** For a page whose only way in has failed: whoever has closed it hears of it too. */
export function alertAnyLoginFailure(failure = ''): void {
  Alert.alert(t('error.loginFail'), isOffline(failure) ? t('boarding.noInternetError') : failure);
}

export function alertLoginFailure(failure = ''): void {
  if (failure && !isCancelled(failure)) alertAnyLoginFailure(failure);
}
