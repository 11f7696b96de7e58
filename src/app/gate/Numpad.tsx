import { Image, StyleSheet, View } from 'react-native';
import { colors, PG_INPUT_NUMBERS_FONT_SIZE } from '#app/constants/layout.ts';
import { playHapticsFile } from '#app/sounds/haptics.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable, TouchableHighlight } from '#packages/kavuni-ui/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

export const DELETE_BTN = '<-';

const ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['', '0', DELETE_BTN],
];

const styles = StyleSheet.create({
  pad: { flex: 1, marginBottom: 10 },
  row: { flex: 1, flexDirection: 'row' },
  key: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  digit: { fontSize: PG_INPUT_NUMBERS_FONT_SIZE, color: colors.warmGrey },
  delete: { width: 36, height: 28 },
});

interface NumButtonProps {
  value: string;
  onPress: (value: string) => void;
}

export function NumButton({ value, onPress }: NumButtonProps) {
  const content =
    value === DELETE_BTN ? (
      <Image source={pictures.keypadDelete} style={styles.delete} resizeMode="contain" />
    ) : (
      <AppText variant="display3" allowFontScaling={false} style={styles.digit}>
        {value}
      </AppText>
    );
  const keyProps = {
    accessible: value !== '',
    focusable: value !== '',
    accessibilityRole: value === '' ? undefined : 'button',
    accessibilityLabel:
      value === DELETE_BTN ? t('kavuni.family.settings.addChild_tsx.delete') : value,
    testID: `numpad-${value}`,
    style: styles.key,
    onPress: () => onPress(value),
  } as const;
  if (IS_ANDROID)
    return (
      <Pressable {...keyProps} android_ripple={{ color: colors.black8 }}>
        {content}
      </Pressable>
    );
  return (
    <TouchableHighlight {...keyProps} underlayColor="white">
      {content}
    </TouchableHighlight>
  );
}

interface NumpadProps {
  value: string;
  maxLength: number;
  onChange: (value: string) => void;
}

export function Numpad({ value, maxLength, onChange }: NumpadProps) {
  const pressKey = (key: string) => {
    playHapticsFile('AHAP/boing');
    if (value.length < maxLength) onChange(key === DELETE_BTN ? value.slice(0, -1) : value + key);
  };
  return (
    <View style={styles.pad}>
      {ROWS.map((row) => (
        <View key={row.join()} style={styles.row}>
          {row.map((key) => (
            <NumButton key={key} value={key} onPress={pressKey} />
          ))}
        </View>
      ))}
    </View>
  );
}
