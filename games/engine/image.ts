import { svg } from '../../assets-src/pictures/draw.mjs';

/** Turns an SVG picture with coordinates from `-half` to `half` into an image for a canvas. */
export async function renderImage(art: string, half: number, side: number) {
  const image = new Image(side, side);
  const drawing = svg(
    side,
    side,
    `<g transform="translate(${side / 2} ${side / 2}) scale(${side / (half * 2)})">${art}</g>`,
  );
  image.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  await image.decode();
  return image;
}
