import { fromBase64 } from '#messages/base64.ts';
import { fromUtf8 } from '#messages/text.ts';

/** Returns the claims of a JWT, ours or a sign-in provider's. Throws if they can't be read. */
export function readClaims<T extends object>(token: string): Partial<T> {
  const payload = token.split('.')[1]?.replace(/=+$/, '').replace(/-/g, '+').replace(/_/g, '/');
  if (!payload) throw new Error('the token has no claims');
  const text = fromUtf8(fromBase64(payload.padEnd(Math.ceil(payload.length / 4) * 4, '=')));
  let claims: unknown;
  try {
    claims = JSON.parse(text);
  } catch {
    // Don't pass on the parser's error: it quotes the token's content, which must not be logged.
    throw new Error('the claims of the token are not valid JSON');
  }
  if (typeof claims !== 'object' || claims === null || Array.isArray(claims))
    throw new Error('the claims of the token are not an object');
  return claims;
}
