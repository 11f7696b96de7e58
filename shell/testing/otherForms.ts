import type { Host, HostResponse } from '#sdk/native/host.ts';

// Real phones may return results in other formats than the pretend phone. These functions convert them.

type CallService = (method: string, args: unknown[]) => unknown;

const statusNames: Record<string, string> = {
  DEADLINE_EXCEEDED: 'DeadlineExceeded',
  INVALID_ARGUMENT: 'InvalidArgument',
  NOT_FOUND: 'NotFound',
  PERMISSION_DENIED: 'PermissionDenied',
  UNAUTHENTICATED: 'Unauthenticated',
  UNAVAILABLE: 'Unavailable',
};

export const reformatError = (message: string): string =>
  message.replace(
    /^\d+ (\w+): /,
    (_, status) => `rpc error: code = ${statusNames[status] ?? 'Unknown'} desc = `,
  );

/** Gives all errors the same code, and omits the type of renewed tokens. */
export const reformatResults =
  (callService: CallService): CallService =>
  async (method, args) => {
    try {
      const result = await callService(method, args);
      return method === 'accounts.refreshToken'
        ? { ...Object(result), tokentype: undefined }
        : result;
    } catch (error) {
      const message = reformatError((error as Error).message);
      throw Object.assign(new Error(message), { code: 'EUNSPECIFIED' });
    }
  };

/** Adds an empty `error` to successful database results, and returns bytes as `ArrayBuffer`. */
export function reformatHost(host: Host): Host {
  const { sqlite } = host;
  const addError = <T>(result: HostResponse<T>, noError: '' | null): HostResponse<T> => ({
    ...result,
    error: result.error ?? noError,
  });
  return {
    ...host,
    sqlite: {
      ...sqlite,
      execute: (...call) => addError(sqlite.execute(...call), ''),
      execute_batch: (...call) => addError(sqlite.execute_batch(...call), null),
      query(...call) {
        const result = sqlite.query(...call);
        const value = result.value?.map((row) =>
          row.map((cell) => (cell instanceof Uint8Array ? cell.slice().buffer : cell)),
        );
        return addError({ ...result, value }, null);
      },
    },
  };
}
