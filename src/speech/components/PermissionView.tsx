import { useEffect, useState } from 'react';
import { Alert, Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { pictures } from '#assets/pictures/index.ts';
import { onForeground } from '#common/onForeground.ts';
import { useIsMounted } from '#common/useIsMounted.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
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

function offerSettings(): void {
  Alert.alert(
    t('speech.permission.alert.permission.title'),
    t('speech.permission.alert.permission.text'),
    [
      { text: t('parentalZone.cancelText'), style: 'cancel' },
      { text: 'Open Settings', onPress: openPermissionSettings },
    ],
  );
}

const Row = ({ icon, text, isGranted }: { icon: IconName; text: string; isGranted: boolean }) => (
  <View style={styles.row}>
    <View style={[styles.disc, isGranted && styles.granted]}>
      <Icon name={isGranted ? 'check' : icon} size={28} color="white" />
    </View>
    <AppText
      variant="body3"
      allowFontScaling={false}
      style={[styles.text, isGranted && { textDecorationLine: 'line-through' }]}
    >
      {text}
    </AppText>
  </View>
);

interface PermissionViewProps {
  onPermissionGranted: () => void;
  /** Hides the back button, except on iOS after a refusal: there is no other way to leave the page. */
  hideBack?: boolean;
}

/** Requests the microphone and camera permissions before an exercise that needs them. */
export function PermissionView({ onPermissionGranted, hideBack }: PermissionViewProps) {
  const [hasMicPermission, setMic] = useState(false);
  const [hasCamPermission, setCam] = useState(false);
  const [isRefused, setRefused] = useState(false);
  const { height } = useWindowDimensions();
  const isMounted = useIsMounted();

  useEffect(() => {
    const checkPermissions = async () => {
      const microphone = await permissions.check('microphone');
      const camera = await permissions.check('camera');
      setMic(microphone === 'granted');
      setCam(camera === 'granted');
      setRefused(
        [microphone, camera].some((status) => status === 'blocked' || status === 'unavailable'),
      );
    };
    const refresh = () =>
      checkPermissions().catch((error) => logger.warn('failed to check permissions:', error));
    refresh();
    // The user may have changed the permissions in the system's settings.
    return onForeground(refresh);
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
    // If the page was closed in the meantime, the exercise must not start its microphone.
    if (!isMounted.current) return;
    const statuses = [microphone, camera];
    setRefused(statuses.some((status) => status !== 'granted'));
    if (statuses.every((status) => status === 'granted')) onPermissionGranted();
    // On Android the next press asks again, unless the permission is "blocked".
    else if (IS_IOS || statuses.includes('blocked')) offerSettings();
  }

  const handlePress = useOneAtATime(() =>
    askPermissions().catch((error) => logger.warn('failed to request permissions:', error)),
  );

  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image
          source={pictures.permissionChild}
          resizeMode="contain"
          // Leaves room for the button on small phones.
          style={[styles.picture, { height: Math.min(220, height * 0.27) }]}
        />
        <AppText variant="display2" allowFontScaling={false} style={styles.title}>
          {t('speech.permission.title')}
        </AppText>
        <View>
          <Row
            icon="microphone"
            text={t('kavuni.speech.components.permission_tsx.micPermission')}
            isGranted={hasMicPermission}
          />
          <Row
            icon="camera"
            text={t('kavuni.speech.components.permission_tsx.camPermission')}
            isGranted={hasCamPermission}
          />
        </View>
        <Button
          title={t('speech.permission.button')}
          testID="permissions-continue"
          style={styles.button}
          onPress={handlePress}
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
  granted: { backgroundColor: colors.green },
  text: { flexShrink: 1, marginLeft: 16 },
  button: { marginTop: 16, minWidth: 220, backgroundColor: colors.lighterPurple },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
});
