import { darker, gradient, oval, path, soft } from '../../assets-src/pictures/draw.mjs';
import { face } from '../../assets-src/pictures/things.mjs';
import { glow } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { checkMark } from '../engine/glyphs.ts';
import { setHint } from '../engine/hints.ts';
import { gridPlace, pickRandom, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, sendToRunner, speak } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { addSprite, type Sprite, setBackdrop } from '../engine/stage.ts';
import { onTouch, waitForChoice, waitForTouch } from '../engine/touch.ts';
import { sayHelp, type Text, translate } from '../engine/words.ts';
import { colouringSheets, drawSheet, type Sheet, toPng } from './sheets.ts';

const colors: { name: Text; color: string }[] = [
  { name: 'red|kırmızı|rouge|Rot|rojo', color: '#f4525f' },
  { name: 'yellow|sarı|jaune|Gelb|amarillo', color: '#ffd03a' },
  { name: 'blue|mavi|bleu|Blau|azul', color: '#3f9df5' },
  { name: 'green|yeşil|vert|Grün|verde', color: '#4fc56c' },
  { name: 'orange|turuncu|orange|Orange|naranja', color: '#ff9233' },
  { name: 'purple|mor|violet|Lila|morado', color: '#9a62e8' },
  { name: 'pink|pembe|rose|Rosa|rosa', color: '#ff8fc0' },
  { name: 'brown|kahverengi|marron|Braun|marrón', color: '#a56b43' },
];

const potArt = (color: string) =>
  path('M-48 -34H48L42 42Q40 54 28 54H-28Q-40 54 -42 42Z', gradient('#ffffff', '#eeeaf5')) +
  oval(0, -34, 49, 15, darker(color, 0.1)) +
  oval(0, -36, 42, 11, color) +
  path(
    'M-48 -33C-47 -10 -38 -14 -34 2C-31 16 -20 12 -20 -2C-18 -14 -6 -14 -3 -6C0 8 12 6 13 -6C16 -18 44 -12 48 -33C30 -20 -30 -20 -48 -33Z',
    soft(color, 0.12),
  ) +
  face(0, 24, 0.95);

const regions = splitPage(0.6);

function paint(
  sheetSprite: Sprite,
  fills: string[],
  sheet: Sheet,
  areaIndex: number,
  color: string,
) {
  fills[areaIndex] = color;
  sounds.slide();
  sheetSprite.draw(drawSheet(sheet, fills));
}

export default defineGame(5, async () => {
  setBackdrop(glow('#ffa6c8'));
  const [sheet] = shuffled(colouringSheets);
  const fills = sheet.areas.map(() => '#ffffff');
  const sheetSprite = addSprite(
    drawSheet(sheet, fills, 0),
    (area) => {
      const [region] = regions(area);
      const size = Math.min(region.width, region.height) * 0.97;
      return { x: region.x + region.width / 2, y: region.y + region.height / 2, size };
    },
    105,
  );

  const chosenColors = pickRandom(colors, sheet.areas.length);
  const potPlace = (i: number, count: number) =>
    gridPlace(i, count, (area) => regions(area)[1], 0.84, 200);
  for (const [i, { name, color }] of chosenColors.entries()) {
    // Without sound, the next area blinks in the colour that the child should find.
    sheetSprite.draw(drawSheet(sheet, fills, i, gameStart.child.sound ? undefined : color));
    const otherColors = pickRandom(
      colors.filter((other) => other.name !== name),
      i < 2 ? 1 : i < 4 ? 2 : 3,
    );
    const choices = shuffled([chosenColors[i], ...otherColors]);
    const pots = choices.map((choice, index) =>
      addSprite(potArt(choice.color), potPlace(index, choices.length)),
    );
    const rightPot = pots[choices.indexOf(chosenColors[i])];
    await speak(translate(name));
    await waitForChoice(pots, rightPot, {
      onWrong: (other) => void speak(translate(choices[pots.indexOf(other)].name)),
    });
    void sayHelp('Now paint!|Şimdi boya!|Maintenant, peins !|Jetzt male!|¡Ahora pinta!');
    setHint(sheetSprite);
    await waitForTouch(sheetSprite);
    paint(sheetSprite, fills, sheet, i, color);
    void sheetSprite.animate('hop', 500);
    await speak(translate(name));
    await winStar();
    await Promise.all(pots.map((pot) => pot.remove()));
  }

  // Now the child can paint any area in any colour, until it touches the check mark.
  sheetSprite.draw(drawSheet(sheet, fills));
  let brushColor = colors[0].color;
  const pots = colors.map((color, i) =>
    addSprite(potArt(color.color), potPlace(i, colors.length + 1)),
  );
  const doneButton = addSprite(checkMark(), potPlace(colors.length, colors.length + 1));
  for (const [i, pot] of pots.entries())
    onTouch(pot, () => {
      brushColor = colors[i].color;
      sounds.touch();
      for (const other of pots) other.setClass('glowing', other === pot);
      void speak(translate(colors[i].name));
    });
  pots[0].setClass('glowing');
  sheetSprite.element.addEventListener('pointerdown', ({ target }) => {
    const areaIndex = (target as Element).closest<SVGElement>('[data-area]')?.dataset.area;
    if (areaIndex) paint(sheetSprite, fills, sheet, Number(areaIndex), brushColor);
  });
  setHint(doneButton);
  await waitForTouch(doneButton);
  setHint();
  sounds.right();
  sendToRunner({ type: 'drawing', image: await toPng(drawSheet(sheet, fills)) });
  await wait(300);
});
