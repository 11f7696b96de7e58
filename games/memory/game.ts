import { box, circle, soft } from '../../assets-src/pictures/draw.mjs';
import { star as drawStar } from '../../assets-src/pictures/scenery.mjs';
import { card, glow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { next } from '../engine/hints.ts';
import { cell, shuffled, someOf, whole } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { send, speak, start } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { add, backdrop, leaveAll, type Sprite } from '../engine/stage.ts';
import { touched } from '../engine/touch.ts';
import { help, nameOf, type Thing, things } from '../engine/words.ts';

const FEWEST = 2;
const MOST = 8;

const back =
  box(-57, -52, 114, 114, 24, '#2b2350', { opacity: 0.1 }) +
  box(-57, -57, 114, 114, 24, soft('#9a5fe0')) +
  circle(0, 0, 36, '#ffffff', { opacity: 0.16 }) +
  drawStar(0, 0, 22, '#e5c8ff');

/** How many pairs the child managed the last time. */
function savedPairs() {
  try {
    return Number(JSON.parse(start.localState).pairs) || FEWEST;
  } catch {
    return FEWEST;
  }
}

async function turn(sprite: Sprite, art: string) {
  sprite.draw(art);
  await sprite.play('turn', 260);
}

/** Plays one set of cards; the answer is how often two cards did not match. */
async function findPairs(count: number) {
  const chosen = someOf(Object.keys(things) as Thing[], count);
  const deck = shuffled([...chosen, ...chosen]);
  const cards = deck.map((_, i) => add(back, cell(i, deck.length, whole, 0.9, 270)));
  const thingOf = (sprite: Sprite) => deck[cards.indexOf(sprite)];
  let hidden = cards;
  let misses = 0;
  while (hidden.length) {
    next(hidden[0]);
    const first = await touched(...hidden);
    sounds.touch();
    void speak(nameOf(thingOf(first)));
    await turn(first, card(picture(thingOf(first))));
    const others = hidden.filter((each) => each !== first);
    next(others.find((each) => thingOf(each) === thingOf(first)));
    const second = await touched(...others);
    next();
    sounds.touch();
    await turn(second, card(picture(thingOf(second))));
    if (thingOf(first) === thingOf(second)) {
      hidden = hidden.filter((each) => each !== first && each !== second);
      sounds.right();
      send({ type: 'answer', isRight: true });
      await Promise.all([first.play('hop'), second.play('hop'), speak(nameOf(thingOf(first)))]);
      continue;
    }
    misses++;
    await Promise.all([speak(nameOf(thingOf(second))), wait(1300)]);
    sounds.slide();
    await Promise.all([turn(first, back), turn(second, back)]);
  }
  await wait(300);
  await star();
  await leaveAll(cards);
  return misses;
}

export default game(3, async () => {
  backdrop(glow('#c58af5'));
  const most = Math.min(Math.max(Number(start.settings.pairs) || 3, FEWEST), MOST);
  let pairs = Math.min(savedPairs(), most);
  void help(
    'Turn two cards. Are they the same?|İki kart çevir. Aynı mı?|Retourne deux cartes. C’est pareil ?|Drehe zwei Karten um. Sind sie gleich?|Da la vuelta a dos cartas. ¿Son iguales?',
  );
  for (let round = 0; round < 3; round++) {
    const misses = await findPairs(pairs);
    if (misses <= pairs) pairs = Math.min(pairs + 1, most);
    else if (misses > pairs * 3) pairs = Math.max(pairs - 1, FEWEST);
    send({ type: 'save', data: JSON.stringify({ pairs }) });
  }
});
