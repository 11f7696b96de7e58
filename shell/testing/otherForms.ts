import type { Host, HostAnswer } from '#sdk/native/host.ts';

// What the native side of a real phone may answer where the pretend one answers otherwise.

type Run = (method: string, args: unknown[]) => unknown;

const statusNames: Record<string, string> = {
  DEADLINE_EXCEEDED: 'DeadlineExceeded',
  INVALID_ARGUMENT: 'InvalidArgument',
  NOT_FOUND: 'NotFound',
  PERMISSION_DENIED: 'PermissionDenied',
  UNAUTHENTICATED: 'Unauthenticated',
  UNAVAILABLE: 'Unavailable',
};

export const rewordFailure = (text: string): string =>
  text.replace(
    /^\d+ (\w+): /,
    (_, status) => `rpc error: code = ${statusNames[status] ?? 'Unknown'} desc = `,
  );

/** Failed calls have a code that says nothing, and renewed tokens come without their type. */
export const rewordAnswers =
  (run: Run): Run =>
  async (method, args) => {
    try {
      const answer = await run(method, args);
      return method === 'accounts.refreshToken'
        ? { ...Object(answer), tokentype: undefined }
        : answer;
    } catch (error) {
      const text = rewordFailure((error as Error).message);
      throw Object.assign(new Error(text), { code: 'EUNSPECIFIED' });
    }
  };

/** Successes come with an error, too, an empty one, and bytes as raw buffers. */
export function rewordHost(host: Host): Host {
  const { sqlite } = host;
  const reword = <T>(answer: HostAnswer<T>, noError: '' | null): HostAnswer<T> => ({
    ...answer,
    error: answer.error ?? noError,
  });
  return {
    ...host,
    sqlite: {
      ...sqlite,
      execute: (...call) => reword(sqlite.execute(...call), ''),
      execute_batch: (...call) => reword(sqlite.execute_batch(...call), null),
      query(...call) {
        const answer = sqlite.query(...call);
        const value = answer.value?.map((row) =>
          row.map((cell) => (cell instanceof Uint8Array ? cell.slice().buffer : cell)),
        );
        return reword({ ...answer, value }, null);
      },
    },
  };
}
