import { ask, shell } from './bridge.ts';
import { emit, ownEvents } from './events.ts';

type Headers = Record<string, string>;

export function grpcModule() {
  const common: Headers = {};
  const { bridge } = shell();
  return {
    connect: (_service: string, _address: string, _insecure: boolean) => {},
    insecureConnections: (_address: string) => {},
    addHeader(name: string, value: string) {
      common[name.toLowerCase()] = value;
    },
    unaryCustomHeader: (
      address: string,
      path: string,
      body: string,
      timeout: number,
      headers: Headers,
    ) => bridge.request('grpc.unary', [address, path, body, timeout, { ...common, ...headers }]),
    serverStream(
      address: string,
      path: string,
      body: string,
      timeout: number,
      headers: Headers,
      streamId: number | string,
    ) {
      bridge
        .request('grpc.stream', [address, path, body, timeout, { ...common, ...headers }, streamId])
        .catch((error: Error) =>
          emit('ServerStreamData', { streamId, done: true, error: error.message }),
        );
    },
    ...ownEvents('ServerStreamData'),
  };
}

export function accountManagerModule() {
  const request =
    (method: string) =>
    (...args: unknown[]) =>
      shell().bridge.request(`accounts.${method}`, args);
  const refresh = request('refreshToken');
  return {
    prepare: request('prepare'),
    getSession: request('getSession'),
    // Blocking, so that a page closed right after a sign-in has kept it.
    saveSession: (session: unknown) => shell().bridge.call('accounts.saveSession', [session]),
    removeAccounts: () => shell().bridge.call('accounts.removeAccounts', []),
    refreshToken(accounts: string, clientID: string) {
      // A refresh that fails still ends: the app waits for this event.
      refresh(accounts, clientID).then(
        (session) => emit('KavuniTokenRefreshed', session),
        () => emit('KavuniTokenRefreshed', {}),
      );
    },
  };
}

export function notificationsModule() {
  const request =
    (method: string) =>
    (...args: unknown[]) =>
      shell().bridge.request(`notifications.${method}`, args);
  const schedule = request('schedule');
  return {
    schedule(notification: { identifier: string; trigger: string }) {
      ask('notification', `${notification.identifier} (${notification.trigger})`, notification);
      return schedule(notification);
    },
    list: request('list'),
    scan: request('scan'),
    cancel: request('cancel'),
  };
}
