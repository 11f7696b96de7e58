import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon, KavuniText, Navigation, useTheme } from '#packages/kavuni-ui/index.ts';

const SCENE_RATIO = 768 / 2048;

interface UpcomingProps {
  title: string;
  icon: IconName;
  /** Stands above the picture, in the title's place. */
  header?: ReactNode;
  /** Given to pages that lie over the tabs. */
  onClose?: () => void;
}

/** Where the window is wide, the picture sinks below its edge. */
function Meadow() {
  const window = useWindowDimensions();
  const height = Math.max(200, window.width * SCENE_RATIO);
  const width = height / SCENE_RATIO;
  const bottom = Math.min(0, window.height * 0.35 - height);
  const left = (window.width - width) / 2;
  return (
    <Image source={pictures.natureScene} style={[styles.scene, { width, height, bottom, left }]} />
  );
}

function Kite() {
  const [sway] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turn = (toValue: number) =>
      Animated.timing(sway, {
        toValue,
        duration: 2600,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver: true,
      });
    const swaying = Animated.loop(Animated.sequence([turn(1), turn(0)]));
    swaying.start();
    return () => swaying.stop();
  }, [sway]);
  const along = <T extends string | number>(from: T, to: T) =>
    sway.interpolate({ inputRange: [0, 1], outputRange: [from, to] as string[] | number[] });
  return (
    <Animated.Image
      source={pictures.kite}
      style={[
        styles.kite,
        { transform: [{ translateY: along(6, -6) }, { rotate: along('4deg', '14deg') }] },
      ]}
    />
  );
}

export function Upcoming({ title, icon, header, onClose }: UpcomingProps) {
  const { primary } = useTheme();
  const isHigh = useWindowDimensions().height >= 600;
  return (
    <View style={styles.page}>
      {onClose && (
        <Navigation.Bar
          left={
            <Navigation.BackItem
              Icon={<Icon name="xmark" />}
              apperance="subtle"
              onPress={onClose}
            />
          }
        />
      )}
      {header}
      <View style={[styles.sky, isHigh && styles.aboveMeadow]}>
        {isHigh && <Meadow />}
        {isHigh && <Kite />}
        <View style={styles.circle}>
          <Icon name={icon} size={56} color={primary} />
        </View>
        {!header && (
          <KavuniText variant="title3" accessibilityRole="header" style={styles.title}>
            {title}
          </KavuniText>
        )}
        <KavuniText variant="body" style={styles.text}>
          {t('upcoming')}
        </KavuniText>
      </View>
    </View>
  );
}

/** Stands where a screen is still to come. */
export const upcoming =
  (title: () => string, icon: IconName, isModal = false) =>
  ({ navigation }: Partial<ScreenProps>) => (
    <Upcoming title={title()} icon={icon} onClose={isModal ? navigation?.goBack : undefined} />
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  sky: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: FAMILY_MARGIN,
    overflow: 'hidden',
    // As the picture's upper edge
    backgroundColor: '#A6E2FF',
  },
  aboveMeadow: { paddingBottom: 120 },
  scene: { position: 'absolute' },
  kite: { width: 60, height: 80, marginBottom: 8, marginLeft: 150 },
  circle: {
    width: 128,
    height: 128,
    borderRadius: 64,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  title: { marginTop: 24, textAlign: 'center' },
  text: { marginTop: 8, textAlign: 'center' },
});
