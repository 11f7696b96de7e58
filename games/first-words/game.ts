import { card, glow, picture } from '../engine/art.ts';
import { setHint } from '../engine/hints.ts';
import { gridPlace, mainRegion, pickRandom, shuffled } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, speak } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { waitForChoice, waitForTouch } from '../engine/touch.ts';
import { askWhere, nameOf, sayHelp, type Thing } from '../engine/words.ts';

const words: Thing[] = ['apple', 'ball', 'book', 'car', 'cat', 'cup', 'house', 'tree'];
const cardColors = ['#e3f6ff', '#fff1cf', '#e6f8e4', '#ffe6ee'];
const ROUNDS = 5;

/** Returns all words if the parent has switched every one off. */
function wordsToPractise() {
  const isOn = (word: Thing) => gameStart.settings[`_item_${gameStart.language}_${word}`] !== false;
  const enabledWords = words.filter(isOn);
  return enabledWords.length ? enabledWords : words;
}

export default defineGame(ROUNDS, async () => {
  setBackdrop(glow('#ffc173'));
  const practisedWords = wordsToPractise();
  let queue: Thing[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    if (!queue.length) queue = shuffled(practisedWords);
    const word = queue.pop() as Thing;

    const wordCard = addSprite(
      card(picture(word), cardColors[round % cardColors.length]),
      (area) => ({
        x: area.width / 2,
        y: area.height / 2 + 40,
        size: Math.min(area.height * 0.7, 420),
      }),
    ).setClass('breathing');
    await speak(nameOf(word));
    if (!round) void sayHelp('Touch it!|Dokun!|Touche !|Tippe darauf!|¡Tócalo!');
    setHint(wordCard);
    await waitForTouch(wordCard);
    setHint();
    sounds.touch();
    await Promise.all([wordCard.animate('hop', 600), speak(nameOf(word))]);

    const otherWords = pickRandom(
      words.filter((other) => other !== word),
      Math.min(1 + Math.ceil(round / 2), 3),
    );
    const choices = shuffled([word, ...otherWords]);
    const cardPlace = (i: number) => gridPlace(i, choices.length, mainRegion, 0.86, 280);
    const cards = choices.map((choice, i) =>
      choice === word ? wordCard : addSprite(card(picture(choice), '#ffffff'), cardPlace(i)),
    );
    wordCard.draw(card(picture(word)));
    await wordCard.setClass('breathing', false).move(cardPlace(choices.indexOf(word)), 700);
    void askWhere(word);
    await waitForChoice(cards, wordCard, {
      item: word,
      onWrong: (other) => void speak(nameOf(choices[cards.indexOf(other)])),
    });
    await speak(nameOf(word));
    await winStar();
    await removeAll(cards);
  }
});
