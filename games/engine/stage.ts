import { gradientsOf } from '../../assets-src/pictures/draw.mjs';
import { style } from './style.ts';

/** The page in units of its own: the shorter side always measures 600. */
export interface Area {
  width: number;
  height: number;
  isWide: boolean;
}

export interface Spot {
  x: number;
  y: number;
  /** Side of the square that the picture fills. */
  size: number;
  turn?: number;
}

/** Where something stands, asked again whenever the page changes its form. */
export type Place = (area: Area) => Spot;

const SHORT_SIDE = 600;

let unit = 1;
export const area: Area = { width: SHORT_SIDE, height: SHORT_SIDE, isWide: false };
const arranged = new Set<() => void>();

const root = document.createElement('main');
const definitions = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
definitions.setAttribute('class', 'definitions');
const backdropLayer = document.createElement('div');
backdropLayer.className = 'backdrop';

const known = new Set<string>();
function define(art: string) {
  for (const [id, definition] of gradientsOf(art)) {
    if (known.has(id)) continue;
    known.add(id);
    definitions.insertAdjacentHTML('beforeend', definition);
  }
}

function measure() {
  const { clientWidth, clientHeight } = document.documentElement;
  unit = Math.min(clientWidth, clientHeight) / SHORT_SIDE || 1;
  area.width = clientWidth / unit;
  area.height = clientHeight / unit;
  area.isWide = area.width > area.height;
}

export function openStage() {
  const sheet = document.createElement('style');
  sheet.textContent = style;
  document.head.append(sheet);
  root.append(definitions, backdropLayer);
  document.body.append(root);
  measure();
  window.addEventListener('resize', () => {
    measure();
    for (const arrange of arranged) arrange();
  });
  for (const type of ['contextmenu', 'dragstart', 'selectstart'])
    document.addEventListener(type, (event) => event.preventDefault());
}

export const toUnits = ({ clientX, clientY }: { clientX: number; clientY: number }) => ({
  x: clientX / unit,
  y: clientY / unit,
});

let arrangeBackdrop = () => {};
/** Scenery over the whole page. */
export function backdrop(draw: (area: Area) => string) {
  arranged.delete(arrangeBackdrop);
  arrangeBackdrop = () => {
    const art = draw(area);
    define(art);
    backdropLayer.innerHTML = `<svg viewBox="0 0 ${area.width} ${area.height}">${art}</svg>`;
  };
  arranged.add(arrangeBackdrop);
  arrangeBackdrop();
}

const motions = {
  appear: [{ transform: 'scale(0)' }, { transform: 'scale(1.08)' }, { transform: 'scale(1)' }],
  hop: [
    { transform: 'none' },
    { transform: 'translateY(-16%) scale(0.96, 1.05)' },
    { transform: 'scale(1.06, 0.94)' },
    { transform: 'none' },
  ],
  squeeze: [
    { transform: 'none' },
    { transform: 'scale(0.9)' },
    { transform: 'scale(1.06)' },
    { transform: 'none' },
  ],
  /** Not this one: a slow, friendly sway. */
  sway: [
    { transform: 'none' },
    { transform: 'rotate(-6deg)' },
    { transform: 'rotate(5deg)' },
    { transform: 'none' },
  ],
  turn: [{ transform: 'rotateY(90deg)' }, { transform: 'none' }],
  burst: [{ transform: 'scale(0.6)' }, { transform: 'scale(1.4)', opacity: 0 }],
  fadeIn: [{ opacity: 0 }, { opacity: 1 }],
  spin: [{ transform: 'none' }, { transform: 'rotate(360deg)' }],
} satisfies Record<string, Keyframe[]>;

export type Motion = keyof typeof motions;

let top = 1;

/** A picture on the stage. It is drawn around the point 0, 0, from -half to half. */
export class Sprite {
  readonly element = document.createElement('div');
  private readonly body = document.createElement('div');
  private spot: Spot = { x: 0, y: 0, size: 0 };
  private readonly arrange = () => this.set(this.place(area));

  constructor(
    art: string,
    public place: Place,
    private readonly half = 60,
  ) {
    this.element.className = 'sprite';
    this.element.append(this.body);
    this.draw(art);
    root.append(this.element);
    arranged.add(this.arrange);
    this.arrange();
  }

  get x() {
    return this.spot.x;
  }
  get y() {
    return this.spot.y;
  }
  get size() {
    return this.spot.size;
  }

  draw(art: string) {
    define(art);
    const side = this.half * 2;
    this.body.innerHTML = `<svg viewBox="${-this.half} ${-this.half} ${side} ${side}">${art}</svg>`;
  }

  set(spot: Spot) {
    this.spot = spot;
    const { x, y, size, turn = 0 } = spot;
    const { style } = this.element;
    style.width = style.height = `${size * unit}px`;
    style.transform = `translate(${(x - size / 2) * unit}px, ${(y - size / 2) * unit}px) rotate(${turn}deg)`;
  }

  /** Under a finger. */
  drag(x: number, y: number) {
    this.set({ ...this.spot, x, y, turn: 0 });
  }

  /** Glides to a place and stays there. */
  async move(
    place: Place = this.place,
    milliseconds = 420,
    easing = 'cubic-bezier(0.3, 0.8, 0.4, 1)',
  ) {
    const before = getComputedStyle(this.element);
    const from = { transform: before.transform, width: before.width, height: before.height };
    this.place = place;
    this.arrange();
    const { transform, width, height } = this.element.style;
    const glide = this.element.animate([from, { transform, width, height }], {
      duration: milliseconds,
      easing,
    });
    await glide.finished.catch(() => {});
  }

  async play(motion: Motion, milliseconds = 420) {
    await this.body
      .animate(motions[motion], { duration: milliseconds, easing: 'ease-in-out' })
      .finished.catch(() => {});
  }

  /** Looks: "floating", "glowing", "faded", "held", "quiet" (lets touches through). */
  look(name: string, isOn = true) {
    this.element.classList.toggle(name, isOn);
    return this;
  }

  raise() {
    this.element.style.zIndex = String(++top);
    return this;
  }

  async leave() {
    arranged.delete(this.arrange);
    this.element.classList.add('quiet');
    await this.body
      .animate([{}, { transform: 'scale(0)', opacity: 0 }], { duration: 260, easing: 'ease-in' })
      .finished.catch(() => {});
    this.element.remove();
  }
}

/** Puts a picture on the stage, with a small entrance. */
export function add(art: string, place: Place, half?: number) {
  const sprite = new Sprite(art, place, half);
  void sprite.play('appear', 380);
  return sprite;
}

export const leaveAll = (sprites: Sprite[]) => Promise.all(sprites.map((each) => each.leave()));
