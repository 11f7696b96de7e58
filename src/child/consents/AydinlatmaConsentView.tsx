import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import { LegalTextPage } from '#common/legal/LegalTextPage.tsx';
import { ConsentCard } from '#games/consents/ConsentCard.tsx';
import { Button, Dialog, Divider, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';

// Not translated: only the partner's edition shows these texts, and it is only in Turkish
const DISCLOSURE =
  '“Lumesta Ravin” uygulamasını kullanabilmeniz için paylaştığınız cep telefonu numaranız, e-posta adresiniz, yaşınız, talep ve şikâyetleriniz, IP adresiniz, konum verileriniz ve cihaz özellikleriniz; yalnızca üyeliğinizin oluşturulması, içeriklere erişiminizin sağlanması ve talep, şikâyet ve önerilerinizin kaydedilip yanıtlanması amacıyla, uygulamayı geliştiren iş ortağımızın Almanya’da bulunan sunucularında saklanmaktadır. Verileriniz, 6698 sayılı Kişisel Verilerin Korunması Kanunu ve ilgili mevzuata uygun olarak güvenli bir şekilde işlenir. Kişisel verilerinizin işlenmesi, Kanun’un 11. maddesi kapsamındaki haklarınız ve bize başvuru yolları hakkında ayrıntılı bilgi için ';
const CONSENT =
  'Yukarıdaki bilgilendirme doğrultusunda, “Lumesta Ravin” uygulamasını kullanabilmem için kişisel verilerimin iş ortağınızın Almanya’da bulunan sunucularında saklanmasına açık rıza veriyorum.';

/**
 * Tells parents how their personal data is stored, and asks for their consent. "Aydınlatma" is the
 * Turkish term for this disclosure.
 */
export function AydinlatmaConsentView({ onChange }: { onChange: (accepted: true) => void }) {
  const { primary } = useTheme();
  const [isPolicyOpen, setIsPolicyOpen] = useState(false);
  return (
    <>
      <ConsentCard
        actions={
          <Button title="Onay Veriyorum" testID="giveConsent" onPress={() => onChange(true)} />
        }
      >
        <KavuniText variant="title1" accessibilityRole="header">
          Verilerin Saklanması İzni
        </KavuniText>
        <KavuniText variant="paragraph" style={styles.disclosure}>
          {DISCLOSURE}
          <KavuniText
            variant="paragraph"
            accessibilityRole="link"
            style={[styles.link, { color: primary }]}
            onPress={() => setIsPolicyOpen(true)}
          >
            Gizlilik Politikamızı
          </KavuniText>
          {' inceleyebilirsiniz.'}
        </KavuniText>
        <Divider />
        <KavuniText variant="caption">{CONSENT}</KavuniText>
      </ConsentCard>
      <Dialog
        visible={isPolicyOpen}
        animationType="slide"
        onRequestClose={() => setIsPolicyOpen(false)}
      >
        <SafeAreaView style={styles.policy}>
          <LegalTextPage page="privacy" />
          <Button title="Kapat" testID="closePolicy" onPress={() => setIsPolicyOpen(false)} />
        </SafeAreaView>
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  disclosure: { marginTop: 24, marginBottom: 12 },
  link: { textDecorationLine: 'underline' },
  policy: { flex: 1, padding: FAMILY_MARGIN, backgroundColor: 'white' },
});
