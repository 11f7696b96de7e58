import { fromBase64 } from '#messages/base64.ts';
import { fromUtf8 } from '#messages/text.ts';

/** What a signed token (of ours or of a sign-in provider) says. Throws when it cannot be read. */
export function readClaims<T extends object>(token: string): Partial<T> {
  const part = token.split('.')[1]?.replace(/=+$/, '').replace(/-/g, '+').replace(/_/g, '/');
  if (!part) throw new Error('the token has no claims');
  const text = fromUtf8(fromBase64(part.padEnd(Math.ceil(part.length / 4) * 4, '=')));
  let claims: unknown;
  try {
    claims = JSON.parse(text);
  } catch {
    // The parser's own error quotes the token's content, which must not reach a log.
    throw new Error('the claims of the token are no JSON');
  }
  if (typeof claims !== 'object' || claims === null || Array.isArray(claims))
    throw new Error('the claims of the token are no record');
  return claims as Partial<T>;
}
