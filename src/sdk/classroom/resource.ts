import { expand, type Interceptor } from '#sdk/accounts/requests.ts';
import { fetchText } from '#sdk/fetchText.ts';
import { CLASSROOM } from '#sdk/settings.ts';

/** A document of the API, which passes through as it is. */
export type Json = Record<string, unknown>;

/** One argument for each "{place}" of the path, in the alphabetical order of their names. */
type Places<Path extends string> = Path extends `${string}{${string}}${infer Rest}`
  ? [place?: string, ...Places<Rest>]
  : [];

type Options<Name extends string> = { readonly [Key in Name]?: string | number };

const PLACE = /\{(\w+)\}/g;
const FORM = [
  ['alt', 'json'],
  ['prettyPrint', 'false'],
] as const;

function segment(value = ''): string {
  // Escaped or not, these would lead to another resource.
  if (value === '.' || value === '..') throw new Error(`"${value}" is no id`);
  return encodeURIComponent(value);
}

type Verb = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
type Arguments<V extends Verb, Path extends string, Name extends string> = [
  ...Places<Path>,
  ...(V extends 'GET' | 'DELETE' ? [] : [body?: unknown]),
  ...([Name] extends [never] ? [] : [options?: Options<Name>]),
];

/** A kind of things that the API knows. */
export class Resource {
  constructor(private readonly parent?: { readonly interceptors: readonly Interceptor[] }) {}

  get interceptors(): readonly Interceptor[] {
    return this.parent?.interceptors ?? [];
  }

  /** Takes the path's places, then a body if the verb has one, then the options if it has any. */
  protected operation<V extends Verb, Path extends string, Name extends string = never>(
    verb: V,
    path: Path,
    ...optionNames: Name[]
  ) {
    return async (...given: Arguments<V, Path, Name>): Promise<Json> => {
      const places = Array.from(path.matchAll(PLACE), ([, name = '']) => name).sort();
      const ids = places.map((name, at) => [name, segment(given[at] as string | undefined)]);
      const rest = given.slice(places.length);
      const body = verb === 'GET' || verb === 'DELETE' ? undefined : rest.shift();
      const options = rest[0] as Options<Name> | undefined;
      const query = optionNames.map((name) => [name, options?.[name]] as const);
      return this.send(verb, expand(path, Object.fromEntries(ids)), query, body);
    };
  }

  /** Fails with the API's own error document. */
  private async send(
    method: Verb,
    path: string,
    query: (readonly [name: string, value: string | number | undefined])[],
    body: unknown,
  ): Promise<Json> {
    const address = new URL(CLASSROOM + path);
    for (const [name, value] of [...FORM, ...query])
      if (value !== undefined) address.searchParams.append(name, String(value));
    const headers = { 'Content-Type': 'application/json' };
    for (const interceptor of this.interceptors) interceptor.intercept(headers, address);
    const response = await fetchText(address.toString(), {
      method,
      headers,
      body: JSON.stringify(body),
    });
    const document = JSON.parse(response.text);
    if (!response.ok) throw document;
    return document;
  }
}
