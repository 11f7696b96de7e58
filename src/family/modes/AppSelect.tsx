import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  ScrollView,
  StyleSheet,
  StatusBar as SystemBar,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { APP_SELECT_SECTION_MULTIPLIER, colors } from '#app/constants/layout.ts';
import { openChild, openFamily } from '#app/navigation/appSwitch.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { AppReviewPrompt } from '#common/review/AppReviewPrompt.tsx';
import { Sliding } from '#common/Sliding.tsx';
import { StatusBar } from '#common/StatusBar.tsx';
import { t } from '#i18n/lookup.ts';
import { event } from '#sdk/analytics/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { Card } from './components/Card.tsx';
import { Couple } from './components/Couple.tsx';
import { Drift } from './components/Drift.tsx';
import { Hill } from './components/Hill.tsx';
import { Logo } from './components/Logo.tsx';
import { ModeButton } from './components/ModeButton.tsx';
import { Trees } from './components/Trees.tsx';
import { type AnnouncementCard, getNotifications } from './notifications.ts';
import { themeOf } from './themes.ts';
import { openUrl, useArrival } from './useArrival.ts';

const MIN_REGULAR_HEIGHT = 600;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center' },
  sky: { position: 'absolute', top: 0, left: 0, right: 0 },
  buttons: { position: 'absolute', top: 20, alignSelf: 'center', flexDirection: 'row' },
  ground: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '50%' },
});

const slideProps = (value: Animated.Value, from: number, to: number, style: ViewStyle) => {
  const translateY = value.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return {
    animatedValue: value,
    finalTranslateY: to,
    style: [style, { transform: [{ translateY }] }],
  };
};

function useEntrance() {
  const [logo, buttons, cards] = useRef([0, 0, 0].map((start) => new Animated.Value(start)))
    .current as [Animated.Value, Animated.Value, Animated.Value];
  useEffect(() => {
    const ease = (value: Animated.Value, duration: number) =>
      Animated.timing(value, {
        toValue: 1,
        duration,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: true,
      });
    const entrance = Animated.sequence([
      ease(logo, 1500),
      Animated.spring(buttons, { toValue: 1, useNativeDriver: true }),
      ease(cards, 500),
    ]);
    entrance.start();
    return () => entrance.stop();
  }, [logo, buttons, cards]);
  return { logo, buttons, cards };
}

function useAnnouncementCards(): AnnouncementCard[] {
  const [announcementCards, setAnnouncementCards] = useState<AnnouncementCard[]>([]);
  const language = useAppSelector(({ common }) => common.language);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the cards' texts are in this language
  useEffect(() => {
    let isCancelled = false;
    getNotifications().then((cards) => isCancelled || setAnnouncementCards(cards));
    return () => {
      isCancelled = true;
    };
  }, [language]);
  return announcementCards;
}

/** The mode selection: opens child mode or the parents' area. */
export function AppSelect({ navigation }: ScreenProps) {
  useArrival();
  const dispatch = useAppDispatch();
  const { width, height } = useSafeAreaFrame();
  const themeName = useAppSelector(({ common }) => common.cloud.configs['appselect-theme']);
  const childColor = useAppSelector(({ common }) => common.child?.childInfo.color);
  const announcementCards = useAnnouncementCards();
  const entrance = useEntrance();

  const theme = themeOf(themeName);
  const isLandscape = width > height;
  const isCompact = isLandscape && height < MIN_REGULAR_HEIGHT;
  const hillTop = height - 48 - (isLandscape ? 60 : 80) - (SystemBar.currentHeight ?? 30);
  // On narrow phones the buttons shrink so that both fit.
  const scale = Math.min(APP_SELECT_SECTION_MULTIPLIER, (width - 40) / 340);
  const buttonSize = 170 * scale;
  const { parallax, extraElement: Fallback } = theme;
  // Clouds are drawn behind the hill, snow in front of it.
  const hasClouds = parallax.visible && parallax.orientation === 'horizontal';
  const weather = parallax.visible ? (
    <Drift parallax={parallax} scale={scale} drop={Math.max(100, hillTop - 290 * scale)} />
  ) : (
    Fallback && <Fallback />
  );

  const openCard = ({ url }: AnnouncementCard) => {
    if (url === 'speechAnnouncement') {
      event('appselect:notification:speechAnnouncement:open');
      navigation.navigate('SpeechAnnouncement');
      return;
    }
    event('appselect:notification:open', { url });
    openUrl(url);
  };

  return (
    <View style={[styles.page, { backgroundColor: theme.backgroundColor }]}>
      <StatusBar
        barStyle="dark-content"
        backgroundColor="transparent"
        translucent={!(IS_ANDROID && isLandscape)}
        hidden={isLandscape}
      />
      <AppReviewPrompt
        openFeedback={() => dispatch({ type: 'CommonFeedbackModal', feedbackOpen: true })}
      />
      {/* Visible when the page is scrolled beyond its end */}
      <View style={[styles.ground, { backgroundColor: theme.landColor[0] }]} />
      <ScrollView
        contentContainerStyle={[styles.content, { backgroundColor: theme.backgroundColor }]}
        showsVerticalScrollIndicator={false}
      >
        {theme.backgroundBottomImage && (
          <Trees source={theme.backgroundBottomImage} width={width} hillTop={hillTop} />
        )}
        {hasClouds && weather}
        <Hill
          top={hillTop}
          width={width}
          height={hillTop}
          colors={theme.landColor}
          haze={hasClouds ? theme.backgroundColor : undefined}
        />
        <View style={[styles.sky, { height }]}>
          {!hasClouds && weather}
          <Logo
            entrance={entrance.logo}
            height={height}
            isCompact={isCompact}
            logo={theme.kavuniLogo}
          />
          <Sliding
            {...slideProps(
              entrance.buttons,
              2 * height,
              height / (isCompact ? 4 : 2.5) - buttonSize / 2,
              styles.buttons,
            )}
          >
            <ModeButton
              testID="appSelectChild"
              title={t('AppSelect.titleChild')}
              size={buttonSize}
              onPress={openChild}
            >
              <ChildAvatar
                size={buttonSize}
                color={childColor || colors.azure}
                eyeSize={5 * scale}
                glance={3 * scale}
                theme={theme}
              />
            </ModeButton>
            <ModeButton
              testID="appSelectFamily"
              title={t('AppSelect.titleFamily')}
              size={buttonSize}
              marginLeft={20}
              onPress={openFamily}
            >
              <Couple size={buttonSize} picture={theme.familyImage} />
            </ModeButton>
          </Sliding>
        </View>
        <Sliding
          {...slideProps(entrance.cards, 1000, 0, {
            marginTop: hillTop,
            paddingTop: isLandscape ? 36 : 48,
          })}
        >
          {announcementCards.map((card) => (
            <Card
              key={card.url}
              {...card}
              color={theme.cardColor}
              width={Math.min(358, width - 32)}
              onPress={() => openCard(card)}
            />
          ))}
        </Sliding>
      </ScrollView>
    </View>
  );
}
