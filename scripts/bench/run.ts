/**
 * Runs the *.bench.ts files of this folder and prints one table. `npm run bench -- speech` runs only
 * those with "speech" in their names. Times depend on the machine, so compare the ratios: both of
 * their values are measured in the same run.
 */
import { fork } from 'node:child_process';
import { readdirSync } from 'node:fs';
import type { Bench, Row } from './bench.ts';

const [fileName = '', childFlag] = process.argv.slice(2);
if (childFlag) {
  const { default: bench } = (await import(`./${fileName}`)) as { default: Bench };
  process.send?.(await bench());
  process.exit();
}

/** Runs a file in a new process, so that it finds no warm code or data of other benchmarks. */
const runInProcess = (file: string) =>
  new Promise<Row[]>((resolve, reject) => {
    const process = fork(import.meta.filename, [file, 'child']);
    process.once('message', (rows) => resolve(rows as Row[]));
    process.once('exit', (code) => reject(new Error(`${file} ended with code ${code}`)));
  });

const rows: Row[] = [];
// Skips hidden files, which some editors leave behind.
for (const file of readdirSync(import.meta.dirname).sort())
  if (/^\w.*\.bench\.ts$/.test(file) && file.includes(fileName))
    rows.push(...(await runInProcess(file)));

const headings = ['name', 'measured', 'compared with', 'ratio', 'aim'];
const lines = rows.map((row) => [
  row.name,
  row.measured,
  row.comparedWith ?? '',
  row.ratio?.toFixed(2) ?? '',
  row.aim ?? '',
]);
const widths = headings.map((head, i) =>
  Math.max(head.length, ...lines.map((line) => (line[i] as string).length)),
);
for (const line of [headings, widths.map((width) => '-'.repeat(width)), ...lines]) {
  console.log(
    line
      .map((cell, i) => cell.padEnd(widths[i] as number))
      .join('  ')
      .trimEnd(),
  );
}
