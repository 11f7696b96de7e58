import { processColor } from 'react-native';
import { components, recomposeColor } from '#packages/kavuni-ui/colorMath.ts';
import type { ThingName } from './things.tsx';

interface Land {
  sky: string;
  /** Colour of the hills in the background. */
  far: string;
  ground: string;
  road: string;
  /** Stands on the horizon. */
  landmark: ThingName;
  farThings: ThingName[];
  nearThings: ThingName[];
}

/** The road repeats these lands in this order. */
const lands: readonly Land[] = [
  {
    sky: '#a9dff7',
    far: '#a9dc9b',
    ground: '#8dcf76',
    road: '#f8e3b0',
    landmark: 'windmill',
    farThings: ['tree', 'appleTree', 'tree', 'bush'],
    nearThings: ['daisy', 'tulip', 'bush', 'bluebell'],
  },
  {
    sky: '#8fd8f2',
    far: '#5ec3dc',
    ground: '#f8dd9c',
    road: '#fff4d9',
    landmark: 'boat',
    farThings: ['palm', 'castle', 'palm'],
    nearThings: ['shell', 'starfish', 'shell'],
  },
  {
    sky: '#c9dcf8',
    far: '#eba768',
    ground: '#eec06e',
    road: '#fff0cf',
    landmark: 'hills',
    farThings: ['autumnTree', 'redTree', 'fir', 'autumnTree'],
    nearThings: ['mushroom', 'bush', 'mushroom'],
  },
  {
    sky: '#b9d8f3',
    far: '#cfe2f4',
    ground: '#eef6fd',
    road: '#c9dcef',
    landmark: 'mountains',
    farThings: ['snowyFir', 'snowyFir', 'snowyFir', 'snowman'],
    nearThings: ['snowyBush', 'snowyBush', 'snowyBush', 'snowyFir', 'snowman'],
  },
  {
    sky: '#f3c6da',
    far: '#e79a72',
    ground: '#f4bd85',
    road: '#ffe9c9',
    landmark: 'mesa',
    farThings: ['cactus', 'rock', 'cactus'],
    nearThings: ['rock', 'cactus', 'tulip'],
  },
  {
    sky: '#5565a8',
    far: '#5a78ad',
    ground: '#6f9bb8',
    road: '#cfe0ea',
    landmark: 'village',
    farThings: ['nightTree', 'nightTree', 'fir'],
    nearThings: ['glowingFlower', 'mushroom', 'glowingFlower'],
  },
];

export const STRETCHES_PER_LAND = 2;

export const landOf = (stretch: number): Land =>
  lands[Math.floor(Math.max(0, stretch) / STRETCHES_PER_LAND) % lands.length];

const colorComponents = (color: string) => components(processColor(color));

/** Returns the colour halfway between two. */
export const blend = (a: string, b: string): string =>
  recomposeColor(
    colorComponents(a).map((part, i) => Math.round((part + colorComponents(b)[i]) / 2)),
  ) ?? a;
