import { darker, gradient, oval, path, soft } from '../../assets-src/pictures/draw.mjs';
import { face } from '../../assets-src/pictures/things.mjs';
import { glow } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { tick } from '../engine/glyphs.ts';
import { next } from '../engine/hints.ts';
import { cell, parts, shuffled, someOf } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { send, speak, start } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { add, backdrop, type Sprite } from '../engine/stage.ts';
import { choose, onTouch, touched } from '../engine/touch.ts';
import { help, inLanguage, type Text } from '../engine/words.ts';
import { asPng, paintable, type Sheet, sheets } from './sheets.ts';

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

const pot = (color: string) =>
  path('M-48 -34H48L42 42Q40 54 28 54H-28Q-40 54 -42 42Z', gradient('#ffffff', '#eeeaf5')) +
  oval(0, -34, 49, 15, darker(color, 0.1)) +
  oval(0, -36, 42, 11, color) +
  path(
    'M-48 -33C-47 -10 -38 -14 -34 2C-31 16 -20 12 -20 -2C-18 -14 -6 -14 -3 -6C0 8 12 6 13 -6C16 -18 44 -12 48 -33C30 -20 -30 -20 -48 -33Z',
    soft(color, 0.12),
  ) +
  face(0, 24, 0.95);

const regions = parts(0.6);

/** Fills one area of the sheet, with a small splash of sound. */
function paint(sheet: Sprite, fills: string[], drawn: Sheet, i: number, color: string) {
  fills[i] = color;
  sounds.slide();
  sheet.draw(paintable(drawn, fills));
}

export default game(5, async () => {
  backdrop(glow('#ffa6c8'));
  const [drawn] = shuffled(sheets);
  const fills = drawn.areas.map(() => '#ffffff');
  const sheet = add(
    paintable(drawn, fills, 0),
    (area) => {
      const [region] = regions(area);
      const size = Math.min(region.width, region.height) * 0.97;
      return { x: region.x + region.width / 2, y: region.y + region.height / 2, size };
    },
    105,
  );

  const used = someOf(colors, drawn.areas.length);
  const potPlace = (i: number, count: number) =>
    cell(i, count, (area) => regions(area)[1], 0.84, 200);
  for (const [i, { name, color }] of used.entries()) {
    // Without sound the picture itself asks for the colour.
    sheet.draw(paintable(drawn, fills, i, start.child.sound ? undefined : color));
    const others = someOf(
      colors.filter((each) => each.name !== name),
      i < 2 ? 1 : i < 4 ? 2 : 3,
    );
    const all = shuffled([used[i], ...others]);
    const pots = all.map((each, place) => add(pot(each.color), potPlace(place, all.length)));
    const right = pots[all.indexOf(used[i])];
    await speak(inLanguage(name));
    await choose(pots, right, {
      onOther: (other) => void speak(inLanguage(all[pots.indexOf(other)].name)),
    });
    void help('Now paint!|Şimdi boya!|Maintenant, peins !|Jetzt male!|¡Ahora pinta!');
    next(sheet);
    await touched(sheet);
    paint(sheet, fills, drawn, i, color);
    void sheet.play('hop', 500);
    await speak(inLanguage(name));
    await star();
    await Promise.all(pots.map((each) => each.leave()));
  }

  // The rest is free: any colour on any place, until the child finds it done.
  sheet.draw(paintable(drawn, fills));
  let brush = colors[0].color;
  const pots = colors.map((each, i) => add(pot(each.color), potPlace(i, colors.length + 1)));
  const done = add(tick(), potPlace(colors.length, colors.length + 1));
  for (const [i, each] of pots.entries())
    onTouch(each, () => {
      brush = colors[i].color;
      sounds.touch();
      for (const other of pots) other.look('glowing', other === each);
      void speak(inLanguage(colors[i].name));
    });
  pots[0].look('glowing');
  sheet.element.addEventListener('pointerdown', ({ target }) => {
    const place = (target as Element).closest<SVGElement>('[data-area]')?.dataset.area;
    if (place) paint(sheet, fills, drawn, Number(place), brush);
  });
  next(done);
  await touched(done);
  next();
  sounds.right();
  send({ type: 'drawing', image: await asPng(paintable(drawn, fills)) });
  await wait(300);
});
