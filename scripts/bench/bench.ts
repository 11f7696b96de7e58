import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

export interface Row {
  name: string;
  /** With its unit: "12.1 ms", "7 calls". */
  measured: string;
  comparedWith?: string;
  ratio?: number;
  /** "1.0" when the ratio should be at most that, else in words. */
  aim?: string;
}

export type Bench = () => Row[] | Promise<Row[]>;

type Work = () => unknown;

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc') as (kind: { type: 'minor' }) => void;

/** With the young heap swept first, so that nobody pays for what another left behind. */
const time = async (work: Work) => {
  collectGarbage({ type: 'minor' });
  const start = performance.now();
  await work();
  return performance.now() - start;
};

export const median = (times: number[]) =>
  times.sort((a, b) => a - b)[Math.floor(times.length / 2)] as number;

/** Median time of `work` against that of each peer; taken in turns, so all meet the same machine. */
export async function compare(
  name: string,
  work: Work,
  peers: { name: string; work: Work; aim?: string }[],
  rounds = 60,
): Promise<Row[]> {
  const all = [work, ...peers.map((peer) => peer.work)];
  const times: number[][] = all.map(() => []);
  for (let round = 0; round < rounds; round++) {
    for (const [i, each] of all.entries()) times[i]?.push(await time(each));
  }
  // the first rounds only warm up
  const [own = 0, ...others] = times.map((list) => median(list.slice(rounds / 4)));
  return peers.map((peer, i) => ({
    name,
    measured: `${own.toFixed(2)} ms`,
    comparedWith: `${peer.name}, ${others[i]?.toFixed(2)} ms`,
    ratio: own / (others[i] as number),
    aim: peer.aim,
  }));
}
