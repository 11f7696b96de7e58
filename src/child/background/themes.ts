import type { ReactNode } from 'react';
import { type ImageSourcePropType, PixelRatio } from 'react-native';
import { backgrounds } from '#assets/backgrounds/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { ChristmasParticles, ChristmasPicture } from './Christmas.tsx';

export interface BackgroundTheme {
  background?: ImageSourcePropType;
  /** Of the picture; without it `WIDE`. */
  aspectRatio?: number;
  /** Does not drift while the child scrolls. */
  isFixed?: boolean;
  /** Drawn into the layer, after the picture. */
  backgroundElement?: () => ReactNode;
  /** Drawn above all layers while the theme's page is open. */
  extraElements?: () => ReactNode;
}

export const WIDE = 2.665364583;

const themes: Record<string, BackgroundTheme> = {
  ...Object.fromEntries(
    Object.entries(backgrounds).map(([name, background]) => [name, { background }]),
  ),
  christmas: {
    aspectRatio: 1.4322916667,
    isFixed: true,
    backgroundElement: ChristmasPicture,
    extraElements: IS_IOS ? ChristmasParticles : undefined,
  },
};

const fallback: BackgroundTheme = { background: backgrounds.skyMain };

export const theme = (name = ''): BackgroundTheme =>
  Object.hasOwn(themes, name) ? (themes[name] as BackgroundTheme) : fallback;

/**
 * The picture that a category brings along for this density of the screen. The phone can't choose: of
 * several without their sizes an iPhone takes the first, and Android ends the app.
 */
export function custom(labels: Record<string, string>): BackgroundTheme {
  const { childBackgroundImage: uri = '' } = labels;
  const scale = Math.min(Math.ceil(PixelRatio.get()), 3);
  const fitting = labels[`childBackgroundImage@${scale}x`] || uri;
  return { background: { uri: fitting, cache: 'force-cache' } };
}
