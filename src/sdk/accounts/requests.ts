export { GoogleSignin } from '#sdk/native/google.ts';

type Values = Record<string, unknown>;

/**
 * Fills the places "{name}", or "{0}" when the values are a list, as they are: encode them before.
 * "{{name}}" stands for the text "{name}".
 */
export function expand(template: string, ...given: unknown[]): string {
  const [first] = given;
  const values = (
    given.length === 1 && typeof first === 'object' && first ? first : given
  ) as Values;
  return template.replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (_place, escaped?: string, name?: string) => {
    if (escaped) return `{${escaped}}`;
    return name && Object.hasOwn(values, name) ? String(values[name] ?? '') : '';
  });
}

export interface Interceptor {
  /** May add headers and change the address before the request goes out. */
  intercept(headers: Record<string, string>, address: URL): unknown;
}

const interceptors: Interceptor[] = [];

export function addGlobalInterceptor(interceptor: Interceptor): void {
  interceptors.push(interceptor);
}

/** REST clients copy the list when they are built. */
export const getGlobalInterceptors = (): Interceptor[] => interceptors;
