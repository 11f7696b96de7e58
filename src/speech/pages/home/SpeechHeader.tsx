import { Animated, StyleSheet, View } from 'react-native';
import {
  HEADER_PLATFORM,
  IS_IPAD,
  SPEECH_HEADER_HEIGHT,
  SPEECH_PAGE_WIDTH,
} from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { disable } from '#common/oneTimeFlags.ts';
import { Tooltip } from '#common/Tooltip.tsx';
import { t } from '#i18n/lookup.ts';
import {
  Divider,
  Icon,
  IconButton,
  KavuniText,
  Pressable,
  SegmentedButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';

export type Tab = 'catalog' | 'learningPath';

/** How far the header slides up when the page scrolls down. */
export const HEADER_SHIFT = 64;
export const PROFILE_TOOLTIP = 'ProfileTooltip';

interface SpeechHeaderProps {
  tab: Tab;
  onTabChange: (tab: Tab) => void;
  /** Called when the child's name is pressed, or the hint about it is closed. */
  onProfileSelected: () => void;
  /** Scroll offset of the page. */
  scrollValue?: Animated.Value;
  /** Scroll offset at which the upper row has disappeared. */
  interpolate?: number;
  showProfileTooltip?: boolean;
  landscapeMode?: boolean;
}

function NameButton({ onPress }: { onPress: () => void }) {
  const name = useAppSelector((state) => state.speech.user.annotations?.name);
  const { primary } = useTheme();
  return (
    <Pressable
      testID="ProfileButton"
      accessibilityRole="button"
      style={({ pressed }) => [styles.name, pressed && styles.pressed]}
      onPress={() => {
        logEvent('catalog:header:profile-button');
        navigate('ChildProfile');
        onPress();
      }}
    >
      <KavuniText
        variant={IS_IPAD ? 'bigTitle' : 'title3'}
        color="primary"
        numberOfLines={1}
        style={styles.nameText}
      >
        {name || t('kavuni.speech.components.settingsList_tsx.myChild')}
      </KavuniText>
      <Icon name="chevron-right" size={21} color={primary} style={styles.chevron} />
    </Pressable>
  );
}

function MenuButton({ size, onPress }: { size: 'medium' | 'large'; onPress?: () => void }) {
  return (
    <IconButton
      testID="headerMenuButton"
      accessibilityLabel={t('kavuni.family.routes_tsx.settings')}
      Icon={<Icon name="menu" size={32} />}
      apperance="subtle"
      size={size}
      onPress={() => {
        onPress?.();
        navigate('ParentalGate', { page: 'NewSettings', action: 'navigate' });
        SpeechSoundController.grownUpsOnly();
      }}
    />
  );
}

const TABS = [
  {
    value: 'catalog' as const,
    title: 'Catalog',
    LeftIcon: <Icon name="shapes" />,
    testID: 'speechHeaderCatalog',
  },
  {
    value: 'learningPath' as const,
    title: 'Pathway',
    LeftIcon: <Icon name="pathway" />,
    testID: 'speechHeaderLP',
  },
];

/** The header of the home page. */
export function SpeechHeader({ landscapeMode, ...props }: SpeechHeaderProps) {
  return landscapeMode ? <LandscapeHeader {...props} /> : <PortraitHeader {...props} />;
}

function LandscapeHeader({ tab, onTabChange, onProfileSelected }: SpeechHeaderProps) {
  return (
    <View style={styles.landscape}>
      <NameButton onPress={onProfileSelected} />
      <View style={styles.right}>
        <SegmentedButton values={TABS} selectedValue={tab} onChange={onTabChange} size="medium" />
        <MenuButton size="large" />
      </View>
    </View>
  );
}

function PortraitHeader({
  tab,
  onTabChange,
  onProfileSelected,
  scrollValue,
  interpolate = HEADER_SHIFT,
  showProfileTooltip = false,
}: SpeechHeaderProps) {
  const { subtle } = useTheme();
  const opacity = scrollValue?.interpolate({
    inputRange: [interpolate - HEADER_SHIFT, interpolate],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.upper, { opacity }]}>
        <View style={styles.row}>
          <NameButton onPress={onProfileSelected} />
          <MenuButton size="medium" onPress={() => logEvent('app:settings')} />
        </View>
      </Animated.View>
      <View style={styles.tabs}>
        <Divider size={4} style={[styles.line, { backgroundColor: subtle }]} />
        <SegmentedButton
          values={TABS}
          selectedValue={tab}
          onChange={onTabChange}
          size="small"
          fullWidth
        />
        <Animated.View style={[styles.hint, { opacity }]}>
          <Tooltip
            testID="profileTooltip"
            isVisible={showProfileTooltip}
            width={240}
            height={130}
            pointerStyle={{ top: -10, left: 40 }}
            popover={
              <KavuniText variant="headline" style={styles.hintText}>
                {t(
                  'kavuni.speech.components.header_tsx.everythingYouNeedToKnowAboutYourChildIsHere',
                )}
              </KavuniText>
            }
            onClose={() => {
              disable(PROFILE_TOOLTIP);
              onProfileSelected();
            }}
          />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: SPEECH_HEADER_HEIGHT + HEADER_PLATFORM },
  upper: {
    paddingTop: 8 + HEADER_PLATFORM,
    paddingHorizontal: 16,
    paddingBottom: 40,
    backgroundColor: 'white',
  },
  row: {
    width: '100%',
    maxWidth: SPEECH_PAGE_WIDTH,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  nameText: { flexShrink: 1 },
  pressed: { opacity: 0.6 },
  chevron: { marginLeft: 11 },
  tabs: { marginHorizontal: 16, marginTop: -30, zIndex: 1 },
  line: { position: 'absolute', left: -16, right: -16, top: 20 },
  hint: { position: 'absolute', top: '100%', left: 0, marginTop: -50 },
  hintText: { color: 'white' },
  landscape: {
    height: 85,
    marginTop: 34,
    marginHorizontal: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  right: { flexDirection: 'row', alignItems: 'center', gap: 24 },
});
