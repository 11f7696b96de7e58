import { expect, it } from 'vitest';
import { arcPath, pointOnRing } from './CircularProgress.tsx';

it.each([
  [0, [50, 10]],
  [90, [90, 50]],
  [180, [50, 90]],
  [270, [10, 50]],
])('calculates the point at %i degrees clockwise from the top', (angle, [x, y]) => {
  const point = pointOnRing(50, 40, angle);
  expect(point.x).toBeCloseTo(x);
  expect(point.y).toBeCloseTo(y);
});

it('draws a full ring as an arc that ends just before its start', () => {
  const [, x, , , , , , largeArcFlag, sweepFlag, endX] = arcPath(50, 40, 0, 360).split(' ');
  expect([largeArcFlag, sweepFlag]).toEqual(['1', '0']);
  expect(Number(x)).toBeLessThan(Number(endX));
  expect(arcPath(50, 40, 0, 180).split(' ')[7]).toBe('0');
});
