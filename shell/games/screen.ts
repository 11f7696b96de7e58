import './runner.css';
import type { Frame } from '#messages/generated/family/game_bridge.ts';
import { growFrom } from '../growFrom.ts';
import { make } from '../make.ts';
import { pictures } from './pictures.ts';

export const HOLD_MS = 1200;

export type Sign = keyof typeof pictures;

export const sign = (name: Sign, className: string): HTMLElement =>
  make('span', { className, innerHTML: pictures[name] });

interface Choice<Answer> {
  sign: Sign;
  label: string;
  answer: Answer;
  isMain?: boolean;
}

function button<Answer>({ sign: name, label, isMain }: Choice<Answer>, onclick: () => void) {
  const face = sign(name, 'choice-sign');
  if (isMain) face.dataset.main = '';
  return make(
    'button',
    { type: 'button', className: 'choice', onclick },
    face,
    make('span', { textContent: label }),
  );
}

/** The buttons of a page; resolves with the answer of the one that is pressed. */
export function choose<Answer>(choices: Choice<Answer>[]) {
  let give = (_answer: Answer) => {};
  const answer = new Promise<Answer>((resolve) => {
    give = resolve;
  });
  const buttons = choices.map((choice) => button(choice, () => give(choice.answer)));
  return { row: make('div', { className: 'choices' }, ...buttons), answer, give };
}

/** A ring that fills while something is awaited. */
const RING =
  '<svg class="ring" viewBox="0 0 100 100"><circle cx="50" cy="50" r="46" pathLength="1"/></svg>';

export const ring = (): HTMLElement =>
  make('span', { className: 'ring-holder', innerHTML: RING, ariaHidden: 'true' });

/** A game's picture; one that can't be had leaves its colour. */
export const picture = (address: string): HTMLElement =>
  make('img', {
    className: 'game-picture',
    src: address,
    alt: '',
    draggable: false,
    onerror: (event) => ((event as Event).target as HTMLElement).remove(),
  });

/**
 * The way out for grown-ups: a small child taps, and only who holds the button gets further.
 * A tap lets the ring show how it is done.
 */
function makeCorner(label: string, onHeld: () => void): HTMLButtonElement {
  const corner = make('button', { type: 'button', className: 'game-corner', ariaLabel: label });
  corner.append(sign('pause', 'corner-sign'), ring());
  let timer: ReturnType<typeof setTimeout> | undefined;
  const begin = (event: Event) => {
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
  const end = () => {
    clearTimeout(timer);
    if (corner.dataset.touch) corner.dataset.touch = 'over';
  };
  corner.addEventListener('pointerdown', begin);
  corner.addEventListener('keydown', begin);
  for (const type of ['pointerup', 'pointercancel', 'pointerleave', 'keyup', 'blur'])
    corner.addEventListener(type, end);
  corner.addEventListener('animationend', () => {
    delete corner.dataset.touch;
  });
  corner.addEventListener('contextmenu', (event) => event.preventDefault());
  return corner;
}

export type Screen = ReturnType<typeof openScreen>;

/** Lies over the whole app as long as games are played. */
export function openScreen({ onHeld, label }: { onHeld: () => void; label: string }) {
  const corner = makeCorner(label, onHeld);
  const root = make('div', { className: 'game-runner', role: 'application' }, corner);
  let frame: HTMLIFrameElement | undefined;
  let cover: HTMLElement | undefined;
  const app = document.getElementById('root');
  app?.toggleAttribute('inert', true);
  document.body.append(root);

  function uncover(): void {
    const old = cover;
    cover = undefined;
    old?.animate({ opacity: 0 }, 250).finished.finally(() => old.remove());
  }

  return {
    /** From the place of the card that was tapped. */
    growFrom: (card: Frame) => growFrom(root, card),

    /** A page of the runner's own, over the game. */
    cover(className: string, ...content: HTMLElement[]): void {
      uncover();
      cover = make('div', { className: `game-cover ${className}` }, ...content);
      root.insertBefore(cover, corner);
    },
    uncover,

    /** Over everything else, until it is removed. */
    lay(layer: HTMLElement): void {
      root.append(layer);
    },

    /** The next game comes no nearer while nobody plays. */
    setStill(isStill: boolean): void {
      root.toggleAttribute('data-still', isStill);
    },

    setColor(color: string): void {
      root.style.setProperty('--game', color || '#8f7cf5');
    },

    /** A page that has no part in the app: no storage, no cookies, no way to the page around it. */
    load(address: string): HTMLIFrameElement {
      frame?.remove();
      frame = make('iframe', { src: address, allow: 'autoplay' });
      frame.setAttribute('sandbox', 'allow-scripts');
      root.prepend(frame);
      return frame;
    },

    /** Shows how the way out is opened. */
    hint(): void {
      corner.animate({ transform: ['scale(1)', 'scale(1.35)', 'scale(1)'] }, 500);
    },

    close(): void {
      root.remove();
      // A game that took the place of this one may have opened already.
      app?.toggleAttribute('inert', document.querySelector('.game-runner') !== null);
    },
  };
}
