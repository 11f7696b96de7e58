// Written by scripts/assets/pictures.mjs.
import level1 from './level1.webp';
import level2 from './level2.webp';
import level3 from './level3.webp';
import level4 from './level4.webp';
import level5 from './level5.webp';
import level6 from './level6.webp';
import level7 from './level7.webp';
import level8 from './level8.webp';
import level9 from './level9.webp';
import level10 from './level10.webp';
import level11 from './level11.webp';
import level12 from './level12.webp';
import level13 from './level13.webp';
import level14 from './level14.webp';
import level15 from './level15.webp';
import level16 from './level16.webp';
import level17 from './level17.webp';
import level18 from './level18.webp';
import level19 from './level19.webp';
import level20 from './level20.webp';
import level21 from './level21.webp';
import level22 from './level22.webp';
import level23 from './level23.webp';
import level24 from './level24.webp';
import level25 from './level25.webp';
import level26 from './level26.webp';
import level27 from './level27.webp';
import level28 from './level28.webp';
import level29 from './level29.webp';
import level30 from './level30.webp';
import level31 from './level31.webp';
import level32 from './level32.webp';
import level33 from './level33.webp';
import level34 from './level34.webp';
import level35 from './level35.webp';
import level36 from './level36.webp';
import level37 from './level37.webp';
import level38 from './level38.webp';
import level39 from './level39.webp';
import level40 from './level40.webp';
import level41 from './level41.webp';
import level42 from './level42.webp';
import level43 from './level43.webp';
import level44 from './level44.webp';
import level45 from './level45.webp';
import level46 from './level46.webp';
import level47 from './level47.webp';
import level48 from './level48.webp';
import level49 from './level49.webp';
import level50 from './level50.webp';
import level51 from './level51.webp';
import level52 from './level52.webp';
import level53 from './level53.webp';
import level54 from './level54.webp';
import level55 from './level55.webp';
import level56 from './level56.webp';
import level57 from './level57.webp';
import level58 from './level58.webp';
import level59 from './level59.webp';
import level60 from './level60.webp';
import level61 from './level61.webp';
import level62 from './level62.webp';
import level63 from './level63.webp';
import level64 from './level64.webp';
import level65 from './level65.webp';
import level66 from './level66.webp';
import level67 from './level67.webp';
import level68 from './level68.webp';
import level69 from './level69.webp';
import level70 from './level70.webp';
import level71 from './level71.webp';
import level72 from './level72.webp';
import level73 from './level73.webp';
import level74 from './level74.webp';
import level75 from './level75.webp';
import level76 from './level76.webp';
import level77 from './level77.webp';
import level78 from './level78.webp';
import level79 from './level79.webp';
import level80 from './level80.webp';
import level81 from './level81.webp';
import level82 from './level82.webp';
import level83 from './level83.webp';
import level84 from './level84.webp';
import level85 from './level85.webp';
import level86 from './level86.webp';
import level87 from './level87.webp';
import level88 from './level88.webp';
import level89 from './level89.webp';
import level90 from './level90.webp';
import level91 from './level91.webp';
import level92 from './level92.webp';
import level93 from './level93.webp';
import level94 from './level94.webp';
import level95 from './level95.webp';
import level96 from './level96.webp';
import level97 from './level97.webp';
import level98 from './level98.webp';
import level99 from './level99.webp';
import level100 from './level100.webp';

export const badges = {
  level1,
  level2,
  level3,
  level4,
  level5,
  level6,
  level7,
  level8,
  level9,
  level10,
  level11,
  level12,
  level13,
  level14,
  level15,
  level16,
  level17,
  level18,
  level19,
  level20,
  level21,
  level22,
  level23,
  level24,
  level25,
  level26,
  level27,
  level28,
  level29,
  level30,
  level31,
  level32,
  level33,
  level34,
  level35,
  level36,
  level37,
  level38,
  level39,
  level40,
  level41,
  level42,
  level43,
  level44,
  level45,
  level46,
  level47,
  level48,
  level49,
  level50,
  level51,
  level52,
  level53,
  level54,
  level55,
  level56,
  level57,
  level58,
  level59,
  level60,
  level61,
  level62,
  level63,
  level64,
  level65,
  level66,
  level67,
  level68,
  level69,
  level70,
  level71,
  level72,
  level73,
  level74,
  level75,
  level76,
  level77,
  level78,
  level79,
  level80,
  level81,
  level82,
  level83,
  level84,
  level85,
  level86,
  level87,
  level88,
  level89,
  level90,
  level91,
  level92,
  level93,
  level94,
  level95,
  level96,
  level97,
  level98,
  level99,
  level100,
};
