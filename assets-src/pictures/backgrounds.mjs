import * as outdoors from './backgrounds/outdoors.mjs';
import * as themes from './backgrounds/themes.mjs';
import { svg } from './draw.mjs';

export const folder = 'src/assets/backgrounds';
export const format = 'webp';

const wide = (scene) => ({
  width: 1024,
  height: 384,
  scale: 2.5,
  draw: () => svg(1024, 384, scene()),
});

/** Categories and the remote configuration use these keys. Cards cover the middle of each image. */
export const pictures = {
  attentionMemory: wide(themes.wood),
  basicSkills: wide(themes.blocks),
  cloud: wide(outdoors.cloudland),
  coloring: wide(themes.paints),
  dailyLife: wide(outdoors.street),
  fish: wide(outdoors.reef),
  math: wide(themes.numbers),
  music: wide(themes.concert),
  nature: wide(outdoors.lake),
  puzzle: wide(themes.jigsaw),
  readingWriting: wide(themes.library),
  sky: wide(outdoors.evening),
  skyMain: wide(outdoors.islands),
  sounds: wide(outdoors.farm),
  story: wide(themes.castle),
  videoModeling: wide(themes.theatre),
  vocabulary: wide(outdoors.orchard),
  christmas: {
    width: 1100,
    height: 768,
    scale: 2,
    draw: () => svg(1100, 768, themes.christmas()),
  },
};
