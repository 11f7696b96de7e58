import { soapBubble } from '../../assets-src/pictures/things.mjs';
import { meadow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { next } from '../engine/hints.ts';
import { cell, whole } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { start } from '../engine/runner.ts';
import { bar, sounds } from '../engine/sound.ts';
import { add, backdrop, leaveAll, type Place } from '../engine/stage.ts';
import { bringHome, touched } from '../engine/touch.ts';
import { say } from '../engine/words.ts';

const middle =
  (x: number, y: number, share: number): Place =>
  ({ width, height }) => ({ x: width * x, y: height * y, size: Math.min(width, height) * share });

/** The first game of all: to touch, to drag, and to touch one after another. */
export default game(3, async () => {
  backdrop(meadow);
  await say('Hello {}!|Merhaba {}!|Bonjour {} !|Hallo {}!|¡Hola, {}!', start.child.firstName);

  const ball = add(picture('ball'), middle(0.5, 0.58, 0.46)).look('breathing');
  void say('Touch the ball|Topa dokun|Touche le ballon|Tippe auf den Ball|Toca la pelota');
  for (const x of [0.28, 0.72, 0.5]) {
    next(ball);
    await touched(ball);
    sounds.touch();
    void ball.play('spin', 700);
    await ball.move(middle(x, 0.58, 0.46), 700);
  }
  await star();
  await ball.leave();

  const chick = add(picture('chick'), (area) =>
    area.isWide ? middle(0.22, 0.62, 0.34)(area) : middle(0.5, 0.3, 0.38)(area),
  ).look('breathing');
  const duck = add(picture('duck'), (area) =>
    area.isWide ? middle(0.76, 0.56, 0.56)(area) : middle(0.5, 0.72, 0.62)(area),
  ).look('breathing');
  void say(
    'Bring the chick to its friend|Civcivi arkadaşına götür|Amène le poussin à son ami|Bring das Küken zu seiner Freundin|Lleva el pollito a su amigo',
  );
  await bringHome({ pieces: [chick], targets: [duck], fits: () => true, settles: false });
  // Side by side, in front of the duck's wing.
  await chick.move(() => ({
    x: duck.x - duck.size * 0.5,
    y: duck.y + duck.size * 0.16,
    size: chick.size,
  }));
  void duck.play('hop', 700);
  await chick.play('hop', 700);
  await star();
  await leaveAll([chick, duck]);

  const count = 4;
  let bubbles = Array.from({ length: count }, (_, i) =>
    add(soapBubble(0, 0, 56), cell(i, count, whole, 0.8, 230)).look('floating'),
  );
  void say('Pop, pop, pop!|Pat, pat, pat!|Pop, pop, pop !|Plopp, plopp, plopp!|¡Pop, pop, pop!');
  while (bubbles.length) {
    next(bubbles[0]);
    const popped = await touched(...bubbles);
    bubbles = bubbles.filter((bubble) => bubble !== popped);
    sounds.pop();
    bar((count - bubbles.length) * 4, 0.2);
    void popped.leave();
  }
  await wait(300);
  await star();
});
