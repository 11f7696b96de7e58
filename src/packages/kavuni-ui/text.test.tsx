import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { AppText } from './AppText.tsx';
import { KavuniText } from './KavuniText.tsx';
import { defaultTheme, ThemeContext } from './theme.tsx';
import { estimateLines, fitLine } from './wordSize.ts';

const styleOf = (text: string) => getComputedStyle(screen.getByText(text));
const fontOf = (text: string) => {
  const { fontFamily, fontSize } = screen.getByText(text).style;
  return [fontFamily, fontSize];
};

it.each([
  ['no tags', 'a < b', 'a < b'],
  ['two separate tags', '<b>one</b> and <b>two</b>', '[one] and [two]'],
  ['nested tags', '<b>bold <i>both</i></b> end', '[bold ][both] end'],
  ['an unknown tag', 'a <x>b</x> c', 'a b c'],
  ['a tag within itself', '<b>1 <b>2</b> 3</b>', '[1 <b>2] 3</b>'],
  ['a less-than sign before a pair', '1 < 2 <b>x</b>', '1 < 2 <b>x</b>'],
  ['a tag that stays open', 'a <b>b', 'a <b>b'],
])('renders rich text with %s', (_, source, drawn) => {
  const { container } = render(<KavuniText rich>{source}</KavuniText>);
  const shown = [...(container.firstChild?.childNodes ?? [])]
    .map((node) => (node.nodeName === '#text' ? node.textContent : `[${node.textContent}]`))
    .join('');
  expect(shown).toBe(drawn);
});

it('combines the styles of nested tags, except decorations, where the inner one wins', () => {
  render(<KavuniText rich>{'<b>x<i>both</i></b><l>struck<u>lined</u></l>'}</KavuniText>);
  expect(styleOf('both')).toMatchObject({ fontFamily: 'Nunito-Bold', fontStyle: 'italic' });
  expect(styleOf('lined').textDecorationLine).toBe('underline');
  expect(styleOf('struck').textDecorationLine).toBe('line-through');
});

it('uses the colours of the nearest theme', () => {
  render(
    <>
      <KavuniText color="danger">outside</KavuniText>
      <ThemeContext value={{ ...defaultTheme, danger: 'rgb(1, 2, 3)' }}>
        <KavuniText color="danger">inside</KavuniText>
      </ThemeContext>
    </>,
  );
  expect(styleOf('outside').color).toBe('rgb(244, 67, 99)');
  expect(styleOf('inside').color).toBe('rgb(1, 2, 3)');
});

it('lets the style of an AppText override its font only if it has a variant', () => {
  const style = { fontFamily: 'Own', fontSize: 50 };
  render(
    <>
      <AppText variant="title" style={style}>
        variant
      </AppText>
      <AppText bold extraBold style={style}>
        flags
      </AppText>
      <AppText bold weight="light">
        weight
      </AppText>
    </>,
  );
  expect(fontOf('variant')).toEqual(['Own', '50px']);
  expect(fontOf('flags')).toEqual(['Nunito-Bold', '50px']);
  expect(fontOf('weight')[0]).toBe('Nunito-Light');
});

it.each([
  ['Choisir la couleur', 80, 19, 3],
  ['Choisir la couleur', 136, 21, 2],
  ['Neuen Schüler hinzufügen', 138, 21, 3],
  ['Fixez un objectif quotidien', 208, 21, 2],
  ['Support', 60, 14, 1],
])('estimates the lines of "%s" at a width of %i points', (text, width, size, lines) => {
  expect(estimateLines(text, width, size)).toBe(lines);
});

it.each([
  // The number is the width of the text in the regular font, as a multiple of the font size
  ['Gib dein neues Passwort ein', 12.4],
  ['Geben Sie Ihr neues Passwort erneut ein', 18.2],
  ['maximiliane.mustermann@example.com', 18.1],
])('fits "%s" into one line of a field on a small phone', (text, ems) => {
  const size = fitLine(text, 288, 18);
  expect(size * ems).toBeLessThanOrEqual(288);
  expect(size).toBeGreaterThan(14);
});
