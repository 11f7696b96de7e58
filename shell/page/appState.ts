type State = 'active' | 'background';
const listeners = new Set<(state: State) => void>();
let isHomePressed = false;

const readState = (): State =>
  isHomePressed || (typeof document !== 'undefined' && document.visibilityState === 'hidden')
    ? 'background'
    : 'active';

let lastState = readState();
function notifyIfChanged() {
  const newState = readState();
  if (newState === lastState) return;
  lastState = newState;
  for (const listener of [...listeners]) listener(newState);
}

if (typeof document !== 'undefined') document.addEventListener('visibilitychange', notifyIfChanged);

export function setHomePressed(pressed: boolean): void {
  isHomePressed = pressed;
  notifyIfChanged();
}

export const AppState = {
  get currentState() {
    return readState();
  },
  addEventListener(type: string, listener: (state: State) => void) {
    if (type === 'change') listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
};
