import { shell } from './bridge.ts';
import { emit, ownEvents } from './events.ts';
import { frame } from './frame.ts';

const isLandscape = () => typeof window !== 'undefined' && window.innerWidth > window.innerHeight;

export function orientationModule() {
  if (typeof window !== 'undefined') {
    let was = isLandscape();
    window.addEventListener('resize', () => {
      if (isLandscape() === was) return;
      was = isLandscape();
      if (shell().device.platform === 'android')
        emit('namedOrientationDidChange', { isLandscape: was });
      else emit('OrientationChanged', { orientation: was ? 'landscape' : 'portrait' });
    });
  }
  const lock = (to: 'portrait' | 'landscape' | 'free') => () => frame()?.lockOrientation(to);
  return {
    initialOrientation: isLandscape() ? 'landscape' : 'portrait',
    lockToPortrait: lock('portrait'),
    lockToLandscape: lock('landscape'),
    lockToLandscapeLeft: lock('landscape'),
    lockToLandscapeRight: lock('landscape'),
    unlockAllOrientations: lock('free'),
    ...ownEvents('OrientationChanged'),
  };
}
