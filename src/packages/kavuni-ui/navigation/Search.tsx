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
  const cancelling = useRef(false);
  const [cancelShown, showCancel] = useState(false);

  // A focus without a touch, as when a page opens, leaves the cancel control away
  const touched = () => {
    input.current?.focus();
    showCancel(true);
  };

  return (
    <View style={styles.row}>
      <View
        onTouchEnd={touched}
        onPointerUp={touched}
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
            // In a browser the press on the control itself ends the editing, before its own end
            if (!cancelling.current) showCancel(false);
            cancelling.current = false;
            onEndEditing?.(event);
          }}
          style={[styles.input, { color: theme.textPrimary }, textStyle]}
        />
      </View>
      {cancelShown && (
        <IconButton
          Icon={<Icon name="xmark" size={15} color={theme.primary} style={cancelIconStyle} />}
          accessibilityLabel={t('cancel')}
          hitSlop={4}
          onPointerDown={() => {
            cancelling.current = true;
          }}
          onPress={() => {
            Keyboard.dismiss();
            showCancel(false);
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
