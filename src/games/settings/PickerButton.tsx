import { useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { RadioOptionList } from '#common/RadioOptionList.tsx';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';

interface PickerProps {
  items: { value: string; label?: string }[];
  selectedValue: string;
  question?: string;
  onChange: (value: string) => void;
}

interface PickerSheetProps extends PickerProps {
  active: boolean;
  onComplete: () => void;
}

export function PickerSheet({
  active,
  items,
  selectedValue,
  question,
  onChange,
  onComplete,
}: PickerSheetProps) {
  useEffect(() => {
    if (!active) return undefined;
    const subscription = Keyboard.addListener('keyboardWillShow', onComplete);
    return () => subscription.remove();
  }, [active, onComplete]);
  return (
    <Dialog visible={active} transparent animationType="fade" onRequestClose={onComplete}>
      <Pressable
        accessible={false}
        focusable={false}
        onPress={onComplete}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
      />
      <View style={styles.middle}>
        <View style={styles.box}>
          <AppText variant="display1" accessibilityRole="header" onPress={onComplete}>
            {question}
          </AppText>
          <ScrollView>
            <RadioOptionList
              items={items}
              selectedValue={selectedValue}
              onChange={onChange}
              onComplete={onComplete}
            />
          </ScrollView>
        </View>
      </View>
    </Dialog>
  );
}

interface PickerButtonProps extends PickerProps {
  color: string;
  testID?: string;
}

/** Shows the selected item, and opens a dialog with all items when it is pressed. */
export function PickerButton({ color, testID, onChange, ...picker }: PickerButtonProps) {
  const [isOpen, setOpen] = useState(false);
  const label = picker.items.find(({ value }) => value === picker.selectedValue)?.label;
  return (
    <>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={`${picker.question}: ${label ?? ''}`}
        hitSlop={12}
        onPress={() => setOpen(true)}
        style={styles.button}
      >
        <AppText variant="body4" numberOfLines={1} style={{ color }}>
          {label ?? ''}
        </AppText>
      </Pressable>
      <PickerSheet
        {...picker}
        active={isOpen}
        onChange={onChange}
        onComplete={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  box: {
    width: '90%',
    maxWidth: 450,
    maxHeight: '90%',
    padding: 24,
    borderRadius: 20,
    backgroundColor: 'white',
  },
  button: { minWidth: 40, minHeight: 24 },
});
