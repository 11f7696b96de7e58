import { make } from '../make.ts';
import './notices.css';

export interface PhoneNotification {
  /** When the notification was due, in ms. */
  at: number;
  content: {
    title: string;
    body: string;
    category?: string;
    /** A tap on the notification opens `launchUrl`. */
    userInfo?: { launchUrl?: string };
  };
}

const MAX_SHOWN = 4;

/** Creates the list of notifications that covers the top of the phone's screen, the latest first. */
export function createNotificationList(openApp: (link?: string) => void) {
  const list = make('ol', { className: 'notices' });
  return {
    element: list,
    show({ at, content: { title, body, userInfo } }: PhoneNotification) {
      const time = new Date(at).toLocaleString([], {
        day: 'numeric',
        month: 'short',
        hour: '2-digit',
        minute: '2-digit',
      });
      const button = make(
        'button',
        { type: 'button' },
        make('small', {}, time),
        make('b', {}, title),
        make('span', {}, body),
      );
      const item = make('li', {}, button);
      button.onclick = (event) => {
        event.stopPropagation();
        item.remove();
        openApp(userInfo?.launchUrl);
      };
      list.prepend(item);
      while (list.childElementCount > MAX_SHOWN) list.lastElementChild?.remove();
    },
  };
}
