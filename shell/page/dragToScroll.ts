/** Lets the mouse scroll lists by dragging, as a finger does. Browsers only support the mouse wheel. */

const MIN_DRAG_DISTANCE = 8;
const FRICTION = 0.95;
/** In pixels per frame, like all speeds here. */
const MIN_SPEED = 0.3;
const FRAME_MS = 1000 / 60;

type Axis = 'scrollLeft' | 'scrollTop';

function canScroll(element: Element, axis: Axis): boolean {
  const { overflowX, overflowY } = getComputedStyle(element);
  return axis === 'scrollLeft'
    ? /auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth
    : /auto|scroll/.test(overflowY) && element.scrollHeight > element.clientHeight;
}

function findScrollable(from: Element, axis: Axis): HTMLElement | undefined {
  for (let element: Element | null = from; element; element = element.parentElement)
    if (element instanceof HTMLElement && canScroll(element, axis)) return element;
  return undefined;
}

let animationFrame = 0;
let stopSliding = () => {};

function slide(list: HTMLElement, axis: Axis, initialSpeed: number, onEnd: () => void): void {
  let speed = initialSpeed;
  stopSliding = () => {
    cancelAnimationFrame(animationFrame);
    stopSliding = () => {};
    onEnd();
  };
  const step = () => {
    const previousOffset = list[axis];
    list[axis] -= speed;
    speed *= FRICTION;
    if (Math.abs(speed) < MIN_SPEED || list[axis] === previousOffset) stopSliding();
    else animationFrame = requestAnimationFrame(step);
  };
  step();
}

const cancelEvent = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

function startDrag(start: PointerEvent): void {
  const { target } = start;
  if (start.pointerType !== 'mouse' || start.button !== 0 || !(target instanceof Element)) return;
  stopSliding();
  if (target.closest('input, textarea, iframe, canvas')) return;
  let list: HTMLElement | undefined;
  let axis: Axis = 'scrollTop';
  let lastMove = { position: 0, time: 0 };
  let speed = 0;
  let snapType = '';

  const handleMove = (event: PointerEvent) => {
    const [dx, dy] = [event.clientX - start.clientX, event.clientY - start.clientY];
    if (!list) {
      if (Math.hypot(dx, dy) < MIN_DRAG_DISTANCE) return;
      axis = Math.abs(dx) > Math.abs(dy) ? 'scrollLeft' : 'scrollTop';
      list = findScrollable(target, axis);
      if (!list) return removeListeners();
      snapType = list.style.scrollSnapType;
      list.style.scrollSnapType = 'none';
      lastMove = {
        position: axis === 'scrollLeft' ? start.clientX : start.clientY,
        time: start.timeStamp,
      };
    }
    const position = axis === 'scrollLeft' ? event.clientX : event.clientY;
    list[axis] -= position - lastMove.position;
    const elapsedMs = Math.max(1, event.timeStamp - lastMove.time);
    speed = 0.6 * speed + (0.4 * FRAME_MS * (position - lastMove.position)) / elapsedMs;
    lastMove = { position, time: event.timeStamp };
  };
  const removeListeners = () => {
    removeEventListener('pointermove', handleMove);
    removeEventListener('pointerup', handleRelease);
    removeEventListener('pointercancel', handleRelease);
  };
  const handleRelease = ({ timeStamp }: PointerEvent) => {
    removeListeners();
    const dragged = list;
    if (!dragged) return;
    // The browser fires a click at the end of the drag, which must not press a button.
    addEventListener('click', cancelEvent, { capture: true, once: true });
    setTimeout(() => removeEventListener('click', cancelEvent, true));
    const hasRested = timeStamp - lastMove.time > 80;
    slide(dragged, axis, hasRested ? 0 : speed, () => {
      dragged.style.scrollSnapType = snapType;
    });
  };
  addEventListener('pointermove', handleMove);
  addEventListener('pointerup', handleRelease);
  addEventListener('pointercancel', handleRelease);
}

document.addEventListener('pointerdown', startDrag, true);
document.addEventListener('dragstart', (event) => event.preventDefault());
