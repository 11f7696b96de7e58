import { expect, test } from 'vitest';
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
