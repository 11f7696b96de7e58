import type { HostResult } from '#sdk/native/host.ts';

export function attempt<T>(work: () => T): HostResult<T> {
  try {
    return { is_ok: true, value: work() };
  } catch (error) {
    return { is_ok: false, error: error instanceof Error ? error.message : String(error) };
  }
}
