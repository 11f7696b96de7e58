import { beforeEach, expect, test, vi } from 'vitest';
import { mockDevice } from '../../../../shell/testing/device.ts';

type Bridge = typeof import('./soundBridge.ts');

async function loadBridge() {
  vi.resetModules();
  const calls = mockDevice();
  vi.useFakeTimers();
  const bridge: Bridge = await import('./soundBridge.ts');
  const { emit } = await import('../../../../shell/modules/events.ts');
  const { setHomePressed } = await import('../../../../shell/page/appState.ts');
  const emitFrames = (...powers: number[]) => {
    for (const power of powers) emit('DodudaVuvodaOnSoundRecord', { power });
  };
  const isMicrophoneOn = () =>
    calls.findLast(({ what }) => what.startsWith('microphone'))?.what === 'microphone on';
  const getStage = () => calls.findLast(({ what }) => /^(microphone|listening)/.test(what))?.detail;
  return {
    ...bridge,
    emitFrames,
    isMicrophoneOn,
    getStage,
    setHomePressed,
  };
}

const practice = { exerciseId: 'ma', category: undefined };
beforeEach(() => vi.useRealTimers());

test('measures the background noise once, and passes it on with every later sound frame', async () => {
  const { startWithMeasure, switchStage, ExerciseStage, stop, emitFrames } = await loadBridge();
  const listener = vi.fn();
  startWithMeasure(practice, listener);
  emitFrames(-40, -40, -40);
  expect(listener).not.toHaveBeenCalled();
  switchStage(ExerciseStage.PROCESS);
  emitFrames(-30);
  expect(listener).toHaveBeenLastCalledWith(-30, expect.closeTo(-55), undefined);

  // The praise pauses listening. Afterwards the noise isn't measured again.
  stop(false);
  emitFrames(-10);
  expect(listener).toHaveBeenCalledTimes(1);
  switchStage(ExerciseStage.AFTER_COMPLETE);
  emitFrames(-20);
  expect(listener).toHaveBeenLastCalledWith(-20, expect.closeTo(-55), undefined);
  stop(true);
});

test('keeps the microphone on for the next page when the previous page closes late', async () => {
  const { startWithMeasure, stopListener, isMicrophoneOn } = await loadBridge();
  const [first, second] = [vi.fn(), vi.fn()];
  startWithMeasure(practice, first);
  startWithMeasure({ ...practice, exerciseId: 'pa' }, second);
  stopListener(first);
  expect(isMicrophoneOn()).toBe(true);
  stopListener(second);
  expect(isMicrophoneOn()).toBe(false);
  expect(vi.getTimerCount()).toBe(0);
});

test('turns the microphone off while the app is in the background', async () => {
  const { startWithMeasure, switchStage, ExerciseStage, stop, ...device } = await loadBridge();
  const { isMicrophoneOn, getStage, setHomePressed } = device;
  startWithMeasure(practice, vi.fn());
  switchStage(ExerciseStage.PROCESS);
  setHomePressed(true);
  expect(isMicrophoneOn()).toBe(false);
  setHomePressed(false);
  expect([isMicrophoneOn(), getStage()]).toEqual([true, 'record']);
  stop(true);
  setHomePressed(true);
  startWithMeasure(practice, vi.fn());
  expect(isMicrophoneOn()).toBe(false);
  setHomePressed(false);
  expect(isMicrophoneOn()).toBe(true);
  stop(true);
});
