import { withApp } from './app.ts';
import { type Bench, median } from './bench.ts';

const SENTENCE = 'Annem bana KİTABI veriyor yarın parktayız';

/** A typed sentence finds its cards. The first one after the start reads every word's forms. */
const bench: Bench = () =>
  withApp(async ({ TurkishEngine, textToCardArray }) => {
    const engine = new TurkishEngine();
    const cards = await engine.getCards();
    const time = () => {
      const start = performance.now();
      const items = textToCardArray(cards, SENTENCE, engine);
      const length = performance.now() - start;
      if (items?.[2]?.type !== 'grammar') throw new Error('the form "kitabı" was not found');
      return length;
    };
    const first = time();
    const next = median(Array.from({ length: 50 }, time));
    return [
      {
        name: 'look up six typed Turkish words',
        measured: `${next.toFixed(3)} ms`,
        aim: 'below 5 ms',
      },
      {
        name: 'the same, the first time',
        measured: `${first.toFixed(1)} ms`,
        aim: 'as short as it can be',
      },
    ];
  });

export default bench;
