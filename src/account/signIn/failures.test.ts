import { expect, test } from 'vitest';
import { failureCode, isCancelled } from '#common/failure.ts';
import { getSuggestedProvider, loginMessage, registrationMessage } from './failures.ts';

test.each([
  ["don't match, networkError", 'boarding.wrongEmail'],
  ['networkError', 'boarding.noInternetError'],
  ['Network request failed', 'boarding.noInternetError'],
  ['registered with a provider, try facebook', 'boarding.emailNotAvailable'],
  ['internal error', 'boarding.generalFailLoginMessage'],
])('explains the login error "%s" with %s', (failure, message) => {
  expect(loginMessage(failure)).toBe(message);
});

test.each([
  '14 UNAVAILABLE: No connection established',
  'rpc error: code = Unavailable desc = transport is closing',
  'rpc error: code = DeadlineExceeded desc = context deadline exceeded',
])('reports a missing internet connection for the error "%s"', (text) => {
  const failure = Object.assign(new Error(text), { code: 'EUNSPECIFIED' });
  expect(loginMessage(failureCode(failure))).toBe('boarding.noInternetError');
});

test.each([
  ['Sign in action cancelled', 'EUNSPECIFIED'],
  ['Error not specified.', 'SIGN_IN_CANCELLED'],
])('treats the error "%s" with the code %s as a cancelled sign-in', (text, code) => {
  expect(isCancelled(Object.assign(new Error(text), { code }))).toBe(true);
});

test('offers Google first when an error names several providers', () => {
  expect(getSuggestedProvider('try apple or try google')).toBe('google');
});

test.each([
  ['email not available, networkError', /accountInUse$/],
  ['Network request failed', /connectionError$/],
  ['internal error', /oops$/],
])('explains the registration error "%s" with the title %s', (failure, title) => {
  expect(registrationMessage(failure).title).toMatch(title);
});
