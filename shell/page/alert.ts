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

let lastAlert: Promise<void> = Promise.resolve();

function showAlert(title: string, message: string, buttons: AlertButton[], options: AlertOptions) {
  return new Promise<void>((resolve) => {
    const { platform } = shell().device;
    const previousFocus = document.activeElement as HTMLElement | null;
    const overlay = document.createElement('div');
    overlay.className = `shell-alert ${platform}`;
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
      const paragraph = document.createElement(tag);
      paragraph.textContent = text;
      box.append(paragraph);
    }
    const buttonRow = document.createElement('div');
    buttonRow.className = buttons.length > 2 ? 'column' : 'row';
    box.append(buttonRow);

    const close = (onClose?: () => void) => {
      backListener.remove();
      overlay.remove();
      previousFocus?.focus?.();
      resolve();
      onClose?.();
    };
    // On Android, Back or a touch outside closes a cancelable alert. On iOS, only its buttons do.
    const isCancelable = platform === 'android' && options.cancelable === true;
    const backListener = BackHandler.addEventListener('hardwareBackPress', () => {
      if (isCancelable) close(options.onDismiss);
      return true;
    });
    overlay.addEventListener('click', (event) => {
      if (event.target === overlay && isCancelable) close(options.onDismiss);
    });
    overlay.addEventListener('keydown', (event) => {
      if (event.key === 'Escape' && isCancelable) close(options.onDismiss);
    });
    for (const button of buttons) {
      const element = document.createElement('button');
      element.type = 'button';
      element.textContent = button.text ?? 'OK';
      element.dataset.style = button.style ?? 'default';
      element.addEventListener('click', () => close(button.onPress));
      buttonRow.append(element);
    }
    overlay.append(box);
    document.body.append(overlay);
    box.focus();
  });
}

export const Alert = {
  /** Shows the alert as soon as the previous one is closed. */
  alert(title: string, message?: string, buttons?: AlertButton[], options: AlertOptions = {}) {
    const shownButtons = buttons?.length ? buttons : [{ text: 'OK' }];
    lastAlert = lastAlert.then(() => showAlert(title, message ?? '', shownButtons, options));
  },
};
