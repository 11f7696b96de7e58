import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IOS } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import loading from '#assets/animations/loading.json';
import { MarkdownView } from '#common/markdown/MarkdownView.tsx';
import { legalMarkdownStyles } from '#common/markdown/styles.ts';
import { SettingsHeader } from '#common/settings/SettingsHeader.tsx';
import { useIsPastFirstFrame } from '#common/useIsPastFirstFrame.ts';
import { t } from '#i18n/lookup.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { researchConsentText } from './researchConsentText.ts';

/** In this text, links to the app's articles do nothing. */
const ignoreLink = () => {};

/**
 * `enableModalQuit` is called when the back button is pressed, for callers that show the page in their own
 * modal.
 */
export function DataCollectConsentPolicy({ enableModalQuit }: { enableModalQuit?: () => void }) {
  const goBack = useLeavePage();
  const isPastFirstFrame = useIsPastFirstFrame();
  if (!isPastFirstFrame)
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
        onPressLeft={() => {
          enableModalQuit?.();
          goBack();
        }}
      />
      <ScrollView contentContainerStyle={styles.text}>
        <MarkdownView styles={legalMarkdownStyles} openDeepLink={ignoreLink}>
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
