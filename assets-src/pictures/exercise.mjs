import { at, box, circle, faded, gradient, lighter, path, svg } from './draw.mjs';
import { hairs, person, skins } from './people.mjs';
import { star } from './scenery.mjs';

const picture = (width, height, scale, body) => ({
  width,
  height,
  scale,
  draw: () => svg(width, height, body),
});

const RAYS = 16;
const rays = Array.from({ length: RAYS }, (_, i) =>
  at(
    200,
    200,
    1,
    path('M-15 -112L-32 -196C-12 -203 12 -203 32 -196L15 -112Z', i % 2 ? '#ffffff' : '#ffe28a'),
    (360 / RAYS) * i,
  ),
).join('');

const stars = [20, 92, 164, 236, 308]
  .map((turn) => at(200, 200, 1, star(0, -156, 24, '#ffd23f'), turn))
  .join('');

/** A child who uses the phone as a mirror. */
const mirror = () => {
  const child = { skin: skins.honey, hair: hairs.dark, style: 'tails', mouth: 'open' };
  const phone =
    box(-50, -76, 100, 152, 18, '#4a4560') +
    box(-42, -66, 84, 132, 11, gradient('#e8d3fb', '#c99bf5')) +
    at(0, 2, 0.62, person({ ...child, legs: 'none', top: '#ffb3c9' }));
  return (
    path(
      'M26 176C-6 116 30 44 110 42C168 4 268 22 290 84C334 122 318 196 256 200H72C50 200 36 194 26 176Z',
      gradient('#f6edff', '#ead9fb'),
    ) +
    at(
      112,
      92,
      0.82,
      person({
        ...child,
        legs: 'sit',
        top: '#ffb3c9',
        arms: [
          [-34, 96],
          [70, 66],
        ],
      }),
    ) +
    at(226, 118, 1, phone, 6)
  );
};

export const pictures = {
  /** Rotates behind the image of a completed exercise. */
  circularEffect: picture(
    400,
    400,
    2,
    faded(0.5, rays) + stars + faded(0.3, circle(200, 200, 108, lighter('#ffe28a', 0.4))),
  ),
  permissionChild: picture(320, 220, 3, mirror()),
};
