import { existsSync, readFileSync, rmSync } from 'node:fs';
import { bundleBoth } from './bundle.mjs';
import { findChromium } from './chromium.mjs';
import { fail, prepare, root, run } from './prepare.mjs';

prepare();
const CHROMIUM = findChromium();

function step(title, command, args, env) {
  console.log(`\n== ${title}`);
  const { ok } = run(command, args, { show: true, env });
  if (!ok) failed.push(title);
}

const failed = [];
const counts = { passed: 0, failed: 0 };

function tests(title, config) {
  const report = `${root}build/${title}.json`;
  rmSync(report, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
  step(title, 'npx', ['vitest', 'run', '--config', config, ...reporters], { CHROMIUM });
  if (!existsSync(report)) return;
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'));
  counts.passed += numPassedTests;
  counts.failed += numFailedTests;
}

step('Format and lint', 'npx', ['biome', 'check', '.']);
step('Types', 'npx', ['tsc']);
tests('tests', 'vitest.config.ts');
console.log('\n== Phone bundles');
bundleBoth();
tests('phone', 'tests/phone/vitest.config.ts');
tests('journeys', 'tests/journeys/vitest.config.ts');

console.log(`\nTests: ${counts.passed} passed, ${counts.failed} failed`);
if (failed.length) fail(`Failed: ${failed.join(', ')}`);
if (!counts.passed) fail('No test ran.');
