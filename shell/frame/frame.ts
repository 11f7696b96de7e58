import './frame.css';
import type { Mail } from '../../backend/accounts/api.ts';
import { sampleFamily } from '../../backend/seed/sampleFamily.ts';
import { clockAhead, moveClock } from '../clock.ts';
import { CHOICES, type Device, deviceToQuery, SCREENS } from '../device.ts';
import { make } from '../make.ts';
import type { Asked } from '../modules/bridge.ts';
import type { Frame } from '../modules/frame.ts';
import { createNotices } from './notices.ts';

const { secret, device, ahead } = JSON.parse(
  document.getElementById('setup')?.textContent ?? '{}',
) as {
  secret: string;
  device: Device;
  ahead: number;
};
moveClock(ahead);

const LABELS: Record<keyof Device, string> = {
  platform: 'System',
  form: 'Device',
  app: 'App',
  edition: 'Edition',
  language: 'Language',
  country: 'Country',
};

const NAMES: Record<string, string> = { ios: 'iOS', aac: 'AAC' };
const languages = new Intl.DisplayNames('en', { type: 'language' });
const countries = new Intl.DisplayNames('en', { type: 'region' });

function nameOf(choice: string, value: string): string {
  if (choice === 'language') return languages.of(value) ?? value;
  if (choice === 'country') return countries.of(value) ?? value;
  return NAMES[value] ?? value.charAt(0).toUpperCase() + value.slice(1);
}

const phone = make('div', { className: `phone ${device.platform}` });
const bar = make('div', { className: 'status-bar' });
const clock = make('span');
bar.append(clock, make('span', { textContent: '▮▮▮  ◖◗' }));
const query = new URLSearchParams(location.search);
const app = make('iframe', {
  title: 'The app',
  allow: 'autoplay; microphone; camera',
  src: `/app?${deviceToQuery(device)}${query.has('link') ? `&link=${encodeURIComponent(query.get('link') ?? '')}` : ''}`,
});
phone.append(bar, app);

let held: 'portrait' | 'landscape' = device.edition === 'kid' ? 'landscape' : 'portrait';
let lock: 'portrait' | 'landscape' | 'free' = 'free';
let barHidden = false;

const BAR = 28;

/** The phone is drawn at its own size and shrunk as a whole when the window is smaller. */
function layOut() {
  const { width, height } = SCREENS[device.form];
  const lying = (lock === 'free' ? held : lock) === 'landscape';
  // Lying, the bar takes its strip from the screen: a page that hides it fits the screen exactly.
  const screen = lying ? { width: height, height: width } : { width, height: height + BAR };
  bar.hidden = barHidden;
  phone.style.width = `${screen.width}px`;
  phone.style.height = `${screen.height}px`;
  app.style.height = `${screen.height - (barHidden ? 0 : BAR)}px`;
  const room = stage.getBoundingClientRect();
  const scale = Math.min(1, (room.width - 48) / screen.width, (room.height - 48) / screen.height);
  phone.style.transform = `translate(-50%, -50%) scale(${scale})`;
}

const frame: Frame = {
  lockOrientation(to) {
    lock = to;
    layOut();
  },
  statusBar({ hidden, color, dark }) {
    barHidden = hidden;
    bar.style.background = color;
    bar.style.color = dark ? '#222' : '#fff';
    layOut();
  },
  asked: show,
  left() {
    isClosed = true;
    goHome(true);
  },
};
Object.assign(window, { kavuniFrame: frame });

const inApp = () => (app.contentWindow as Partial<Window> | null)?.kavuniApp;

const list = make('ol', { className: 'asked' });
const empty = make('p', {
  className: 'hint',
  textContent: 'Notifications, sounds, speech and analytics that the app asks for appear here.',
});

function show({ kind, what, detail }: Asked) {
  empty.hidden = true;
  const entry = make('li', {}, make('b', { textContent: kind }), ` ${what}`);
  if (detail !== undefined) entry.append(make('code', { textContent: JSON.stringify(detail) }));
  list.prepend(entry);
  while (list.childElementCount > 200) list.lastElementChild?.remove();
}

const button = (text: string, title: string, onclick: () => void) =>
  make('button', { type: 'button', textContent: text, title, onclick });

let home = false;
let isClosed = false;
const backButton = button(
  'Back',
  'The Back key of an Android phone',
  () => home || inApp()?.pressBack(),
);
backButton.disabled = device.platform === 'ios';

const homeButton = button('Home', 'Leave the app, or come back to it', () => {
  if (home) openApp();
  else goHome(true);
});

function goHome(pressed: boolean) {
  home = pressed;
  inApp()?.setHomePressed(home);
  phone.classList.toggle('asleep', home);
  homeButton.textContent = home ? 'Return' : 'Home';
}

function openApp(link?: string) {
  goHome(false);
  if (isClosed) inApp()?.openAnew(link);
  else if (link) inApp()?.receiveLink(link);
  isClosed = false;
}
phone.addEventListener('click', () => home && openApp());

const notices = createNotices(openApp);
phone.append(notices.element);

async function showDue() {
  for (const notice of (await inApp()?.dueNotices()) ?? []) notices.show(notice);
}

/** Everything that the pretend world knows the time from is moved alike. */
async function setForward(ms: number) {
  const moved = clockAhead() + ms;
  const answer = await fetch(`/device/clock?ahead=${moved}`, {
    method: 'POST',
    headers: { 'x-run': secret },
  });
  if (!answer.ok) return alert(await answer.text());
  moveClock(moved);
  inApp()?.moveClock(moved);
  tick();
}

