import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';

interface PickerOption {
  key: string | number;
  label: string;
  /** A heading between the options. */
  section?: boolean;
}

interface ModalPickerProps<O extends PickerOption> {
  data: O[];
  initKey?: O['key'];
  title?: string;
  onChange?: (option: O) => void;
}

export function ModalPicker<O extends PickerOption>({
  data,
  initKey,
  title,
  onChange,
}: ModalPickerProps<O>) {
  const [selectedKey, setSelectedKey] = useState(initKey);
  const [isOpen, setOpen] = useState(false);
  useEffect(() => setSelectedKey(initKey), [initKey]);

  const close = () => setOpen(false);
  const choose = (option: O) => {
    onChange?.(option);
    setSelectedKey(option.key);
    close();
  };

  return (
    <>
      <Pressable accessibilityRole="button" hitSlop={12} onPress={() => setOpen(true)}>
        <AppText style={styles.current}>
          {data.find(({ key }) => key === selectedKey)?.label ?? ''}
        </AppText>
      </Pressable>
      <Dialog visible={isOpen} transparent animationType="slide" onRequestClose={close}>
        <View style={styles.backdrop}>
          <View style={[styles.box, styles.list]}>
            <AppText style={styles.title}>{title}</AppText>
            <ScrollView>
              {data.map((option) =>
                option.section ? (
                  <View key={option.key} style={[styles.entry, styles.section]}>
                    <AppText style={styles.label}>{option.label}</AppText>
                  </View>
                ) : (
                  <Pressable
                    key={option.key}
                    accessibilityRole="button"
                    onPress={() => choose(option)}
                    style={[styles.entry, styles.option]}
                  >
                    <AppText style={[styles.label, styles.optionLabel]}>{option.label}</AppText>
                  </Pressable>
                ),
              )}
            </ScrollView>
          </View>
          <Pressable accessibilityRole="button" onPress={close} style={[styles.box, styles.cancel]}>
            <AppText style={[styles.label, styles.cancelLabel]}>{t('cancel')}</AppText>
          </Pressable>
        </View>
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  current: {
    fontSize: 16,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: '#00ABFF',
  },
  backdrop: {
    flex: 1,
    justifyContent: 'center',
    gap: 20,
    padding: 20,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  box: { borderRadius: 5, backgroundColor: 'rgba(255,255,255,0.8)' },
  list: { flexShrink: 1, padding: 10 },
  title: { fontSize: 16, color: '#333' },
  entry: { justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: '#ccc' },
  section: { height: 30, paddingHorizontal: 16 },
  option: { height: 40, paddingHorizontal: 8 },
  label: { fontSize: 16, textAlign: 'center' },
  optionLabel: { color: 'rgba(0,118,255,0.9)' },
  cancel: { height: 40, justifyContent: 'center', padding: 8 },
  cancelLabel: { color: '#333' },
});
