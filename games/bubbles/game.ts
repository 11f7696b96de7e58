import { box, gradient } from '../../assets-src/pictures/draw.mjs';
import { bush, cloud, flower, hill } from '../../assets-src/pictures/scenery.mjs';
import { soapBubble } from '../../assets-src/pictures/things.mjs';
import { picture } from '../engine/art.ts';
import { everyFrame, wait } from '../engine/clock.ts';
import { next } from '../engine/hints.ts';
import { game, star } from '../engine/play.ts';
import { speak, start } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { type Area, area, backdrop, Sprite } from '../engine/stage.ts';
import { onTouch } from '../engine/touch.ts';
import { inLanguage, say, type Thing, things } from '../engine/words.ts';

const STARS = 5;
const POPS_FOR_STAR = 5;
const MOST_AT_ONCE = 7;

/** Units per second. */
const speeds: Record<string, number> = { slow: 55, medium: 95, fast: 145 };
const guests: Thing[] = ['butterfly', 'duck', 'chick', 'flower', 'fish', 'mouse'];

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
  guest?: Thing;
  x: number;
  y: number;
  size: number;
  sway: number;
}

export default game(STARS, async () => {
  backdrop(sky);
  const speed = speeds[String(start.settings.speed)] ?? speeds.slow;
  const bubbles = new Set<Bubble>();
  let popped = 0;
  let isOver = false;
  let wake = () => {};

  const showNext = () => {
    // The one in the middle stays longest on the page.
    const reachable = [...bubbles].filter(({ y }) => y < area.height - 60 && y > 150);
    next(reachable.sort((a, b) => b.y - a.y)[0]?.sprite);
  };

  async function pop(bubble: Bubble) {
    if (!bubbles.delete(bubble)) return;
    const { sprite, guest, x, y, size } = bubble;
    sounds.pop();
    popped++;
    wake();
    showNext();
    if (guest) {
      const free = new Sprite(picture(guest), () => ({ x, y, size: size * 0.62 })).look('quiet');
      void speak(inLanguage(things[guest]).replace(/^the /, ''));
      void free
        .move(() => ({ x, y: -100, size: size * 0.8, turn: 20 }), 2200)
        .then(() => free.leave());
    }
    sprite.draw(
      Array.from({ length: 9 }, (_, i) => {
        const turn = (i / 9) * 2 * Math.PI;
        return soapBubble(Math.cos(turn) * 46, Math.sin(turn) * 46, 6 + (i % 3) * 3);
      }).join(''),
    );
    await sprite.play('burst', 380);
    sprite.element.remove();
  }

  let lane = Math.random();
  function blow(isAtStart: boolean) {
    // Far from the last one, so that no two cover each other.
    lane = (lane + 0.38) % 1;
    const size = 120 + Math.random() * 90;
    const guest =
      Math.random() < 0.45 ? guests[Math.floor(Math.random() * guests.length)] : undefined;
    const bubble: Bubble = {
      sprite: new Sprite(
        (guest ? `<g transform="scale(0.62)">${picture(guest)}</g>` : '') +
          soapBubble(0, 0, 56, Math.random() < 0.4 ? '#ffd0e2' : '#ffffff'),
        () => ({ x: -200, y: 0, size }),
      ),
      guest,
      size,
      x: size / 2 + lane * (area.width - size),
      y: isAtStart ? area.height * (0.35 + Math.random() * 0.5) : area.height + size / 2,
      sway: Math.random() * 6,
    };
    bubbles.add(bubble);
    onTouch(bubble.sprite, () => void pop(bubble));
  }

  for (let i = 0; i < 6; i++) blow(true);
  let untilNext = 0;
  const stop = everyFrame((seconds) => {
    untilNext -= seconds;
    if ((untilNext < 0 || bubbles.size < 3) && bubbles.size < MOST_AT_ONCE && !isOver) {
      blow(false);
      untilNext = 70 / speed;
    }
    for (const bubble of bubbles) {
      bubble.y -= speed * seconds * (1.3 - bubble.size / 400);
      bubble.sway += seconds;
      const x = Math.min(bubble.x, area.width - bubble.size / 2) + Math.sin(bubble.sway) * 14;
      bubble.sprite.set({ x, y: bubble.y, size: bubble.size });
      if (bubble.y > -bubble.size) continue;
      bubbles.delete(bubble);
      bubble.sprite.element.remove();
    }
  });
  void say(
    'Pop the bubbles!|Baloncukları patlat!|Éclate les bulles !|Lass die Blasen platzen!|¡Haz estallar las burbujas!',
  );
  for (let won = 0; won < STARS; won++) {
    while (popped < (won + 1) * POPS_FOR_STAR) {
      showNext();
      await Promise.race([
        new Promise<void>((resolve) => {
          wake = resolve;
        }),
        wait(700),
      ]);
    }
    await star();
  }
  isOver = true;
  stop();
  for (const bubble of bubbles) void pop(bubble);
  await wait(500);
});
