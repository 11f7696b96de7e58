import {
  Animated,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { colors, FAMILY_MARGIN, IS_IOS, IS_X, KAVUNI_COLOR } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, type IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

export interface SettingsHeaderProps {
  title?: string;
  leftMode?: 'none' | 'close' | 'back';
  leftTitle?: string;
  leftTitleStyle?: StyleProp<TextStyle>;
  /** Anything but "none" shows `rightTitle`. */
  rightMode?: string;
  rightTitle?: string;
  rightTitleStyle?: StyleProp<TextStyle>;
  onPressLeft?: () => void;
  onPressRight?: () => void;
  /** Scroll offset. The line under the header is shown when it is above 0. */
  scrollValue?: Animated.Value;
  tintColor?: string;
}

type SideProps = SettingsHeaderProps & { isClose: boolean };

const leftLabel = (isClose: boolean, visibleTitle?: string) =>
  isClose ? t('cancel') : visibleTitle || t('kavuni.packages.kavuni-ui.navigation_tsx.goBack');

function FamilyLeft(props: SideProps) {
  const { isClose, leftTitle, leftTitleStyle, onPressLeft, tintColor = KAVUNI_COLOR } = props;
  const backIcon: IconName = IS_IOS ? 'chevron-left' : 'arrow-left';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={leftLabel(isClose, leftTitle)}
      hitSlop={8}
      onPress={onPressLeft}
      style={styles.side}
    >
      <Icon name={isClose ? 'xmark' : backIcon} size={32} color={tintColor} />
      {!isClose && leftTitle && (
        <AppText style={[styles.leftTitle, leftTitleStyle]}> {leftTitle}</AppText>
      )}
    </Pressable>
  );
}

const RoundLeft = (props: SideProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={leftLabel(props.isClose)}
    onPress={props.onPressLeft}
    style={styles.round}
  >
    <Icon name={props.isClose ? 'xmark' : 'chevron-left'} size={24} color="white" />
  </Pressable>
);

const Left = IS_FAMILY_APP ? FamilyLeft : RoundLeft;

export function SettingsHeader(props: SettingsHeaderProps) {
  const { title, leftMode = 'none', rightMode = 'none', scrollValue } = props;
  const { width } = useWindowDimensions();
  const borderBottomColor =
    scrollValue?.interpolate({
      inputRange: [0, 1],
      outputRange: ['rgba(244, 244, 244, 0)', 'rgba(244, 244, 244, 1)'],
      extrapolate: 'clamp',
    }) ?? 'transparent';
  return (
    <Animated.View style={[styles.row, IS_FAMILY_APP && styles.familyRow, { borderBottomColor }]}>
      <View style={[styles.titleLayer, IS_FAMILY_APP && styles.familyTop]}>
        <AppText
          variant={IS_FAMILY_APP ? undefined : 'display1'}
          numberOfLines={1}
          accessibilityRole="header"
          style={[IS_FAMILY_APP && styles.title, { maxWidth: width / 2 }]}
        >
          {title}
        </AppText>
      </View>
      {leftMode === 'none' ? <View /> : <Left {...props} isClose={leftMode === 'close'} />}
      {rightMode !== 'none' && (
        <Pressable
          accessibilityRole="button"
          hitSlop={8}
          onPress={props.onPressRight}
          style={styles.side}
        >
          <AppText
            variant={IS_FAMILY_APP ? undefined : 'button2'}
            style={[IS_FAMILY_APP ? styles.title : styles.lower, props.rightTitleStyle]}
          >
            {props.rightTitle}
          </AppText>
        </Pressable>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 72,
    borderBottomWidth: 1,
  },
  familyRow: { height: IS_X ? 72 : 60, paddingTop: IS_X ? 12 : 0 },
  familyTop: { paddingTop: IS_X ? 12 : 0 },
  titleLayer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  title: { fontSize: 20, color: '#484848' },
  side: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 12 },
  leftTitle: { fontSize: 20, color: colors.azure },
  round: {
    margin: FAMILY_MARGIN / 2,
    padding: 8,
    borderRadius: 20,
    backgroundColor: colors.lighterPurple,
  },
  lower: { top: 4 },
});
