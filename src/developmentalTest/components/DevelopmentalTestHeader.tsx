import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors, FAMILY_MARGIN, HEADER_PLATFORM } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';

export const TEST_HEADER_HEIGHT = 60 + HEADER_PLATFORM;

interface DevelopmentalTestHeaderProps {
  canGoBack?: boolean;
  onPressBack?: () => void;
  showProgress?: boolean;
  /** From 0 to 1. */
  progress?: number;
  isSkipValid?: boolean;
  onPressSkip?: () => void;
}

function Progress({ value }: { value: number }) {
  const [filled] = useState(() => new Animated.Value(value));
  useEffect(() => {
    Animated.timing(filled, { toValue: value, duration: 500, useNativeDriver: false }).start();
  }, [filled, value]);
  const width = filled.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <View
      style={styles.track}
      testID="developmentalTestProgress"
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(value * 100)}
    >
      <Animated.View style={[styles.fill, { width }]} />
    </View>
  );
}

export function DevelopmentalTestHeader({
  canGoBack,
  onPressBack,
  showProgress,
  progress = 0,
  isSkipValid,
  onPressSkip,
}: DevelopmentalTestHeaderProps) {
  // "Skip" is long in some languages. The progress bar moves aside only if the button is too wide.
  const [skipWidth, setSkipWidth] = useState(0);
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        {canGoBack && (
          <Pressable
            testID="developmentalTestBack"
            accessibilityRole="button"
            accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
            hitSlop={12}
            onPress={onPressBack}
          >
            <Icon name="arrow-left" color={colors.lavenderBlue} />
          </Pressable>
        )}
      </View>
      {showProgress && <Progress value={progress} />}
      <View style={[styles.side, styles.right, isSkipValid && { minWidth: skipWidth + 12 }]}>
        {isSkipValid && (
          <Pressable
            testID="developmentalTestSkip"
            accessibilityRole="button"
            hitSlop={12}
            onLayout={({ nativeEvent }) => setSkipWidth(nativeEvent.layout.width)}
            onPress={onPressSkip}
          >
            <AppText variant="button1" style={styles.skip}>
              {t('kavuni.speech.pages.developmentalTest.header_tsx.skip')}
            </AppText>
          </Pressable>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: TEST_HEADER_HEIGHT,
    paddingTop: HEADER_PLATFORM,
    marginHorizontal: FAMILY_MARGIN,
  },
  side: { flexGrow: 1, flexBasis: 0, minWidth: 36, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  track: {
    flexShrink: 1,
    width: 150,
    height: 16,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.paleGrey,
  },
  fill: { height: 16, borderRadius: 8, backgroundColor: colors.lavenderBlue },
  skip: { color: colors.grayishGray },
});
