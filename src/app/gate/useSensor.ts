import { useEffect, useEffectEvent, useRef } from 'react';
import { Alert } from 'react-native';
import { COLOR_AZURE } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { biometrics } from '#sdk/native/biometrics.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';

const logger = createLogger('gate');

const TouchIDStatus = 'TouchIDStatus';

const promptOptions = () => ({
  title: t('parentalZone.touchIdTitle'),
  fallbackTitle: t('parentalZone.touchIdTitle'),
  sensorDescription: t('parentalZone.sensorDescription'),
  sensorErrorDescription: t('parentalZone.sensorErrorDescription'),
  cancelText: t('parentalZone.cancelText'),
  color: COLOR_AZURE,
});

/**
 * Lets parents pass the gate by fingerprint or face if they have agreed to use the sensor. Returns
 * a function that asks parents who haven't decided yet. It calls `onContinue` after any answer, and
 * at once if there is nothing to ask.
 */
export function useSensor(
  canAskToUse: boolean,
  onPassed: () => void,
): (onContinue: () => void) => void {
  const shouldAskToUse = useRef(false);
  const callOnPassed = useEffectEvent(onPassed);
  const isAskingAllowed = useEffectEvent(() => canAskToUse);

  useEffect(() => {
    let isMounted = true;
    async function authenticate() {
      if (!(await biometrics.isSupported())) return;
      const status = getItem(TouchIDStatus);
      shouldAskToUse.current = !status && isAskingAllowed();
      if (status !== 'use' || !isMounted) return;
      await biometrics.authenticate(t('parentalZone.touchIdRequest'), promptOptions());
      // The gate may have been closed while the sensor was waiting
      if (isMounted) callOnPassed();
    }
    authenticate().catch((error: unknown) => logger.log('biometric check failed:', error));
    return () => {
      isMounted = false;
    };
  }, []);

  return (onContinue) => {
    if (!shouldAskToUse.current) return onContinue();
    const saveAnswer = (status: 'use' | 'no', type: 'yes' | 'no') => () => {
      setItem(TouchIDStatus, status);
      onContinue();
      logEvent('appselect:touchid', { type });
    };
    logEvent('appselect:touchid', { type: 'ask' });
    Alert.alert(
      'Touch ID',
      t('parentalZone.useTouchID'),
      [
        { text: t('boarding.no'), style: 'cancel', onPress: saveAnswer('no', 'no') },
        { text: t('boarding.yes'), onPress: saveAnswer('use', 'yes') },
      ],
      { cancelable: true, onDismiss: onContinue },
    );
  };
}
