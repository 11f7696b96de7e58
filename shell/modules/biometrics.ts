import { recordCall } from './bridge.ts';

/**
 * With `fingerprint` in the query of `/app`, the device has a sensor. A browser dialog replaces the real
 * scan.
 */
export function biometricsModule() {
  const hasSensor =
    typeof location !== 'undefined' && new URLSearchParams(location.search).has('fingerprint');
  return {
    isSupported: async () => hasSensor,
    async authenticate(reason: string, { sensorDescription }: { sensorDescription: string }) {
      recordCall('system', 'fingerprint', reason);
      if (!window.confirm(`${reason}\n\n${sensorDescription}`)) throw new Error('UserCancel');
    },
  };
}
