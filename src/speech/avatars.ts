import { speechAvatars as pictures } from '#assets/speechAvatars/index.ts';

/** Avatars, in the order in which new children get them. */
export const speechAvatars = [
  pictures.robot,
  pictures.cat,
  pictures.owl,
  pictures.panda,
  pictures.dolphin,
  pictures.fox,
  pictures.tiger,
  pictures.squirrel,
  pictures.cock,
  pictures.octopus,
  pictures.chick,
  pictures.penguin,
  pictures.rabbit,
  pictures.dog,
  pictures.frog,
] as const;

export const getSpeechAvatar = (index: number) =>
  speechAvatars[index % speechAvatars.length] ?? speechAvatars[0];
