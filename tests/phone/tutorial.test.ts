import { expect, test } from 'vitest';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import { getItem } from '#sdk/storage/index.ts';
import { withApp } from './app.ts';

const start = withApp();

test('completes the tutorial when the child goes on speaking after the praise', async () => {
  const app = await start({ platform: 'ios', app: 'speech', edition: 'speech', signedIn: true });
  await app.find('headerMenuButton');
  await app.openLink('dodudavuvoda://speech.kavuni.com/exercise/ma');
  await app.touch('permissions-continue');
  // Import only now: `start` has reset the modules
  const { setSimulatedSound } = await import('../../shell/practice/microphone.ts');
  setSimulatedSound({ power: -5 });
  await app.find('congratsView');
  for (let attempts = 0; attempts < 5 && !getItem(TUTORIAL_SHOWN_KEY); attempts++)
    await app.touch('voiceBar');
  expect(getItem(TUTORIAL_SHOWN_KEY)).toBe('completed');
  expect(app.faults).toEqual({});
});
