import { expect, test } from 'vitest';
import { de } from '#i18n/de/index.ts';
import { fitWords } from '#packages/kavuni-ui/wordSize.ts';
import { withApp } from './app.ts';
import { linesOf, runsOf } from './layout/text.ts';

const start = withApp();
const digits = Object.values(de.numbers ?? {});

test('shows a long game name on a single line beside its button on a small phone', async () => {
  const app = await start({ form: 'small', signedIn: true });
  await app.touch('appSelectFamily');
  await app.passGate();
  for (const button of ['moreButton', 'language', 'de', 'save', 'appSelectFamily'])
    await app.touch(button);
  const number = app.screen.textOf(await app.find('gateLockCorrectValueText'));
  for (const digit of number.split(', ')) await app.touch(`numpad-${digits.indexOf(digit)}`);
  await app.touch('tabGames');

  const name = await app.find('Buchstabenweg');
  app.screen.manager.measure(name, (_x, _y, width) => {
    expect(linesOf(runsOf(name), width)).toHaveLength(1);
  });
});

const words = ['Bilderpuzzle', 'Mammut', 'Wow', 'İkizler'];

test.each(words)('chooses the font size with which the word "%s" just fits its line', (text) => {
  const style = { fontFamily: 'Nunito-Bold', fontSize: fitWords(text, 100, 100) };
  const [{ width }] = linesOf([{ text, style }]);
  expect(width).toBeGreaterThan(88);
  expect(width).toBeLessThanOrEqual(100);
});
