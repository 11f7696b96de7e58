import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  Image,
  ScrollView,
  StatusBar,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { APP_SELECT_SECTION_MULTIPLIER, colors, IS_IPAD } from '#app/constants/layout.ts';
import { openChild, openFamily } from '#app/navigation/appSwitch.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { event } from '#sdk/analytics/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { ChildAvatar } from '#shared/avatar/ChildAvatar.tsx';
import { AppReviewPrompt } from '#shared/review/AppReviewPrompt.tsx';
import { Card } from './components/Card.tsx';
import { Couple } from './components/Couple.tsx';
import { Drift } from './components/Drift.tsx';
import { Hill } from './components/Hill.tsx';
import { Logo } from './components/Logo.tsx';
import { ModeButton } from './components/ModeButton.tsx';
import { type AnnouncementCard, getNotifications } from './notifications.ts';
import { themeOf } from './themes.ts';
import { openUrl, useArrival } from './useArrival.ts';

const LOW = 600;
const TREES_RATIO = 0.527638191;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center' },
  sky: { position: 'absolute', top: 0, left: 0, right: 0 },
  buttons: { position: 'absolute', top: 20, alignSelf: 'center', flexDirection: 'row' },
  trees: { position: 'absolute', left: 0 },
});

const slide = (value: Animated.Value, from: number, to: number) => ({
  transform: [{ translateY: value.interpolate({ inputRange: [0, 1], outputRange: [from, to] }) }],
});

/** The logo, the buttons and the cards, one after the other. */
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

function useNotifications(): AnnouncementCard[] {
  const [notifications, setNotifications] = useState<AnnouncementCard[]>([]);
  useEffect(() => {
    let isLeft = false;
    getNotifications().then((cards) => isLeft || setNotifications(cards));
    return () => {
      isLeft = true;
    };
  }, []);
  return notifications;
}

/** Where the child's world and the parents' part. */
export function AppSelect({ navigation }: ScreenProps) {
  useArrival();
  const dispatch = useAppDispatch();
  const { width, height } = useWindowDimensions();
  const themeName = useAppSelector(({ common }) => common.cloud.configs['appselect-theme']);
  const childColor = useAppSelector(({ common }) => common.child?.childInfo.color);
  const notifications = useNotifications();
  const entrance = useEntrance();

  const theme = themeOf(themeName);
  const isLandscape = width > height;
  const isLow = isLandscape && height < LOW;
  const land = height - 48 - (isLandscape ? 60 : 80) - (StatusBar.currentHeight ?? 30);
  const unit = APP_SELECT_SECTION_MULTIPLIER;
  const size = 170 * unit;
  const Extra = theme.extraElement;

  const open = ({ url }: AnnouncementCard) => {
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
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        {theme.backgroundBottomImage && (
          <Image
            source={theme.backgroundBottomImage}
            style={[
              styles.trees,
              {
                width,
                height: width * TREES_RATIO,
                top: height - width * TREES_RATIO - (IS_IPAD ? 80 : 130),
              },
            ]}
          />
        )}
        <Hill top={land} width={width} height={land} colors={theme.landColor} />
        <View style={[styles.sky, { height }]}>
          <Logo entrance={entrance.logo} height={height} isLow={isLow} logo={theme.kavuniLogo} />
          {theme.parallax.visible ? (
            <Drift parallax={theme.parallax} scale={unit} />
          ) : (
            Extra && <Extra />
          )}
          <Animated.View
            style={[
              styles.buttons,
              slide(entrance.buttons, 2 * height, height / (isLow ? 4 : 2.5) - size / 2),
            ]}
          >
            <ModeButton
              testID="appSelectChild"
              title={t('AppSelect.titleChild')}
              size={size}
              onPress={openChild}
            >
              <ChildAvatar
                size={size}
                color={childColor || colors.azure}
                eyeSize={5 * unit}
                theme={theme}
              />
            </ModeButton>
            <ModeButton
              testID="appSelectFamily"
              title={t('AppSelect.titleFamily')}
              size={size}
              marginLeft={20}
              onPress={openFamily}
            >
              <Couple size={size} picture={theme.familyImage} />
            </ModeButton>
          </Animated.View>
        </View>
        <Animated.View
          style={[
            { marginTop: land, paddingTop: isLandscape ? 36 : 48 },
            slide(entrance.cards, 1000, 0),
          ]}
        >
          {notifications.map((card) => (
            <Card
              key={card.url}
              {...card}
              width={Math.min(358, width - 32)}
              onPress={() => open(card)}
            />
          ))}
        </Animated.View>
      </ScrollView>
    </View>
  );
}
