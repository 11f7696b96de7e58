// Written by scripts/assets/pictures.mjs.
import circularProgress0 from './circular-progress0.png';
import circularProgress1 from './circular-progress1.png';
import circularProgress2 from './circular-progress2.png';
import circularProgress3 from './circular-progress3.png';
import circularProgress4 from './circular-progress4.png';
import circularProgress5 from './circular-progress5.png';
import circularProgress6 from './circular-progress6.png';
import circularProgress7 from './circular-progress7.png';
import circularProgress8 from './circular-progress8.png';
import circularProgress9 from './circular-progress9.png';
import circularProgress10 from './circular-progress10.png';
import endofStep1 from './endof-step1.png';
import endofStep2 from './endof-step2.png';
import endofStep3 from './endof-step3.png';
import lpCompleted from './lp-completed.png';
import lpSkipped from './lp-skipped.png';
import lpSyllables from './lp-syllables.png';
import starProgress0 from './star-progress0.png';
import starProgress1 from './star-progress1.png';
import starProgress2 from './star-progress2.png';
import starProgress3 from './star-progress3.png';
import starProgress4 from './star-progress4.png';
import starProgress5 from './star-progress5.png';
import starProgress6 from './star-progress6.png';
import starProgress7 from './star-progress7.png';
import starProgress8 from './star-progress8.png';
import starProgress9 from './star-progress9.png';
import starProgress10 from './star-progress10.png';

export const learningPath = {
  circularProgress0,
  circularProgress1,
  circularProgress2,
  circularProgress3,
  circularProgress4,
  circularProgress5,
  circularProgress6,
  circularProgress7,
  circularProgress8,
  circularProgress9,
  circularProgress10,
  endofStep1,
  endofStep2,
  endofStep3,
  lpCompleted,
  lpSkipped,
  lpSyllables,
  starProgress0,
  starProgress1,
  starProgress2,
  starProgress3,
  starProgress4,
  starProgress5,
  starProgress6,
  starProgress7,
  starProgress8,
  starProgress9,
  starProgress10,
};
