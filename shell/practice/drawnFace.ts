import { LandmarkType } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Face, Point } from './face.ts';

/** Half a face's width; everything else is drawn in these units. */
const HALF = 100;
const SKIN = '#f3bd93';
const HAIR = '#5a4038';
const INK = '#37304a';

const PLACES: Face = {
  [LandmarkType.BOTTOM_MOUTH]: [0, 72],
  [LandmarkType.LEFT_MOUTH]: [-28, 56],
  [LandmarkType.RIGHT_MOUTH]: [28, 56],
  [LandmarkType.LEFT_EAR]: [-HALF, 8],
  [LandmarkType.RIGHT_EAR]: [HALF, 8],
  [LandmarkType.LEFT_EYE]: [-38, 2],
  [LandmarkType.RIGHT_EYE]: [38, 2],
  [LandmarkType.LEFT_PUPIL]: [-38, 2],
  [LandmarkType.RIGHT_PUPIL]: [38, 2],
  [LandmarkType.NOSE_BASE]: [0, 32],
  [LandmarkType.LEFT_EYEBROW]: [-38, -28],
  [LandmarkType.RIGHT_EYEBROW]: [38, -28],
  [LandmarkType.FACE_CENTER]: [0, 26],
  [LandmarkType.SCREEN_CENTER]: [0, 0],
};

/** A child before the camera, where there is none: it sways, blinks and babbles. */
export function drawFace(pen: CanvasRenderingContext2D, now: number): Face {
  const { width, height } = pen.canvas;
  const size = Math.min(width, height * 0.8) / (4 * HALF);
  const turn = 0.08 * Math.sin(now / 1300);
  const middle: Point = [width / 2 + 14 * size * Math.sin(now / 1700), height * 0.45];

  const oval = (x: number, y: number, rx: number, ry: number, color: string) => {
    pen.fillStyle = color;
    pen.beginPath();
    pen.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
    pen.fill();
  };
  pen.fillStyle = '#cfe9f7';
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = '#f3e3c8';
  pen.fillRect(0, height * 0.78, width, height);

  pen.save();
  pen.translate(...middle);
  pen.scale(size, size);
  oval(0, 262, 132, 150, '#ffb347');
  oval(0, 104, 34, 34, '#dfa277');
  pen.rotate(turn);
  oval(0, -22, 104, 104, HAIR);
  for (const side of [-HALF, HALF]) oval(side, 10, 17, 22, SKIN);
  oval(0, 10, HALF - 4, 102, SKIN);
  pen.fillStyle = HAIR;
  pen.beginPath();
  pen.moveTo(-100, -8);
  pen.bezierCurveTo(-104, -140, 104, -140, 100, -8);
  pen.bezierCurveTo(80, -56, 30, -66, -20, -72);
  pen.bezierCurveTo(-50, -56, -86, -48, -100, -8);
  pen.fill();
  const open = now % 3700 < 130 ? 0.12 : 1;
  for (const x of [-38, 38]) {
    oval(x, 2, 11, 14 * open, INK);
    if (open === 1) oval(x - 3, -4, 4, 4, 'white');
    oval(x * 1.7, 36, 15, 10, 'rgba(255, 110, 110, 0.3)');
  }
  oval(0, 30, 9, 6, '#dfa277');
  const mouth = 6 + 12 * Math.abs(Math.sin(now / 420));
  oval(0, 60, 24, mouth, '#a8485a');
  oval(0, 60 + mouth * 0.5, 13, mouth * 0.4, '#ff8fa0');
  pen.restore();

  const [cos, sin] = [size * Math.cos(turn), size * Math.sin(turn)];
  const place = ([x, y]: Point): Point => [
    middle[0] + x * cos - y * sin,
    middle[1] + x * sin + y * cos,
  ];
  const face = Object.entries(PLACES).map(([landmark, point]) => [landmark, place(point)]);
  return { ...Object.fromEntries(face), [LandmarkType.SCREEN_CENTER]: [width / 2, height / 2] };
}
