import { type Ref, useEffect, useState } from 'react';
import {
  AccessibilityInfo,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from './colors.ts';
import { Divider } from './Divider.tsx';
import { Icon, type IconName } from './Icon.tsx';
import { KavuniText } from './KavuniText.tsx';
import { useTheme } from './theme.tsx';
import { fitLine, MAX_FONT_SCALE } from './wordSize.ts';

const FONT_SIZE = 18;

export interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  title: string;
  error?: boolean;
  helperText?: string;
  errorIconName?: IconName;
  disabled?: boolean;
  fullwidth?: boolean;
  inputRef?: Ref<TextInput>;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function TextField({
  title,
  error,
  helperText,
  errorIconName = 'exclamationmark-circle',
  disabled,
  fullwidth,
  inputRef,
  onFocus,
  onBlur,
  style,
  textStyle,
  ...rest
}: TextFieldProps) {
  const theme = useTheme();
  const [isFocused, setIsFocused] = useState(false);
  const [width, setWidth] = useState(0);
  const { placeholder, value, secureTextEntry, keyboardType } = rest;
  // Screen readers don't notice by themselves that a message has appeared
  useEffect(() => {
    if (helperText)
      AccessibilityInfo.announceForAccessibilityWithOptions(helperText, { queue: true });
  }, [helperText]);
  const hasError = Boolean(error || helperText);
  const titleColor = disabled
    ? colors.grayscale.c2dark
    : hasError
      ? theme.danger
      : isFocused
        ? theme.primary
        : theme.textPrimary;

  return (
    <View style={[styles.box, fullwidth && { width: '100%' }, style]}>
      <KavuniText variant="overline" style={{ color: titleColor }}>
        {title}
      </KavuniText>
      <TextInput
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        accessibilityLabel={title}
        hitSlop={8}
        placeholderTextColor={theme.textSecondary}
        selectionColor={theme.primary}
        underlineColorAndroid="transparent"
        // Android would begin with a capital letter, which users don't notice in a hidden password
        autoCapitalize={secureTextEntry || keyboardType === 'email-address' ? 'none' : undefined}
        {...rest}
        ref={inputRef}
        editable={!disabled}
        onFocus={(event) => {
          onFocus?.(event);
          setIsFocused(true);
        }}
        onBlur={(event) => {
          onBlur?.(event);
          setIsFocused(false);
        }}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[
          styles.input,
          { color: theme.textPrimary },
          // A placeholder can't wrap into a second line
          !value && placeholder && { fontSize: fitLine(placeholder, width, FONT_SIZE) },
          textStyle,
        ]}
      />
      <Divider size="thin" style={isFocused && { backgroundColor: theme.primary }} />
      {hasError && (
        <View style={styles.message}>
          <Icon name={errorIconName} size={20} color={theme.danger} />
          <KavuniText variant="caption" color="danger" style={styles.messageText}>
            {helperText}
          </KavuniText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 16 },
  input: {
    height: 40,
    padding: 0,
    fontFamily: 'Nunito-Regular',
    fontSize: FONT_SIZE,
    // No outline in browsers: the divider below shows the focus
    outlineWidth: 0,
  },
  message: { flexDirection: 'row', marginTop: 10, marginBottom: 32 },
  messageText: { flex: 1, marginLeft: 8 },
});
