import './frame.css';
import type { Mail } from '../../backend/accounts/api.ts';
import { sampleFamily } from '../../backend/seed/sampleFamily.ts';
import { clockAhead, moveClock } from '../clock.ts';
import { CHOICES, type Device, deviceToQuery, SCREEN_SIZES } from '../device.ts';
import { make } from '../make.ts';
import type { DeviceCall } from '../modules/bridge.ts';
import type { Frame } from '../modules/frame.ts';
import { createNotificationList } from './notices.ts';

const { secret, device, ahead } = JSON.parse(
  document.getElementById('setup')?.textContent ?? '{}',
) as {
  secret: string;
  device: Device;
  ahead: number;
};
moveClock(ahead);

const CHOICE_LABELS: Record<keyof Device, string> = {
  platform: 'System',
  form: 'Device',
  app: 'App',
  edition: 'Edition',
  language: 'Language',
  country: 'Country',
};

const VALUE_NAMES: Record<string, string> = { ios: 'iOS', aac: 'AAC' };
const languageNames = new Intl.DisplayNames('en', { type: 'language' });
const countryNames = new Intl.DisplayNames('en', { type: 'region' });

function nameOf(choice: string, value: string): string {
  if (choice === 'language') return languageNames.of(value) ?? value;
  if (choice === 'country') return countryNames.of(value) ?? value;
  return VALUE_NAMES[value] ?? value.charAt(0).toUpperCase() + value.slice(1);
}

const phone = make('div', { className: `phone ${device.platform}` });
const statusBar = make('div', { className: 'status-bar' });
const clockText = make('span');
statusBar.append(clockText, make('span', { textContent: '▮▮▮  ◖◗' }));
const query = new URLSearchParams(location.search);
const app = make('iframe', {
  title: 'The app',
  allow: 'autoplay; microphone; camera',
  src: `/app?${deviceToQuery(device)}${query.has('link') ? `&link=${encodeURIComponent(query.get('link') ?? '')}` : ''}`,
});
phone.append(statusBar, app);

let deviceOrientation: 'portrait' | 'landscape' =
  device.edition === 'kid' ? 'landscape' : 'portrait';
let lockedOrientation: 'portrait' | 'landscape' | 'free' = 'free';
let isBarHidden = false;

const BAR_HEIGHT = 28;

/** Scales the phone down if the window is too small. */
function layOut() {
  const { width, height } = SCREEN_SIZES[device.form];
  const isLandscape =
    (lockedOrientation === 'free' ? deviceOrientation : lockedOrientation) === 'landscape';
  // In landscape, only pages that hide the status bar get the full height.
  const screen = isLandscape
    ? { width: height, height: width }
    : { width, height: height + BAR_HEIGHT };
  statusBar.hidden = isBarHidden;
  phone.style.width = `${screen.width}px`;
  phone.style.height = `${screen.height}px`;
  app.style.height = `${screen.height - (isBarHidden ? 0 : BAR_HEIGHT)}px`;
  const area = phoneArea.getBoundingClientRect();
  const scale = Math.min(1, (area.width - 48) / screen.width, (area.height - 48) / screen.height);
  phone.style.transform = `translate(-50%, -50%) scale(${scale})`;
}

const frame: Frame = {
  lockOrientation(to) {
    lockedOrientation = to;
    layOut();
  },
  statusBar({ hidden, color, dark }) {
    isBarHidden = hidden;
    statusBar.style.background = color;
    statusBar.style.color = dark ? '#222' : '#fff';
    layOut();
  },
  showCall,
  appExited() {
    isAppClosed = true;
    setAtHome(true);
  },
};
Object.assign(window, { kavuniFrame: frame });

const appControls = () => (app.contentWindow as Partial<Window> | null)?.kavuniApp;

const activityList = make('ol', { className: 'asked' });
const emptyHint = make('p', {
  className: 'hint',
  textContent: 'Notifications, sounds, speech and analytics that the app asks for appear here.',
});

function showCall({ kind, what, detail }: DeviceCall) {
  emptyHint.hidden = true;
  const entry = make('li', {}, make('b', { textContent: kind }), ` ${what}`);
  if (detail !== undefined) entry.append(make('code', { textContent: JSON.stringify(detail) }));
  activityList.prepend(entry);
  while (activityList.childElementCount > 200) activityList.lastElementChild?.remove();
}

const createButton = (text: string, title: string, onclick: () => void) =>
  make('button', { type: 'button', textContent: text, title, onclick });

let isAtHome = false;
let isAppClosed = false;
const backButton = createButton(
  'Back',
  'The Back key of an Android phone',
  () => isAtHome || appControls()?.pressBack(),
);
backButton.disabled = device.platform === 'ios';

const homeButton = createButton('Home', 'Leave the app, or come back to it', () => {
  if (isAtHome) openApp();
  else setAtHome(true);
});

function setAtHome(isHome: boolean) {
  isAtHome = isHome;
  appControls()?.setHomePressed(isAtHome);
  phone.classList.toggle('asleep', isAtHome);
  homeButton.textContent = isAtHome ? 'Return' : 'Home';
}

function openApp(link?: string) {
  setAtHome(false);
  if (isAppClosed) appControls()?.openAnew(link);
  else if (link) appControls()?.receiveLink(link);
  isAppClosed = false;
}
phone.addEventListener('click', () => isAtHome && openApp());

const notificationList = createNotificationList(openApp);
phone.append(notificationList.element);

async function showDueNotifications() {
  for (const notification of (await appControls()?.takeDueNotifications()) ?? [])
    notificationList.show(notification);
}

