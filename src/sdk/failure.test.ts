import { expect, test } from 'vitest';
import { hasStatus } from './failure.ts';

const innerError = 'rpc error: code = NotFound desc = no such shard';

test.each([
  ['5 NOT_FOUND: no such child', true],
  ['rpc error: code = NotFound desc = no such child', true],
  [`13 INTERNAL: ${innerError}`, false],
  ['UNAVAILABLE: the resolver says NOT_FOUND', false],
  [`rpc error: code = Internal desc = ${innerError}`, false],
])('reads the status of "%s" (NOT_FOUND: %s)', (text, isNotFound) => {
  const failure = Object.assign(new Error(text), { code: 'EUNSPECIFIED' });
  expect(hasStatus(failure, 'NOT_FOUND')).toBe(isNotFound);
});
