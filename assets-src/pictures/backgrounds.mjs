import * as fancies from './backgrounds/fancies.mjs';
import * as outdoors from './backgrounds/outdoors.mjs';
import { svg } from './draw.mjs';

export const folder = 'src/assets/backgrounds';
export const format = 'webp';

const wide = (scene) => ({
  width: 1024,
  height: 384,
  scale: 2.5,
  draw: () => svg(1024, 384, scene()),
});

/** By the names that categories and the remote configuration use. The middle is kept calm for cards. */
export const pictures = {
  attentionMemory: wide(fancies.wood),
  basicSkills: wide(fancies.blocks),
  cloud: wide(outdoors.cloudland),
  coloring: wide(fancies.paints),
  dailyLife: wide(outdoors.street),
  fish: wide(outdoors.reef),
  math: wide(fancies.numbers),
  music: wide(fancies.concert),
  nature: wide(outdoors.lake),
  puzzle: wide(fancies.jigsaw),
  readingWriting: wide(fancies.library),
  sky: wide(outdoors.evening),
  skyMain: wide(outdoors.islands),
  sounds: wide(outdoors.farm),
  story: wide(fancies.castle),
  videoModeling: wide(fancies.theatre),
  vocabulary: wide(outdoors.orchard),
  christmas: {
    width: 1100,
    height: 768,
    scale: 2,
    draw: () => svg(1100, 768, fancies.christmas()),
  },
};
