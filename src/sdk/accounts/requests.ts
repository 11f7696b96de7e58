export { GoogleSignin } from '#sdk/native/google.ts';

type Values = Record<string, unknown>;

/**
 * Replaces "{name}" with that property if the only argument is an object; otherwise "{0}", "{1}" with the
 * arguments in their order. Doesn't URL-encode the values. "{{name}}" becomes the text "{name}".
 */
export function expand(template: string, ...args: unknown[]): string {
  const [first] = args;
  const values = (args.length === 1 && typeof first === 'object' && first ? first : args) as Values;
  return template.replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (_match, escaped?: string, name?: string) => {
    if (escaped) return `{${escaped}}`;
    return name && Object.hasOwn(values, name) ? String(values[name] ?? '') : '';
  });
}

export interface Interceptor {
  /** Called before a request is sent. May add headers and change the URL. */
  intercept(headers: Record<string, string>, url: URL): unknown;
}

const interceptors: Interceptor[] = [];

export function addGlobalInterceptor(interceptor: Interceptor): void {
  interceptors.push(interceptor);
}

/** A REST client copies this list when it is created, so it ignores interceptors added later. */
export const getGlobalInterceptors = (): Interceptor[] => interceptors;
