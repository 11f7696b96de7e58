import { soapBubble } from '../../assets-src/pictures/things.mjs';
import { meadow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { setHint } from '../engine/hints.ts';
import { gridPlace, mainRegion } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart } from '../engine/runner.ts';
import { playBar, sounds } from '../engine/sound.ts';
import { addSprite, type Place, removeAll, setBackdrop } from '../engine/stage.ts';
import { dragToTargets, waitForTouch } from '../engine/touch.ts';
import { say } from '../engine/words.ts';

/**
 * `x` and `y` are shares of the page's width and height. `share` is the picture's size as a share
 * of the page's shorter side.
 */
const placeAt =
  (x: number, y: number, share: number): Place =>
  ({ width, height }) => ({ x: width * x, y: height * y, size: Math.min(width, height) * share });

/** Teaches how to play: the child touches a ball, drags a chick and pops several bubbles. */
export default defineGame(3, async () => {
  setBackdrop(meadow);
  await say('Hello {}!|Merhaba {}!|Bonjour {} !|Hallo {}!|¡Hola, {}!', gameStart.child.firstName);

  const ball = addSprite(picture('ball'), placeAt(0.5, 0.58, 0.46)).setClass('breathing');
  void say('Touch the ball|Topa dokun|Touche le ballon|Tippe auf den Ball|Toca la pelota');
  for (const x of [0.28, 0.72, 0.5]) {
    setHint(ball);
    await waitForTouch(ball);
    sounds.touch();
    void ball.animate('spin', 700);
    await ball.move(placeAt(x, 0.58, 0.46), 700);
  }
  await winStar();
  await ball.remove();

  const chick = addSprite(picture('chick'), (area) =>
    area.isWide ? placeAt(0.22, 0.62, 0.34)(area) : placeAt(0.5, 0.3, 0.38)(area),
  ).setClass('breathing');
  const duck = addSprite(picture('duck'), (area) =>
    area.isWide ? placeAt(0.76, 0.56, 0.56)(area) : placeAt(0.5, 0.72, 0.62)(area),
  ).setClass('breathing');
  void say(
    'Bring the chick to its friend|Civcivi arkadaşına götür|Amène le poussin à son ami|Bring das Küken zu seiner Freundin|Lleva el pollito a su amigo',
  );
  await dragToTargets({ pieces: [chick], targets: [duck], fits: () => true, snapsToTarget: false });
  // Place the chick beside the duck, in front of its wing.
  await chick.move(() => ({
    x: duck.x - duck.size * 0.5,
    y: duck.y + duck.size * 0.16,
    size: chick.size,
  }));
  void duck.animate('hop', 700);
  await chick.animate('hop', 700);
  await winStar();
  await removeAll([chick, duck]);

  const count = 4;
  let bubbles = Array.from({ length: count }, (_, i) =>
    addSprite(soapBubble(0, 0, 56), gridPlace(i, count, mainRegion, 0.8, 230)).setClass('floating'),
  );
  void say('Pop, pop, pop!|Pat, pat, pat!|Pop, pop, pop !|Plopp, plopp, plopp!|¡Pop, pop, pop!');
  while (bubbles.length) {
    setHint(bubbles[0]);
    const poppedBubble = await waitForTouch(...bubbles);
    bubbles = bubbles.filter((bubble) => bubble !== poppedBubble);
    sounds.pop();
    playBar((count - bubbles.length) * 4, 0.2);
    void poppedBubble.remove();
  }
  await wait(300);
  await winStar();
});
