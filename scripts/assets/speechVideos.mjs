// Films assets-src/pictures/speechOpening.mjs: node scripts/assets/speechVideos.mjs
import { phone, stickers, tablet } from '../../assets-src/pictures/speechOpening.mjs';
import { film } from './film.mjs';

await film({ name: 'speech_sticker_animation', ...stickers });
await film({ name: 'opening_animation_mobile', ...phone });
await film({ name: 'opening_animation_tablet', ...tablet });
