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
import { BackItem, type BackItemProps } from './BackItem.tsx';
import { Bar } from './Bar.tsx';
import { TOP_INSET } from './measures.ts';
import { Search, type SearchProps } from './Search.tsx';
import { Title } from './Title.tsx';

export interface PageProps extends ScrollViewProps {
  title: string;
  right?: ReactNode;
  backTitle?: string;
  backIcon?: IconName;
  onBackPress?: BackItemProps['onPress'];
  buttonApperance?: Apperance;
  /** Keeps the back item's place, unseen and out of use. */
  hideLeftIcon?: boolean;
  hideBigTitle?: boolean;
  barStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  barAnimatedBackgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Ends the whole body at the keyboard, where otherwise only its content scrolls clear of it. */
  avoidKeyboard?: boolean;
  keyboardAvoidingBehavior?: KeyboardAvoidingViewProps['behavior'];
  keyboardVerticalOffset?: number;
}

interface FrameProps extends PageProps {
  /** Where in the scroll the line under the bar is fully there. */
  dividerShownAt: number;
  barBottom?: ReactNode;
  /** First in the scrolling content, below the big title. */
  top?: ReactNode;
}

/** The bar over a scrolling body, with the scroll driving what the bar shows. */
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

  const heard = useRef(onScroll);
  heard.current = onScroll;
  const follow = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: true,
        listener: (event: NativeSyntheticEvent<NativeScrollEvent>) => heard.current?.(event),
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
          onScroll={follow}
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

export interface PageWithSearchProps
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
