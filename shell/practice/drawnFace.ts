import { LandmarkType } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { Face, Point } from './face.ts';

/** Half the width of the face. The landmarks and the drawing use the same unit. */
const HALF_WIDTH = 100;
const SKIN = '#f3bd93';
const HAIR = '#5a4038';
const INK = '#37304a';

const LANDMARKS: Face = {
  [LandmarkType.BOTTOM_MOUTH]: [0, 72],
  [LandmarkType.LEFT_MOUTH]: [-28, 56],
  [LandmarkType.RIGHT_MOUTH]: [28, 56],
  [LandmarkType.LEFT_EAR]: [-HALF_WIDTH, 8],
  [LandmarkType.RIGHT_EAR]: [HALF_WIDTH, 8],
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

/** Draws an animated child in place of a camera image. Returns its face's landmarks. */
export function drawFace(context: CanvasRenderingContext2D, now: number): Face {
  const { width, height } = context.canvas;
  const scale = Math.min(width, height * 0.8) / (4 * HALF_WIDTH);
  const angle = 0.08 * Math.sin(now / 1300);
  const centre: Point = [width / 2 + 14 * scale * Math.sin(now / 1700), height * 0.45];

  const drawOval = (x: number, y: number, rx: number, ry: number, color: string) => {
    context.fillStyle = color;
    context.beginPath();
    context.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
    context.fill();
  };
  context.fillStyle = '#cfe9f7';
  context.fillRect(0, 0, width, height);
  context.fillStyle = '#f3e3c8';
  context.fillRect(0, height * 0.78, width, height);

  context.save();
  context.translate(...centre);
  context.scale(scale, scale);
  drawOval(0, 262, 132, 150, '#ffb347');
  drawOval(0, 104, 34, 34, '#dfa277');
  context.rotate(angle);
  drawOval(0, -22, 104, 104, HAIR);
  for (const side of [-HALF_WIDTH, HALF_WIDTH]) drawOval(side, 10, 17, 22, SKIN);
  drawOval(0, 10, HALF_WIDTH - 4, 102, SKIN);
  context.fillStyle = HAIR;
  context.beginPath();
  context.moveTo(-100, -8);
  context.bezierCurveTo(-104, -140, 104, -140, 100, -8);
  context.bezierCurveTo(80, -56, 30, -66, -20, -72);
  context.bezierCurveTo(-50, -56, -86, -48, -100, -8);
  context.fill();
  const eyeOpening = now % 3700 < 130 ? 0.12 : 1;
  for (const x of [-38, 38]) {
    drawOval(x, 2, 11, 14 * eyeOpening, INK);
    if (eyeOpening === 1) drawOval(x - 3, -4, 4, 4, 'white');
    drawOval(x * 1.7, 36, 15, 10, 'rgba(255, 110, 110, 0.3)');
  }
  drawOval(0, 30, 9, 6, '#dfa277');
  const mouthHeight = 6 + 12 * Math.abs(Math.sin(now / 420));
  drawOval(0, 60, 24, mouthHeight, '#a8485a');
  drawOval(0, 60 + mouthHeight * 0.5, 13, mouthHeight * 0.4, '#ff8fa0');
  context.restore();

  const [cos, sin] = [scale * Math.cos(angle), scale * Math.sin(angle)];
  const toCanvas = ([x, y]: Point): Point => [
    centre[0] + x * cos - y * sin,
    centre[1] + x * sin + y * cos,
  ];
  const face = Object.entries(LANDMARKS).map(([landmark, point]) => [landmark, toCanvas(point)]);
  return { ...Object.fromEntries(face), [LandmarkType.SCREEN_CENTER]: [width / 2, height / 2] };
}
