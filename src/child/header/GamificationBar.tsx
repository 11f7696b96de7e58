import { Image, StyleSheet, View } from 'react-native';
import { CHILD_CARD_MARGIN, colors, IS_IPAD } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { getBadgeImage } from '#common/badges/badges.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable, TouchableOpacity } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { HEADER_BUTTON_HEIGHT, TRANSLUCENT_BLACK } from './measures.ts';
import { StarProgressBar } from './StarProgressBar.tsx';

export interface GamificationBarProps {
  disableGamificationBar: boolean;
  child?: Child;
  childLevel: number;
  /** Stars earned towards the next level. */
  childLevelProgress: number;
  /** Stars needed for the next level; 0 at the last level. */
  childLevelMax: number;
  openAvatars: () => void;
  openStudent: () => void;
}

function StarsAndBadge({
  childLevel,
  childLevelProgress,
  childLevelMax,
  openAvatars,
}: GamificationBarProps) {
  const progress = childLevelMax > 0 ? Math.min(1, childLevelProgress / childLevelMax) : 1;
  return (
    <TouchableOpacity
      testID="avatarsButton"
      accessibilityRole="button"
      accessibilityLabel={t('mychild.badges')}
      style={styles.pill}
      onPress={openAvatars}
    >
      <View style={styles.stars}>
        <AppText extraBold allowFontScaling={false} style={styles.count}>
          {childLevelMax > 0 ? `${childLevelProgress}/${childLevelMax}` : childLevelProgress}
        </AppText>
        <View style={styles.track}>
          <View
            style={[
              styles.fill,
              { width: `${100 * progress}%`, borderRadius: progress < 0.4 ? 20 * progress : 8 },
            ]}
          />
        </View>
      </View>
      <View style={styles.disc}>
        <Image source={getBadgeImage(childLevel)} style={styles.badge} resizeMode="contain" />
      </View>
    </TouchableOpacity>
  );
}

function StarsAndStudent({
  child,
  childLevel,
  childLevelProgress,
  childLevelMax,
  openStudent,
}: GamificationBarProps) {
  const name = child?.firstName || t('kavuni.school.classroom.page_tsx.student');
  return (
    <View style={styles.school}>
      <Image source={pictures.yellowStar} style={styles.star} />
      <StarProgressBar
        max={childLevelMax}
        progress={childLevelProgress}
        width={10 * CHILD_CARD_MARGIN}
      />
      <Pressable
        testID="studentButton"
        accessibilityRole="button"
        accessibilityLabel={name}
        style={({ pressed }) => [styles.student, pressed && styles.pressed]}
        onPress={openStudent}
      >
        <ChildAvatar
          size={6 * CHILD_CARD_MARGIN}
          mode="text"
          color={child?.childInfo.color || colors.azure}
          name={name}
        />
        <View style={styles.level}>
          <AppText extraBold allowFontScaling={false} style={styles.levelText}>
            {childLevel}
          </AppText>
        </View>
      </Pressable>
    </View>
  );
}

/**
 * The child's stars and badge. In the school edition, the student's avatar and level replace the badge.
 */
export function GamificationBar(props: GamificationBarProps) {
  if (props.disableGamificationBar) return null;
  return deviceinfo.edition === 'school' ? (
    <StarsAndStudent {...props} />
  ) : (
    <StarsAndBadge {...props} />
  );
}

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });
const square = (size: number) => ({ width: size, height: size });

const styles = StyleSheet.create({
  pill: {
    height: HEADER_BUTTON_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    borderRadius: 16,
    backgroundColor: TRANSLUCENT_BLACK,
  },
  stars: { marginHorizontal: 10 },
  count: { color: 'white', fontSize: 18, lineHeight: 20 },
  track: {
    minWidth: 80,
    height: 16,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.16)',
    overflow: 'hidden',
  },
  fill: { height: 16, backgroundColor: '#FFDF00' },
  disc: {
    ...circle(IS_IPAD ? 48 : 34),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  badge: square(IS_IPAD ? 40 : 28),
  school: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  star: { ...square(2 * CHILD_CARD_MARGIN), marginRight: 10 },
  student: {
    ...circle(6 * CHILD_CARD_MARGIN),
    marginLeft: CHILD_CARD_MARGIN,
    marginRight: CHILD_CARD_MARGIN,
    backgroundColor: 'white',
  },
  pressed: { opacity: 0.7 },
  level: {
    position: 'absolute',
    right: -CHILD_CARD_MARGIN,
    bottom: 0,
    paddingHorizontal: CHILD_CARD_MARGIN / 3,
    borderRadius: 2 * CHILD_CARD_MARGIN,
    backgroundColor: colors.lighterPurple,
  },
  levelText: {
    marginHorizontal: CHILD_CARD_MARGIN / 3,
    color: 'white',
    fontSize: 1.55 * CHILD_CARD_MARGIN,
  },
});
