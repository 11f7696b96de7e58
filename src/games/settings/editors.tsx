import { useEffect, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { KavuniText, Pressable, Switch, useTheme } from '#packages/kavuni-ui/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { choiceAdress, type SchemaProperty, titleAdress } from '../settingsSchema.ts';
import { PickerButton } from './PickerButton.tsx';

export interface EditorProps {
  property: SchemaProperty;
  value: unknown;
  /** The texts of the game's settings. `titleAdress` and similar functions return the keys. */
  kv: Record<string, string>;
  onValueChange: (id: string, value: unknown) => void;
}

export function BooleanSetting({ property: { id }, value, kv, onValueChange }: EditorProps) {
  const { primary } = useTheme();
  return (
    <Switch
      testID={`setting-${id}`}
      accessibilityLabel={kv[titleAdress(id)]}
      value={value === true}
      onValueChange={(isOn) => onValueChange(id, isOn)}
      trackColor={{ true: primary, false: '#d9d9d9' }}
      thumbColor="white"
    />
  );
}

export function StringSetting({ property: { id }, value, kv, onValueChange }: EditorProps) {
  return (
    <TextInput
      testID={`setting-${id}`}
      accessibilityLabel={kv[titleAdress(id)]}
      value={value === undefined ? '' : String(value)}
      onChangeText={(text) => onValueChange(id, text)}
      style={styles.field}
    />
  );
}

export function NumberSetting({ property: { id }, value, kv, onValueChange }: EditorProps) {
  const { primary } = useTheme();
  const [text, setText] = useState<string>();
  const displayedValue = value === undefined ? '' : String(value);
  const saveText = () => {
    if (text === undefined) return;
    setText(undefined);
    // A setting without a number stays without one if nothing was typed.
    if (value === undefined && !text.trim()) return;
    const number = Number(text.replace(',', '.'));
    onValueChange(id, Number.isFinite(number) ? number : value);
  };
  // When the page closes during typing, phones send no blur event: save on unmount.
  const latestSaveText = useLatest(saveText);
  useEffect(() => () => latestSaveText.current(), []);
  if (text === undefined)
    return (
      <Pressable
        testID={`setting-${id}`}
        accessibilityRole="button"
        accessibilityLabel={`${kv[titleAdress(id)]}: ${displayedValue}`}
        hitSlop={12}
        onPress={() => setText(displayedValue)}
      >
        <KavuniText variant="body" style={{ color: primary }}>
          {`${displayedValue} ${t('kavuni.family.games.detail.settings_tsx.sec')}`}
        </KavuniText>
      </Pressable>
    );
  return (
    <TextInput
      testID={`setting-${id}`}
      accessibilityLabel={kv[titleAdress(id)]}
      autoFocus
      keyboardType="numeric"
      value={text}
      onChangeText={setText}
      onBlur={saveText}
      style={styles.field}
    />
  );
}

export function EnumSetting({ property, value, kv, onValueChange }: EditorProps) {
  const { primary } = useTheme();
  const { id, enumValues } = property;
  if (!enumValues) return null;
  const choices = [...enumValues];
  const chosenKey = choices.find(([, members]) => members.includes(String(value)))?.[0];
  return (
    <PickerButton
      testID={`setting-${id}`}
      items={choices.map(([choice]) => ({ value: choice, label: kv[choiceAdress(id, choice)] }))}
      selectedValue={chosenKey ?? String(value)}
      question={kv[titleAdress(id)]}
      color={primary}
      onChange={(choice) => onValueChange(id, choice)}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    minWidth: 72,
    maxWidth: '100%',
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: '#d9d9d9',
    borderRadius: 10,
    fontFamily: 'Nunito-Regular',
    fontSize: 17,
    // In dark mode, phones would write white text on the white background.
    color: 'black',
    textAlign: 'right',
  },
});
