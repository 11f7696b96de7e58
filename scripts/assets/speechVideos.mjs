// Renders the videos of the speech app, except those of the exercises:
// node scripts/assets/speechVideos.mjs [name ...]
import * as intro from '../../assets-src/pictures/speechIntro.mjs';
import { phone, stickers, tablet } from '../../assets-src/pictures/speechOpening.mjs';
import { film } from './film.mjs';

const films = {
  speech_sticker_animation: stickers,
  opening_animation_mobile: phone,
  opening_animation_tablet: tablet,
  speechintro: {
    frame: intro.frame,
    width: intro.SIZE,
    height: intro.SIZE,
    seconds: intro.SECONDS,
    poster: 'speech-intro-poster.jpg',
  },
};
const selectedNames = process.argv.slice(2);
for (const [name, options] of Object.entries(films))
  if (!selectedNames.length || selectedNames.includes(name)) await film({ name, ...options });
