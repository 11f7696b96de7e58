export type Logger = Record<'info' | 'log' | 'warn' | 'error', (...words: unknown[]) => void>;

/** Creates a logger that begins each line with `[name]`. */
export function createLogger(name: string): Logger {
  const prefix = `[${name}]`;
  return {
    info: (...words) => console.info(prefix, ...words),
    log: (...words) => console.log(prefix, ...words),
    warn: (...words) => console.warn(prefix, ...words),
    error: (...words) => console.error(prefix, ...words),
  };
}
