import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HEADER_PLATFORM, IS_IPAD_OS } from '#app/constants/layout.ts';
import { goBack } from '#app/navigation/service.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { colors, Icon, IconButton, TextButton } from '#packages/kavuni-ui/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { getOrientation } from '../../orientation.ts';
import type { share } from './share.ts';

interface HeaderProps {
  title?: string;
  leftButtonType?: 'close' | 'back';
  rightButtonType?: 'share' | 'text';
  /** Title of the text button. */
  rightTitle?: string;
  /** `sourceRect` is the button's position, passed only on an iPad in landscape. */
  onRightClick?: (sourceRect?: Parameters<typeof share>[0]['sourceRect']) => void;
  screen?: 'report' | 'singlePhoto';
  small?: boolean;
}

export function Header({
  title,
  leftButtonType,
  rightButtonType,
  rightTitle = '',
  onRightClick,
  screen,
  small,
}: HeaderProps) {
  const [isLandscape] = useState(() => getOrientation() === 'landscape');
  const buttonRef = useRef<View>(null);
  const onPress = () => {
    if (!IS_IPAD_OS || !isLandscape || !buttonRef.current) onRightClick?.();
    else
      buttonRef.current.measureInWindow((x, y, width, height) =>
        onRightClick?.({ x, y, width, height }),
      );
  };
  return (
    <View style={[styles.header, isLandscape && screen && styles.high, small && styles.small]}>
      <AppText
        variant="display3"
        allowFontScaling={false}
        numberOfLines={1}
        accessibilityRole={title ? 'header' : undefined}
        style={styles.title}
      >
        {title}
      </AppText>
      {leftButtonType ? (
        <IconButton
          testID="headerLeft"
          Icon={<Icon name={leftButtonType === 'close' ? 'xmark' : 'chevron-left'} />}
          accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
          apperance="subtle"
          size="medium"
          onPress={goBack}
        />
      ) : (
        <View />
      )}
      <View ref={buttonRef}>
        {rightButtonType === 'share' ? (
          <IconButton
            testID="headerShare"
            Icon={<Icon name={IS_ANDROID ? 'share-android' : 'share-ios'} />}
            accessibilityLabel={t('share')}
            apperance="subtle"
            size="medium"
            onPress={onPress}
          />
        ) : (
          rightTitle && <TextButton title={rightTitle} onPress={onPress} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: HEADER_PLATFORM + 8,
    paddingBottom: 8,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.grayscale.b2mid,
  },
  high: { paddingTop: HEADER_PLATFORM + 16 },
  small: { paddingBottom: 0 },
  title: {
    position: 'absolute',
    left: 72,
    right: 72,
    bottom: 12,
    textAlign: 'center',
    pointerEvents: 'none',
  },
});
