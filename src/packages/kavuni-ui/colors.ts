import { Appearance } from 'react-native';

const white = 'rgba(255, 255, 255, 1.0)';
const black = 'rgba(0, 0, 0, 1.0)';

export const colors = {
  mono: { black, white },
  grayscale: {
    a1light: 'rgba(250, 250, 250, 1.0)',
    a2light: 'rgba(242, 242, 242, 1.0)',
    b1mid: 'rgba(235, 235, 235, 1.0)',
    b2mid: 'rgba(226, 226, 226, 1.0)',
    b3mid: 'rgba(209, 209, 209, 1.0)',
    c1dark: 'rgba(188, 188, 188, 1.0)',
    c2dark: 'rgba(155, 155, 155, 1.0)',
    c3dark: 'rgba(101, 101, 101, 1.0)',
    d1coal: 'rgba(75, 75, 75, 1.0)',
    d2coal: 'rgba(51, 51, 51, 1.0)',
    d3coal: 'rgba(39, 39, 39, 1.0)',
    d4coal: 'rgba(26, 26, 26, 1.0)',
    d5coal: 'rgba(13, 13, 13, 1.0)',
  },
  transparent: {
    black80: 'rgba(0, 0, 0, 0.8)',
    black60: 'rgba(0, 0, 0, 0.6)',
    black40: 'rgba(0, 0, 0, 0.4)',
    black20: 'rgba(0, 0, 0, 0.2)',
    black10: 'rgba(0, 0, 0, 0.1)',
    black5: 'rgba(0, 0, 0, 0.05)',
    white80: 'rgba(255, 255, 255, 0.8)',
    white60: 'rgba(255, 255, 255, 0.6)',
    white40: 'rgba(255, 255, 255, 0.4)',
    white20: 'rgba(255, 255, 255, 0.2)',
    white10: 'rgba(255, 255, 255, 0.1)',
    white5: 'rgba(255, 255, 255, 0.05)',
  },
  brand: {
    blue: 'rgba(0, 173, 254, 1.0)',
    red: 'rgba(255, 99, 142, 1.0)',
    orange: 'rgba(255, 151, 0, 1.0)',
    purple: 'rgba(165, 80, 240, 1.0)',
    green: 'rgba(73, 215, 105, 1.0)',
  },
  blue: {
    dark1: 'rgba(4, 84, 255, 1.0)',
    primary1: 'rgba(0, 173, 254, 1.0)',
    secondary1: 'rgba(191, 234, 255, 1.0)',
    dark2: 'rgba(74, 107, 221, 1.0)',
    primary2: 'rgba(122, 151, 254, 1.0)',
    secondary2: 'rgba(201, 213, 255, 1.0)',
    dark3: 'rgba(20, 173, 193, 1.0)',
    primary3: 'rgba(26, 202, 225, 1.0)',
    secondary3: 'rgba(182, 237, 244, 1.0)',
  },
  green: {
    dark1: 'rgba(34, 174, 141, 1.0)',
    primary1: 'rgba(86, 209, 180, 1.0)',
    secondary1: 'rgba(197, 250, 238, 1.0)',
    dark2: 'rgba(46, 182, 96, 1.0)',
    primary2: 'rgba(84, 230, 138, 1.0)',
    secondary2: 'rgba(213, 255, 233, 1.0)',
    dark3: 'rgba(24, 189, 56, 1.0)',
    primary3: 'rgba(73, 215, 105, 1.0)',
    secondary3: 'rgba(209, 245, 217, 1.0)',
  },
  orange: {
    dark1: 'rgba(255, 117, 0, 1.0)',
    primary1: 'rgba(255, 151, 0, 1.0)',
    secondary1: 'rgba(255, 229, 191, 1.0)',
    dark2: 'rgba(226, 104, 62, 1.0)',
    primary2: 'rgba(251, 145, 108, 1.0)',
    secondary2: 'rgba(255, 226, 213, 1.0)',
    dark3: 'rgba(217, 76, 76, 1.0)',
    primary3: 'rgba(254, 122, 122, 1.0)',
    secondary3: 'rgba(255, 198, 198, 1.0)',
  },
  purple: {
    dark1: 'rgba(96, 76, 177, 1.0)',
    primary1: 'rgba(148, 122, 254, 1.0)',
    secondary1: 'rgba(218, 207, 240, 1.0)',
    dark2: 'rgba(110, 38, 173, 1.0)',
    primary2: 'rgba(165, 80, 240, 1.0)',
    secondary2: 'rgba(232, 211, 251, 1.0)',
    dark3: 'rgba(109, 27, 123, 1.0)',
    primary3: 'rgba(156, 39, 176, 1.0)',
    secondary3: 'rgba(227, 191, 233, 1.0)',
  },
  red: {
    dark1: 'rgba(206, 28, 114, 1.0)',
    primary1: 'rgba(255, 99, 142, 1.0)',
    secondary1: 'rgba(255, 216, 227, 1.0)',
    dark2: 'rgba(206, 28, 77, 1.0)',
    primary2: 'rgba(244, 67, 99, 1.0)',
    secondary2: 'rgba(255, 204, 213, 1.0)',
  },
  yellow: {
    dark1: 'rgba(245, 198, 0, 1.0)',
    primary1: 'rgba(255, 223, 0, 1.0)',
    secondary1: 'rgba(255, 247, 191, 1.0)',
  },
} as const;

const isDark = Appearance.getColorScheme() === 'dark';

/** Colours for the system's light or dark mode, as it was when the app started. */
export const dynamicColors = {
  background: isDark ? '#1D2C38' : 'white',
  text: isDark ? 'white' : 'black',
  button: isDark ? 'white' : '#00ADFE',
  buttonText: isDark ? '#1D2C38' : 'white',
};
