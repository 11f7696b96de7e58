import { randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const scryptAsync = promisify<string, Buffer, number, ScryptOptions, Buffer>(scrypt);
const SCRYPT_COST = 2 ** 14;
const KEY_BYTES = 32;

const deriveKey = (password: string, salt: Buffer, N: number) =>
  scryptAsync(password.normalize('NFKC'), salt, KEY_BYTES, { N, r: 8, p: 1, maxmem: 256 * N * 8 });

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  const key = await deriveKey(password, salt, SCRYPT_COST);
  return ['scrypt', SCRYPT_COST, salt.toString('base64url'), key.toString('base64url')].join('$');
}

export async function checkPassword(password: string, hash: string) {
  const [, N, salt, key] = hash.split('$');
  const expected = Buffer.from(key, 'base64url');
  return timingSafeEqual(
    await deriveKey(password, Buffer.from(salt, 'base64url'), Number(N)),
    expected,
  );
}
