import { StyleSheet, View } from 'react-native';
import loading from '#assets/animations/loading.json';
import { ActionModal, colors, Dialog } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';

interface PasswordProgressOverlayProps {
  status: 'none' | 'progress' | 'failure';
  title?: string;
  subtitle?: string;
  buttonTitle?: string;
  onClose: () => void;
}

export function PasswordProgressOverlay({
  status,
  title = '',
  subtitle = '',
  buttonTitle = '',
  onClose,
}: PasswordProgressOverlayProps) {
  return (
    <>
      <Dialog transparent statusBarTranslucent visible={status === 'progress'}>
        <View style={styles.layer}>
          <LottieAnimation source={loading} style={styles.animation} autoPlay loop />
        </View>
      </Dialog>
      <ActionModal
        visible={status === 'failure'}
        title={title}
        subtitle={subtitle}
        actions={[{ id: '1', title: buttonTitle }]}
        onSelect={onClose}
      />
    </>
  );
}

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.transparent.black80,
  },
  animation: { width: 96, height: 96 },
});
