import { expect, test } from 'vitest';
import { failureCode, isCancelled } from '#common/failure.ts';
import { loginMessage, providerToTry, registrationMessage } from './failures.ts';

test.each([
  ["don't match, networkError", 'boarding.wrongEmail'],
  ['networkError', 'boarding.noInternetError'],
  ['Network request failed', 'boarding.noInternetError'],
  ['registered with a provider, try facebook', 'boarding.emailNotAvailable'],
  ['internal error', 'boarding.generalFailLoginMessage'],
])('a login that fails with "%s" says %s', (failure, message) => {
  expect(loginMessage(failure)).toBe(message);
});

test.each([
  '14 UNAVAILABLE: No connection established',
  'rpc error: code = Unavailable desc = transport is closing',
  'rpc error: code = DeadlineExceeded desc = context deadline exceeded',
])('a lost network is told as such when a call fails with "%s"', (text) => {
  const failure = Object.assign(new Error(text), { code: 'EUNSPECIFIED' });
  expect(loginMessage(failureCode(failure))).toBe('boarding.noInternetError');
});

test.each([
  ['Sign in action cancelled', 'EUNSPECIFIED'],
  ['Error not specified.', 'SIGN_IN_CANCELLED'],
])('a dialog that ends with "%s" and the code %s was closed', (text, code) => {
  expect(isCancelled(Object.assign(new Error(text), { code }))).toBe(true);
});

test('of several providers the first in our order is offered', () => {
  expect(providerToTry('try apple or try google')).toBe('google');
});

test.each([
  ['email not available, networkError', /accountInUse$/],
  ['Network request failed', /connectionError$/],
  ['internal error', /oops$/],
])('a registration that fails with "%s" is titled %s', (failure, title) => {
  expect(registrationMessage(failure).title).toMatch(title);
});
