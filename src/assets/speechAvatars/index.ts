// Written by scripts/assets/pictures.mjs.
import cat from './cat.png';
import chick from './chick.png';
import cock from './cock.png';
import dog from './dog.png';
import dolphin from './dolphin.png';
import fox from './fox.png';
import frog from './frog.png';
import octopus from './octopus.png';
import owl from './owl.png';
import panda from './panda.png';
import penguin from './penguin.png';
import rabbit from './rabbit.png';
import robot from './robot.png';
import squirrel from './squirrel.png';
import tiger from './tiger.png';

export const speechAvatars = {
  cat,
  chick,
  cock,
  dog,
  dolphin,
  fox,
  frog,
  octopus,
  owl,
  panda,
  penguin,
  rabbit,
  robot,
  squirrel,
  tiger,
};
