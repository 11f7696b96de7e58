import { type ReactNode, useMemo, useRef } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  type KeyboardAvoidingViewProps,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { Apperance } from '../Button.tsx';
import { Divider } from '../Divider.tsx';
import { Icon, type IconName } from '../Icon.tsx';
import { KeyboardAwareScrollView } from '../KeyboardAwareScrollView.tsx';
import { useTheme } from '../theme.tsx';
import { useLatest } from '../useLatest.ts';
import { BackItem, type BackItemProps } from './BackItem.tsx';
import { Bar } from './Bar.tsx';
import { TOP_INSET } from './measures.ts';
import { Search, type SearchProps } from './Search.tsx';
import { Title } from './Title.tsx';

interface PageProps extends ScrollViewProps {
  title: string;
  right?: ReactNode;
  backTitle?: string;
  backIcon?: IconName;
  onBackPress?: BackItemProps['onPress'];
  buttonApperance?: Apperance;
  /** Hides and disables the back button, but keeps its space. */
  hideLeftIcon?: boolean;
  hideBigTitle?: boolean;
  barStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  barAnimatedBackgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Ends the scroll view at the keyboard, which otherwise covers a part of it. */
  avoidKeyboard?: boolean;
  keyboardAvoidingBehavior?: KeyboardAvoidingViewProps['behavior'];
  keyboardVerticalOffset?: number;
}

interface FrameProps extends PageProps {
  /** Scroll offset at which the divider below the bar is fully visible. */
  dividerShownAt: number;
  barBottom?: ReactNode;
  /** Shown between the big title and the children, and scrolls with them. */
  top?: ReactNode;
}

/**
 * While the user scrolls down, the bar's background and divider fade in, and its title replaces the
 * big title.
 */
function Frame({
  title,
  right,
  backTitle,
  backIcon = 'chevron-left',
  onBackPress = 'back',
  buttonApperance = 'subtle',
  hideLeftIcon = false,
  hideBigTitle = false,
  barStyle,
  titleStyle,
  barAnimatedBackgroundColor,
  containerStyle,
  avoidKeyboard = false,
  keyboardAvoidingBehavior = 'padding',
  keyboardVerticalOffset,
  dividerShownAt,
  barBottom,
  top,
  onScroll,
  children,
  ...rest
}: FrameProps) {
  const { background } = useTheme();
  const offset = useRef(new Animated.Value(0)).current;
  const fadeIn = (from: number, to: number) =>
    offset.interpolate({ inputRange: [from, to], outputRange: [0, 1], extrapolate: 'clamp' });

  const onScrollRef = useLatest(onScroll);
  const handleScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: true,
        listener: (event: NativeSyntheticEvent<NativeScrollEvent>) => onScrollRef.current?.(event),
      }),
    [offset],
  );

  return (
    <View style={[styles.page, { backgroundColor: background }, containerStyle]}>
      <View style={styles.bar}>
        {barAnimatedBackgroundColor && (
          <Animated.View
            style={[
              styles.barBackground,
              { backgroundColor: barAnimatedBackgroundColor, opacity: fadeIn(45, 50) },
            ]}
          />
        )}
        <Bar
          title={title}
          right={right}
          left={
            <View
              aria-hidden={hideLeftIcon}
              style={hideLeftIcon && { opacity: 0, pointerEvents: 'none' }}
            >
              <BackItem
                Icon={<Icon name={backIcon} size={21} />}
                title={backTitle}
                onPress={onBackPress}
                apperance={buttonApperance}
                disabled={hideLeftIcon}
              />
            </View>
          }
          style={barStyle}
          titleStyle={titleStyle}
          titleContainerStyle={{ opacity: hideBigTitle ? 1 : fadeIn(35, 50) }}
          bottom={barBottom}
        />
        <Animated.View style={{ opacity: fadeIn(35, dividerShownAt) }}>
          <Divider size="thin" />
        </Animated.View>
      </View>
      <KeyboardAvoidingView
        enabled={avoidKeyboard}
        behavior={keyboardAvoidingBehavior}
        keyboardVerticalOffset={keyboardVerticalOffset}
        style={styles.body}
      >
        <KeyboardAwareScrollView
          automaticallyAdjustKeyboardInsets={!avoidKeyboard}
          scrollEventThrottle={16}
          {...rest}
          onScroll={handleScroll}
        >
          {!hideBigTitle && <Title title={title} position="left" />}
          {top}
          {children}
        </KeyboardAwareScrollView>
      </KeyboardAvoidingView>
    </View>
  );
}

export const Page = (props: PageProps) => <Frame {...props} dividerShownAt={50} />;

interface PageWithSearchProps
  extends PageProps,
    Pick<SearchProps, 'value' | 'onChangeText' | 'onEndEditing' | 'onCancel' | 'placeholder'> {
  searchStyle?: StyleProp<ViewStyle>;
  /** Keeps the search field in view below the bar. */
  sticky?: boolean;
}

export function PageWithSearch({
  value,
  onChangeText,
  onEndEditing,
  onCancel,
  placeholder,
  searchStyle,
  sticky,
  ...rest
}: PageWithSearchProps) {
  const search = (
    <Search
      value={value}
      onChangeText={onChangeText}
      onEndEditing={onEndEditing}
      onCancel={onCancel}
      placeholder={placeholder}
      style={searchStyle}
    />
  );
  return (
    <Frame {...rest} dividerShownAt={75} barBottom={sticky && search} top={!sticky && search} />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: TOP_INSET },
  bar: { zIndex: 1 },
  barBackground: { ...StyleSheet.absoluteFill, top: -TOP_INSET },
  body: { flex: 1 },
});