/** Sets the clock forward for the services, this page and the app. */
async function advanceClock(ms: number) {
  const newAhead = clockAhead() + ms;
  const response = await fetch(`/device/clock?ahead=${newAhead}`, {
    method: 'POST',
    headers: { 'x-run': secret },
  });
  if (!response.ok) return alert(await response.text());
  moveClock(newAhead);
  appControls()?.moveClock(newAhead);
  updateClock();
}

/** Lists the received e-mails or support tickets, the latest first. */
async function showReceived<T>(kind: string, render: (item: T) => Array<Node | string>) {
  const response = await fetch(`/device/${kind}s`, { headers: { 'x-run': secret } });
  const items = (await response.json()) as T[];
  for (const previousItem of activityList.querySelectorAll(`.${kind}`)) previousItem.remove();
  emptyHint.hidden = true;
  const addItem = (...content: Array<Node | string>) =>
    activityList.prepend(
      make('li', { className: kind }, make('b', { textContent: kind }), ...content),
    );
  if (items.length === 0) addItem(' nothing has come yet');
  for (const item of items) addItem(' ', ...render(item));
  activityList.scrollTop = 0;
}

const readMail = () =>
  showReceived<Mail>('mail', ({ to, subject, text }) => [
    make('a', { href: text, target: '_blank', textContent: subject }),
    ` for ${to}`,
  ]);

const readTickets = () =>
  showReceived<{ type?: string; email: string; message: string }>(
    'ticket',
    ({ type, email, message }) => [
      `${type ?? 'GENERAL'} from ${email}`,
      make('p', { textContent: message }),
    ],
  );

async function erase() {
  if (!confirm('Erase everything that the app keeps on this device?')) return;
  const response = await fetch(`/device/erase?${deviceToQuery(device)}`, {
    method: 'POST',
    headers: { 'x-run': secret },
  });
  if (response.ok) {
    // Answers to the phone's own dialogs are stored here, such as the permission to track.
    localStorage.clear();
    location.reload();
  } else alert(await response.text());
}

const linkInput = make('input', {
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
  return make('label', {}, CHOICE_LABELS[name as keyof Device], select);
});

const createSlider = (min: number, max: number, step: number, value: number) =>
  make('input', {
    type: 'range',
    min: `${min}`,
    max: `${max}`,
    step: `${step}`,
    value: `${value}`,
  });
const loudnessSlider = createSlider(-80, 0, 1, -20);
const scoreSlider = createSlider(0, 1, 0.05, 0);
const voiceText = make('output');
const updateVoiceText = () => {
  voiceText.textContent = `${loudnessSlider.value} dB, ${Number(scoreSlider.value) ? `score ${scoreSlider.value}` : 'no score'}`;
};
loudnessSlider.oninput = updateVoiceText;
scoreSlider.oninput = updateVoiceText;
updateVoiceText();

/** The controls simulate a child's voice in speech exercises. */
function makeVoiceControls() {
  const startVoice = () =>
    appControls()?.speak({
      power: Number(loudnessSlider.value),
      ...(Number(scoreSlider.value) && { prediction: Number(scoreSlider.value) }),
    });
  const stopVoice = () => appControls()?.speak();
  const speakButton = createButton('Speak', 'Hold it to speak in the child’s place', () => {});
  speakButton.onpointerdown = startVoice;
  speakButton.onkeydown = ({ key }) => [' ', 'Enter'].includes(key) && startVoice();
  speakButton.onpointerup = stopVoice;
  speakButton.onpointerleave = stopVoice;
  speakButton.onkeyup = stopVoice;
  speakButton.onblur = stopVoice;
  return make(
    'div',
    { className: 'voice' },
    make('label', {}, 'Loudness', loudnessSlider),
    make('label', {}, 'How right', scoreSlider),
    speakButton,
    voiceText,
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
    createButton('Rotate', 'Turn the device', () => {
      deviceOrientation = deviceOrientation === 'portrait' ? 'landscape' : 'portrait';
      layOut();
    }),
    createButton(
      'Mail',
      'Read what the services have mailed, as a link for a new password',
      readMail,
    ),
    createButton('Support', 'Read what families have written to the support team', readTickets),
    createButton('Restart', 'Start the app again; it keeps its data', () => location.reload()),
    createButton('+1 hour', 'Set the clock forward', () => advanceClock(3_600_000)),
    createButton('+1 day', 'Set the clock forward', () => advanceClock(24 * 3_600_000)),
    createButton('Erase', 'Forget everything the app keeps on this device', erase),
  ),
  make(
    'form',
    {
      className: 'link',
      onsubmit: (event) => {
        event.preventDefault();
        if (!linkInput.value.trim()) return;
        openApp(linkInput.value.trim());
      },
    },
    linkInput,
    make('button', { textContent: 'Open link' }),
  ),
  ...(device.app === 'speech'
    ? [make('h2', { textContent: 'The child’s voice' }), makeVoiceControls()]
    : []),
  make('h2', { textContent: 'Asked of the device' }),
  emptyHint,
  activityList,
);

const phoneArea = make('main', {}, phone);
document.body.append(phoneArea, panel);

const updateClock = () => {
  clockText.textContent = new Date().toLocaleString([], {
    ...(clockAhead() && { weekday: 'short', day: 'numeric', month: 'short' }),
    hour: '2-digit',
    minute: '2-digit',
  });
  showDueNotifications();
};
updateClock();
setInterval(updateClock, 10_000);
addEventListener('resize', layOut);
layOut();
