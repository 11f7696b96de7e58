import './runner.css';
import type { Frame } from '#messages/generated/family/game_bridge.ts';
import { growFrom } from '../growFrom.ts';
import { make } from '../make.ts';
import { icons } from './pictures.ts';

const HOLD_MS = 1200;

export type IconName = keyof typeof icons;

export const createIcon = (name: IconName, className: string): HTMLElement =>
  make('span', { className, innerHTML: icons[name] });

interface Choice<Value> {
  icon: IconName;
  label: string;
  value: Value;
  isMain?: boolean;
}

function createButton<Value>({ icon: name, label, isMain }: Choice<Value>, onclick: () => void) {
  const buttonIcon = createIcon(name, 'choice-sign');
  if (isMain) buttonIcon.dataset.main = '';
  return make(
    'button',
    { type: 'button', className: 'choice', onclick },
    buttonIcon,
    make('span', { textContent: label }),
  );
}

/** `choice` resolves with the value of the pressed button. `press` simulates a press. */
export function createButtons<Value>(choices: Choice<Value>[]) {
  let press = (_value: Value) => {};
  const pressed = new Promise<Value>((resolve) => {
    press = resolve;
  });
  const buttons = choices.map((choice) => createButton(choice, () => press(choice.value)));
  return { row: make('div', { className: 'choices' }, ...buttons), choice: pressed, press };
}

/** A ring that fills until the next game starts, or while the corner button is held. */
const RING_SVG =
  '<svg class="ring" viewBox="0 0 100 100"><circle cx="50" cy="50" r="46" pathLength="1"/></svg>';

export const createRing = (): HTMLElement =>
  make('span', { className: 'ring-holder', innerHTML: RING_SVG, ariaHidden: 'true' });

/** If the image can't be loaded, it is removed and the background remains. */
export const createGameImage = (url: string): HTMLElement =>
  make('img', {
    className: 'game-picture',
    src: url,
    alt: '',
    draggable: false,
    onerror: (event) => ((event as Event).target as HTMLElement).remove(),
  });

/**
 * Creates the button that opens the pause menu for adults. It has to be held, since small children tap on
 * everything. After a tap, its ring shows how long to hold it.
 */
function createCornerButton(label: string, onHeld: () => void): HTMLButtonElement {
  const corner = make('button', { type: 'button', className: 'game-corner', ariaLabel: label });
  corner.append(createIcon('pause', 'corner-sign'), createRing());
  let timer: ReturnType<typeof setTimeout> | undefined;
  const handlePress = (event: Event) => {
    if (event instanceof KeyboardEvent && (event.repeat || !['Enter', ' '].includes(event.key)))
      return;
    event.preventDefault();
    clearTimeout(timer);
    corner.dataset.touch = 'held';
    timer = setTimeout(() => {
      delete corner.dataset.touch;
      onHeld();
    }, HOLD_MS);
  };
  const handleRelease = () => {
    clearTimeout(timer);
    if (corner.dataset.touch) corner.dataset.touch = 'over';
  };
  corner.addEventListener('pointerdown', handlePress);
  corner.addEventListener('keydown', handlePress);
  for (const type of ['pointerup', 'pointercancel', 'pointerleave', 'keyup', 'blur'])
    corner.addEventListener(type, handleRelease);
  corner.addEventListener('animationend', () => {
    delete corner.dataset.touch;
  });
  corner.addEventListener('contextmenu', (event) => event.preventDefault());
  return corner;
}

export type Screen = ReturnType<typeof openScreen>;

/** Covers the whole app while games are played. */
export function openScreen({ onHeld, label }: { onHeld: () => void; label: string }) {
  const corner = createCornerButton(label, onHeld);
  const root = make('div', { className: 'game-runner', role: 'application' }, corner);
  let frame: HTMLIFrameElement | undefined;
  let cover: HTMLElement | undefined;
  const app = document.getElementById('root');
  app?.toggleAttribute('inert', true);
  document.body.append(root);

  function uncover(): void {
    const previousCover = cover;
    cover = undefined;
    previousCover?.animate({ opacity: 0 }, 250).finished.finally(() => previousCover.remove());
  }

  return {
    /** Animates the opening, from the tapped card. */
    growFrom: (card: Frame) => growFrom(root, card),

    /** Covers the game with a screen of the game runner. */
    cover(className: string, ...content: HTMLElement[]): void {
      uncover();
      cover = make('div', { className: `game-cover ${className}` }, ...content);
      root.insertBefore(cover, corner);
    },
    uncover,

    showOnTop(element: HTMLElement): void {
      root.append(element);
    },

    /** Pauses or resumes the countdown to the next game. */
    setPaused(isPaused: boolean): void {
      root.toggleAttribute('data-still', isPaused);
    },

    setColor(color: string): void {
      root.style.setProperty('--game', color || '#8f7cf5');
    },

    /** Loads a game in a sandboxed frame, which has no storage, no cookies and no access to the app. */
    load(url: string): HTMLIFrameElement {
      frame?.remove();
      frame = make('iframe', { src: url, allow: 'autoplay' });
      frame.setAttribute('sandbox', 'allow-scripts');
      root.prepend(frame);
      return frame;
    },

    /** Draws attention to the button that opens the pause menu. */
    showHint(): void {
      corner.animate({ transform: ['scale(1)', 'scale(1.35)', 'scale(1)'] }, 500);
    },

    close(): void {
      root.remove();
      // If another game has replaced this one, it covers the app, which must then stay inert.
      app?.toggleAttribute('inert', document.querySelector('.game-runner') !== null);
    },
  };
}
