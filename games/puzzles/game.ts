import { at, clipped, faded, path } from '../../assets-src/pictures/draw.mjs';
import { pieceOutline } from '../../assets-src/pictures/puzzlePiece.mjs';
import { glow, meadow, picture } from '../engine/art.ts';
import { gridPlace, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, speak } from '../engine/runner.ts';
import { type Area, addSprite, removeAll, Sprite, setBackdrop } from '../engine/stage.ts';
import { dragToTargets } from '../engine/touch.ts';
import { nameOf, sayHelp, type Thing } from '../engine/words.ts';

const ROUNDS = 3;
/** Side of a piece in the units of the SVG picture. */
const PIECE_SIDE = 100;

const grids: Record<string, [columns: number, rows: number]> = {
  2: [2, 1],
  4: [2, 2],
  6: [3, 2],
  9: [3, 3],
};

/** These animals fill the puzzle, so that every piece shows enough to find its place. */
const animals: Thing[] = ['cow', 'elephant', 'cat', 'duck', 'sheep', 'butterfly', 'frog', 'pig'];
const sceneArt = (thing: Thing, width: number, height: number) =>
  at(0, 0, 0.34, meadow({ width: width / 0.34, height: height / 0.34, isWide: width > height })) +
  at(width / 2, height * 0.54, Math.min(width, height) / 132, picture(thing));

const regions = splitPage(0.56);

export default defineGame(ROUNDS, async () => {
  setBackdrop(glow('#b78cf5'));
  const [columns, rows] = grids[String(gameStart.settings.pieces)] ?? grids[4];
  const [width, height] = [columns * PIECE_SIDE, rows * PIECE_SIDE];
  const board = (area: Area) => {
    const [region] = regions(area);
    const side = Math.min((region.width - 20) / columns, (region.height - 20) / rows);
    return { x: region.x + region.width / 2, y: region.y + region.height / 2, side };
  };
  void sayHelp(
    'Put the picture together|Resmi tamamla|Reconstitue l’image|Setze das Bild zusammen|Completa la imagen',
  );
  const things = shuffled(animals);
  for (let round = 0; round < ROUNDS; round++) {
    const art = sceneArt(things[round], width, height);
    const faintPicture = new Sprite(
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
      PIECE_SIDE / 2,
    ).setClass('quiet');
    const positions = Array.from({ length: columns * rows }, (_, i) => [
      i % columns,
      Math.floor(i / columns),
    ]);
    // 1 for a knob, -1 for a notch. Where one piece has a knob, its neighbour has a notch.
    const knobSign = (column: number, row: number) => ((column + row) % 2 ? 1 : -1);
    const pieceArt = ([column, row]: number[]) => {
      const sides = [
        row ? -knobSign(column, row - 1) : 0,
        column < columns - 1 ? knobSign(column, row) : 0,
        row < rows - 1 ? knobSign(column, row) : 0,
        column ? -knobSign(column - 1, row) : 0,
      ];
      const outline = pieceOutline(column * PIECE_SIDE, row * PIECE_SIDE, PIECE_SIDE, sides);
      return at(
        -(column + 0.5) * PIECE_SIDE,
        -(row + 0.5) * PIECE_SIDE,
        1,
        clipped(`piece${round}-${column}-${row}`, path(outline, '#fff'), art) +
          path(outline, 'none', {
            stroke: '#ffffff',
            'stroke-width': 3,
            'stroke-linejoin': 'round',
          }),
      );
    };
    const targets = positions.map(([column, row]) =>
      new Sprite('', (area) => {
        const { x, y, side } = board(area);
        return {
          x: x + (column - (columns - 1) / 2) * side,
          y: y + (row - (rows - 1) / 2) * side,
          size: side,
        };
      }).setClass('quiet'),
    );
    const piecePositions = shuffled(positions);
    const pieces = piecePositions.map((position, i) =>
      addSprite(
        pieceArt(position),
        gridPlace(i, piecePositions.length, (area) => regions(area)[1], 0.72, 230),
        PIECE_SIDE / 2,
      ),
    );
    await dragToTargets({
      pieces,
      targets,
      fits: (piece, target) =>
        piecePositions[pieces.indexOf(piece)] === positions[targets.indexOf(target)],
    });
    await Promise.all([
      ...pieces.map((piece) => piece.animate('hop', 700)),
      speak(nameOf(things[round])),
    ]);
    await winStar();
    await removeAll([...pieces, ...targets, faintPicture]);
  }
});
