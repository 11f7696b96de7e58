type Logger = Record<'info' | 'log' | 'warn' | 'error', (...words: unknown[]) => void>;

export function createLogger(name: string): Logger {
  const prefix = `[${name}]`;
  return {
    info: (...words) => console.info(prefix, ...words),
    log: (...words) => console.log(prefix, ...words),
    warn: (...words) => console.warn(prefix, ...words),
    error: (...words) => console.error(prefix, ...words),
  };
}
