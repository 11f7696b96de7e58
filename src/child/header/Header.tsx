import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { colors, IS_IPAD, SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { CHILD_MODE_KEY } from '#app/constants/storageKeys.ts';
import { openFamily, openTeacher } from '#app/navigation/appSwitch.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { pictures } from '#assets/pictures/index.ts';
import { Sliding } from '#common/Sliding.tsx';
import { categoryColor } from '#games/categories.ts';
import { t } from '#i18n/lookup.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon } from '#packages/kavuni-ui/Icon.tsx';
import { TouchableOpacity } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { setItem } from '#sdk/storage/index.ts';
import { OVERSHOOT_SPRING } from '../springs.ts';
import { ChildHeaderButton } from './ChildHeaderButton.tsx';
import { GamificationBar, type GamificationBarProps } from './GamificationBar.tsx';
import { type ChildMode, ModeSwitch } from './ModeSwitch.tsx';

const HIDDEN_OFFSET = -240;
const BACK_BUTTON_SIZE = Math.floor(0.08 * SCREEN_LONG_SIDE);

interface HeaderProps extends Omit<GamificationBarProps, 'openStudent'> {
  language: string;
  page: string;
  activeCategory?: GameCategory;
  activeModes: readonly string[];
  backToCategories: () => void;
  changePage: (page: string) => void;
}

/** One of two rows of buttons. The hidden one is above the edge of the screen. */
function ButtonRow({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [position] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const slide = Animated.spring(position, {
      ...OVERSHOOT_SPRING,
      damping: 10,
      velocity: 3,
      toValue: isShown ? 1 : 0,
    });
    slide.start();
    return () => slide.stop();
  }, [position, isShown]);
  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [HIDDEN_OFFSET, 0] });
  return (
    <Sliding
      animatedValue={position}
      finalTranslateY={isShown ? 0 : undefined}
      pointerEvents={isShown ? 'box-none' : 'none'}
      aria-hidden={!isShown}
      importantForAccessibility={isShown ? 'auto' : 'no-hide-descendants'}
      style={[styles.buttonRow, { transform: [{ translateY }] }]}
    >
      {children}
    </Sliding>
  );
}

function ParentAreaButton() {
  const isSchool = deviceinfo.edition === 'school';
  const openParentArea = () => {
    KavuniSoundController.grownUpsOnly();
    if (isSchool) openTeacher({}, 'child');
    else openFamily('child');
  };
  if (!isSchool)
    return (
      <View testID="switchButton">
        <ChildHeaderButton
          image={pictures.childFamily}
          title={t('HeaderButton.titleFamily')}
          onPress={openParentArea}
        />
      </View>
    );
  return (
    <TouchableOpacity accessibilityRole="button" style={styles.classroom} onPress={openParentArea}>
      <Icon name="education" size={IS_IPAD ? 30 : 24} color="white" />
      <AppText variant="buttonWhite" style={styles.classroomText}>
        {t('kavuni.child.components.header_tsx.classroom')}
      </AppText>
    </TouchableOpacity>
  );
}

export function Header(props: HeaderProps) {
  const { language, page, activeCategory, activeModes, changePage } = props;
  const pageBeforeAvatars = useRef('');
  const isMainPage = page === 'home' || page === 'lp';

  const openMode = (mode: ChildMode) => {
    setItem(CHILD_MODE_KEY, mode);
    changePage(mode === 'lp' ? 'lp' : 'home');
  };
  const goBack = () => {
    if (page === 'avatars' && pageBeforeAvatars.current === 'lp') changePage('lp');
    else props.backToCategories();
  };
  const openStudent = () => openTeacher({ showChildInfo: '1' }, 'child');
  const color = activeCategory ? categoryColor(activeCategory, language) : colors.azure;

  return (
    <View pointerEvents="box-none" style={styles.header}>
      <ButtonRow isShown={isMainPage}>
        <ParentAreaButton />
        {deviceinfo.edition !== 'school' && activeModes.length === 2 && (
          <ModeSwitch page={page === 'lp' ? 'lp' : 'category'} openPage={openMode} />
        )}
        <GamificationBar
          {...props}
          openAvatars={() => {
            pageBeforeAvatars.current = page;
            props.openAvatars();
          }}
          openStudent={openStudent}
        />
      </ButtonRow>
      <ButtonRow isShown={!isMainPage}>
        <TouchableOpacity
          testID="backButton"
          accessibilityRole="button"
          accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
          style={[styles.back, { backgroundColor: color }]}
          onPress={goBack}
        >
          <Image source={pictures.childBack} style={styles.backPicture} />
        </TouchableOpacity>
        {page === 'avatars' && <GamificationBar {...props} openStudent={openStudent} />}
      </ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flex: 1 },
  buttonRow: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  back: {
    width: BACK_BUTTON_SIZE,
    height: BACK_BUTTON_SIZE,
    borderRadius: BACK_BUTTON_SIZE / 2,
    // Makes the button visible on a background of the same colour
    borderWidth: 3,
    borderColor: 'white',
  },
  backPicture: { width: '100%', height: '100%' },
  classroom: {
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: 16,
    paddingVertical: 12,
    paddingLeft: 16,
    paddingRight: 20,
    borderRadius: 36,
    backgroundColor: colors.azure,
  },
  classroomText: { fontSize: IS_IPAD ? 32 : 20, marginLeft: 12 },
});
