import { at, clipped, faded, path } from '../../assets-src/pictures/draw.mjs';
import { pieceOutline } from '../../assets-src/pictures/puzzlePiece.mjs';
import { glow, meadow, picture } from '../engine/art.ts';
import { cell, parts, shuffled } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { speak, start } from '../engine/runner.ts';
import { type Area, add, backdrop, leaveAll, Sprite } from '../engine/stage.ts';
import { bringHome } from '../engine/touch.ts';
import { help, nameOf, type Thing } from '../engine/words.ts';

const ROUNDS = 3;
/** Side of a piece in the picture's own units. */
const SIDE = 100;

const forms: Record<string, [columns: number, rows: number]> = {
  2: [2, 1],
  4: [2, 2],
  6: [3, 2],
  9: [3, 3],
};

/** Big friends on a meadow; each piece shows enough of them to know where it belongs. */
const scenes: Thing[] = ['cow', 'elephant', 'cat', 'duck', 'sheep', 'butterfly', 'frog', 'pig'];
const scene = (thing: Thing, width: number, height: number) =>
  at(0, 0, 0.34, meadow({ width: width / 0.34, height: height / 0.34, isWide: width > height })) +
  at(width / 2, height * 0.54, Math.min(width, height) / 132, picture(thing));

const regions = parts(0.56);

export default game(ROUNDS, async () => {
  backdrop(glow('#b78cf5'));
  const [columns, rows] = forms[String(start.settings.pieces)] ?? forms[4];
  const [width, height] = [columns * SIDE, rows * SIDE];
  const board = (area: Area) => {
    const [region] = regions(area);
    const side = Math.min((region.width - 20) / columns, (region.height - 20) / rows);
    return { x: region.x + region.width / 2, y: region.y + region.height / 2, side };
  };
  void help(
    'Put the picture together|Resmi tamamla|Reconstitue l’image|Setze das Bild zusammen|Completa la imagen',
  );
  const things = shuffled(scenes);
  for (let round = 0; round < ROUNDS; round++) {
    const art = scene(things[round], width, height);
    const faint = new Sprite(
      at(
        -width / 2,
        -height / 2,
        1,
        path(`M-4 -4H${width + 4}V${height + 4}H-4Z`, '#ffffff', {
          stroke: '#ffffff',
          'stroke-width': 8,
          'stroke-linejoin': 'round',
        }) + faded(0.34, clipped(`board${round}`, path(`M0 0H${width}V${height}H0Z`, '#fff'), art)),
      ),
      (area) => {
        const { x, y, side } = board(area);
        return { x, y, size: side };
      },
      SIDE / 2,
    ).look('quiet');
    const places = Array.from({ length: columns * rows }, (_, i) => [
      i % columns,
      Math.floor(i / columns),
    ]);
    // A knob on one side is a notch on its neighbour's.
    const knob = (column: number, row: number) => ((column + row) % 2 ? 1 : -1);
    const pieceArt = ([column, row]: number[]) => {
      const sides = [
        row ? -knob(column, row - 1) : 0,
        column < columns - 1 ? knob(column, row) : 0,
        row < rows - 1 ? knob(column, row) : 0,
        column ? -knob(column - 1, row) : 0,
      ];
      const outline = pieceOutline(column * SIDE, row * SIDE, SIDE, sides);
      return at(
        -(column + 0.5) * SIDE,
        -(row + 0.5) * SIDE,
        1,
        clipped(`piece${round}-${column}-${row}`, path(outline, '#fff'), art) +
          path(outline, 'none', {
            stroke: '#ffffff',
            'stroke-width': 3,
            'stroke-linejoin': 'round',
          }),
      );
    };
    const homes = places.map(([column, row]) =>
      new Sprite('', (area) => {
        const { x, y, side } = board(area);
        return {
          x: x + (column - (columns - 1) / 2) * side,
          y: y + (row - (rows - 1) / 2) * side,
          size: side,
        };
      }).look('quiet'),
    );
    const order = shuffled(places);
    const pieces = order.map((place, i) =>
      add(
        pieceArt(place),
        cell(i, order.length, (area) => regions(area)[1], 0.72, 230),
        SIDE / 2,
      ),
    );
    await bringHome({
      pieces,
      targets: homes,
      fits: (piece, home) => order[pieces.indexOf(piece)] === places[homes.indexOf(home)],
    });
    await Promise.all([
      ...pieces.map((piece) => piece.play('hop', 700)),
      speak(nameOf(things[round])),
    ]);
    await star();
    await leaveAll([...pieces, ...homes, faint]);
  }
});
