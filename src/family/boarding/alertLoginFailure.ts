import { Alert } from 'react-native';
import { isCancelled } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';

export function alertLoginFailure(failure = ''): void {
  if (failure && !isCancelled(failure)) Alert.alert(t('error.loginFail'), failure);
}
