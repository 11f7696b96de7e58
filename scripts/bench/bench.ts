import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

export interface Row {
  name: string;
  /** Value with its unit, such as "12.1 ms" or "7 calls". */
  measured: string;
  comparedWith?: string;
  ratio?: number;
  /** The highest wanted ratio, such as "1.0", or a goal in words. */
  aim?: string;
}

export type Bench = () => Row[] | Promise<Row[]>;

type Work = () => unknown;

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc') as (kind: { type: 'minor' }) => void;

/** Collects the garbage of earlier work first, so that this isn't included in the time. */
const measure = async (work: Work) => {
  collectGarbage({ type: 'minor' });
  const start = performance.now();
  await work();
  return performance.now() - start;
};

export const median = (durations: number[]) =>
  durations.sort((a, b) => a - b)[Math.floor(durations.length / 2)] as number;

/**
 * Compares median times. `work` and its peers run in turns, so that other load on the machine
 * affects all of them.
 */
export async function compare(
  name: string,
  work: Work,
  peers: { name: string; work: Work; aim?: string }[],
  rounds = 60,
): Promise<Row[]> {
  const tasks = [work, ...peers.map((peer) => peer.work)];
  const durationsByTask: number[][] = tasks.map(() => []);
  for (let round = 0; round < rounds; round++) {
    for (const [i, task] of tasks.entries()) durationsByTask[i]?.push(await measure(task));
  }
  // The first quarter of the rounds only warms up.
  const [ownMedian = 0, ...peerMedians] = durationsByTask.map((list) =>
    median(list.slice(rounds / 4)),
  );
  return peers.map((peer, i) => ({
    name,
    measured: `${ownMedian.toFixed(2)} ms`,
    comparedWith: `${peer.name}, ${peerMedians[i]?.toFixed(2)} ms`,
    ratio: ownMedian / (peerMedians[i] as number),
    aim: peer.aim,
  }));
}
