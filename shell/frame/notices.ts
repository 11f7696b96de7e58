import './notices.css';

export interface Notice {
  at: number;
  content: {
    title: string;
    body: string;
    category?: string;
    /** `launchUrl` is what a tap opens. */
    userInfo?: { launchUrl?: string };
  };
}

const MOST = 4;

/** What the phone shows of the app's notifications: over the screen, the latest on top. */
export function createNotices(openApp: (link?: string) => void) {
  const list = document.createElement('ol');
  list.className = 'notices';
  return {
    element: list,
    show({ at, content: { title, body, userInfo } }: Notice) {
      const time = new Date(at).toLocaleString([], {
        day: 'numeric',
        month: 'short',
        hour: '2-digit',
        minute: '2-digit',
      });
      const notice = document.createElement('button');
      notice.type = 'button';
      for (const [kind, text] of [
        ['small', time],
        ['b', title],
        ['span', body],
      ])
        notice.append(Object.assign(document.createElement(kind), { textContent: text }));
      const entry = document.createElement('li');
      entry.append(notice);
      notice.onclick = (event) => {
        event.stopPropagation();
        entry.remove();
        openApp(userInfo?.launchUrl);
      };
      list.prepend(entry);
      while (list.childElementCount > MOST) list.lastElementChild?.remove();
    },
  };
}
