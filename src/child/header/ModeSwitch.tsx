import { Image, StyleSheet, View } from 'react-native';
import { IS_SMALL } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { HEADER_BUTTON_HEIGHT, TRANSLUCENT_BLACK } from './measures.ts';

export type ChildMode = 'lp' | 'category';

const BUTTONS = {
  lp: {
    testID: 'learningPathButton',
    text: 'kavuni.child.components.modeSwitch_tsx.learningPath',
    image: pictures.modePath,
    tint: '#7826C0',
  },
  category: {
    testID: 'categoryButton',
    text: 'tabBar.games',
    image: pictures.modeCategories,
    tint: '#00ADFE',
  },
} as const;

interface ModeSwitchProps {
  page: ChildMode;
  openPage: (page: ChildMode) => void;
}

/** Switches between the learning path and the games by category. */
export function ModeSwitch({ page, openPage }: ModeSwitchProps) {
  const primaryMode = useAppSelector((state) => state.config.data['child-primary-mode']);
  const modes: ChildMode[] = primaryMode === 'lp' ? ['lp', 'category'] : ['category', 'lp'];
  return (
    <View style={styles.switch}>
      {modes.map((mode) => {
        const { testID, text, image, tint } = BUTTONS[mode];
        const isActive = mode === page;
        return (
          <Pressable
            key={mode}
            testID={testID}
            accessibilityRole="button"
            accessibilityLabel={t(text)}
            accessibilityState={{ selected: isActive }}
            android_ripple={{ color: tint }}
            style={({ pressed }) => [
              styles.button,
              isActive && styles.active,
              pressed && styles.pressed,
            ]}
            onPress={() => openPage(mode)}
          >
            <Image
              source={image}
              tintColor={isActive ? tint : 'white'}
              style={styles.icon}
              resizeMode="contain"
            />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  switch: {
    width: IS_SMALL ? 200 : 264,
    height: HEADER_BUTTON_HEIGHT,
    flexDirection: 'row',
    padding: 4,
    borderRadius: 32,
    backgroundColor: TRANSLUCENT_BLACK,
  },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    overflow: 'hidden',
  },
  active: { backgroundColor: 'white' },
  pressed: { opacity: 0.7 },
  icon: { width: 48, height: 30 },
});
