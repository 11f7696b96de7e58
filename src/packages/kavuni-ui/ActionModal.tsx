import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from './Button.tsx';
import { alpha, emphasize } from './colorMath.ts';
import { Dialog } from './Dialog.tsx';
import { dialogSurface } from './dialogSurface.ts';
import { KavuniText } from './KavuniText.tsx';
import { Pressable } from './press/index.tsx';
import { TextButton } from './TextButton.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

interface ModalAction {
  id: string;
  title: string;
  color?: ThemeKey;
  type?: 'button' | 'textButton';
  fullWidth?: boolean;
  testID?: string;
}

interface ActionModalProps {
  visible: boolean;
  headerElement?: ReactNode;
  title?: string;
  subtitle?: string;
  actions: ModalAction[];
  onSelect?: (id: string) => void;
  onOutsidePress?: () => void;
}

export function ActionModal({
  visible,
  headerElement,
  title,
  subtitle,
  actions,
  onSelect,
  onOutsidePress,
}: ActionModalProps) {
  const { background, secondaryBackground } = useTheme();
  const [firstAction, secondAction] = actions;
  // Without `onOutsidePress`, Android's Back button selects the action if there is only one
  const close =
    onOutsidePress ?? (firstAction && !secondAction ? () => onSelect?.(firstAction.id) : undefined);
  return (
    <Dialog
      visible={visible}
      transparent
      statusBarTranslucent
      animationType="fade"
      onRequestClose={close}
    >
      <View style={styles.screen}>
        <Pressable
          accessible={false}
          focusable={false}
          tabIndex={-1}
          onPress={onOutsidePress}
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: alpha(emphasize(background, 1), 0.4) },
          ]}
        />
        <View style={[dialogSurface, { backgroundColor: secondaryBackground }]}>
          <ScrollView style={styles.text} contentContainerStyle={styles.centred}>
            {headerElement}
            <KavuniText variant="title2" accessibilityRole="header" style={styles.title}>
              {title}
            </KavuniText>
            <KavuniText variant="body" rich accessibilityRole="text" style={styles.subtitle}>
              {subtitle}
            </KavuniText>
          </ScrollView>
          <View style={styles.actions}>
            {actions.map(({ id, type = 'button', fullWidth, ...action }) => {
              const select = () => onSelect?.(id);
              if (type === 'button')
                return <Button key={id} {...action} fullWidth={fullWidth} onPress={select} />;
              if (type === 'textButton')
                return <TextButton key={id} {...action} onPress={select} />;
              return null;
            })}
          </View>
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  text: { flexGrow: 0, flexShrink: 1 },
  centred: { alignItems: 'center' },
  title: { marginTop: 8, textAlign: 'center' },
  subtitle: {
    marginTop: 8,
    marginBottom: 24,
    marginHorizontal: 22,
    fontSize: 18,
    textAlign: 'center',
  },
  actions: { alignSelf: 'stretch', gap: 24, marginBottom: 24 },
});
