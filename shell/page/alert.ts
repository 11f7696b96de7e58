import { shell } from '../modules/bridge.ts';
import { BackHandler } from './backHandler.ts';

interface AlertButton {
  text?: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}
interface AlertOptions {
  cancelable?: boolean;
  onDismiss?: () => void;
}

let waiting: Promise<void> = Promise.resolve();

function draw(title: string, message: string, buttons: AlertButton[], options: AlertOptions) {
  return new Promise<void>((resolve) => {
    const { platform } = shell().device;
    const focused = document.activeElement as HTMLElement | null;
    const layer = document.createElement('div');
    layer.className = `shell-alert ${platform}`;
    const box = document.createElement('div');
    box.setAttribute('role', 'alertdialog');
    box.setAttribute('aria-modal', 'true');
    box.tabIndex = -1;
    box.setAttribute('aria-label', title || message);
    for (const [tag, text] of [
      ['h2', title],
      ['p', message],
    ]) {
      if (!text) continue;
      const line = document.createElement(tag);
      line.textContent = text;
      box.append(line);
    }
    const row = document.createElement('div');
    row.className = buttons.length > 2 ? 'column' : 'row';
    box.append(row);

    const close = (then?: () => void) => {
      back.remove();
      layer.remove();
      focused?.focus?.();
      resolve();
      then?.();
    };
    // Android lets go of a cancelable alert by a touch outside or the Back key; iOS never does.
    const dismissible = platform === 'android' && options.cancelable === true;
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      if (dismissible) close(options.onDismiss);
      return true;
    });
    layer.addEventListener('click', (event) => {
      if (event.target === layer && dismissible) close(options.onDismiss);
    });
    layer.addEventListener('keydown', (event) => {
      if (event.key === 'Escape' && dismissible) close(options.onDismiss);
    });
    for (const button of buttons) {
      const element = document.createElement('button');
      element.type = 'button';
      element.textContent = button.text ?? 'OK';
      element.dataset.style = button.style ?? 'default';
      element.addEventListener('click', () => close(button.onPress));
      row.append(element);
    }
    layer.append(box);
    document.body.append(layer);
    box.focus();
  });
}

export const Alert = {
  /** Alerts that come together are shown one after the other. */
  alert(title: string, message?: string, buttons?: AlertButton[], options: AlertOptions = {}) {
    const shown = buttons?.length ? buttons : [{ text: 'OK' }];
    waiting = waiting.then(() => draw(title, message ?? '', shown, options));
  },
};
