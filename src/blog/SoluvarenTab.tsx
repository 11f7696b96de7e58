import { Image, Linking, ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { parseUrl } from '#app/navigation/address.ts';
import { store } from '#app/store/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { TabHeader } from '#common/widgets/TabHeader.tsx';
import { Button, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { logError, logEvent } from '#sdk/analytics/index.ts';
import { WEBSITE } from '#sdk/settings.ts';
import { PAGE_TOP } from './components/measures.ts';

const DEFAULT_URL = `${WEBSITE}/solu-varen-redirect`;

/** The configured URL may open another app, but must not run scripts or read files. */
const FORBIDDEN_SCHEMES = ['javascript', 'vbscript', 'data', 'blob', 'file', 'content'];

async function openChannel(): Promise<void> {
  const channelUrl = store.getState().config.data['soluvaren-url'] ?? DEFAULT_URL;
  try {
    if (FORBIDDEN_SCHEMES.includes(parseUrl(channelUrl.trim()).scheme))
      throw new Error('the configured URL has a forbidden scheme');
    await Linking.openURL(channelUrl);
    logEvent('corvanta-open-solu-varen');
  } catch (error) {
    // Sent to analytics as the place of an error, not as the event above.
    logError('corvanta-open-solu-varen', error);
  }
}

/** A component, since `Button` would tint a plain `Image`. */
const MessengerIcon = () => <Image source={pictures.messenger} style={styles.messenger} />;

/** Leads to the partner's counselling channel. The partner's editions are only in Turkish. */
export function SoluvarenTab() {
  const { background } = useTheme();
  return (
    <ScrollView style={[styles.page, { backgroundColor: background }]}>
      <TabHeader title="Solu Varen" titleTestID="tabBarGamesHeaderText" bottomDivider />
      <Image source={pictures.counselling} style={styles.channel} />
      <KavuniText variant="paragraph" style={styles.text}>
        Operatörümüzün tüm abonelerine ücretsiz olan Zepa üzerindeki Solu Varen kanalında, relva
        vakfının rehberlik biriminde çalışan uzmanlarla canlı olarak görüşebilirsiniz. Otizmli ya da
        otizm şüphesi olan çocuğunuz için bilgi, rehberlik ve değerlendirme desteği alabilir,
        otizmle ilgili sorularınıza yanıt bulabilirsiniz.
      </KavuniText>
      <View style={styles.action}>
        <Button
          title="Solu Varen Kanalına Git"
          apperance="subtle"
          textStyle={styles.blue}
          LeftIcon={<MessengerIcon />}
          onPress={openChannel}
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: PAGE_TOP },
  channel: { alignSelf: 'center', width: 128, height: 128, marginTop: IS_IPAD ? 64 : 32 },
  text: {
    alignSelf: 'center',
    maxWidth: IS_IPAD ? 640 : undefined,
    marginHorizontal: 16,
    marginVertical: 32,
    textAlign: 'center',
  },
  action: { alignItems: 'center', marginHorizontal: 16, marginBottom: 32 },
  blue: { color: '#3EAFE4' },
  messenger: { width: 28, height: 28 },
});
