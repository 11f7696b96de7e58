import { at, box, circle, clipped, path, svg } from './draw.mjs';

const flag = (body) => ({
  width: 36,
  height: 26,
  scale: 4,
  draw: () => svg(36, 26, clipped('cloth', box(0, 0, 36, 26, 5, '#fff'), body)),
});
const stripes = (...colors) =>
  colors.map((color, i) =>
    box(0, (i * 26) / colors.length, 36, 26 / colors.length + 0.1, 0, color),
  );
const whiteStar = (x, y, r) => {
  const points = Array.from({ length: 10 }, (_, i) => {
    const radius = i % 2 ? r * 0.382 : r;
    const angle = (i * Math.PI) / 5;
    return `${(x - radius * Math.cos(angle)).toFixed(2)} ${(y - radius * Math.sin(angle)).toFixed(2)}`;
  });
  return path(`M${points.join('L')}Z`, '#fff');
};

export const pictures = {
  flagEn: flag(
    stripes(...Array.from({ length: 13 }, (_, i) => (i % 2 ? '#ffffff' : '#d8485a'))).join('') +
      box(0, 0, 17, 14, 0, '#41528f') +
      [3, 7, 11]
        .map((y, row) => [3, 7, 11, 15].map((x) => circle(x - (row % 2), y, 0.9, '#fff')).join(''))
        .join(''),
  ),
  flagTr: flag(
    box(0, 0, 36, 26, 0, '#e2374a') +
      circle(13.5, 13, 7, '#fff') +
      circle(15.3, 13, 5.6, '#e2374a') +
      whiteStar(22.2, 13, 3.6),
  ),
  flagFr: flag(
    box(0, 0, 12, 26, 0, '#3353a4') +
      box(12, 0, 12, 26, 0, '#fff') +
      box(24, 0, 12, 26, 0, '#e4485a'),
  ),
  flagDe: flag(stripes('#2f2f35', '#dd3b45', '#ffce3d').join('')),
  flagEs: flag(
    box(0, 0, 36, 26, 0, '#d23b44') +
      box(0, 6.5, 36, 13, 0, '#ffc93c') +
      path('M8 10H14V14Q14 17.5 11 17.5Q8 17.5 8 14Z', '#c2464c') +
      at(11, 8.6, 1, path('M-3 1L-3 -1.5L-1.5 -.5L0 -2L1.5 -.5L3 -1.5V1Z', '#b8763f')),
  ),
};
