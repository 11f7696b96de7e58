import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IS_IOS } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import notification from '#assets/animations/notification.json';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Button, Icon, Navigation } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { reminderChannel } from '#progress/reminders/streak.ts';
import { openNotificationSettings, register } from '#sdk/native/notifications.ts';

/** Asks for permission to show the reminders of the daily goal. */
export function AskForNotificationPage({
  navigation,
  params,
}: ScreenProps<{ notificationStatus?: string }>) {
  const isTutorialShown = useAppSelector((state) => state.config.isTutorialShown === 'completed');

  function allow(): void {
    // iOS shows its permission dialog only once. After a refusal, and on Android, open the settings instead.
    if (params.notificationStatus === 'denied') openNotificationSettings(reminderChannel());
    else if (IS_IOS) register(false);
    navigation.goBack();
  }

  function decline(): void {
    if (IS_IOS) register(true);
    navigation.goBack();
  }

  return (
    <SafeAreaView style={styles.page}>
      <View style={styles.bar}>
        {isTutorialShown && (
          <Navigation.Bar
            left={
              <Navigation.BackItem
                Icon={<Icon name="xmark" />}
                apperance="subtle"
                onPress={navigation.goBack}
              />
            }
          />
        )}
      </View>
      <ScrollView contentContainerStyle={styles.body}>
        <LottieAnimation source={notification} autoPlay loop style={styles.animation} />
        <AppText variant="display4" accessibilityRole="header" style={styles.title}>
          {t('mychild.askForNotification')}
        </AppText>
        <AppText variant="body2" style={styles.text}>
          {t('mychild.askForNotificationSub')}
        </AppText>
        <Button title={t('mychild.allowNotification')} testID="allowNotification" onPress={allow} />
        <Button title={t('mychild.notNow')} testID="notNow" apperance="subtle" onPress={decline} />
      </ScrollView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  bar: { minHeight: 56 },
  body: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 16 },
  animation: { width: 150, height: 150 },
  title: { fontSize: 24, textAlign: 'center' },
  text: { textAlign: 'center', maxWidth: 360 },
});
