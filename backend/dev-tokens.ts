export const connectors = ['google', 'apple', 'facebook', 'corvanta'] as const;
export type Connector = (typeof connectors)[number];

/** What a sign-in provider vouches for. */
export interface ProviderIdentity {
  connector: Connector;
  email: string;
  givenName: string;
  familyName: string;
}

const toBase64Url = (value: unknown) =>
  btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(value))))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replace(/=+$/, '');

function fromBase64Url(text: string): unknown {
  const binary = atob(text.replaceAll('-', '+').replaceAll('_', '/'));
  const bytes = Uint8Array.from(binary, (char) => char.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes));
}

/**
 * A provider token as the shell's sign-in sheet hands it out. It has the three parts of an ID
 * token, since the app reads the claims of Google's, but nobody signs it: only this backend, which
 * listens on loopback alone, takes it.
 */
export function createDevToken({ connector, email, givenName, familyName }: ProviderIdentity) {
  const claims = {
    iss: 'development',
    connector,
    email,
    email_verified: true,
    name: `${givenName} ${familyName}`.trim(),
    given_name: givenName,
    family_name: familyName,
  };
  return `${toBase64Url({ alg: 'none' })}.${toBase64Url(claims)}.development`;
}

/** Nothing when the token is not one of ours, or not for this connector. */
export function readDevToken(token: string, connector: string): ProviderIdentity | undefined {
  try {
    const [, claims, mark] = token.split('.');
    const read = fromBase64Url(claims) as Record<string, unknown>;
    const known = connectors.find((name) => name === connector);
    if (mark !== 'development' || !known || read.connector !== known) return undefined;
    if (typeof read.email !== 'string' || !read.email.includes('@')) return undefined;
    return {
      connector: known,
      email: read.email,
      givenName: String(read.given_name ?? ''),
      familyName: String(read.family_name ?? ''),
    };
  } catch {
    return undefined;
  }
}
