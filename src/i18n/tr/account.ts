import { privacyPages } from '../addresses.ts';
import { account as en } from '../en/account.ts';
import type { Translated } from '../keys.ts';

const noSharingText =
  'İzniniz olmadan Facebook veya Google hesabınızda hiçbir şey paylaşmayacağız.';
const acceptPolicyText = (app: string) =>
  `“Devam Et” veya “Kayıt Ol” düğmesine basarak ${app} ${privacyPages.turkish} kabul ediyorsunuz.`;

/** Shown only in the partner edition, whose only language is Turkish. */
type Nickname = { options: { accountScreen: { childNickname: string } } };

export const account: Translated<typeof en> & Nickname = {
  boarding: {
    accountCreated: 'Hazırlanıyor...',
    boy: 'Erkek',
    notSpecified: 'Belirtilmemiş',
    email: 'E-POSTA ADRESİ',
    emailPermission:
      'Size özel indirimleri, en yeni yazıları ve önerileri e-posta ile göndereceğiz.',
    emailNotAvailable: 'Bu e-posta adresi kullanılıyor',
    forgotError: 'Sıfırlama e-postası gönderilemedi',
    forgotPassword: 'Parolanızı mı unuttunuz?',
    forgotPasswordDesc:
      'Kayıtlı e-posta adresinize, parolanızı sıfırlamanız için bir bağlantı göndereceğiz.',
    generalFailLoginMessage: 'Giriş yapılamadı',
    generalFailLogoutMessage: 'Çıkış yapılamadı',
    generalFailRegisterMessage: 'Kayıt sırasında bir hata oluştu',
    girl: 'Kız',
    illerate: 'Hayır',
    literate: 'Evet',
    loggingin: 'Giriş yapılıyor',
    loginError: 'Giriş yapılamadı',
    defaultName: 'Ebeveyn',
    defaultLastName: 'Ebeveyn',
    no: 'Hayır',
    noInternetError:
      'İnternet bağlantınızda bir sorun var. Lütfen bağlantınızı kontrol edip tekrar deneyin.',
    onlyread: 'Sadece Okur',
    password: 'Parola',
    wrongEmail: 'E-posta adresi ile parola eşleşmiyor',
    yes: 'Evet',
    yourEmail: 'E-posta adresiniz?',
    yourPass: 'Bir parola oluşturun',
    passwordSubtext: 'Lütfen en az 6 karakter girin.',
    signedOut: 'Oturumunuz kapatıldı',
    signedOutReason:
      'Oturumunuz artık geçerli değil; örneğin parolanız değiştirilmiş olabilir. Lütfen yeniden giriş yapın.',
    'privacy-text': {
      kavuni: `${noSharingText} ${acceptPolicyText('Kavuni’nin')}`,
      corvanta: '',
      school: acceptPolicyText('Kavuni’nin'),
      kid: `${noSharingText} ${acceptPolicyText('Plumtop’un')}`,
    },
    'privacy-text-tap': 'Gizlilik Politikasını',
  },
  walkthrough: {
    loginPageWelcome: {
      kavuni: "Kavuni'ye hoş geldiniz.",
      corvanta: "Lumesta Ravin'e\nhoş geldiniz",
      school: "Kavuni Okul'a hoş geldiniz.",
    },
    loginPageWelcomeSubText: 'Kaydolun, çocuğunuz en iyi ve en güncel oyunlarla tanışsın.',
    loginPageSignIn: 'Giriş yap',
  },
  parentalZone: {
    headerText: 'Sadece Aileler',
    headerDescriptionText: 'Yetişkin olduğunuzdan emin olmamız gerekiyor.',
    descriptiveText: 'Erişim için lütfen sayıları giriniz.',
    tryAgain: 'Yanlış, tekrar deneyin.',
    touchIdTitle: 'Parmak İzi',
    touchIdRequest: 'Ailelere özel bölüme girmek için',
    useTouchID: 'Bir dahaki sefere sayılar yerine Touch ID kullanmak ister misiniz?',
    sensorDescription: 'Parmağınızı sensöre yerleştirin',
    sensorErrorDescription: 'Başarısız',
    cancelText: 'İptal',
  },
  numbers: {
    zero: 'SIFIR',
    one: 'BİR',
    two: 'İKİ',
    three: 'ÜÇ',
    four: 'DÖRT',
    five: 'BEŞ',
    six: 'ALTI',
    seven: 'YEDİ',
    eight: 'SEKİZ',
    nine: 'DOKUZ',
  },
  options: {
    about: 'Hakkında',
    versionPrefix: 'Sürüm:',
    accountScreen: {
      firstName: 'Ad',
      childNickname: 'Lakap',
      lastName: 'Soyad',
      firstNamePlaceholder: 'Adı girin',
      lastNamePlaceholder: 'Soyadı girin',
      announceEmailsTitle: 'Duyuru E-postaları',
      campaignEmailsTitle: 'Kampanya E-postaları',
      dontGoNotificationQuestion: 'Uygulama Kapanınca Hedef Hatırlatması',
    },
    child: 'Çocuk',
    childSet: { soundsEnabled: 'Oyunlarda Ses' },
    feedbackTitle: 'Geri Bildirim',
    language: 'Dil',
    openSource: 'Açık Kaynak',
    privacyPolicy: 'Gizlilik Politikası',
    failedToProcess: 'İşlem tamamlanamadı',
  },
  feedback: {
    general: 'Genel',
    'feature-request': 'Özellik İsteği',
    bug: 'Hata',
    title: 'Ne tür bir geri bildiriminiz var?',
    placeholder: 'Mesajınızı buraya yazın...',
    emailPlaceholder: 'E-posta adresinizi buraya girin..',
  },
  privacy: { ...en.privacy, corvanta: privacyPages.corvanta },
  appName: en.appName,
};
