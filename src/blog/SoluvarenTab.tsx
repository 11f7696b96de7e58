import { Image, Linking, ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { parseAddress } from '#app/navigation/address.ts';
import { store } from '#app/store/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { TabHeader } from '#common/widgets/TabHeader.tsx';
import { Button, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { logError, logEvent } from '#sdk/analytics/index.ts';
import { WEBSITE } from '#sdk/settings.ts';
import { PAGE_TOP } from './components/measures.ts';

const REDIRECT = `${WEBSITE}/solu-varen-redirect`;

/** The configured address may open another app, but run no script and read no file. */
const FORBIDDEN = ['javascript', 'vbscript', 'data', 'blob', 'file', 'content'];

async function openChannel(): Promise<void> {
  const address = store.getState().config.data['soluvaren-url'] ?? REDIRECT;
  try {
    if (FORBIDDEN.includes(parseAddress(address.trim()).scheme))
      throw new Error('the configured address is not one to open');
    await Linking.openURL(address);
    logEvent('corvanta-open-solu-varen');
  } catch (error) {
    logError('corvanta-open-solu-varen', error);
  }
}

/** Keeps its own colours, which a button would take from a bare picture. */
const Messenger = () => <Image source={pictures.messenger} style={styles.messenger} />;

/** The partner's counselling channel. The partner's editions speak Turkish alone. */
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
          LeftIcon={<Messenger />}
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
