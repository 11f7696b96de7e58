const connectors = ['google', 'apple', 'facebook', 'corvanta'] as const;
export type Connector = (typeof connectors)[number];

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
 * Creates the token that the pretend phone's sign-in sheet returns to the app. It has the three
 * parts of an ID token, since the app reads the claims of Google's tokens. It needs no real
 * signature: only this backend accepts it, and other computers can't reach it.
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

/**
 * Returns `undefined` for a token that is not from `createDevToken`, or is for another connector.
 */
export function readDevToken(token: string, connector: string): ProviderIdentity | undefined {
  try {
    const [, claims, signature] = token.split('.');
    const payload = fromBase64Url(claims) as Record<string, unknown>;
    const validConnector = connectors.find((name) => name === connector);
    if (signature !== 'development' || !validConnector || payload.connector !== validConnector)
      return undefined;
    if (typeof payload.email !== 'string' || !payload.email.includes('@')) return undefined;
    return {
      connector: validConnector,
      email: payload.email,
      givenName: String(payload.given_name ?? ''),
      familyName: String(payload.family_name ?? ''),
    };
  } catch {
    return undefined;
  }
}
