import { Animated, StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import type { AppSelectTheme } from '../themes.ts';

interface LogoProps {
  /** Progress of the entrance animation, from 0 to 1. */
  entrance: Animated.Value;
  height: number;
  isCompact: boolean;
  logo: AppSelectTheme['kavuniLogo'];
}

const SCALE = IS_IPAD ? 1.6 : 1;

const styles = StyleSheet.create({
  // `left` centres the kite and the name as a whole
  layer: {
    position: 'absolute',
    top: 0,
    left: 28 * SCALE,
    right: 0,
    alignItems: 'center',
    zIndex: 1002,
  },
  part: { position: 'absolute', top: 0 },
  kite: { width: 30, height: 40 },
});

const interpolate = (entrance: Animated.Value, from: number, to: number) =>
  entrance.interpolate({ inputRange: [0, 1], outputRange: [from, to] });

function KavuniLogo({ entrance, height, isCompact, logo }: LogoProps) {
  const top = height / (isCompact ? -20 : 8);
  const { src, width, height: logoHeight, marginLeft, topOffset } = logo;
  return (
    <>
      <Animated.Image
        source={pictures.kite}
        style={[
          styles.part,
          styles.kite,
          {
            transform: [
              { translateY: interpolate(entrance, height / 2, top - 28) },
              { translateX: interpolate(entrance, 0, -70 * SCALE) },
              { scale: interpolate(entrance, 4 * SCALE, SCALE) },
            ],
          },
        ]}
      />
      <Animated.Image
        source={src}
        style={[
          styles.part,
          {
            width,
            height: logoHeight,
            marginLeft,
            top: top - 30 + topOffset,
            opacity: entrance,
            transform: [{ translateX: interpolate(entrance, 500, 6 * SCALE) }, { scale: SCALE }],
          },
        ]}
      />
    </>
  );
}

const EDITION_LOGO = Edition.select({
  corvanta: { src: pictures.editionLogoPartner, width: 224 },
  default: IS_IPAD
    ? { src: pictures.editionLogoTablet, width: 220 }
    : { src: pictures.editionLogo, width: 140 },
});

const EditionLogo = ({ entrance, height, isCompact }: LogoProps) => (
  <Animated.Image
    source={EDITION_LOGO.src}
    style={[
      styles.part,
      {
        width: EDITION_LOGO.width,
        height: 56,
        transform: [
          { translateY: interpolate(entrance, height / 2, height / (isCompact ? -15 : 8) - 28) },
        ],
      },
    ]}
  />
);

const AppLogo = Edition.select({ kavuni: KavuniLogo, default: EditionLogo });

export const Logo = (props: LogoProps) => (
  <View pointerEvents="none" style={styles.layer}>
    <AppLogo {...props} />
  </View>
);
