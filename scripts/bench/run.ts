/**
 * Runs every *.bench.ts of this folder and prints one table. Times differ from machine to machine,
 * so what counts is the ratio to something else measured in the same run.
 */
import { fork } from 'node:child_process';
import { readdirSync } from 'node:fs';
import type { Bench, Row } from './bench.ts';

const [only = '', child] = process.argv.slice(2);
if (child) {
  const { default: bench } = (await import(`./${only}`)) as { default: Bench };
  process.send?.(await bench());
  process.exit();
}

/** Each file measures in a process of its own, where nobody else has warmed or filled anything. */
const measure = (file: string) =>
  new Promise<Row[]>((resolve, reject) => {
    const process = fork(import.meta.filename, [file, 'child']);
    process.once('message', (rows) => resolve(rows as Row[]));
    process.once('exit', (code) => reject(new Error(`${file} ended with code ${code}`)));
  });

const rows: Row[] = [];
// Editors leave hidden ones.
for (const file of readdirSync(import.meta.dirname).sort())
  if (/^\w.*\.bench\.ts$/.test(file) && file.includes(only)) rows.push(...(await measure(file)));

const heads = ['name', 'measured', 'compared with', 'ratio', 'aim'];
const lines = rows.map((row) => [
  row.name,
  row.measured,
  row.comparedWith ?? '',
  row.ratio?.toFixed(2) ?? '',
  row.aim ?? '',
]);
const widths = heads.map((head, i) =>
  Math.max(head.length, ...lines.map((line) => (line[i] as string).length)),
);
for (const line of [heads, widths.map((width) => '-'.repeat(width)), ...lines]) {
  console.log(
    line
      .map((cell, i) => cell.padEnd(widths[i] as number))
      .join('  ')
      .trimEnd(),
  );
}
