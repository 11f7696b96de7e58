import { Dimensions } from 'react-native';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { Edition } from './identity.ts';

export { IS_ANDROID, IS_IOS };

// Don't use the size of the window: it is smaller if the app starts in split screen
const { width, height } = Dimensions.get('screen');
export const SCREEN_LONG_SIDE = Math.max(width, height);
export const SCREEN_SHORT_SIDE = Math.min(width, height);

/** Index of each size class among the arguments of `r`. */
const IOS_CLASSES: Record<string, number> = { small: 0, median: 1, big: 2, pad: 3, 'pad-big': 4 };
const ANDROID_CLASSES: Record<string, number> = { small: 0, normal: 1, large: 2, xlarge: 3 };

const idiom = modules.KavuniModule?.userInterfaceIdiom ?? '';
const reportedClass = (IS_IOS ? IOS_CLASSES[idiom] : ANDROID_CLASSES[deviceinfo.screenLayout]) ?? 1;
/** Whether the screen is too small for normal sizes, even if the system reports a larger size class. */
export const IS_SMALL = SCREEN_SHORT_SIDE < 350 || SCREEN_LONG_SIDE < 600;
const sizeClass = IS_SMALL ? 0 : reportedClass;

/** Picks the value for this device's size class. */
export function r<T>(small: T, normal: T, large: T, tablet: T, largeTablet?: T | null): T {
  return [small, normal, large, tablet, largeTablet ?? tablet][sizeClass];
}

export const IS_TALL = SCREEN_LONG_SIDE > 2 * SCREEN_SHORT_SIDE;
/** An iPhone with a notch. */
export const IS_X = IS_IOS && IS_TALL;
export const IS_IPAD_OS = IS_IOS && sizeClass >= 3;
/** Any tablet, including Android ones. */
export const IS_IPAD = IS_IPAD_OS || (IS_ANDROID && deviceinfo.isTablet);
export const HEADER_PLATFORM = IS_IOS ? (IS_X ? 32 : 20) : 0;

export const FAMILY_MARGIN = r(20, 24, 24, 28);
export const CARD_MARGIN = r(12, 18, 18, 24);
export const CARD_HEIGHT = 156;
export const CARD_RADIUS = 8;
export const GAME_BAR_IMAGE_SIZE = r(90, 100, 100, 120);
export const HEADER_FONT_SIZE = r(32, 36, 36, 40);
export const CHART_HEIGHT = r(150, 150, 150, 200);
export const WIKI_IMAGE_HEIGHT = r(200, 240, 250, 270);

export const BOARDING_BUTTON_IMG_LEFT_MARGIN = r(0, 12, 16, 20);
export const BOARDING_BUTTON_MARGIN_HORIZONTAL = r(-8, 0, 0, 0);
export const BOARDING_PADDING = r(24, 24, 24, 112);
export const APP_SELECT_SECTION_MULTIPLIER = r(0.8, 1, 1, 1.75);
export const SETTINGS_PADDING_HORIZONTAL = r(14, 25, 30, 75);

export const CHILD_CARD_MARGIN = r(8, 12, 16, 18);
export const CHILD_CARD_MARGIN_INNER = 1.9 * CHILD_CARD_MARGIN;
export const CHILD_CARD_BORDER_RADIUS = r(24, 32, 36, 48);
export const CHILD_CARD_SIZE = IS_TALL ? 0.62 * SCREEN_SHORT_SIDE : 0.360351563 * SCREEN_LONG_SIDE;
export const CHILD_HEADER_MARGINS = r(8, 16, 24, 32);
export const CHILD_ONBOARDING_TITLE_FONT = r(24, 28, 28, 28);
export const CHILD_ONBOARDING_SUBTITLE_FONT = r(18, 20, 20, 20);
export const CHILD_ONBOARDING_MARGIN = r(4, 8, 8, 8);

export const DEVELOPMENTAL_TEST_TITLE_FONT = r(18, 28, 28, 28);
export const DEVELOPMENTAL_TEST_SUB_FONT = r(15, 17, 17, 17);
export const DEVELOPMENTAL_TEST_ANIMATION_SIZE = r(150, 200, 200, 200);
export const DEVELOPMENTAL_TEST_PICKER_FONT_SIZE = r(16, 18, 20, 20);

export const PG_MODAL_MARGIN = r(20, 24, 28, 120);
export const PG_HEADER_TEXT_FONT_SIZE = r(20, 20, 24, 28);
export const PG_DESCRIPTION_TEXT_FONT_SIZE = r(14, 16, 16, 20);
export const PG_PRE_NUMBERS_FONT_SIZE = r(16, 20, 20, 32);
export const PG_INPUT_NUMBERS_FONT_SIZE = r(36, 36, 42, 60);
export const PG_NUMERIC_INPUT_CONTAINER_WIDTH = r(40, 48, 48, 72);

