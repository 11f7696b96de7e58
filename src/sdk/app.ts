import type { Child } from '#messages/generated/apipb/child.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';

/** What the services here need of the app above them. */
export interface App {
  store: {
    getState(): {
      common: { cloud: KavuniServices; child?: Child };
      config: { session?: { profileID: string } };
    };
    dispatch(action: { type: string; [field: string]: unknown }): unknown;
  };
  /** The scope of a signed-in user. */
  userScope: string;
}

let connected: App | undefined;

/** Called once, when the app's store is made. */
export function connectApp(app: App): void {
  connected = app;
}

export function app(): App {
  if (!connected) throw new Error('connectApp was not called');
  return connected;
}
