import type { ReactNode } from 'react';
import { type ImageSourcePropType, PixelRatio } from 'react-native';
import { backgrounds } from '#assets/backgrounds/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { ChristmasParticles, ChristmasPicture } from './Christmas.tsx';

export interface BackgroundTheme {
  background?: ImageSourcePropType;
  /** Width divided by height; `DEFAULT_ASPECT_RATIO` if not set. */
  aspectRatio?: number;
  /** Whether the background stays in place while the child scrolls. */
  isFixed?: boolean;
  /** Rendered on top of `background`. Fades in and out with it. */
  backgroundElement?: () => ReactNode;
  /** Rendered on top of all backgrounds while the home or avatars page is open with this theme. */
  extraElements?: () => ReactNode;
}

export const DEFAULT_ASPECT_RATIO = 2.665364583;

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
  Object.hasOwn(themes, name) ? themes[name] : fallback;

/**
 * Returns the theme for a category's own picture, in the version for this screen density. React
 * Native can't choose the version: of several URLs without sizes, iOS loads the first, and Android
 * crashes.
 */
export function custom(labels: Record<string, string>): BackgroundTheme {
  const { childBackgroundImage: uri = '' } = labels;
  const scale = Math.min(Math.ceil(PixelRatio.get()), 3);
  const scaledUri = labels[`childBackgroundImage@${scale}x`] || uri;
  return { background: { uri: scaledUri, cache: 'force-cache' } };
}
