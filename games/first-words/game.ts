import { card, glow, picture } from '../engine/art.ts';
import { next } from '../engine/hints.ts';
import { cell, shuffled, someOf, whole } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { speak, start } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { add, backdrop, leaveAll } from '../engine/stage.ts';
import { choose, touched } from '../engine/touch.ts';
import { help, nameOf, type Thing, where } from '../engine/words.ts';

const words: Thing[] = ['apple', 'ball', 'book', 'car', 'cat', 'cup', 'house', 'tree'];
const grounds = ['#e3f6ff', '#fff1cf', '#e6f8e4', '#ffe6ee'];
const ROUNDS = 5;

/** The words that the parent left switched on; all of them, should none be. */
function practised() {
  const isOn = (word: Thing) => start.settings[`_item_${start.language}_${word}`] !== false;
  const chosen = words.filter(isOn);
  return chosen.length ? chosen : words;
}

export default game(ROUNDS, async () => {
  backdrop(glow('#ffc173'));
  const chosen = practised();
  let queue: Thing[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    if (!queue.length) queue = shuffled(chosen);
    const word = queue.pop() as Thing;

    const shown = add(card(picture(word), grounds[round % grounds.length]), (area) => ({
      x: area.width / 2,
      y: area.height / 2 + 40,
      size: Math.min(area.height * 0.7, 420),
    })).look('breathing');
    await speak(nameOf(word));
    if (!round) void help('Touch it!|Dokun!|Touche !|Tippe darauf!|¡Tócalo!');
    next(shown);
    await touched(shown);
    next();
    sounds.touch();
    await Promise.all([shown.play('hop', 600), speak(nameOf(word))]);

    const others = someOf(
      words.filter((other) => other !== word),
      Math.min(1 + Math.ceil(round / 2), 3),
    );
    const all = shuffled([word, ...others]);
    const place = (i: number) => cell(i, all.length, whole, 0.86, 280);
    const cards = all.map((each, i) =>
      each === word ? shown : add(card(picture(each), '#ffffff'), place(i)),
    );
    shown.draw(card(picture(word)));
    await shown.look('breathing', false).move(place(all.indexOf(word)), 700);
    void where(word);
    await choose(cards, shown, {
      item: word,
      onOther: (other) => void speak(nameOf(all[cards.indexOf(other)])),
    });
    await speak(nameOf(word));
    await star();
    await leaveAll(cards);
  }
});
