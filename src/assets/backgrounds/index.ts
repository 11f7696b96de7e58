// Written by scripts/assets/pictures.mjs.
import attentionMemory from './attention-memory.webp';
import basicSkills from './basic-skills.webp';
import christmas from './christmas.webp';
import cloud from './cloud.webp';
import coloring from './coloring.webp';
import dailyLife from './daily-life.webp';
import fish from './fish.webp';
import math from './math.webp';
import music from './music.webp';
import nature from './nature.webp';
import puzzle from './puzzle.webp';
import readingWriting from './reading-writing.webp';
import skyMain from './sky-main.webp';
import sky from './sky.webp';
import sounds from './sounds.webp';
import story from './story.webp';
import videoModeling from './video-modeling.webp';
import vocabulary from './vocabulary.webp';

export const backgrounds = {
  attentionMemory,
  basicSkills,
  christmas,
  cloud,
  coloring,
  dailyLife,
  fish,
  math,
  music,
  nature,
  puzzle,
  readingWriting,
  skyMain,
  sky,
  sounds,
  story,
  videoModeling,
  vocabulary,
};
