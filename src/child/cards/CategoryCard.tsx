import { memo, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { CHILD_CARD_MARGIN, CHILD_CARD_MARGIN_INNER } from '#app/constants/layout.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { t } from '#i18n/lookup.ts';
import type { GameCategoryLocale } from '#messages/generated/kavunipb/v2/registry.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { Card } from './Card.tsx';
import { usePressScale } from './usePressScale.ts';

const RELEASE_DELAY_MS = 150;

interface CategoryCardProps {
  name: string;
  locale?: GameCategoryLocale;
  numOfGames: number;
  hasNewGames: boolean;
  isBookCategory: boolean;
  index: number;
  select: (name: string, index: number) => void;
}

/** Opens the category after the card has shrunk, so that the child sees it react to a quick tap. */
export const CategoryCard = memo(
  ({ name, locale, numOfGames, hasNewGames, isBookCategory, index, select }: CategoryCardProps) => {
    const { scaled, press, release } = usePressScale();
    const state = useRef({ isShrinking: false, isOpenPending: false }).current;

    const openCategory = () => {
      state.isOpenPending = state.isShrinking;
      if (state.isOpenPending) return;
      KavuniSoundController.tap();
      select(name, index);
    };
    const startPress = () => {
      state.isShrinking = true;
      press(() => {
        state.isShrinking = false;
        if (state.isOpenPending) openCategory();
      });
    };

    return (
      <Pressable
        testID={`category-${name}`}
        accessibilityRole="button"
        accessibilityLabel={locale?.title}
        onPressIn={startPress}
        onPressOut={() => release(RELEASE_DELAY_MS)}
        onPress={openCategory}
        onLongPress={openCategory}
      >
        <Animated.View style={scaled}>
          <Card
            color={locale?.color}
            pictures={locale?.image ? [locale.image] : []}
            isNew={hasNewGames}
          >
            <View style={styles.texts}>
              <AppText
                extraBold
                allowFontScaling={false}
                numberOfLines={1}
                style={[styles.title, { fontSize: titleSize(locale?.title) }]}
              >
                {locale?.title}
              </AppText>
              <AppText bold allowFontScaling={false} numberOfLines={1} style={styles.count}>
                {t(
                  isBookCategory ? 'child.category_book_quantity' : 'child.category_game_quantity',
                  {
                    count: numOfGames,
                    amount: numOfGames,
                  },
                )}
              </AppText>
            </View>
          </Card>
        </Animated.View>
      </Pressable>
    );
  },
);

/** Longer titles get a smaller font. */
const FULL_SIZE_LENGTH = 16;

const titleSize = (title = '') =>
  1.55 * CHILD_CARD_MARGIN * Math.min(1, Math.max(0.7, FULL_SIZE_LENGTH / title.length));

const styles = StyleSheet.create({
  texts: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: CHILD_CARD_MARGIN_INNER,
    marginBottom: CHILD_CARD_MARGIN / 2,
  },
  title: { color: 'white', textAlign: 'center' },
  count: { color: 'white', fontSize: 1.1 * CHILD_CARD_MARGIN, textAlign: 'center' },
});
