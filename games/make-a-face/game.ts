import { box, circle, path, soft } from '../../assets-src/pictures/draw.mjs';
import { card, glow } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { children, type Feeling, faceOf, ownWords } from '../engine/feelings.ts';
import { next } from '../engine/hints.ts';
import { imageOf } from '../engine/image.ts';
import { cells, parts, shuffled } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { onPicture, send } from '../engine/runner.ts';
import { bar, sounds } from '../engine/sound.ts';
import { type Area, add, backdrop, leaveAll } from '../engine/stage.ts';
import { touched } from '../engine/touch.ts';
import { inLanguage, say } from '../engine/words.ts';

const SIDE = 480;
const ROUNDS = 4;

const shutter =
  circle(0, 4, 56, '#2b2350', { opacity: 0.12 }) +
  circle(0, 0, 56, '#ffffff') +
  circle(0, 0, 46, soft('#ff7fa5')) +
  path('M-26 -12H-13L-7 -21H7L13 -12H26V19H-26Z', '#ffffff', {
    stroke: '#ffffff',
    'stroke-width': 6,
    'stroke-linejoin': 'round',
  }) +
  circle(0, 3, 10, '#ff7fa5');

const halves = parts(0.5);
const model = (area: Area) => {
  const [{ x, y, width, height }] = halves(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height) * 0.9 };
};
const mirrorPlace = (area: Area) => {
  const [, { x, y, width, height }] = halves(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height) * 0.94 };
};

/** A card on which a picture of the child is drawn; it never leaves this page. */
function photograph(place: (area: Area) => { x: number; y: number; size: number }) {
  const sprite = add(box(-60, -60, 120, 120, 16, '#ffffff'), place).look('quiet');
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIDE;
  canvas.className = 'photograph';
  sprite.element.firstElementChild?.append(canvas);
  return { sprite, context: canvas.getContext('2d') as CanvasRenderingContext2D, canvas };
}

export default game(ROUNDS, async () => {
  backdrop(glow('#7db4f7'));
  const mirror = photograph(mirrorPlace);
  let isHeld = false;
  let hasCamera = false;
  onPicture((image) => {
    hasCamera = true;
    if (!isHeld) {
      // As in a mirror: the child's left is on the left.
      mirror.context.setTransform(-1, 0, 0, 1, SIDE, 0);
      mirror.context.drawImage(image, 0, 0, SIDE, SIDE);
    }
    image.close();
  });
  send({ type: 'camera' });

  const album: ReturnType<typeof photograph>[] = [];
  let showsChild = true;
  const chosen = shuffled(Object.keys(ownWords) as Feeling[]).slice(0, ROUNDS);
  for (const [round, feeling] of chosen.entries()) {
    const friend = add(card(faceOf(children[round % children.length], feeling)), model).look(
      'breathing',
    );
    await say(
      '{} Can you make this face?|{} Sen de yapabilir misin?|{} Peux-tu faire cette tête ?|{} Kannst du auch so schauen?|{} ¿Puedes poner esta cara?',
      inLanguage(ownWords[feeling]),
    );
    if (!hasCamera) {
      // Without a camera a friend in the mirror plays along.
      const other = children[(round + 1) % children.length];
      mirror.context.resetTransform();
      mirror.context.clearRect(0, 0, SIDE, SIDE);
      mirror.context.drawImage(await imageOf(faceOf(other, feeling), 68, SIDE), 0, 0);
    }
    const button = add(shutter, (area) => {
      const { x, y, size } = mirrorPlace(area);
      return { x: x + size * 0.36, y: y + size * 0.36, size: 140 };
    })
      .look('glowing')
      .raise();
    next(button);
    await touched(button);
    next();
    void button.leave();
    for (const semitones of [0, 4, 7]) {
      bar(semitones, 0.18);
      await wait(450);
    }
    isHeld = true;
    showsChild &&= hasCamera;
    sounds.right();
    void mirror.sprite.play('squeeze');
    const photo = photograph(mirrorPlace);
    photo.context.drawImage(mirror.canvas, 0, 0);
    album.push(photo);
    await wait(900);
    void photo.sprite.look('hidden');
    await star();
    isHeld = false;
    await friend.leave();
  }
  await mirror.sprite.leave();
  await Promise.all(
    album.map(({ sprite }, i) => {
      sprite.look('hidden', false);
      return sprite.move(
        (area) =>
          cells(
            album.length,
            { x: 20, y: 96, width: area.width - 40, height: area.height - 120 },
            0.88,
            340,
          )[i],
        700 + i * 150,
      );
    }),
  );
  if (showsChild)
    await say(
      'Look, that is you!|Bak, bu sensin!|Regarde, c’est toi !|Schau, das bist du!|¡Mira, eres tú!',
    );
  await wait(1800);
  await leaveAll(album.map(({ sprite }) => sprite));
});
