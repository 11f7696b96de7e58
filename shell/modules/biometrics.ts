import { ask } from './bridge.ts';

/** The page's `?fingerprint` gives the device a sensor. The browser's own question stands for the finger. */
export function biometricsModule() {
  const hasSensor =
    typeof location !== 'undefined' && new URLSearchParams(location.search).has('fingerprint');
  return {
    isSupported: async () => hasSensor,
    async authenticate(reason: string, { sensorDescription }: { sensorDescription: string }) {
      ask('system', 'fingerprint', reason);
      if (!window.confirm(`${reason}\n\n${sensorDescription}`)) throw new Error('UserCancel');
    },
  };
}
