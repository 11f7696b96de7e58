import { expect, test } from 'vitest';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import { getItem } from '#sdk/storage/index.ts';
import { withApp } from './app.ts';

const start = withApp();

test('a child that speaks on after the praise comes to the end of the tutorial', async () => {
  const app = await start({ platform: 'ios', app: 'speech', edition: 'speech', signedIn: true });
  await app.find('headerMenuButton');
  await app.follow('dodudavuvoda://speech.kavuni.com/exercise/ma');
  await app.touch('permissions-continue');
  // Of the process that has just started
  const { speak } = await import('../../shell/practice/microphone.ts');
  speak({ power: -5 });
  await app.find('congratsView');
  for (let looks = 0; looks < 5 && !getItem(TUTORIAL_SHOWN_KEY); looks++)
    await app.touch('voiceBar');
  expect(getItem(TUTORIAL_SHOWN_KEY)).toBe('completed');
  expect(app.faults).toEqual({});
});
