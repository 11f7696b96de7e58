import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { iconGlyphMap } from '#packages/kavuni-ui/icons/glyphs.ts';

test('keeps the code points of existing icons', () => {
  expect(Object.values(iconGlyphMap)).toEqual(Array.from({ length: 84 }, (_, i) => 61697 + i));
  expect(iconGlyphMap).toMatchObject({
    aac: 61697,
    'arrow-up-circle': 61702,
    'arrow-up': 61703,
    xmark: 61780,
  });
});

test('has only icons without even-odd fills and strokes, which fonts do not support', () => {
  for (const name of Object.keys(iconGlyphMap)) {
    const svg = readFileSync(`assets-src/icons/${name}.svg`, 'utf8');
    expect(svg, name).not.toMatch(/evenodd|stroke=/);
  }
});
