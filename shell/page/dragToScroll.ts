/** A mouse drags lists as a finger does; left alone, a browser scrolls them by wheel only. */

const SLACK = 8;
const FRICTION = 0.95;
const SLOWEST = 0.3;
const FRAME = 1000 / 60;

type Axis = 'scrollLeft' | 'scrollTop';

function canScroll(element: Element, axis: Axis): boolean {
  const { overflowX, overflowY } = getComputedStyle(element);
  return axis === 'scrollLeft'
    ? /auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth
    : /auto|scroll/.test(overflowY) && element.scrollHeight > element.clientHeight;
}

function nearestList(from: Element, axis: Axis): HTMLElement | undefined {
  for (let element: Element | null = from; element; element = element.parentElement)
    if (element instanceof HTMLElement && canScroll(element, axis)) return element;
  return undefined;
}

let fling = 0;
let endFling = () => {};

function slide(list: HTMLElement, axis: Axis, start: number, end: () => void): void {
  let speed = start;
  endFling = () => {
    cancelAnimationFrame(fling);
    endFling = () => {};
    end();
  };
  const step = () => {
    const before = list[axis];
    list[axis] -= speed;
    speed *= FRICTION;
    if (Math.abs(speed) < SLOWEST || list[axis] === before) endFling();
    else fling = requestAnimationFrame(step);
  };
  step();
}

const swallow = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

function follow(down: PointerEvent): void {
  const { target } = down;
  if (down.pointerType !== 'mouse' || down.button !== 0 || !(target instanceof Element)) return;
  endFling();
  if (target.closest('input, textarea, iframe, canvas')) return;
  let list: HTMLElement | undefined;
  let axis: Axis = 'scrollTop';
  let last = { place: 0, time: 0 };
  let speed = 0;
  let snap = '';

  const move = (event: PointerEvent) => {
    const [dx, dy] = [event.clientX - down.clientX, event.clientY - down.clientY];
    if (!list) {
      if (Math.hypot(dx, dy) < SLACK) return;
      axis = Math.abs(dx) > Math.abs(dy) ? 'scrollLeft' : 'scrollTop';
      list = nearestList(target, axis);
      if (!list) return stop();
      snap = list.style.scrollSnapType;
      list.style.scrollSnapType = 'none';
      last = { place: axis === 'scrollLeft' ? down.clientX : down.clientY, time: down.timeStamp };
    }
    const place = axis === 'scrollLeft' ? event.clientX : event.clientY;
    list[axis] -= place - last.place;
    const passed = Math.max(1, event.timeStamp - last.time);
    speed = 0.6 * speed + (0.4 * FRAME * (place - last.place)) / passed;
    last = { place, time: event.timeStamp };
  };
  const stop = () => {
    removeEventListener('pointermove', move);
    removeEventListener('pointerup', release);
    removeEventListener('pointercancel', release);
  };
  const release = ({ timeStamp }: PointerEvent) => {
    stop();
    const dragged = list;
    if (!dragged) return;
    // The click that ends a drag is none.
    addEventListener('click', swallow, { capture: true, once: true });
    setTimeout(() => removeEventListener('click', swallow, true));
    const isHeld = timeStamp - last.time > 80;
    slide(dragged, axis, isHeld ? 0 : speed, () => {
      dragged.style.scrollSnapType = snap;
    });
  };
  addEventListener('pointermove', move);
  addEventListener('pointerup', release);
  addEventListener('pointercancel', release);
}

document.addEventListener('pointerdown', follow, true);
document.addEventListener('dragstart', (event) => event.preventDefault());
