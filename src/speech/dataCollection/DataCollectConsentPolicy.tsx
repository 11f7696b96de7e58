import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IOS } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import loading from '#assets/animations/loading.json';
import { MarkdownView } from '#common/markdown/MarkdownView.tsx';
import { legalMarkdownStyles } from '#common/markdown/styles.ts';
import { SettingsHeader } from '#common/settings/SettingsHeader.tsx';
import { t } from '#i18n/lookup.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { researchConsentText } from './researchConsentText.ts';

/** The text needs no way into the app: its links to articles lead nowhere. */
const stay = () => {};

/** `enableModalQuit` is given by a host that shows the page in a modal of its own. */
export function DataCollectConsentPolicy({ enableModalQuit }: { enableModalQuit?: () => void }) {
  const goBack = useLeavePage();
  const [isOpen, setOpen] = useState(false);
  // The long text is laid out after the page has come up.
  useEffect(() => {
    const frame = requestAnimationFrame(() => setOpen(true));
    return () => cancelAnimationFrame(frame);
  }, []);

  if (!isOpen)
    return (
      <View style={[styles.page, styles.centred]}>
        <LottieAnimation source={loading} autoPlay style={styles.loading} />
      </View>
    );
  return (
    <View style={styles.page}>
      <SettingsHeader
        title={t('options.privacyPolicy')}
        leftMode="back"
        leftTitle={t('settingsBack')}
        onPressLeft={() => {
          enableModalQuit?.();
          goBack();
        }}
      />
      <ScrollView contentContainerStyle={styles.text}>
        <MarkdownView styles={legalMarkdownStyles} openDeepLink={stay}>
          {researchConsentText}
        </MarkdownView>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_IOS ? 20 : 0, backgroundColor: 'white' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  loading: { width: 64, height: 64 },
  text: { padding: 24 },
});
