import type { HostResult } from '#sdk/native/host.ts';

export function attempt<T>(operation: () => T): HostResult<T> {
  try {
    return { is_ok: true, value: operation() };
  } catch (error) {
    return { is_ok: false, error: error instanceof Error ? error.message : String(error) };
  }
}
