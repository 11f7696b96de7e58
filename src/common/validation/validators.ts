import { isoLangs } from './isoLangs.ts';
import { wellKnownDomains } from './mailDomains.ts';

export { isoLangs };

const EMAIL_PATTERN =
  /^[-!#$%&'*+/=?^_{|}~\dA-Za-z](\.?[-!#$%&'*+/=?^_`{|}~\dA-Za-z])*@[\dA-Za-z](-?\.?[\dA-Za-z])*\.[A-Za-z](-?[\dA-Za-z])+$/;

export function validateEmail(email: string | undefined): boolean {
  // Check the length first: the pattern is slow on long texts.
  if (!email || email.length > 254 || !EMAIL_PATTERN.test(email)) return false;
  const [local = '', domain = ''] = email.split('@');
  return local.length <= 64 && domain.split('.').every((label) => label.length <= 63);
}

export const validatePassword = (password: unknown): boolean =>
  typeof password === 'string' && password.length >= 6;

export const getValidation = (email: string, password: unknown): boolean =>
  validateEmail(email) && validatePassword(password);

export const padStart = (text: string, length: number, fill = ' '): string =>
  text.padStart(length, fill || ' ');

export const codeToNativeName = (code: string): string =>
  isoLangs.find((language) => language.code === code)?.nativeName ?? 'Unknown';

export const isWellKnownDomain = (email: string): boolean =>
  wellKnownDomains.has(email.split('@')[1] ?? '');
