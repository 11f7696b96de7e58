import type { ReactNode } from 'react';
import { Image, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { openChild } from '#app/navigation/appSwitch.ts';
import type { TabBarProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Icon, KavuniText, Pressable } from '#packages/kavuni-ui/index.ts';
import { colorOf } from '../students.ts';

const PLAY_SIZE = 72;
const GREY = colors.grayscale.c2dark;

/** Tabs for the report and the games. The button between them opens child mode for the student. */
export function TabBar({ active, press }: TabBarProps) {
  const color = useAppSelector(({ common }) => colorOf(common.child));
  const renderTab = (name: string, title: string, icon: (tint: string) => ReactNode) => {
    const tint = name === active ? color : GREY;
    return (
      <Pressable
        testID={`tab${name}`}
        accessibilityRole="tab"
        aria-selected={name === active}
        style={styles.tab}
        onPress={() => press(name)}
      >
        {icon(tint)}
        <KavuniText variant="caption" style={{ color: tint }}>
          {title}
        </KavuniText>
      </Pressable>
    );
  };
  return (
    <SafeAreaView edges={['bottom']} style={styles.bar}>
      {renderTab('Analytics', t('kavuni.school.student.tabBar_tsx.report'), (tint) => (
        <Icon name="chart" size={24} color={tint} />
      ))}
      <Pressable
        testID="playButton"
        accessibilityRole="button"
        accessibilityLabel={t('HeaderButton.titleChild')}
        style={({ pressed }) => [
          styles.play,
          { backgroundColor: color },
          pressed && styles.pressed,
        ]}
        onPress={() => openChild('student-tab-play-button')}
      >
        <Icon name="play" size={36} color="white" />
      </Pressable>
      {renderTab('Games', t('tabBar.games'), (tint) => (
        <Image source={pictures.tabGames} tintColor={tint} style={styles.gamesIcon} />
      ))}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: colors.grayscale.b1mid,
    backgroundColor: 'white',
  },
  tab: { flex: 1, maxWidth: 240, height: 60, alignItems: 'center', justifyContent: 'center' },
  gamesIcon: { width: 24, height: 24 },
  play: {
    width: PLAY_SIZE,
    height: PLAY_SIZE,
    marginTop: -PLAY_SIZE / 2,
    borderRadius: PLAY_SIZE / 2,
    borderWidth: 4,
    borderColor: 'white',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.8 },
});
