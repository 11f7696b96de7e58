import { recordCall } from '../modules/bridge.ts';
import { frame } from '../modules/frame.ts';

const handlers: Array<() => boolean | null | undefined> = [];

export const BackHandler = {
  addEventListener(_event: 'hardwareBackPress', handler: () => boolean | null | undefined) {
    handlers.push(handler);
    return {
      remove() {
        const index = handlers.indexOf(handler);
        if (index >= 0) handlers.splice(index, 1);
      },
    };
  },
  exitApp() {
    recordCall('system', 'the app was left');
    frame()?.appExited();
  },
};

/** Calls the handlers, the newest first, until one returns true. If none does, the app closes. */
export function pressBack(): void {
  for (const handler of [...handlers].reverse()) if (handler()) return;
  BackHandler.exitApp();
}
