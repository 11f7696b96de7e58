import { box, circle, path, soft } from '../../assets-src/pictures/draw.mjs';
import { card, glow } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { children, type Feeling, faceOf, feelingSentences } from '../engine/feelings.ts';
import { setHint } from '../engine/hints.ts';
import { renderImage } from '../engine/image.ts';
import { gridSpots, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { onCameraImage, sendToRunner } from '../engine/runner.ts';
import { playBar, sounds } from '../engine/sound.ts';
import { type Area, addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { waitForTouch } from '../engine/touch.ts';
import { say, translate } from '../engine/words.ts';

const IMAGE_SIDE = 480;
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

const halves = splitPage(0.5);
const friendPlace = (area: Area) => {
  const [{ x, y, width, height }] = halves(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height) * 0.9 };
};
const mirrorPlace = (area: Area) => {
  const [, { x, y, width, height }] = halves(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height) * 0.94 };
};

/** The child's picture is not sent or saved. */
function addPhoto(place: (area: Area) => { x: number; y: number; size: number }) {
  const sprite = addSprite(box(-60, -60, 120, 120, 16, '#ffffff'), place).setClass('quiet');
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = IMAGE_SIDE;
  canvas.className = 'photograph';
  sprite.element.firstElementChild?.append(canvas);
  return { sprite, context: canvas.getContext('2d') as CanvasRenderingContext2D, canvas };
}

export default defineGame(ROUNDS, async () => {
  setBackdrop(glow('#7db4f7'));
  const mirror = addPhoto(mirrorPlace);
  let isFrozen = false;
  let hasCamera = false;
  onCameraImage((image) => {
    hasCamera = true;
    if (!isFrozen) {
      // Flip the image like a mirror, so that the child's left side is on the left.
      mirror.context.setTransform(-1, 0, 0, 1, IMAGE_SIDE, 0);
      mirror.context.drawImage(image, 0, 0, IMAGE_SIDE, IMAGE_SIDE);
    }
    image.close();
  });
  sendToRunner({ type: 'camera' });

  const album: ReturnType<typeof addPhoto>[] = [];
  let showsChild = true;
  const feelings = shuffled(Object.keys(feelingSentences) as Feeling[]).slice(0, ROUNDS);
  for (const [round, feeling] of feelings.entries()) {
    const friend = addSprite(
      card(faceOf(children[round % children.length], feeling)),
      friendPlace,
    ).setClass('breathing');
    await say(
      '{} Can you make this face?|{} Sen de yapabilir misin?|{} Peux-tu faire cette tête ?|{} Kannst du auch so schauen?|{} ¿Puedes poner esta cara?',
      translate(feelingSentences[feeling]),
    );
    if (!hasCamera) {
      // Without a camera, the mirror shows another drawn child, who makes the face.
      const mirrorFriend = children[(round + 1) % children.length];
      mirror.context.resetTransform();
      mirror.context.clearRect(0, 0, IMAGE_SIDE, IMAGE_SIDE);
      mirror.context.drawImage(
        await renderImage(faceOf(mirrorFriend, feeling), 68, IMAGE_SIDE),
        0,
        0,
      );
    }
    const button = addSprite(shutter, (area) => {
      const { x, y, size } = mirrorPlace(area);
      return { x: x + size * 0.36, y: y + size * 0.36, size: 140 };
    })
      .setClass('glowing')
      .bringToFront();
    setHint(button);
    await waitForTouch(button);
    setHint();
    void button.remove();
    for (const semitones of [0, 4, 7]) {
      playBar(semitones, 0.18);
      await wait(450);
    }
    isFrozen = true;
    showsChild &&= hasCamera;
    sounds.right();
    void mirror.sprite.animate('squeeze');
    const photo = addPhoto(mirrorPlace);
    photo.context.drawImage(mirror.canvas, 0, 0);
    album.push(photo);
    await wait(900);
    void photo.sprite.setClass('hidden');
    await winStar();
    isFrozen = false;
    await friend.remove();
  }
  await mirror.sprite.remove();
  await Promise.all(
    album.map(({ sprite }, i) => {
      sprite.setClass('hidden', false);
      return sprite.move(
        (area) =>
          gridSpots(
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
  await removeAll(album.map(({ sprite }) => sprite));
});
