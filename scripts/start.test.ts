import { spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';

test.each([
  ['--help', 0, '--data FOLDER'],
  ['--prot=1', 1, "Unknown option '--prot'"],
  ['--port=many', 1, '"many" is not a port'],
])('responds to "npm start -- %s" without installed packages', (option, status, text) => {
  const checkout = mkdtempSync(join(tmpdir(), 'checkout-'));
  for (const file of ['start', 'options', 'prepare'])
    cpSync(`scripts/${file}.mjs`, join(checkout, 'scripts', `${file}.mjs`));
  const script = join(checkout, 'scripts/start.mjs');
  const result = spawnSync(process.execPath, [script, option], { encoding: 'utf8' });
  rmSync(checkout, { recursive: true });
  expect(result.stdout + result.stderr).toContain(text);
  expect(result.status).toBe(status);
});
