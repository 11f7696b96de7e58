import { readFileSync } from 'node:fs';
import { withApp } from './app.ts';
import { type Bench, compare } from './bench.ts';

const read = (file: string) =>
  readFileSync(new URL(`../../src/assets/packaged/aac/languages/${file}`, import.meta.url));

/** A board that this phone has had before, up to the moment when it can be drawn. */
const bench: Bench = () =>
  withApp(async ({ startBoard, store, setBlob, AACUser, BoardList, CardList, PageList }) => {
    const id = 'child';
    store.dispatch({ type: 'CommonChildrenSelect', child: { id } as never });
    setBlob(`AAC:${id}`, AACUser.create({ id, revision: 1 }), AACUser);
    const decode = () => {
      BoardList.decode(read('en/boards'));
      PageList.decode(read('en/pages'));
      CardList.decode(read('cards'));
    };
    return compare('start a board from the cache', startBoard, [
      { name: 'reading and decoding its words and pages', work: decode, aim: '1.3' },
    ]);
  });

export default bench;
