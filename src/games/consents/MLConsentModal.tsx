import { Alert, StyleSheet, View } from 'react-native';
import { useAppDispatch } from '#app/store/hooks.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { TextButton } from '#packages/kavuni-ui/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { openPermissionSettings, permissions } from '#sdk/native/permissions.ts';
import { ConsentCard } from './ConsentCard.tsx';
import { answerCameraConsent } from './consents.ts';

const logger = createLogger('family.consents');

// Not translated: only the partner's edition shows this dialog, and that edition is in Turkish only.
const TITLE = 'Makine Öğrenmesi içeren Duygu Oyunu için Kamera İzni';
const TEXT =
  'Lumesta Ravin uygulaması kapsamında; otizmli çocukların mutlu, üzgün, şaşkın, kızgın, bezgin, tedirgin, doğal gibi duygu durumlarını tanıyıp taklit edebilmelerini sağlayan eğitici oyunlar sunulmaktadır. Bu oyunlardan faydalanabilmek için, uygulamanın cihazınızın kamerasına erişimine izin vermeniz gerekmektedir. Eğitim kapsamında cihazınızın kamerası ile uygulamaya ilettiğiniz fotoğraf sadece duyguların öğrenilmesini sağlayacak eğitimlerden faydalanabilmek için anlık olarak işlenecek; <b>hiçbir şekilde kaydedilmeyecek, saklanmayacak ve üçüncü bir kişiyle veya kurumla kesinlikle paylaşılmayacaktır.</b> ';

const showSettingsAlert = () =>
  Alert.alert(
    'Bu özelliğin doğru çalışabilmesi için izninize ihtiyacımız var.',
    '-> Ayarlar > İzinler\n-> Kamera ve Mikrofon izinlerini aktif hale getirin.',
    [
      { text: 'Vazgeç', style: 'cancel', onPress: () => logger.warn('PERMISSION DENIED') },
      { text: "Ayarlar'a Git", onPress: openPermissionSettings },
    ],
  );

/** Asks a parent to let a game about emotions use the camera. */
export function MLConsentModal({ onChange }: { onChange: (approved: boolean) => void }) {
  const dispatch = useAppDispatch();
  const saveAnswer = (consent: boolean) => {
    dispatch(answerCameraConsent(consent));
    onChange(consent);
  };
  const approve = async () => {
    const permission = await permissions.request('camera');
    if (permission === 'granted') saveAnswer(true);
    else if (permission === 'blocked') showSettingsAlert();
    else logger.warn('camera permission denied');
  };
  return (
    <ConsentCard
      actions={
        <View style={styles.answers}>
          <TextButton title="Reddet" testID="denyConsent" onPress={() => saveAnswer(false)} />
          <TextButton title="Kabul Et" testID="approveConsent" onPress={approve} />
        </View>
      }
    >
      <AppText variant="display1" accessibilityRole="header" style={styles.title}>
        {TITLE}
      </AppText>
      <AppText variant="body2" rich>
        {TEXT}
      </AppText>
    </ConsentCard>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 16 },
  answers: { flexDirection: 'row', justifyContent: 'space-between' },
});
