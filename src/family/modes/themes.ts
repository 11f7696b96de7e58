import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import type { HeadPicture } from '#common/avatar/ChildAvatar.tsx';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { Snow } from './components/Snow.tsx';

type Point = readonly [left: number, top: number];

export interface AppSelectTheme {
  /** Colours of the hill: at its foot, and at its top. */
  landColor: readonly [string, string];
  /** Colour of the sky. */
  backgroundColor: string;
  backgroundBottomImage?: ImageSourcePropType;
  cardColor: string;
  childImage: HeadPicture;
  familyImage: {
    src: ImageSourcePropType;
    /** The father's left and right eye, then the mother's. */
    eyes: readonly [Point, Point, Point, Point];
  };
  parallax: {
    visible: boolean;
    src: ImageSourcePropType;
    width: number;
    height: number;
    orientation: 'horizontal' | 'vertical';
    outputRange: readonly [from: number, to: number];
  };
  /** Replaces the `parallax` picture when `parallax.visible` is false. */
  extraElement?: ComponentType;
  kavuniLogo: {
    src: ImageSourcePropType;
    topOffset: number;
    width: number;
    height: number;
    marginLeft: number;
  };
}

export const appSelectThemes = {
  default: {
    landColor: ['#2B813F', colors.lightishGreen],
    backgroundColor: colors.paleSkyBlue,
    cardColor: '#00000022',
    childImage: { src: pictures.childHead, width: 78, height: 82, marginLeft: 0 },
    familyImage: {
      src: pictures.family,
      eyes: [
        [47, 92],
        [72, 92],
        [114, 91],
        [139, 91],
      ],
    },
    parallax: {
      visible: true,
      src: pictures.clouds,
      width: 800,
      height: 240,
      orientation: 'horizontal',
      outputRange: [-800, 400],
    },
    kavuniLogo: {
      src: pictures.kavuniLogo,
      topOffset: 0,
      width: 92,
      height: 28,
      marginLeft: 4,
    },
  },
  christmas: {
    landColor: ['#93A1D2', '#ECF0FF'],
    backgroundColor: '#C9D5FF',
    // White text would be unreadable on the snow
    cardColor: '#3D4F9ACC',
    backgroundBottomImage: pictures.winterTrees,
    childImage: { src: pictures.childHeadWinter, width: 112, height: 103, marginLeft: 30 },
    familyImage: {
      src: pictures.familyWinter,
      eyes: [
        [44, 92],
        [68, 92],
        [111, 91],
        [136, 91],
      ],
    },
    parallax: {
      visible: IS_ANDROID,
      src: pictures.snowflakes,
      width: 1000,
      height: 600,
      orientation: 'vertical',
      outputRange: [-600, 800],
    },
    extraElement: Snow,
    kavuniLogo: {
      src: pictures.kavuniLogoWinter,
      topOffset: -4,
      width: 100,
      height: 38,
      marginLeft: 8,
    },
  },
} satisfies Record<string, AppSelectTheme>;

export const themeOf = (name = ''): AppSelectTheme =>
  Object.hasOwn(appSelectThemes, name)
    ? appSelectThemes[name as keyof typeof appSelectThemes]
    : appSelectThemes.default;
