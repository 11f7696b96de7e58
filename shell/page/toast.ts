import { ask } from '../modules/bridge.ts';

const PLACES = { TOP: 0, BOTTOM: 1, CENTER: 2 } as const;

function show(text: string, duration: number, gravity: number = PLACES.BOTTOM): void {
  ask('system', 'toast', text);
  const toast = document.createElement('div');
  toast.className = 'shell-toast';
  toast.dataset.place =
    gravity === PLACES.TOP ? 'top' : gravity === PLACES.CENTER ? 'center' : 'bottom';
  toast.setAttribute('role', 'status');
  toast.textContent = text;
  document.body.append(toast);
  setTimeout(() => toast.remove(), duration === ToastAndroid.LONG ? 3500 : 2000);
}

export const ToastAndroid = {
  SHORT: 0,
  LONG: 1,
  ...PLACES,
  show,
  showWithGravity: show,
  showWithGravityAndOffset: show,
};
