import type { Timestamp } from '#messages/generated/google/protobuf/timestamp.ts';
import {
  FaceFilter3D,
  ImagePreset,
  LandmarkType,
  ResourceState,
  Sticker,
  StickerDatabase,
} from '#messages/generated/kavuni/speech/v1/speech.ts';

/** Increase this when a sticker changes, or phones will keep their cached stickers. */
const revision = 1;

/**
 * A square image of a sticker. Its centre is placed on a landmark of the face and then moved by
 * `offset`, to the right and down. `size` and `offset` are in widths of the face from ear to ear.
 */
interface StickerHead {
  picture: string;
  landmark: LandmarkType;
  size: number;
  offset?: [x: number, y: number];
}

const { FACE_CENTER, NOSE_BASE, LEFT_EYE, RIGHT_EYE, LEFT_EAR, RIGHT_EAR, BOTTOM_MOUTH } =
  LandmarkType;

const stickers: [id: string, title: string, heads: StickerHead[]][] = [
  ['crown', 'Crown', [{ picture: 'crown', landmark: FACE_CENTER, size: 0.9, offset: [0, -0.86] }]],
  [
    'party-hat',
    'Party Hat',
    [{ picture: 'party-hat', landmark: FACE_CENTER, size: 0.8, offset: [0, -0.95] }],
  ],
  [
    'glasses',
    'Glasses',
    [{ picture: 'glasses', landmark: FACE_CENTER, size: 1, offset: [0, -0.08] }],
  ],
  [
    'cat',
    'Cat',
    [
      { picture: 'cat-ears', landmark: FACE_CENTER, size: 1.1, offset: [0, -0.8] },
      { picture: 'cat-nose', landmark: NOSE_BASE, size: 0.9 },
    ],
  ],
  [
    'bunny',
    'Bunny',
    [
      { picture: 'bunny-ears', landmark: FACE_CENTER, size: 1, offset: [0, -1] },
      { picture: 'bunny-nose', landmark: NOSE_BASE, size: 0.5 },
    ],
  ],
  [
    'clown',
    'Red Nose',
    [{ picture: 'red-nose', landmark: NOSE_BASE, size: 0.3, offset: [0, -0.05] }],
  ],
  [
    'moustache',
    'Moustache',
    [{ picture: 'moustache', landmark: NOSE_BASE, size: 0.6, offset: [0, 0.08] }],
  ],
  [
    'star-eyes',
    'Starry Eyes',
    [
      { picture: 'star', landmark: LEFT_EYE, size: 0.3 },
      { picture: 'star', landmark: RIGHT_EYE, size: 0.3 },
    ],
  ],
  [
    'flowers',
    'Flowers',
    [
      { picture: 'flower', landmark: LEFT_EAR, size: 0.35, offset: [0, -0.2] },
      { picture: 'flower', landmark: RIGHT_EAR, size: 0.35, offset: [0, -0.2] },
    ],
  ],
  [
    'beard',
    'Cloud Beard',
    [{ picture: 'beard', landmark: BOTTOM_MOUTH, size: 0.9, offset: [0, 0.18] }],
  ],
];

/** Face paint: square images as wide as the face, around its centre. */
const faceFilters: [id: string, title: string][] = [
  ['tiger', 'Tiger'],
  ['butterfly', 'Butterfly'],
  ['panda', 'Panda'],
];

export const stickerIds = stickers.map(([id]) => id);
export const faceFilterIds = faceFilters.map(([id]) => id);

export function stickerDatabase(baseUrl: string, updatedAt: Timestamp): StickerDatabase {
  const urlOf = (picture: string) => `${baseUrl}/stickers/${picture}.png`;
  const dates = { createdAt: updatedAt, updatedAt };
  return StickerDatabase.create({
    revision,
    stickers: stickers.map(([id, title, heads]) =>
      Sticker.create({
        ...dates,
        id,
        title,
        preview: urlOf(heads[0].picture),
        state: ResourceState.PRODUCTION,
        stickerHeads: heads.map(({ picture, landmark, size, offset = [0, 0] }, index) => ({
          key: `${id}-${index}`,
          url: urlOf(picture),
          zindex: index,
          landmark,
          width: size,
          height: size,
          pos: { x: 0.5, y: 0.5 },
          offset: { x: offset[0], y: offset[1] },
          urls: [{ preset: ImagePreset.BIG, url: urlOf(picture) }],
        })),
      }),
    ),
    faceFilters: faceFilters.map(([id, title]) => {
      const activeRevision = {
        revision: 1,
        playerUrl: urlOf(`paint-${id}`),
        editorUrl: urlOf(`paint-${id}`),
        previewImage: urlOf(`paint-${id}`),
        state: ResourceState.PRODUCTION,
        createdAt: updatedAt,
      };
      return FaceFilter3D.create({
        ...dates,
        id,
        title,
        activeRevision,
        revisions: [activeRevision],
      });
    }),
  });
}
