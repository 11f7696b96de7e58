import { box, gradient } from '../../assets-src/pictures/draw.mjs';
import { bush, cloud, flower, hill } from '../../assets-src/pictures/scenery.mjs';
import { soapBubble } from '../../assets-src/pictures/things.mjs';
import { picture } from '../engine/art.ts';
import { everyFrame, wait } from '../engine/clock.ts';
import { moveHint } from '../engine/hints.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, speak } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { type Area, area, Sprite, setBackdrop } from '../engine/stage.ts';
import { onTouch } from '../engine/touch.ts';
import { say, type Thing, thingNames, translate } from '../engine/words.ts';

const STARS = 5;
const POPS_FOR_STAR = 5;
const MAX_BUBBLES = 7;

/** In stage units per second. */
const speeds: Record<string, number> = { slow: 55, medium: 95, fast: 145 };
const thingsInside: Thing[] = ['butterfly', 'duck', 'chick', 'flower', 'fish', 'mouse'];

const sky = ({ width: w, height: h }: Area) =>
  box(0, 0, w, h, 0, gradient('#7cc9f5', '#dff6ff')) +
  cloud(w * 0.2, h * 0.18, 0.9, '#ffffff', 0.7) +
  cloud(w * 0.78, h * 0.3, 1.1, '#ffffff', 0.6) +
  cloud(w * 0.4, h * 0.5, 0.7, '#ffffff', 0.5) +
  hill(`M0 ${h - 60}Q${w * 0.4} ${h - 120} ${w} ${h - 54}V${h}H0Z`, '#8cdcae') +
  bush(w * 0.14, h - 40, 1.1) +
  bush(w * 0.88, h - 36, 0.9) +
  flower(w * 0.36, h - 20, 1.3) +
  flower(w * 0.66, h - 26, 1.3, '#ffffff');

interface Bubble {
  sprite: Sprite;
  thing?: Thing;
  x: number;
  y: number;
  size: number;
  swaySeconds: number;
}

export default defineGame(STARS, async () => {
  setBackdrop(sky);
  const speed = speeds[String(gameStart.settings.speed)] ?? speeds.slow;
  const bubbles = new Set<Bubble>();
  let popCount = 0;
  let isOver = false;
  let onPop = () => {};

  const updateHint = () => {
    // Of the bubbles away from the edges, the lowest usually stays longest.
    const reachable = [...bubbles].filter(({ y }) => y < area.height - 60 && y > 150);
    moveHint(reachable.sort((a, b) => b.y - a.y)[0]?.sprite);
  };

  async function pop(bubble: Bubble) {
    if (!bubbles.delete(bubble)) return;
    const { sprite, thing, x, y, size } = bubble;
    sounds.pop();
    popCount++;
    onPop();
    updateHint();
    if (thing) {
      const thingSprite = new Sprite(picture(thing), () => ({ x, y, size: size * 0.62 })).setClass(
        'quiet',
      );
      void speak(translate(thingNames[thing]).replace(/^the /, ''));
      void thingSprite
        .move(() => ({ x, y: -100, size: size * 0.8, rotation: 20 }), 2200)
        .then(() => thingSprite.remove());
    }
    sprite.draw(
      Array.from({ length: 9 }, (_, i) => {
        const angle = (i / 9) * 2 * Math.PI;
        return soapBubble(Math.cos(angle) * 46, Math.sin(angle) * 46, 6 + (i % 3) * 3);
      }).join(''),
    );
    await sprite.animate('burst', 380);
    sprite.element.remove();
  }

  let xShare = Math.random();
  function addBubble(isAtStart: boolean) {
    // Start far from the last bubble, so that the two rarely overlap.
    xShare = (xShare + 0.38) % 1;
    const size = 120 + Math.random() * 90;
    const thing =
      Math.random() < 0.45
        ? thingsInside[Math.floor(Math.random() * thingsInside.length)]
        : undefined;
    const bubble: Bubble = {
      sprite: new Sprite(
        (thing ? `<g transform="scale(0.62)">${picture(thing)}</g>` : '') +
          soapBubble(0, 0, 56, Math.random() < 0.4 ? '#ffd0e2' : '#ffffff'),
        () => ({ x: -200, y: 0, size }),
      ),
      thing,
      size,
      x: size / 2 + xShare * (area.width - size),
      y: isAtStart ? area.height * (0.35 + Math.random() * 0.5) : area.height + size / 2,
      swaySeconds: Math.random() * 6,
    };
    bubbles.add(bubble);
    onTouch(bubble.sprite, () => void pop(bubble));
  }

  for (let i = 0; i < 6; i++) addBubble(true);
  let secondsToNext = 0;
  const stop = everyFrame((seconds) => {
    secondsToNext -= seconds;
    if ((secondsToNext < 0 || bubbles.size < 3) && bubbles.size < MAX_BUBBLES && !isOver) {
      addBubble(false);
      secondsToNext = 70 / speed;
    }
    for (const bubble of bubbles) {
      bubble.y -= speed * seconds * (1.3 - bubble.size / 400);
      bubble.swaySeconds += seconds;
      const x =
        Math.min(bubble.x, area.width - bubble.size / 2) + Math.sin(bubble.swaySeconds) * 14;
      bubble.sprite.setSpot({ x, y: bubble.y, size: bubble.size });
      if (bubble.y > -bubble.size) continue;
      bubbles.delete(bubble);
      bubble.sprite.element.remove();
    }
  });
  void say(
    'Pop the bubbles!|Baloncukları patlat!|Éclate les bulles !|Lass die Blasen platzen!|¡Haz estallar las burbujas!',
  );
  for (let starsWon = 0; starsWon < STARS; starsWon++) {
    while (popCount < (starsWon + 1) * POPS_FOR_STAR) {
      updateHint();
      await Promise.race([
        new Promise<void>((resolve) => {
          onPop = resolve;
        }),
        wait(700),
      ]);
    }
    await winStar();
  }
  isOver = true;
  stop();
  for (const bubble of bubbles) void pop(bubble);
  await wait(500);
});
