import { box, line, path, soft } from '../../assets-src/pictures/draw.mjs';
import { face } from '../../assets-src/pictures/things.mjs';
import { room } from '../engine/art.ts';
import { cell, parts, shuffled, someOf } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { start } from '../engine/runner.ts';
import { add, backdrop, leaveAll } from '../engine/stage.ts';
import { bringHome } from '../engine/touch.ts';
import { help, say, type Text } from '../engine/words.ts';

interface Shape {
  name: Text;
  outline: string;
  color: string;
  /** Height of the face, where the shape is widest. */
  look?: number;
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
    look: 12,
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
    look: -10,
  },
  {
    name: 'rectangle|dikdörtgen|le rectangle|das Rechteck|el rectángulo',
    outline: 'M-52 -27H52V27H-52Z',
    color: '#5cc6fa',
  },
];

const rounded = (outline: string, color: string, width: number) =>
  path(outline, color, { stroke: color, 'stroke-width': width, 'stroke-linejoin': 'round' });

const drawn = ({ outline, color, look = 0 }: Shape) =>
  rounded(outline, soft(color, 0.2), 12) + face(0, look - 4, 1, { mouth: 'open' });

const home = ({ outline }: Shape) =>
  box(-60, -60, 120, 120, 26, soft('#f4c28d', 0.25)) +
  line('M-40 -55H40', '#ffe2bd', 4) +
  rounded(outline, '#b87d4b', 15) +
  rounded(outline, '#9c6538', 8);

const [table, box_] = [0, 1];

export default game(3, async () => {
  backdrop(room('#c5ebff', '#f6cd9c'));
  const count = Math.min(Math.max(Number(start.settings.shapes) || 3, 2), shapes.length);
  const regions = parts(0.5);
  void help(
    'Put every shape into its home|Her şekli evine koy|Mets chaque forme dans sa maison|Bring jede Form in ihr Haus|Lleva cada forma a su casa',
  );
  for (let round = 0; round < 3; round++) {
    // The simplest shapes come first; later rounds bring in the others.
    const chosen = round ? someOf(shapes, count) : shapes.slice(0, count);
    const homes = chosen.map((shape, i) =>
      add(
        home(shape),
        cell(i, count, (area) => regions(area)[box_], 0.9, 210),
      ),
    );
    const order = shuffled(chosen);
    const pieces = order.map((shape, i) =>
      add(
        drawn(shape),
        cell(i, count, (area) => regions(area)[table], 0.84, 196),
      ).look('breathing'),
    );
    await bringHome({
      pieces,
      targets: homes,
      fits: (piece, target) => order[pieces.indexOf(piece)] === chosen[homes.indexOf(target)],
      onHome: (piece) => {
        void piece.look('breathing', false).play('hop');
        return say(order[pieces.indexOf(piece)].name);
      },
    });
    await star();
    await leaveAll([...pieces, ...homes]);
  }
});
