import { mainStepIndex, steps } from '../../assets-src/pictures/day.mjs';
import { box, circle } from '../../assets-src/pictures/draw.mjs';
import { glow } from '../engine/art.ts';
import { mainRegion, shuffled } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart } from '../engine/runner.ts';
import { type Area, addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { dragToTargets } from '../engine/touch.ts';
import { say, sayHelp, type Text } from '../engine/words.ts';
import { day, type Scene } from './day.ts';

/**
 * Returns the position of card `i` (`row` 1) or of empty place `i` (`row` 0). In portrait, the two
 * rows are columns.
 */
const cardPlace = (i: number, count: number, row: 0 | 1) => (area: Area) => {
  const { x, y, width, height } = mainRegion(area);
  const [lineLength, lineDepth] = area.isWide ? [width, height] : [height, width];
  const step = Math.min(lineLength / count, (lineDepth / 2) * 1.1);
  const [lineOffset, rowOffset] = [
    (i - (count - 1) / 2) * step,
    (row - 0.5) * Math.min(lineDepth / 2, step * 1.2),
  ];
  const [dx, dy] = area.isWide ? [lineOffset, rowOffset] : [rowOffset, lineOffset];
  return {
    x: x + width / 2 + dx,
    y: y + height / 2 + dy,
    size: Math.min(step, lineDepth / 2) * 0.93,
  };
};

const emptyPlaceArt = (number: number) =>
  box(-54, -54, 108, 108, 20, '#ffffff', {
    'fill-opacity': 0.4,
    stroke: '#ffffff',
    'stroke-width': 4,
    'stroke-dasharray': '12 10',
  }) +
  Array.from({ length: number }, (_, i) =>
    circle((i - (number - 1) / 2) * 22, 0, 8, '#ffffff'),
  ).join('');

/** Once the cards are in order, each hops, and its text is spoken if it has one. */
async function sortCards(cards: string[], texts: Text[]) {
  const count = cards.length;
  const places = cards.map((_, i) => addSprite(emptyPlaceArt(i + 1), cardPlace(i, count, 0)));
  let shuffledCards = shuffled(cards);
  while (shuffledCards.every((card, i) => card === cards[i])) shuffledCards = shuffled(cards);
  const pieces = shuffledCards.map((card, i) =>
    addSprite(card, cardPlace(i, count, 1)).setClass('breathing'),
  );
  await dragToTargets({
    pieces,
    targets: places,
    fits: (piece, target) => shuffledCards[pieces.indexOf(piece)] === cards[places.indexOf(target)],
    onPlaced: (piece) => void piece.setClass('breathing', false),
  });
  for (const [i, card] of cards.entries()) {
    const hop = pieces[shuffledCards.indexOf(card)].animate('hop', 600);
    await Promise.all([hop, texts[i] && say(texts[i])]);
  }
  await winStar();
  await removeAll([...pieces, ...places]);
}

/** If there is only one scene, its pictures are sorted instead. */
async function sortScenes(scenes: Scene[]) {
  const [onlyScene] = scenes;
  if (scenes.length > 1)
    await sortCards(
      scenes.map(({ id }) => steps[id][mainStepIndex[id]]),
      scenes.map(({ text }) => text),
    );
  else if (onlyScene) await sortCards(steps[onlyScene.id], [onlyScene.text]);
}

export default defineGame(2, async () => {
  const halves = [day.morning, day.evening];
  const allScenes = halves.flat();
  const isShown = ({ id }: Scene) => gameStart.settings[`item_scene_${id}`] !== true;
  // If the parent has hidden all scenes, show them all, so that there is something to play.
  const visibleScenes = (scenes: Scene[]) =>
    allScenes.some(isShown) ? scenes.filter(isShown) : scenes;
  // If all scenes of the morning or the evening are hidden, play the first visible scene as if it
  // had been selected. Otherwise the child could only win one of the two stars.
  const fallbackScene = halves.every((scenes) => scenes.some(isShown))
    ? undefined
    : allScenes.find(isShown);
  const selectedScene =
    allScenes.find(({ id }) => id === gameStart.settings.scene) ?? fallbackScene;
  const isEvening = selectedScene && day.evening.includes(selectedScene);
  setBackdrop(glow(isEvening ? '#8f8be0' : '#ffc765'));
  void sayHelp(
    'What comes first?|Önce hangisi?|Qu’est-ce qui vient d’abord ?|Was kommt zuerst?|¿Qué va primero?',
  );
  if (selectedScene) {
    await sortCards(steps[selectedScene.id], [selectedScene.text]);
    await sortScenes(visibleScenes(isEvening ? day.evening : day.morning));
    return;
  }
  // No scene is selected, so play the whole day.
  await sortScenes(visibleScenes(day.morning));
  setBackdrop(glow('#8f8be0'));
  await sortScenes(visibleScenes(day.evening));
});
