import { LandmarkType } from '#messages/generated/kavuni/speech/v1/speech.ts';

export type Point = [x: number, y: number];

/** Positions of a face's landmarks. "Left" is the child's left, which is on the left in a mirrored image. */
export type Face = Record<LandmarkType, Point>;

export const interpolate = ([ax, ay]: Point, [bx, by]: Point, share = 0.5): Point => [
  ax + (bx - ax) * share,
  ay + (by - ay) * share,
];

export const mapFace = (face: Face, transform: (point: Point, landmark: LandmarkType) => Point) =>
  Object.fromEntries(
    Object.entries(face).map(([landmark, point]) => [
      landmark,
      transform(point, Number(landmark) as LandmarkType),
    ]),
  ) as Face;

/** For each landmark, its point in the face model's mesh. Of two points, the middle is used. */
const MESH_INDICES = {
  [LandmarkType.BOTTOM_MOUTH]: [17],
  [LandmarkType.LEFT_MOUTH]: [291],
  [LandmarkType.RIGHT_MOUTH]: [61],
  [LandmarkType.LEFT_EAR]: [454],
  [LandmarkType.RIGHT_EAR]: [234],
  [LandmarkType.LEFT_EYE]: [263, 362],
  [LandmarkType.RIGHT_EYE]: [33, 133],
  [LandmarkType.LEFT_PUPIL]: [263, 362],
  [LandmarkType.RIGHT_PUPIL]: [33, 133],
  [LandmarkType.NOSE_BASE]: [2],
  [LandmarkType.LEFT_EYEBROW]: [334],
  [LandmarkType.RIGHT_EYEBROW]: [105],
  [LandmarkType.FACE_CENTER]: [195],
  [LandmarkType.SCREEN_CENTER]: [],
} satisfies Record<LandmarkType, number[]>;

export function faceFromMesh(mesh: readonly (readonly (number | undefined)[])[]): Face {
  const face = Object.entries(MESH_INDICES).map(([landmark, indices]) => {
    const [first = [0, 0], second = first] = indices.map((index) => mesh[index]);
    return [landmark, interpolate(first as unknown as Point, second as unknown as Point)];
  });
  return Object.fromEntries(face) as Face;
}
