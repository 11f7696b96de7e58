import { expand, type Interceptor } from '#sdk/accounts/requests.ts';
import { fetchText } from '#sdk/fetchText.ts';
import { CLASSROOM } from '#sdk/settings.ts';

/** JSON of the API, returned unchanged. */
type Json = Record<string, unknown>;

/** One argument for each "{name}" in the path, in the alphabetical order of the names. */
type PathArguments<Path extends string> = Path extends `${string}{${string}}${infer Rest}`
  ? [id?: string, ...PathArguments<Rest>]
  : [];

type Options<Name extends string> = { readonly [Key in Name]?: string | number };

const PLACEHOLDER = /\{(\w+)\}/g;
const FORMAT_PARAMETERS = [
  ['alt', 'json'],
  ['prettyPrint', 'false'],
] as const;

function encodeId(value = ''): string {
  // Even when escaped, these would lead to another resource.
  if (value === '.' || value === '..') throw new Error(`"${value}" is not a valid id`);
  return encodeURIComponent(value);
}

type Verb = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
type Arguments<V extends Verb, Path extends string, Name extends string> = [
  ...PathArguments<Path>,
  ...(V extends 'GET' | 'DELETE' ? [] : [body?: unknown]),
  ...([Name] extends [never] ? [] : [options?: Options<Name>]),
];

export class Resource {
  constructor(private readonly parent?: { readonly interceptors: readonly Interceptor[] }) {}

  get interceptors(): readonly Interceptor[] {
    return this.parent?.interceptors ?? [];
  }

  /**
   * Creates a method that sends one kind of request. Its arguments are the ids in the path, in the
   * alphabetical order of their names, then the body unless the verb is GET or DELETE, then the query
   * options if there are any.
   */
  protected operation<V extends Verb, Path extends string, Name extends string = never>(
    verb: V,
    path: Path,
    ...optionNames: Name[]
  ) {
    return async (...args: Arguments<V, Path, Name>): Promise<Json> => {
      const names = Array.from(path.matchAll(PLACEHOLDER), ([, name = '']) => name).sort();
      const ids = names.map((name, index) => [name, encodeId(args[index] as string | undefined)]);
      const otherArgs = args.slice(names.length);
      const body = verb === 'GET' || verb === 'DELETE' ? undefined : otherArgs.shift();
      const options = otherArgs[0] as Options<Name> | undefined;
      const query = optionNames.map((name) => [name, options?.[name]] as const);
      return this.send(verb, expand(path, Object.fromEntries(ids)), query, body);
    };
  }

  /** Throws the JSON of an error response. */
  private async send(
    method: Verb,
    path: string,
    query: (readonly [name: string, value: string | number | undefined])[],
    body: unknown,
  ): Promise<Json> {
    const url = new URL(CLASSROOM + path);
    for (const [name, value] of [...FORMAT_PARAMETERS, ...query])
      if (value !== undefined) url.searchParams.append(name, String(value));
    const headers = { 'Content-Type': 'application/json' };
    for (const interceptor of this.interceptors) interceptor.intercept(headers, url);
    const response = await fetchText(url.toString(), {
      method,
      headers,
      body: JSON.stringify(body),
    });
    const document = JSON.parse(response.text);
    if (!response.ok) throw document;
    return document;
  }
}
