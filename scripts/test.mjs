import { existsSync, readFileSync, rmSync } from 'node:fs';
import { bundleBoth } from './bundle.mjs';
import { findChromium } from './chromium.mjs';
import { fail, prepare, root, run } from './prepare.mjs';

prepare();
const CHROMIUM = findChromium();

function runStep(title, command, args, env) {
  console.log(`\n== ${title}`);
  const { ok } = run(command, args, { show: true, env });
  if (!ok) failedSteps.push(title);
}

const failedSteps = [];
const counts = { passed: 0, failed: 0 };

function runTests(title, config) {
  const report = `${root}build/${title}.json`;
  rmSync(report, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
  runStep(title, 'npx', ['vitest', 'run', '--config', config, ...reporters], { CHROMIUM });
  if (!existsSync(report)) return;
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'));
  counts.passed += numPassedTests;
  counts.failed += numFailedTests;
}

runStep('Format and lint', 'npm', ['run', '--silent', 'lint']);
runStep('Types', 'npm', ['run', '--silent', 'types']);
runTests('tests', 'vitest.config.ts');
console.log('\n== Phone bundles');
bundleBoth();
runTests('phone', 'tests/phone/vitest.config.ts');
runTests('journeys', 'tests/journeys/vitest.config.ts');

console.log(`\nTests: ${counts.passed} passed, ${counts.failed} failed`);
if (failedSteps.length) fail(`Failed: ${failedSteps.join(', ')}`);
if (!counts.passed) fail('No test ran.');
