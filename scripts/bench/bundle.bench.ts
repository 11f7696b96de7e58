import { bundle } from '../bundle.mjs';
import type { Bench } from './bench.ts';

const bench: Bench = () => [
  {
    name: 'the app as Hermes bytecode',
    measured: bundle('android').bytecode,
    aim: 'as small as it can be',
  },
];

export default bench;
