import { describe, expect, test } from 'vitest';
import { withApp } from './app.ts';

describe.for([
  { platform: 'android', missing: ['OrientationEmitterIOS'] },
  { platform: 'ios', missing: ['OrientationEmitterIOS'] },
  { platform: 'ios', missing: ['OrientationEmitterIOS', 'Orientation'] },
] as const)('the $platform script without the modules $missing', (device) => {
  const start = withApp();
  test('reaches the sign-in', async () => {
    const app = await start(device);
    if (device.platform === 'ios') await app.answerAlert('No');
    await app.find('Welcome to Kavuni');
    expect(app.faults).toEqual({});
  });
});
