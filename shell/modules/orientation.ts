import { shell } from './bridge.ts';
import { emit, moduleEvents } from './events.ts';
import { frame } from './frame.ts';

const isLandscape = () => typeof window !== 'undefined' && window.innerWidth > window.innerHeight;

export function orientationModule() {
  if (typeof window !== 'undefined') {
    let wasLandscape = isLandscape();
    window.addEventListener('resize', () => {
      if (isLandscape() === wasLandscape) return;
      wasLandscape = isLandscape();
      if (shell().device.platform === 'android')
        emit('namedOrientationDidChange', { isLandscape: wasLandscape });
      else emit('OrientationChanged', { orientation: wasLandscape ? 'landscape' : 'portrait' });
    });
  }
  const lockTo = (orientation: 'portrait' | 'landscape' | 'free') => () =>
    frame()?.lockOrientation(orientation);
  return {
    initialOrientation: isLandscape() ? 'landscape' : 'portrait',
    lockToPortrait: lockTo('portrait'),
    lockToLandscape: lockTo('landscape'),
    lockToLandscapeLeft: lockTo('landscape'),
    lockToLandscapeRight: lockTo('landscape'),
    unlockAllOrientations: lockTo('free'),
    ...moduleEvents('OrientationChanged'),
  };
}
