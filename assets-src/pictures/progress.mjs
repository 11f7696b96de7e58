/*
 * Holds two pictures, a portrait in a disc and a sheet with a small bar chart, each drawn on
 * demand from shared people and scenery parts.
 */
import { at, box, circle, clipped, gradient, line, svg } from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { bush, cloud, star } from './scenery.mjs';

export const pictures = {
  therapist: {
    width: 112,
    height: 112,
    scale: 2,
    // Without legs the body still reaches down to 54 + 122 * 0.78, about 149, so the disc cuts it
    // off at the bottom.
    draw: () =>
      svg(
        112,
        112,
        clipped(
          'photo',
          circle(56, 56, 56, '#fff'),
          box(0, 0, 112, 112, 0, gradient('#d9f3ff', '#a9e0ff')) +
            bush(96, 96, 0.9, '#8cdcae') +
            at(
              56,
              54,
              0.78,
              person({
                skin: skins.peach,
                hair: hairs.dark,
                style: 'bun',
                glasses: '#7a5c9e',
                top: '#a58bef',
                legs: 'none',
              }),
            ),
        ),
      ),
  },
  emptyReports: {
    width: 240,
    height: 180,
    scale: 2,
    // Each bar starts at 134 - height, so all end at y = 134, the top edge of the 4 wide line at
    // 136. A height of 42 starts at 92.
    draw: () =>
      svg(
        240,
        180,
        cloud(54, 56, 0.6, '#def4ff') +
          cloud(196, 40, 0.5, '#def4ff') +
          box(60, 26, 120, 136, 16, '#bfeaff') +
          box(66, 32, 108, 124, 12, '#ffffff') +
          box(94, 18, 52, 20, 10, '#00adfe') +
          line('M84 136H156', '#e4e4e4', 4) +
          [
            [92, 26, '#bfeaff'],
            [112, 42, '#ffe5bf'],
            [132, 34, '#d1f5d9'],
          ]
            .map(([x, height, color]) => box(x, 134 - height, 14, height, 7, color))
            .join('') +
          star(120, 68, 15, '#ffd95a', 8),
      ),
  },
};
