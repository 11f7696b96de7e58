import { box, circle, soft } from '../../assets-src/pictures/draw.mjs';
import { star as drawStar } from '../../assets-src/pictures/scenery.mjs';
import { card, glow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { setHint } from '../engine/hints.ts';
import { gridPlace, mainRegion, pickRandom, shuffled } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, sendToRunner, speak } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { addSprite, removeAll, type Sprite, setBackdrop } from '../engine/stage.ts';
import { waitForTouch } from '../engine/touch.ts';
import { nameOf, sayHelp, type Thing, thingNames } from '../engine/words.ts';

const MIN_PAIRS = 2;
const MAX_PAIRS = 8;

const cardBack =
  box(-57, -52, 114, 114, 24, '#2b2350', { opacity: 0.1 }) +
  box(-57, -57, 114, 114, 24, soft('#9a5fe0')) +
  circle(0, 0, 36, '#ffffff', { opacity: 0.16 }) +
  drawStar(0, 0, 22, '#e5c8ff');

/** Returns the number of pairs to begin with, which the game has saved after the last round. */
function savedPairs() {
  try {
    return Number(JSON.parse(gameStart.localState).pairs) || MIN_PAIRS;
  } catch {
    return MIN_PAIRS;
  }
}

async function turnCard(sprite: Sprite, art: string) {
  sprite.draw(art);
  await sprite.animate('turn', 260);
}

/** Returns how often the child turned two cards that didn't match. */
async function findPairs(count: number) {
  const pairThings = pickRandom(Object.keys(thingNames) as Thing[], count);
  const deck = shuffled([...pairThings, ...pairThings]);
  const cards = deck.map((_, i) =>
    addSprite(cardBack, gridPlace(i, deck.length, mainRegion, 0.9, 270)),
  );
  const thingOf = (sprite: Sprite) => deck[cards.indexOf(sprite)];
  let hiddenCards = cards;
  let misses = 0;
  while (hiddenCards.length) {
    setHint(hiddenCards[0]);
    const firstCard = await waitForTouch(...hiddenCards);
    sounds.touch();
    void speak(nameOf(thingOf(firstCard)));
    await turnCard(firstCard, card(picture(thingOf(firstCard))));
    const otherCards = hiddenCards.filter((other) => other !== firstCard);
    setHint(otherCards.find((other) => thingOf(other) === thingOf(firstCard)));
    const secondCard = await waitForTouch(...otherCards);
    setHint();
    sounds.touch();
    await turnCard(secondCard, card(picture(thingOf(secondCard))));
    if (thingOf(firstCard) === thingOf(secondCard)) {
      hiddenCards = hiddenCards.filter((other) => other !== firstCard && other !== secondCard);
      sounds.right();
      sendToRunner({ type: 'answer', isRight: true });
      await Promise.all([
        firstCard.animate('hop'),
        secondCard.animate('hop'),
        speak(nameOf(thingOf(firstCard))),
      ]);
      continue;
    }
    misses++;
    await Promise.all([speak(nameOf(thingOf(secondCard))), wait(1300)]);
    sounds.slide();
    await Promise.all([turnCard(firstCard, cardBack), turnCard(secondCard, cardBack)]);
  }
  await wait(300);
  await winStar();
  await removeAll(cards);
  return misses;
}

export default defineGame(3, async () => {
  setBackdrop(glow('#c58af5'));
  const maxPairs = Math.min(Math.max(Number(gameStart.settings.pairs) || 3, MIN_PAIRS), MAX_PAIRS);
  let pairs = Math.min(savedPairs(), maxPairs);
  void sayHelp(
    'Turn two cards. Are they the same?|İki kart çevir. Aynı mı?|Retourne deux cartes. C’est pareil ?|Drehe zwei Karten um. Sind sie gleich?|Da la vuelta a dos cartas. ¿Son iguales?',
  );
  for (let round = 0; round < 3; round++) {
    const misses = await findPairs(pairs);
    if (misses <= pairs) pairs = Math.min(pairs + 1, maxPairs);
    else if (misses > pairs * 3) pairs = Math.max(pairs - 1, MIN_PAIRS);
    sendToRunner({ type: 'save', data: JSON.stringify({ pairs }) });
  }
});
