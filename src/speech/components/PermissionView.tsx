import { useEffect, useRef, useState } from 'react';
import { Alert, Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { pictures } from '#assets/pictures/index.ts';
import { onForeground } from '#common/onForeground.ts';
import { useIsOpen } from '#common/useIsOpen.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Button, Icon } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { openPermissionSettings, permissions } from '#sdk/native/permissions.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { ExitBar } from '../pages/exercise/exit.tsx';

const logger = createLogger('speech.permissions');

function askForSettings(): void {
  Alert.alert(
    t('speech.permission.alert.permission.title'),
    t('speech.permission.alert.permission.text'),
    [
      { text: t('parentalZone.cancelText'), style: 'cancel' },
      { text: 'Open Settings', onPress: openPermissionSettings },
    ],
  );
}

const Row = ({ icon, text, isHeld }: { icon: IconName; text: string; isHeld: boolean }) => (
  <View style={styles.row}>
    <View style={[styles.disc, isHeld && styles.held]}>
      <Icon name={isHeld ? 'check' : icon} size={28} color="white" />
    </View>
    <AppText
      variant="body3"
      allowFontScaling={false}
      style={[styles.text, isHeld && { textDecorationLine: 'line-through' }]}
    >
      {text}
    </AppText>
  </View>
);

interface PermissionViewProps {
  onPermissionGranted: () => void;
  /** Until something is refused: iOS has no other way back. */
  hideBack?: boolean;
}

/** Asks for the microphone and the camera before the first exercise. */
export function PermissionView({ onPermissionGranted, hideBack }: PermissionViewProps) {
  const [hasMicPermission, setMic] = useState(false);
  const [hasCamPermission, setCam] = useState(false);
  const [isRefused, setRefused] = useState(false);
  const { height } = useWindowDimensions();
  const isAsking = useRef(false);
  const isOpen = useIsOpen();

  useEffect(() => {
    const learn = async () => {
      const microphone = await permissions.check('microphone');
      const camera = await permissions.check('camera');
      setMic(microphone === 'granted');
      setCam(camera === 'granted');
      setRefused(
        [microphone, camera].some((answer) => answer === 'blocked' || answer === 'unavailable'),
      );
    };
    const look = () => learn().catch((error) => logger.warn('permissions are unknown', error));
    look();
    // The alert leads to the system's own settings, and from there back here
    return onForeground(look);
  }, []);

  async function askPermissions(): Promise<void> {
    const microphone = await permissions.request('microphone');
    if (microphone === 'granted') {
      setMic(true);
      SpeechSoundController.warmUpTheEngine();
    }
    const camera = await permissions.request('camera');
    setCam(camera === 'granted');
    logEvent('speech:permissions', {
      camera_permission: camera,
      microphone_permission: microphone,
    });
    // An answer that comes after the page was left must not start the microphone.
    if (!isOpen.current) return;
    const answers = [microphone, camera];
    setRefused(answers.some((answer) => answer !== 'granted'));
    if (answers.every((answer) => answer === 'granted')) onPermissionGranted();
    // Android asks again with the next press, until it says "blocked".
    else if (IS_IOS || answers.includes('blocked')) askForSettings();
  }

  function press(): void {
    if (isAsking.current) return;
    isAsking.current = true;
    askPermissions()
      .catch((error) => logger.warn('permissions were not asked', error))
      .finally(() => {
        isAsking.current = false;
      });
  }

  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image
          source={pictures.permissionChild}
          resizeMode="contain"
          // A small phone has to show the button as well.
          style={[styles.picture, { height: Math.min(220, height * 0.27) }]}
        />
        <AppText variant="display2" allowFontScaling={false} style={styles.title}>
          {t('speech.permission.title')}
        </AppText>
        <View>
          <Row
            icon="microphone"
            text={t('kavuni.speech.components.permission_tsx.micPermission')}
            isHeld={hasMicPermission}
          />
          <Row
            icon="camera"
            text={t('kavuni.speech.components.permission_tsx.camPermission')}
            isHeld={hasCamPermission}
          />
        </View>
        <Button
          title={t('speech.permission.button')}
          testID="permissions-continue"
          style={styles.button}
          onPress={press}
        />
      </ScrollView>
      {(!hideBack || (IS_IOS && isRefused)) && (
        <View style={styles.top}>
          <ExitBar />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  picture: { width: 320, maxWidth: '100%' },
  title: { marginVertical: 24, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 16, maxWidth: 360 },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.lighterPurple,
  },
  held: { backgroundColor: colors.green },
  text: { flexShrink: 1, marginLeft: 16 },
  button: { marginTop: 16, minWidth: 220, backgroundColor: colors.lighterPurple },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
});
