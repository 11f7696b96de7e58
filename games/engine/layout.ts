import type { Area, Place, Spot } from './stage.ts';

export interface Region {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Height for the row of stars and for the runner's button. */
const HEADER_HEIGHT = 96;

/** Returns the page without the header and margins. */
export const mainRegion = ({ width, height }: Area): Region => ({
  x: 16,
  y: HEADER_HEIGHT,
  width: width - 32,
  height: height - HEADER_HEIGHT - 16,
});

/**
 * The two regions are side by side in landscape, one above the other in portrait. The first gets
 * `share` of the page.
 */
export const splitPage =
  (share: number) =>
  (area: Area): [Region, Region] => {
    const { x, y, width, height } = mainRegion(area);
    return area.isWide
      ? [
          { x, y, width: width * share, height },
          { x: x + width * share, y, width: width * (1 - share), height },
        ]
      : [
          { x, y, width, height: height * share },
          { x, y: y + height * share, width, height: height * (1 - share) },
        ];
  };

/**
 * Places `count` squares in rows, as large as the region allows. Each square fills the share `fill`
 * of its cell and is no larger than `maxSize`.
 */
export function gridSpots(count: number, region: Region, fill = 0.88, maxSize = 300): Spot[] {
  let best = { columns: 1, rows: count, side: 0 };
  for (let columns = 1; columns <= count; columns++) {
    const rows = Math.ceil(count / columns);
    const side = Math.min(region.width / columns, region.height / rows);
    if (side > best.side + 1) best = { columns, rows, side };
  }
  const { rows } = best;
  const side = Math.min(best.side, maxSize / fill);
  const columns = Math.ceil(count / rows);
  const stepX = Math.min(region.width / columns, side * 1.3);
  const stepY = Math.min(region.height / rows, side * 1.3);
  return Array.from({ length: count }, (_, i) => {
    const row = Math.floor(i / columns);
    const itemsInRow = Math.min(columns, count - row * columns);
    return {
      x: region.x + region.width / 2 + ((i % columns) - (itemsInRow - 1) / 2) * stepX,
      y: region.y + region.height / 2 + (row - (rows - 1) / 2) * stepY,
      size: side * fill,
    };
  });
}

/** Returns the place of sprite `i` when `count` sprites share a region. */
export const gridPlace =
  (
    i: number,
    count: number,
    region: (area: Area) => Region,
    fill?: number,
    maxSize?: number,
  ): Place =>
  (area) =>
    gridSpots(count, region(area), fill, maxSize)[i];

export const shuffled = <T>(list: readonly T[]): T[] => {
  const mixed = [...list];
  for (let i = mixed.length - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1));
    [mixed[i], mixed[j]] = [mixed[j], mixed[i]];
  }
  return mixed;
};

export const pickRandom = <T>(list: readonly T[], count: number) => shuffled(list).slice(0, count);
