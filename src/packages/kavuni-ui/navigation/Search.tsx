import { useRef, useState } from 'react';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '#i18n/lookup.ts';
import { Icon } from '../Icon.tsx';
import { IconButton } from '../IconButton.tsx';
import { useTheme } from '../theme.tsx';
import { SIDE_INSET } from './measures.ts';

export interface SearchProps extends Omit<TextInputProps, 'style'> {
  onCancel?: () => void;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  cancelIconStyle?: StyleProp<TextStyle>;
}

export function Search({
  onCancel,
  onEndEditing,
  style,
  iconStyle,
  textStyle,
  cancelIconStyle,
  ...rest
}: SearchProps) {
  const theme = useTheme();
  const input = useRef<TextInput>(null);
  const isCancelling = useRef(false);
  const [isCancelVisible, setCancelVisible] = useState(false);

  // Not on focus: the cancel button stays hidden if the field gets the focus because a page opens
  const handleTouch = () => {
    input.current?.focus();
    setCancelVisible(true);
  };

  return (
    <View style={styles.row}>
      <View
        onTouchEnd={handleTouch}
        onPointerUp={handleTouch}
        style={[styles.field, { backgroundColor: theme.secondaryBackground }, style]}
      >
        <Icon
          name="search"
          size={22}
          color={theme.textSecondary}
          style={[styles.icon, iconStyle]}
        />
        <TextInput
          accessibilityLabel={rest.placeholder}
          placeholderTextColor={theme.textSecondary}
          selectionColor={theme.primary}
          underlineColorAndroid="transparent"
          disableFullscreenUI
          returnKeyType="search"
          {...rest}
          ref={input}
          onEndEditing={(event) => {
            Keyboard.dismiss();
            // In a browser, a press on the cancel button ends the editing first. Hiding the button
            // at that moment would prevent its `onPress`.
            if (!isCancelling.current) setCancelVisible(false);
            isCancelling.current = false;
            onEndEditing?.(event);
          }}
          style={[styles.input, { color: theme.textPrimary }, textStyle]}
        />
      </View>
      {isCancelVisible && (
        <IconButton
          Icon={<Icon name="xmark" size={15} color={theme.primary} style={cancelIconStyle} />}
          accessibilityLabel={t('cancel')}
          hitSlop={4}
          onPointerDown={() => {
            isCancelling.current = true;
          }}
          onPress={() => {
            Keyboard.dismiss();
            setCancelVisible(false);
            onCancel?.();
          }}
          style={[styles.cancel, { backgroundColor: theme.secondaryBackground }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: SIDE_INSET, paddingVertical: 12 },
  field: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 40, borderRadius: 12 },
  icon: { marginHorizontal: 8 },
  input: {
    flex: 1,
    height: 40,
    padding: 0,
    fontFamily: 'Nunito-Regular',
    fontSize: 18,
    outlineWidth: 0,
  },
  cancel: { width: 40, height: 40, marginLeft: 12, borderRadius: 12 },
});
