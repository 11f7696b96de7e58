import { readFileSync } from 'node:fs';
import { withApp } from './app.ts';
import { type Bench, compare } from './bench.ts';

const readAsset = (file: string) =>
  readFileSync(new URL(`../../src/assets/packaged/aac/languages/${file}`, import.meta.url));

/** Measures how long it takes until a cached board can be drawn. */
const bench: Bench = () =>
  withApp(async ({ startBoard, store, setBlob, AACUser, BoardList, CardList, PageList }) => {
    const id = 'child';
    store.dispatch({ type: 'CommonChildrenSelect', child: { id } as never });
    setBlob(`AAC:${id}`, AACUser.create({ id, revision: 1 }), AACUser);
    const decodeAssets = () => {
      BoardList.decode(readAsset('en/boards'));
      PageList.decode(readAsset('en/pages'));
      CardList.decode(readAsset('cards'));
    };
    return compare('start a board from the cache', startBoard, [
      { name: 'reading and decoding its words and pages', work: decodeAssets, aim: '1.3' },
    ]);
  });

export default bench;
