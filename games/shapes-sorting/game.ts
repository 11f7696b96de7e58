import { box, line, path, soft } from '../../assets-src/pictures/draw.mjs';
import { face } from '../../assets-src/pictures/things.mjs';
import { room } from '../engine/art.ts';
import { gridPlace, pickRandom, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart } from '../engine/runner.ts';
import { addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { dragToTargets } from '../engine/touch.ts';
import { say, sayHelp, type Text } from '../engine/words.ts';

interface Shape {
  name: Text;
  outline: string;
  color: string;
  /** How far the face is moved down; 0 if missing. */
  faceY?: number;
}

const shapes: Shape[] = [
  {
    name: 'circle|daire|le rond|der Kreis|el círculo',
    outline: 'M0 -46A46 46 0 1 1 -0.1 -46Z',
    color: '#ff8fb4',
  },
  {
    name: 'square|kare|le carré|das Quadrat|el cuadrado',
    outline: 'M-40 -40H40V40H-40Z',
    color: '#ffd34d',
  },
  {
    name: 'triangle|üçgen|le triangle|das Dreieck|el triángulo',
    outline: 'M0 -42L46 36H-46Z',
    color: '#6fd68f',
    faceY: 12,
  },
  {
    name: 'star|yıldız|l’étoile|der Stern|la estrella',
    outline: 'M0 -48L15 -18L47 -14L24 10L29 42L0 27L-29 42L-24 10L-47 -14L-15 -18Z',
    color: '#a98bff',
  },
  {
    name: 'heart|kalp|le cœur|das Herz|el corazón',
    outline:
      'M0 44C-22 26 -50 8 -50 -16C-50 -46 -12 -50 0 -26C12 -50 50 -46 50 -16C50 8 22 26 0 44Z',
    color: '#ff7a7a',
    faceY: -10,
  },
  {
    name: 'rectangle|dikdörtgen|le rectangle|das Rechteck|el rectángulo',
    outline: 'M-52 -27H52V27H-52Z',
    color: '#5cc6fa',
  },
];

const rounded = (outline: string, color: string, width: number) =>
  path(outline, color, { stroke: color, 'stroke-width': width, 'stroke-linejoin': 'round' });

const shapeArt = ({ outline, color, faceY = 0 }: Shape) =>
  rounded(outline, soft(color, 0.2), 12) + face(0, faceY - 4, 1, { mouth: 'open' });

const homeArt = ({ outline }: Shape) =>
  box(-60, -60, 120, 120, 26, soft('#f4c28d', 0.25)) +
  line('M-40 -55H40', '#ffe2bd', 4) +
  rounded(outline, '#b87d4b', 15) +
  rounded(outline, '#9c6538', 8);

/** Indexes of the page's two regions: for the pieces, and for their homes. */
const [TABLE, SHELF] = [0, 1];

export default defineGame(3, async () => {
  setBackdrop(room('#c5ebff', '#f6cd9c'));
  const count = Math.min(Math.max(Number(gameStart.settings.shapes) || 3, 2), shapes.length);
  const regions = splitPage(0.5);
  void sayHelp(
    'Put every shape into its home|Her şekli evine koy|Mets chaque forme dans sa maison|Bring jede Form in ihr Haus|Lleva cada forma a su casa',
  );
  for (let round = 0; round < 3; round++) {
    // The first round has the simplest shapes, the others a random choice.
    const homeShapes = round ? pickRandom(shapes, count) : shapes.slice(0, count);
    const homes = homeShapes.map((shape, i) =>
      addSprite(
        homeArt(shape),
        gridPlace(i, count, (area) => regions(area)[SHELF], 0.9, 210),
      ),
    );
    const pieceShapes = shuffled(homeShapes);
    const pieces = pieceShapes.map((shape, i) =>
      addSprite(
        shapeArt(shape),
        gridPlace(i, count, (area) => regions(area)[TABLE], 0.84, 196),
      ).setClass('breathing'),
    );
    await dragToTargets({
      pieces,
      targets: homes,
      fits: (piece, target) =>
        pieceShapes[pieces.indexOf(piece)] === homeShapes[homes.indexOf(target)],
      onPlaced: (piece) => {
        void piece.setClass('breathing', false).animate('hop');
        return say(pieceShapes[pieces.indexOf(piece)].name);
      },
    });
    await winStar();
    await removeAll([...pieces, ...homes]);
  }
});