/** Shows in the list what the pretend world has received, the latest first. */
async function read<T>(what: string, draw: (item: T) => Array<Node | string>) {
  const answer = await fetch(`/device/${what}s`, { headers: { 'x-run': secret } });
  const items = (await answer.json()) as T[];
  for (const old of list.querySelectorAll(`.${what}`)) old.remove();
  empty.hidden = true;
  const show = (...content: Array<Node | string>) =>
    list.prepend(make('li', { className: what }, make('b', { textContent: what }), ...content));
  if (items.length === 0) show(' nothing has come yet');
  for (const item of items) show(' ', ...draw(item));
  list.scrollTop = 0;
}

const readMail = () =>
  read<Mail>('mail', ({ to, subject, text }) => [
    make('a', { href: text, target: '_blank', textContent: subject }),
    ` for ${to}`,
  ]);

const readTickets = () =>
  read<{ type?: string; email: string; message: string }>('ticket', ({ type, email, message }) => [
    `${type ?? 'GENERAL'} from ${email}`,
    make('p', { textContent: message }),
  ]);

async function erase() {
  if (!confirm('Erase everything that the app keeps on this device?')) return;
  const erased = await fetch(`/device/erase?${deviceToQuery(device)}`, {
    method: 'POST',
    headers: { 'x-run': secret },
  });
  if (erased.ok) {
    // Where the pretend phone keeps its own answers, as that about tracking.
    localStorage.clear();
    location.reload();
  } else alert(await erased.text());
}

const link = make('input', {
  type: 'text',
  placeholder: 'kavunifamily://…',
  ariaLabel: 'Link to open in the app',
});

const choices = Object.entries(CHOICES).map(([name, values]) => {
  const select = make(
    'select',
    {
      onchange: () => {
        location.search = deviceToQuery({ ...device, [name]: select.value });
      },
    },
    ...values.map((value) =>
      make('option', {
        value,
        textContent: nameOf(name, value),
        selected: device[name as keyof Device] === value,
      }),
    ),
  );
  return make('label', {}, LABELS[name as keyof Device], select);
});

const slider = (min: number, max: number, step: number, value: number) =>
  make('input', {
    type: 'range',
    min: `${min}`,
    max: `${max}`,
    step: `${step}`,
    value: `${value}`,
  });
const power = slider(-80, 0, 1, -20);
const score = slider(0, 1, 0.05, 0);
const levels = make('output');
const showLevels = () => {
  levels.textContent = `${power.value} dB, ${Number(score.value) ? `score ${score.value}` : 'no score'}`;
};
power.oninput = showLevels;
score.oninput = showLevels;
showLevels();

/** For speech exercises without a microphone, or without a child. */
function makeVoice() {
  const speak = () =>
    inApp()?.speak({
      power: Number(power.value),
      ...(Number(score.value) && { prediction: Number(score.value) }),
    });
  const hush = () => inApp()?.speak();
  const key = button('Speak', 'Hold it to speak in the child’s place', () => {});
  key.onpointerdown = speak;
  key.onkeydown = ({ key: pressed }) => [' ', 'Enter'].includes(pressed) && speak();
  key.onpointerup = hush;
  key.onpointerleave = hush;
  key.onkeyup = hush;
  key.onblur = hush;
  return make(
    'div',
    { className: 'voice' },
    make('label', {}, 'Loudness', power),
    make('label', {}, 'How right', score),
    key,
    levels,
  );
}

const panel = make(
  'aside',
  {},
  make('h1', { textContent: 'Pretend device' }),
  make(
    'p',
    { className: 'hint' },
    'Sign in as ',
    make('b', { textContent: sampleFamily.email }),
    ' with the password ',
    make('b', { textContent: sampleFamily.password }),
    ', or make an account.',
  ),
  make('div', { className: 'choices' }, ...choices),
  make(
    'div',
    { className: 'keys' },
    backButton,
    homeButton,
    button('Rotate', 'Turn the device', () => {
      held = held === 'portrait' ? 'landscape' : 'portrait';
      layOut();
    }),
    button('Mail', 'Read what the services have mailed, as a link for a new password', readMail),
    button('Support', 'Read what families have written to the support team', readTickets),
    button('Restart', 'Start the app again; it keeps its data', () => location.reload()),
    button('+1 hour', 'Set the clock forward', () => setForward(3_600_000)),
    button('+1 day', 'Set the clock forward', () => setForward(24 * 3_600_000)),
    button('Erase', 'Forget everything the app keeps on this device', erase),
  ),
  make(
    'form',
    {
      className: 'link',
      onsubmit: (event) => {
        event.preventDefault();
        if (!link.value.trim()) return;
        openApp(link.value.trim());
      },
    },
    link,
    make('button', { textContent: 'Open link' }),
  ),
  ...(device.app === 'speech'
    ? [make('h2', { textContent: 'The child’s voice' }), makeVoice()]
    : []),
  make('h2', { textContent: 'Asked of the device' }),
  empty,
  list,
);

const stage = make('main', {}, phone);
document.body.append(stage, panel);

const tick = () => {
  clock.textContent = new Date().toLocaleString([], {
    ...(clockAhead() && { weekday: 'short', day: 'numeric', month: 'short' }),
    hour: '2-digit',
    minute: '2-digit',
  });
  showDue();
};
tick();
setInterval(tick, 10_000);
addEventListener('resize', layOut);
layOut();
