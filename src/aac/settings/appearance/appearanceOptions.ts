import { t } from '#i18n/lookup.ts';
import { type Board, BorderWidth } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { colors } from '#packages/kavuni-ui/index.ts';

// The options are functions, not constants, because the app's language can change.

const TEXT_PREFIX = 'kavuni.aac.screens.settings.appearanceSettings';

export const getBorderWidthOptions = () =>
  (
    [
      ['hairline', BorderWidth.HAIRLINE],
      ['thin', BorderWidth.THIN],
      ['normal', BorderWidth.NORMAL],
      ['thick', BorderWidth.THICK],
      ['veryThick', BorderWidth.VERY_THICK],
    ] as const
  ).map(([key, value]) => ({ title: t(`${TEXT_PREFIX}.appearance_tsx.${key}`), value }));

export const getDisplayOptions = () =>
  (
    [
      ['imageAndLabel', 'ImageLabel'],
      ['image', 'Image'],
      ['label', 'Label'],
    ] as const
  ).map(([key, value]) => ({
    title: t(`${TEXT_PREFIX}.appearance_tsx.${key}`),
    value: value as string,
  }));

export const getButtonSpacingOptions = () =>
  (['veryCompact', 'compact', 'medium', 'wide', 'veryWide'] as const).map((key) => ({
    title: t(`${TEXT_PREFIX}.appearanceOptions_ts.${key}`),
    value: key as string,
  }));

const { mono, grayscale, blue, green, yellow, orange, red, purple } = colors;

export const getColorOptions = () =>
  (
    [
      ['black', mono.black],
      ['darkGray', grayscale.c3dark],
      ['gray', grayscale.b3mid],
      ['lightGray', grayscale.a2light],
      ['white', mono.white],
      ['darkBlue', blue.dark2],
      ['blue', blue.primary2],
      ['lightBlue', blue.secondary2],
      ['darkGreen', green.dark2],
      ['green', green.primary1],
      ['lightGreen', green.secondary2],
      ['darkYellow', yellow.dark1],
      ['yellow', yellow.primary1],
      ['lightYellow', yellow.secondary1],
      ['darkOrange', orange.dark1],
      ['orange', orange.primary1],
      ['lightOrange', orange.secondary1],
      ['darkRed', red.dark1],
      ['red', red.primary1],
      ['lightRed', red.secondary1],
      ['darkPurple', purple.dark2],
      ['purple', purple.primary2],
      ['lightPurple', purple.secondary2],
    ] as const
  ).map(([key, value]) => ({
    title: t(`${TEXT_PREFIX}.appearanceOptions_ts.${key}`),
    value: value as string,
  }));

export const formatSize = ({ size }: Pick<Board, 'size'>): string =>
  size ? `${size.width}x${size.height}` : '';