export const CLOSE_BUTTON_SIZE = r(24, 32, 32, 32);
export const CLOSE_BUTTON_MARGIN = r(12, 24, 24, 24);

export const SPEECH_CAMERA_SMALL_TOP = r(20, 30, 30, 40);
export const SPEECH_CAMERA_SIZE = r(72, 96, 96, 144);
export const SPEECH_VIDEO_TOP = r(-140, -140, -140, -200);
export const SPEECH_EXERCISE_HEIGHT = r(120, 140, 160, 200);
export const SPEECH_HEADER_HEIGHT = 118;
export const SPEECH_PAGE_WIDTH = 780;
export const SPEECH_FIRST_OPEN = 'com.kavuni.speech/firststart';

export const KAVUNI_COLOR = '#00ADFE';
export const HEADER_FONT_COLOR = '#00ADFE';
export const DIVIDER_COLOR = '#E9E9E9';
export const DEFAULT_CARD_COLOR = '#5DC8FF';
export const COLOR_AZURE = '#00abff';

/** The older screens' colours. The design kit has its own. */
export const colors = {
  greyishBrown25: 'rgba(62, 62, 62, 0.25)',
  lightishGreen: '#49d769',
  white: '#fafafa',
  veryLi: '#e8d3fb',
  sunflowerYellow: '#ffdf00',
  eggShell: '#fff7bf',
  whiteTwo: '#f6f6f6',
  blueBlue: '#2749d1',
  dustyLavender: '#d3d2d3',
  skyBlue: '#48c5ff',
  greyishBrown: '#454545',
  lighterPurple: '#a550f0',
  warmPink: '#ff638e',
  black8: 'rgba(0, 0, 0, 0.08)',
  azure: '#00adfe',
  lightPink: '#ffd8e3',
  lightPeach: '#ffe5bf',
  lightSage: '#d1f5d9',
  tangerine: '#ff9700',
  pumpkinOrange: '#ff7b00',
  warmGreyTwo: '#9f9f9f',
  greyishBrownTwo: '#3e3e3e',
  warmGrey: '#979797',
  paleSkyBlue: '#bfeaff',
  whiteThree: '#e4e4e4',
  whiteFour: '#fbfbfb',
  black: '#2e2e2e',
  paleGrey: '#f0f0f8',
  beige: '#f8f6f0',
  sapphire: '#2F2FB0',
  rosyPink: '#ff638e',
  weirdGreen: '#49d769',
  lightishPurple: '#a550f0',
  neonBlue: '#00d6ff',
  marigold: '#ffc800',
  liliac: '#d188f9',
  softPink: '#ff9cc1',
  seafoamGreen: '#80eda2',
  paleLavender: '#e8d3fb',
  veryLightGreen: '#d1f5d9',
  bluishPurple: '#943edf',
  pinkishGrey: '#c3c3c3',
  purpley: '#893eff',
  aquamarine: '#00e6ac',
  iceBlue: '#e9f8ff',
  purpleBlue: '#7826c0',
  redPink: '#ff2762',
  offWhite: '#fff4e3',
  lightPinkTwo: '#fff2f6',
  iceBlueTwo: '#edfcff',
  veryLightBlue: '#def4ff',
  offWhiteTwo: '#fff6e8',
  veryLightPink: '#f2f2f2',
  lipstickRed: '#be083a',
  purplishRed: '#a80734',
  lavenderBlue: '#7a97fe',
  lightPeriwinkle: '#b6c6fe',
  salmon: '#fe7a7a',
  salmonTwo: '#fb916c',
  lightPeachTwo: '#ffd7c9',
  seaGreen: '#54e690',
  purpleyTwo: '#8451e4',
  brownGrey: '#a1a1a1',
  paleViolet: '#cdbeea',
  lightBlueGrey: '#cacbce',
  burple: '#9032df',
  lipstick: '#ce1c4d',
  lipstickTwo: '#cb1d56',
  rouge: '#b5184c',
  purple: '#6819ad',
  coolGreen: '#36c355',
  azureTwo: '#00aeef',
  golden: '#f5c600',
  electricBlue: '#0454ff',
  purpleTwo: '#6e26ad',
  strongPink: '#ff0074',
  pumpkinOrangeTwo: '#ff7500',
  green: '#18bd38',
  grayishGray: '#e2e2e2',
} as const;

export const developmentalTestPrimaryColor = Edition.select({
  speech: colors.lighterPurple,
  default: colors.lavenderBlue,
});

export const APP_NAME_I18N_KEY = Edition.select({
  kid: 'appName.kid',
  school: 'appName.school',
  speech: 'appName.speech',
  corvanta: 'appName.corvanta',
  default: 'appName.kavuni',
} as const);
