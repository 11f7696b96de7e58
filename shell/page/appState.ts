type State = 'active' | 'background';
const listeners = new Set<(state: State) => void>();
let pressedHome = false;

const current = (): State =>
  pressedHome || (typeof document !== 'undefined' && document.visibilityState === 'hidden')
    ? 'background'
    : 'active';

let last = current();
function check() {
  const now = current();
  if (now === last) return;
  last = now;
  for (const listener of [...listeners]) listener(now);
}

if (typeof document !== 'undefined') document.addEventListener('visibilitychange', check);

export function setHomePressed(pressed: boolean): void {
  pressedHome = pressed;
  check();
}

export const AppState = {
  isAvailable: true,
  get currentState() {
    return current();
  },
  addEventListener(type: string, listener: (state: State) => void) {
    if (type === 'change') listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
};
