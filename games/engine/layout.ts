import type { Area, Place, Spot } from './stage.ts';

export interface Region {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Room for the row of stars; the runner's own control lies in that height, too. */
const HEAD = 96;

export const whole = ({ width, height }: Area): Region => ({
  x: 16,
  y: HEAD,
  width: width - 32,
  height: height - HEAD - 16,
});

/** Two parts of the page: above and below, or side by side when it lies on its side. */
export const parts =
  (share: number) =>
  (area: Area): [Region, Region] => {
    const { x, y, width, height } = whole(area);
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

/** The biggest squares that fit `count` times into a region, in rows that are evenly filled. */
export function cells(count: number, region: Region, fill = 0.88, most = 300): Spot[] {
  let best = { columns: 1, rows: count, side: 0 };
  for (let columns = 1; columns <= count; columns++) {
    const rows = Math.ceil(count / columns);
    const side = Math.min(region.width / columns, region.height / rows);
    if (side > best.side + 1) best = { columns, rows, side };
  }
  const { rows } = best;
  const side = Math.min(best.side, most / fill);
  const columns = Math.ceil(count / rows);
  const stepX = Math.min(region.width / columns, side * 1.3);
  const stepY = Math.min(region.height / rows, side * 1.3);
  return Array.from({ length: count }, (_, i) => {
    const row = Math.floor(i / columns);
    const inRow = Math.min(columns, count - row * columns);
    return {
      x: region.x + region.width / 2 + ((i % columns) - (inRow - 1) / 2) * stepX,
      y: region.y + region.height / 2 + (row - (rows - 1) / 2) * stepY,
      size: side * fill,
    };
  });
}

/** The place of the i-th of `count` things in a region. */
export const cell =
  (i: number, count: number, region: (area: Area) => Region, fill?: number, most?: number): Place =>
  (area) =>
    cells(count, region(area), fill, most)[i];

export const shuffled = <T>(list: readonly T[]): T[] => {
  const mixed = [...list];
  for (let i = mixed.length - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1));
    [mixed[i], mixed[j]] = [mixed[j], mixed[i]];
  }
  return mixed;
};

export const someOf = <T>(list: readonly T[], count: number) => shuffled(list).slice(0, count);
