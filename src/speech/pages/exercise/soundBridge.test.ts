import { beforeEach, expect, test, vi } from 'vitest';
import { pretend } from '../../../../shell/testing/device.ts';

type Bridge = typeof import('./soundBridge.ts');

async function load() {
  vi.resetModules();
  const asked = pretend();
  vi.useFakeTimers();
  const bridge: Bridge = await import('./soundBridge.ts');
  const { emit } = await import('../../../../shell/modules/events.ts');
  const { setHomePressed } = await import('../../../../shell/page/appState.ts');
  const hear = (...powers: number[]) => {
    for (const power of powers) emit('DodudaVuvodaOnSoundRecord', { power });
  };
  const microphone = () =>
    asked.findLast(({ what }) => what.startsWith('microphone'))?.what === 'microphone on';
  const stage = () => asked.findLast(({ what }) => /^(microphone|listening)/.test(what))?.detail;
  return { ...bridge, hear, microphone, stage, setHomePressed };
}

const practice = { exerciseId: 'ma', category: undefined };
beforeEach(() => vi.useRealTimers());

test('learns the noise of the room, and tells it with every later frame', async () => {
  const { startWithMeasure, switchStage, ExerciseStage, stop, hear } = await load();
  const listener = vi.fn();
  startWithMeasure(practice, listener);
  hear(-40, -40, -40);
  expect(listener).not.toHaveBeenCalled();
  switchStage(ExerciseStage.PROCESS);
  hear(-30);
  expect(listener).toHaveBeenLastCalledWith(-30, expect.closeTo(-55), undefined);

  // Paused for the praise; the room is not measured anew after it.
  stop(false);
  hear(-10);
  expect(listener).toHaveBeenCalledTimes(1);
  switchStage(ExerciseStage.AFTER_COMPLETE);
  hear(-20);
  expect(listener).toHaveBeenLastCalledWith(-20, expect.closeTo(-55), undefined);
  stop(true);
});

test('a page that goes late leaves the next one its microphone', async () => {
  const { startWithMeasure, stopListener, microphone } = await load();
  const [first, second] = [vi.fn(), vi.fn()];
  startWithMeasure(practice, first);
  startWithMeasure({ ...practice, exerciseId: 'pa' }, second);
  stopListener(first);
  expect(microphone()).toBe(true);
  stopListener(second);
  expect(microphone()).toBe(false);
  expect(vi.getTimerCount()).toBe(0);
});

test('nobody is heard while the app is in the background', async () => {
  const { startWithMeasure, switchStage, ExerciseStage, stop, ...phone } = await load();
  const { microphone, stage, setHomePressed } = phone;
  startWithMeasure(practice, vi.fn());
  switchStage(ExerciseStage.PROCESS);
  setHomePressed(true);
  expect(microphone()).toBe(false);
  setHomePressed(false);
  expect([microphone(), stage()]).toEqual([true, 'record']);
  stop(true);
  setHomePressed(true);
  startWithMeasure(practice, vi.fn());
  expect(microphone()).toBe(false);
  setHomePressed(false);
  expect(microphone()).toBe(true);
  stop(true);
});
