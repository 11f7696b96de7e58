// Written by scripts/assets/sounds.py.
import almost_done from './almost_done.mp3';
import back from './back.mp3';
import background from './background.mp3';
import balloonpop from './balloonpop.mp3';
import check from './check.mp3';
import cli from './cli.mp3';
import great from './great.mp3';
import grown_ups_only from './grown_ups_only.mp3';
import hello_tap_on_the_category from './hello_tap_on_the_category.mp3';
import let_s_take_a_photo from './let_s_take_a_photo.mp3';
import levelup from './levelup.mp3';
import more_practice_you_to_come_here_keep_it_up from './more_practice_you_to_come_here_keep_it_up.mp3';
import notclickable from './notclickable.mp3';
import others from './others.mp3';
import pop from './pop.mp3';
import repeat_after_the_video from './repeat_after_the_video.mp3';
import scrollback from './scrollback.mp3';
import scrolldefault from './scrolldefault.mp3';
import speech_air from './speech_air.mp3';
import speech_animals from './speech_animals.mp3';
import speech_breath from './speech_breath.mp3';
import speech_lips from './speech_lips.mp3';
import speech_mouth from './speech_mouth.mp3';
import speech_open from './speech_open.mp3';
import speech_things from './speech_things.mp3';
import speech_throat from './speech_throat.mp3';
import speech_tongue from './speech_tongue.mp3';
import speech_tricky from './speech_tricky.mp3';
import speech_words from './speech_words.mp3';
import stars from './stars.mp3';
import streak from './streak.mp3';
import swipe_down from './swipe_down.mp3';
import swipe_up from './swipe_up.mp3';
import switch_sound from './switch_sound.mp3';
import tap_on_a_category from './tap_on_a_category.mp3';
import tap_on_a_sticker from './tap_on_a_sticker.mp3';
import tap_on_the_category from './tap_on_the_category.mp3';
import tap_on_the_sticker from './tap_on_the_sticker.mp3';
import theme1 from './theme1.mp3';
import theme2 from './theme2.mp3';
import theme3 from './theme3.mp3';
import theme4 from './theme4.mp3';
import theme5 from './theme5.mp3';
import theme6 from './theme6.mp3';

/** The app's own sounds by file name. */
export const sounds = {
  'almost_done.mp3': almost_done,
  'back.mp3': back,
  'background.mp3': background,
  'balloonpop.mp3': balloonpop,
  'check.mp3': check,
  'cli.mp3': cli,
  'great.mp3': great,
  'grown_ups_only.mp3': grown_ups_only,
  'hello_tap_on_the_category.mp3': hello_tap_on_the_category,
  'let_s_take_a_photo.mp3': let_s_take_a_photo,
  'levelup.mp3': levelup,
  'more_practice_you_to_come_here_keep_it_up.mp3': more_practice_you_to_come_here_keep_it_up,
  'notclickable.mp3': notclickable,
  'others.mp3': others,
  'pop.mp3': pop,
  'repeat_after_the_video.mp3': repeat_after_the_video,
  'scrollback.mp3': scrollback,
  'scrolldefault.mp3': scrolldefault,
  'speech_air.mp3': speech_air,
  'speech_animals.mp3': speech_animals,
  'speech_breath.mp3': speech_breath,
  'speech_lips.mp3': speech_lips,
  'speech_mouth.mp3': speech_mouth,
  'speech_open.mp3': speech_open,
  'speech_things.mp3': speech_things,
  'speech_throat.mp3': speech_throat,
  'speech_tongue.mp3': speech_tongue,
  'speech_tricky.mp3': speech_tricky,
  'speech_words.mp3': speech_words,
  'stars.mp3': stars,
  'streak.mp3': streak,
  'swipe_down.mp3': swipe_down,
  'swipe_up.mp3': swipe_up,
  'switch_sound.mp3': switch_sound,
  'tap_on_a_category.mp3': tap_on_a_category,
  'tap_on_a_sticker.mp3': tap_on_a_sticker,
  'tap_on_the_category.mp3': tap_on_the_category,
  'tap_on_the_sticker.mp3': tap_on_the_sticker,
  'theme1.mp3': theme1,
  'theme2.mp3': theme2,
  'theme3.mp3': theme3,
  'theme4.mp3': theme4,
  'theme5.mp3': theme5,
  'theme6.mp3': theme6,
};

export type SoundFile = keyof typeof sounds;
