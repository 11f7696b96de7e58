/*
 * Draws the frames of two animations, each an object with a size, a length in seconds and a
 * `frame` method that turns `progress` into an SVG string. Both use the same child, flip its mouth
 * between two shapes at fixed steps, and let objects pop up at set points of `progress`. No state
 * is kept, so a frame depends on `progress` alone.
 */
import { at, box, circle, gradient, line, path, soft, svg } from './draw.mjs';
import { hairs, head, person, skins } from './people.mjs';
import { bush, cloud, flower, heart, hill, star, sun } from './scenery.mjs';
import { apple, duck, note, speech } from './things.mjs';

const wave = (progress, turns = 1, phase = 0) => Math.sin((progress * turns + phase) * 2 * Math.PI);
/** Grows from 0 to 1, slightly overshooting, while `progress` goes from `from` to `from + length`. */
const pop = (progress, from, length = 0.1) => {
  // Clamped, so the size rests at its first value before `from` and at its last value after the
  // end.
  const x = Math.min(1, Math.max(0, (progress - from) / length));
  // The curve starts at 0, peaks at about 1.018 when x is 0.73 and settles at 1. Before the start
  // 0.001 stands in for 0, so the scale is never exactly zero there.
  return x === 0 ? 0.001 : 1 + 1.7 * (x - 1) ** 3 + 0.7 * (x - 1) ** 2;
};

const child = { skin: skins.peach, hair: hairs.brown, style: 'tuft', top: '#a98bff' };

/** A child practises in front of the camera, and stickers appear on its face one after another. */
export const stickers = {
  width: 640,
  height: 640,
  seconds: 4,
  frame(progress) {
    // The mouth changes every eighth of the loop, half a second, and is back to a smile at
    // progress 1.
    const mouth = Math.floor(progress * 8) % 2 ? 'open' : 'smile';
    // Each sticker disappears before the loop starts again.
    const popAndHide = (from) => pop(progress, from) * (1 - pop(progress, 0.9, 0.08) + 0.001);
    // The head sways and bobs, but the stickers have fixed places and only change size. They start
    // at 0.12, 0.3, 0.44 and 0.6, which is 0.48, 1.2, 1.76 and 2.4 seconds.
    return svg(
      640,
      640,
      box(0, 0, 640, 640, 0, '#ffffff') +
        circle(320, 320, 290, gradient('#f3e8ff', '#dff1ff')) +
        at(320, 330 + 4 * wave(progress, 2), 3.4, head({ ...child, mouth }), 2 * wave(progress)) +
        at(
          320,
          158,
          popAndHide(0.12) * 1.5,
          path('M-50 24L-58 -30L-26 -4L0 -44L26 -4L58 -30L50 24Z', soft('#ffc83d', 0.24)) +
            circle(0, 6, 7, '#ff7fa5'),
        ) +
        at(190, 372, popAndHide(0.3), star(0, 0, 30, '#ff9cc1')) +
        at(450, 372, popAndHide(0.44), heart(0, 0, 1.7)) +
        at(500, 170, popAndHide(0.6), note(0, 0, 2, '#a550f0')),
    );
  },
};

/** A child says its first words, and the objects that it names appear. */
const opening = (width, height) => ({
  width,
  height,
  seconds: 5,
  // Bubbles stay once they have appeared and the clouds drift one way, so the last frame differs
  // from the first.
  frame(progress) {
    const ground = height * 0.72;
    const middle = width / 2;
    // The shorter side sets the unit, so the child and bubbles keep their proportions in both
    // formats: 1.35 for 540 by 960 and 1.92 for 1024 by 768.
    const size = Math.min(width, height) / 400;
    // Offsets are in units of `size` from the middle of the ground line. `from` is the progress at
    // which the bubble starts to grow.
    const word = (x, y, from, thing) =>
      at(
        middle + x * size,
        ground + y * size,
        pop(progress, from) * size,
        speech(0, 0, 1.1, thing),
      );
    // The hill's control point is 70 units above the ground line, so its top rises only half of
    // that, 35 units. The mouth starts moving at 0.12, together with the first bubble.
    return svg(
      width,
      height,
      box(0, 0, width, height, 0, gradient('#cdb4ff', '#fff0f8')) +
        sun(width * 0.82, height * 0.14, 26 * size) +
        cloud(width * 0.2 + 18 * progress, height * 0.13, size) +
        cloud(width * 0.62 - 14 * progress, height * 0.24, 0.7 * size, '#ffffff', 0.8) +
        hill(
          `M0 ${ground}Q${middle} ${ground - 70 * size} ${width} ${ground}V${height}H0Z`,
          '#8cdcae',
        ) +
        bush(width * 0.1, ground + 22 * size, size, '#62cc8c') +
        bush(width * 0.92, ground + 18 * size, 0.8 * size, '#62cc8c') +
        [0.2, 0.34, 0.7, 0.82]
          .map((x, i) =>
            flower(
              width * x,
              ground + (50 + (i % 2) * 30) * size,
              size,
              i % 2 ? '#ffffff' : '#ff9cc1',
            ),
          )
          .join('') +
        at(
          middle,
          ground - 92 * size + 2 * wave(progress, 3),
          1.15 * size,
          person({
            ...child,
            mouth: progress > 0.12 && Math.floor(progress * 14) % 2 ? 'open' : 'smile',
            arms: [
              [-52, 84 - 8 * wave(progress, 2)],
              [52, 84 + 8 * wave(progress, 2)],
            ],
          }),
        ) +
        word(-116, -160, 0.12, apple(0, 0, 0.8)) +
        word(116, -172, 0.36, duck(0, 4, 0.5)) +
        word(0, -236, 0.6, heart(0, 2, 1.1)) +
        line(
          `M${middle - 44 * size} ${ground + 108 * size}H${middle + 44 * size}`,
          '#3e8f62',
          8 * size,
          {
            opacity: 0.15,
          },
        ),
    );
  },
});

export const phone = opening(540, 960);
export const tablet = opening(1024, 768);
