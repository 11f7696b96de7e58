import { ask } from '../modules/bridge.ts';
import { frame } from '../modules/frame.ts';

const handlers: Array<() => boolean | null | undefined> = [];

export const BackHandler = {
  addEventListener(_event: 'hardwareBackPress', handler: () => boolean | null | undefined) {
    handlers.push(handler);
    return {
      remove() {
        const at = handlers.indexOf(handler);
        if (at >= 0) handlers.splice(at, 1);
      },
    };
  },
  exitApp() {
    ask('system', 'the app was left');
    frame()?.left();
  },
};

/** The newest handler that takes the key ends the search, as on a phone. */
export function pressBack(): void {
  for (const handler of [...handlers].reverse()) if (handler()) return;
  BackHandler.exitApp();
}
