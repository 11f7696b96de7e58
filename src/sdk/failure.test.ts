import { expect, test } from 'vitest';
import { isRefusedAs } from './failure.ts';

const wrapped = 'rpc error: code = NotFound desc = no such shard';

test.each([
  ['5 NOT_FOUND: no such child', true],
  ['rpc error: code = NotFound desc = no such child', true],
  [`13 INTERNAL: ${wrapped}`, false],
  ['UNAVAILABLE: the resolver says NOT_FOUND', false],
  [`rpc error: code = Internal desc = ${wrapped}`, false],
])('"%s" tells that somebody is not there: %s', (text, isGone) => {
  const failure = Object.assign(new Error(text), { code: 'EUNSPECIFIED' });
  expect(isRefusedAs(failure, 'NOT_FOUND')).toBe(isGone);
});
