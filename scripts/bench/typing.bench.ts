import { withApp } from './app.ts';
import { type Bench, median } from './bench.ts';

const SENTENCE = 'Annem bana KİTABI veriyor yarın parktayız';

/**
 * Measures how long it takes to find the cards for a typed sentence. The first search after the
 * start also reads the forms of all words.
 */
const bench: Bench = () =>
  withApp(async ({ TurkishEngine, textToCardArray }) => {
    const engine = new TurkishEngine();
    const cards = await engine.getCards();
    const measure = () => {
      const start = performance.now();
      const items = textToCardArray(cards, SENTENCE, engine);
      const elapsed = performance.now() - start;
      if (items?.[2]?.type !== 'grammar') throw new Error('the form "kitabı" was not found');
      return elapsed;
    };
    const firstTime = measure();
    const medianTime = median(Array.from({ length: 50 }, measure));
    return [
      {
        name: 'look up six typed Turkish words',
        measured: `${medianTime.toFixed(3)} ms`,
        aim: 'below 5 ms',
      },
      {
        name: 'the same, the first time',
        measured: `${firstTime.toFixed(1)} ms`,
        aim: 'as short as possible',
      },
    ];
  });

export default bench;
