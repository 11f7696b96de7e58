import { expect, test } from 'vitest';
import { getValidation, validateEmail, validatePassword } from './validators.ts';

const letters = (count: number) => 'a'.repeat(count);
/** 254 characters: a local part of 64, labels of up to 63. */
const longest = `${letters(64)}@${letters(63)}.${letters(63)}.${letters(57)}.com`;

test.each([
  ['parent@example.com', true],
  [longest, true],
  [longest.replace('.com', '.comm'), false],
  [`${letters(64)}@example.com`, true],
  [`${letters(65)}@example.com`, false],
  [`a@${letters(63)}.com`, true],
  [`a@${letters(64)}.com`, false],
  ['a`b@example.com', true],
  ['`ab@example.com', false],
  ['first.last@example.com', true],
  ['.last@example.com', false],
  ['first.@example.com', false],
  ['first..last@example.com', false],
  ['a@example', false],
  ['a@example.c', false],
  ['a@example.1com', false],
  ['a@my-family.co.uk', true],
  ['a b@example.com', false],
  ['', false],
])('accepts only valid e-mail addresses: "%s", accepted: %s', (email, isAccepted) => {
  expect(validateEmail(email)).toBe(isAccepted);
});

test('rejects a long invalid e-mail address without slow backtracking', () => {
  const cpuBefore = process.cpuUsage();
  expect(validateEmail(`a@${letters(240)}!`)).toBe(false);
  expect(process.cpuUsage(cpuBefore).user / 1000).toBeLessThan(500);
});

test('accepts passwords of at least six characters', () => {
  expect([letters(5), letters(6), 123456, undefined].map(validatePassword)).toEqual([
    false,
    true,
    false,
    false,
  ]);
  expect(getValidation('nobody', letters(6))).toBe(false);
});
