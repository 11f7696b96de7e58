import { randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const derive = promisify<string, Buffer, number, ScryptOptions, Buffer>(scrypt);
const cost = 2 ** 14;
const keyLength = 32;

const keyOf = (password: string, salt: Buffer, N: number) =>
  derive(password.normalize('NFKC'), salt, keyLength, { N, r: 8, p: 1, maxmem: 256 * N * 8 });

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  const key = await keyOf(password, salt, cost);
  return ['scrypt', cost, salt.toString('base64url'), key.toString('base64url')].join('$');
}

export async function checkPassword(password: string, hash: string) {
  const [, N, salt, key] = hash.split('$');
  const expected = Buffer.from(key, 'base64url');
  return timingSafeEqual(
    await keyOf(password, Buffer.from(salt, 'base64url'), Number(N)),
    expected,
  );
}
