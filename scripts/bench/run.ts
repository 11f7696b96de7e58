/**
 * Runs every *.bench.ts of this folder and prints one table. Times differ from machine to machine,
 * so what counts is the ratio to something else measured in the same run.
 */
import { readdirSync } from 'node:fs';
import type { Bench, Row } from './bench.ts';

const rows: Row[] = [];
const only = process.argv[2] ?? '';
for (const file of readdirSync(import.meta.dirname).sort()) {
  if (!file.endsWith('.bench.ts') || !file.includes(only)) continue;
  const { default: bench } = (await import(`./${file}`)) as { default: Bench };
  rows.push(...(await bench()));
}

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
