import { gradientsOf } from '../../assets-src/pictures/draw.mjs';
import { style } from './style.ts';

/** Size of the page in stage units. The shorter side always has 600 of them. */
export interface Area {
  width: number;
  height: number;
  isWide: boolean;
}

/** Centre, size and rotation of a sprite, in stage units. */
export interface Spot {
  x: number;
  y: number;
  /** Side of the square that the picture fills. */
  size: number;
  /** In degrees. */
  rotation?: number;
}

/** Returns where a sprite belongs on a page of this size. Called again when the size changes. */
export type Place = (area: Area) => Spot;

const SHORT_SIDE = 600;

let pixelsPerUnit = 1;
export const area: Area = { width: SHORT_SIDE, height: SHORT_SIDE, isWide: false };
const layoutCallbacks = new Set<() => void>();

const stageElement = document.createElement('main');
const gradientDefs = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
gradientDefs.setAttribute('class', 'definitions');
const backdropLayer = document.createElement('div');
backdropLayer.className = 'backdrop';

const definedGradients = new Set<string>();
function defineGradients(art: string) {
  for (const [id, definition] of gradientsOf(art)) {
    if (definedGradients.has(id)) continue;
    definedGradients.add(id);
    gradientDefs.insertAdjacentHTML('beforeend', definition);
  }
}

function measurePage() {
  const { clientWidth, clientHeight } = document.documentElement;
  pixelsPerUnit = Math.min(clientWidth, clientHeight) / SHORT_SIDE || 1;
  area.width = clientWidth / pixelsPerUnit;
  area.height = clientHeight / pixelsPerUnit;
  area.isWide = area.width > area.height;
}

export function openStage() {
  const sheet = document.createElement('style');
  sheet.textContent = style;
  document.head.append(sheet);
  stageElement.append(gradientDefs, backdropLayer);
  document.body.append(stageElement);
  measurePage();
  window.addEventListener('resize', () => {
    measurePage();
    for (const updateLayout of layoutCallbacks) updateLayout();
  });
  for (const type of ['contextmenu', 'dragstart', 'selectstart'])
    document.addEventListener(type, (event) => event.preventDefault());
}

export const toUnits = ({ clientX, clientY }: { clientX: number; clientY: number }) => ({
  x: clientX / pixelsPerUnit,
  y: clientY / pixelsPerUnit,
});

let drawBackdrop = () => {};
/** Draws the page's background, and again when the page's size changes. */
export function setBackdrop(draw: (area: Area) => string) {
  layoutCallbacks.delete(drawBackdrop);
  drawBackdrop = () => {
    const art = draw(area);
    defineGradients(art);
    backdropLayer.innerHTML = `<svg viewBox="0 0 ${area.width} ${area.height}">${art}</svg>`;
  };
  layoutCallbacks.add(drawBackdrop);
  drawBackdrop();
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
  /** Slow and friendly, such as for a wrong choice. */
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

type Motion = keyof typeof motions;

let topZIndex = 1;

/** An SVG picture on the page. Its coordinates go from `-half` to `half` in both directions. */
export class Sprite {
  readonly element = document.createElement('div');
  private readonly body = document.createElement('div');
  private spot: Spot = { x: 0, y: 0, size: 0 };
  private readonly updateSpot = () => this.setSpot(this.place(area));

  constructor(
    art: string,
    public place: Place,
    private readonly half = 60,
  ) {
    this.element.className = 'sprite';
    this.element.append(this.body);
    this.draw(art);
    stageElement.append(this.element);
    layoutCallbacks.add(this.updateSpot);
    this.updateSpot();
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
    defineGradients(art);
    const side = this.half * 2;
    this.body.innerHTML = `<svg viewBox="${-this.half} ${-this.half} ${side} ${side}">${art}</svg>`;
  }

  setSpot(spot: Spot) {
    this.spot = spot;
    const { x, y, size, rotation = 0 } = spot;
    const { style } = this.element;
    style.width = style.height = `${size * pixelsPerUnit}px`;
    style.transform = `translate(${(x - size / 2) * pixelsPerUnit}px, ${(y - size / 2) * pixelsPerUnit}px) rotate(${rotation}deg)`;
  }

  /** Moves the sprite's centre while it is dragged. `move()` returns it to its place. */
  dragTo(x: number, y: number) {
    this.setSpot({ ...this.spot, x, y, rotation: 0 });
  }

  /** Without an argument, the sprite returns to its last place. */
  async move(
    place: Place = this.place,
    milliseconds = 420,
    easing = 'cubic-bezier(0.3, 0.8, 0.4, 1)',
  ) {
    const computedStyle = getComputedStyle(this.element);
    const from = {
      transform: computedStyle.transform,
      width: computedStyle.width,
      height: computedStyle.height,
    };
    this.place = place;
    this.updateSpot();
    const { transform, width, height } = this.element.style;
    const glide = this.element.animate([from, { transform, width, height }], {
      duration: milliseconds,
      easing,
    });
    await glide.finished.catch(() => {});
  }

  async animate(motion: Motion, milliseconds = 420) {
    await this.body
      .animate(motions[motion], { duration: milliseconds, easing: 'ease-in-out' })
      .finished.catch(() => {});
  }

  /** Adds or removes a class of `style.ts`, such as "glowing", or "quiet" to ignore touches. */
  setClass(name: string, isOn = true) {
    this.element.classList.toggle(name, isOn);
    return this;
  }

  bringToFront() {
    this.element.style.zIndex = String(++topZIndex);
    return this;
  }

  /** Shrinks the sprite before removing it. */
  async remove() {
    layoutCallbacks.delete(this.updateSpot);
    this.element.classList.add('quiet');
    await this.body
      .animate([{}, { transform: 'scale(0)', opacity: 0 }], { duration: 260, easing: 'ease-in' })
      .finished.catch(() => {});
    this.element.remove();
  }
}

/** The picture grows when it appears. */
export function addSprite(art: string, place: Place, half?: number) {
  const sprite = new Sprite(art, place, half);
  void sprite.animate('appear', 380);
  return sprite;
}

export const removeAll = (sprites: Sprite[]) =>
  Promise.all(sprites.map((sprite) => sprite.remove()));
