import { recordCall } from '../modules/bridge.ts';

const GRAVITIES = { TOP: 0, BOTTOM: 1, CENTER: 2 } as const;

function show(text: string, duration: number, gravity: number = GRAVITIES.BOTTOM): void {
  recordCall('system', 'toast', text);
  const toast = document.createElement('div');
  toast.className = 'shell-toast';
  toast.dataset.place =
    gravity === GRAVITIES.TOP ? 'top' : gravity === GRAVITIES.CENTER ? 'center' : 'bottom';
  toast.setAttribute('role', 'status');
  toast.textContent = text;
  document.body.append(toast);
  setTimeout(() => toast.remove(), duration === ToastAndroid.LONG ? 3500 : 2000);
}

export const ToastAndroid = {
  SHORT: 0,
  LONG: 1,
  ...GRAVITIES,
  show,
  showWithGravityAndOffset: show,
};
