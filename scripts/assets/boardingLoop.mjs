// Renders the video of assets-src/pictures/boardingLoop.mjs: node scripts/assets/boardingLoop.mjs
import { frame, SIZE } from '../../assets-src/pictures/boardingLoop.mjs';
import { film } from './film.mjs';

await film({
  name: 'spedintro',
  frame,
  width: SIZE,
  height: SIZE,
  seconds: 8,
  poster: 'boarding-poster.jpg',
});
