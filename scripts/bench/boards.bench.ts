import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { withApp } from './app.ts';
import { type Bench, median } from './bench.ts';

const WORD_COUNT = 20;

/** Measures how long a pressed card takes to update the sentence and to call the speech engine. */
const bench: Bench = () =>
  withApp(async ({ EnglishEngine, store }) => {
    const engine = new EnglishEngine();
    await engine.prepare();
    const cards = await engine.getCards();
    store.dispatch({ type: 'AACSetEngine', engine });
    store.dispatch({ type: 'AACSetCards', cards });
    const verbs = Object.values(cards).filter(({ wordType }) => wordType === WordType.VERB);
    const press = (card = cards.eat) =>
      store.dispatch(engine.pressItem(card, store.getState().aac.inputHistory));

    const durations = verbs.map((verb) => {
      store.dispatch({ type: 'AACInputClear' });
      press(cards.he);
      for (let i = 1; i < WORD_COUNT; i++) press(cards.apple);
      const start = performance.now();
      press(verb);
      return performance.now() - start;
    });
    return [
      {
        name: `press a card after ${WORD_COUNT} words`,
        measured: `${median(durations).toFixed(3)} ms, at most ${durations.at(-1)?.toFixed(3)} ms`,
        aim: 'below 4 ms',
      },
    ];
  });

export default bench;
