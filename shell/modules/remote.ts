import { recordCall, shell } from './bridge.ts';
import { emit, moduleEvents } from './events.ts';

type Headers = Record<string, string>;

export function grpcModule() {
  const commonHeaders: Headers = {};
  const { bridge } = shell();
  return {
    connect: (_service: string, _address: string, _insecure: boolean) => {},
    insecureConnections: (_address: string) => {},
    addHeader(name: string, value: string) {
      commonHeaders[name.toLowerCase()] = value;
    },
    unaryCustomHeader: (
      address: string,
      path: string,
      body: string,
      timeout: number,
      headers: Headers,
    ) =>
      bridge.request('grpc.unary', [
        address,
        path,
        body,
        timeout,
        { ...commonHeaders, ...headers },
      ]),
    serverStream(
      address: string,
      path: string,
      body: string,
      timeout: number,
      headers: Headers,
      streamId: number | string,
    ) {
      bridge
        .request('grpc.stream', [
          address,
          path,
          body,
          timeout,
          { ...commonHeaders, ...headers },
          streamId,
        ])
        .catch((error: Error) =>
          emit('ServerStreamData', { streamId, done: true, error: error.message }),
        );
    },
    ...moduleEvents('ServerStreamData'),
  };
}

export function accountManagerModule() {
  const remoteMethod =
    (method: string) =>
    (...args: unknown[]) =>
      shell().bridge.request(`accounts.${method}`, args);
  const refresh = remoteMethod('refreshToken');
  return {
    prepare: remoteMethod('prepare'),
    getSession: remoteMethod('getSession'),
    // Synchronous, so that the session is saved even if the page closes right after the sign-in.
    saveSession: (session: unknown) => shell().bridge.call('accounts.saveSession', [session]),
    removeAccounts: () => shell().bridge.call('accounts.removeAccounts', []),
    refreshToken(accounts: string, clientID: string) {
      // Emit the event after a failure too, since the app waits for it.
      refresh(accounts, clientID).then(
        (session) => emit('KavuniTokenRefreshed', session),
        () => emit('KavuniTokenRefreshed', {}),
      );
    },
  };
}

export function notificationsModule() {
  const remoteMethod =
    (method: string) =>
    (...args: unknown[]) =>
      shell().bridge.request(`notifications.${method}`, args);
  const schedule = remoteMethod('schedule');
  return {
    schedule(notification: { identifier: string; trigger: string }) {
      recordCall(
        'notification',
        `${notification.identifier} (${notification.trigger})`,
        notification,
      );
      return schedule(notification);
    },
    list: remoteMethod('list'),
    scan: remoteMethod('scan'),
    cancel: remoteMethod('cancel'),
  };
}
