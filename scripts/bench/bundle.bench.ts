import { readFileSync, statSync } from 'node:fs';
import { eachMapping, TraceMap } from '@jridgewell/trace-mapping';
import { bundle } from '../bundle.mjs';
import { root } from '../prepare.mjs';
import type { Bench } from './bench.ts';

const SOURCES = {
  boards: /src\/(aac|assets\/symbols)\//,
  speech: /src\/speech\//,
  school: /src\/school\//,
  'child mode': /src\/child\//,
  'family app': /src\/family\//,
};

/** Returns each app's share of the script, in which every module is one line. */
function calculateShares(script: string): [string, number][] {
  const lines = readFileSync(script, 'utf8').split('\n');
  const sourceByLine = new Map<number, string>();
  eachMapping(new TraceMap(readFileSync(`${script}.map`, 'utf8')), ({ generatedLine, source }) => {
    if (source && !sourceByLine.has(generatedLine)) sourceByLine.set(generatedLine, source);
  });
  const total = lines.reduce((sum, { length }) => sum + length, 0);
  return Object.entries(SOURCES).map(([name, sources]) => {
    const ownLines = lines.filter((_, line) => sources.test(sourceByLine.get(line + 1) ?? ''));
    return [name, ownLines.reduce((sum, { length }) => sum + length, 0) / total];
  });
}

const bench: Bench = () => {
  const { bytecode } = bundle('android');
  const script = `${root}build/android/index.bundle`;
  const { size } = statSync(`${script}.hbc`);
  return [
    { name: 'all apps as Hermes bytecode', measured: bytecode, aim: 'as small as possible' },
    ...calculateShares(script).map(([name, share]) => ({
      name: `of this, estimated from the script: ${name}`,
      measured: `${((share * size) / 2 ** 20).toFixed(2)} MB`,
    })),
  ];
};

export default bench;
