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

const prompt = () => ({
  title: t('parentalZone.touchIdTitle'),
  fallbackTitle: t('parentalZone.touchIdTitle'),
  sensorDescription: t('parentalZone.sensorDescription'),
  sensorErrorDescription: t('parentalZone.sensorErrorDescription'),
  cancelText: t('parentalZone.cancelText'),
  color: COLOR_AZURE,
});

/**
 * Lets a parent who agreed to it pass by finger or face. Gives the way to ask for that agreement:
 * it goes on in any case, at once when there is nothing to ask.
 */
export function useSensor(mayAsk: boolean, onPassed: () => void): (goOn: () => void) => void {
  const isQuestionDue = useRef(false);
  const pass = useEffectEvent(onPassed);
  const asks = useEffectEvent(() => mayAsk);

  useEffect(() => {
    let isShown = true;
    async function start() {
      if (!(await biometrics.isSupported())) return;
      const status = getItem(TouchIDStatus);
      isQuestionDue.current = !status && asks();
      if (status !== 'use' || !isShown) return;
      await biometrics.authenticate(t('parentalZone.touchIdRequest'), prompt());
      // A finger that comes after the gate was closed opens nothing.
      if (isShown) pass();
    }
    start().catch((error: unknown) => logger.log('sensor', error));
    return () => {
      isShown = false;
    };
  }, []);

  return (goOn) => {
    if (!isQuestionDue.current) return goOn();
    const answer = (status: 'use' | 'no', type: 'yes' | 'no') => () => {
      setItem(TouchIDStatus, status);
      goOn();
      logEvent('appselect:touchid', { type });
    };
    logEvent('appselect:touchid', { type: 'ask' });
    Alert.alert(
      'Touch ID',
      t('parentalZone.useTouchID'),
      [
        { text: t('boarding.no'), style: 'cancel', onPress: answer('no', 'no') },
        { text: t('boarding.yes'), onPress: answer('use', 'yes') },
      ],
      { cancelable: true, onDismiss: goOn },
    );
  };
}
