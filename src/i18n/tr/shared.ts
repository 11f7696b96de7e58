import { shared as en } from '../en/shared.ts';
import type { Translated } from '../keys.ts';

const similarProgress = (program: string) =>
  `<b>${program}</b> ile de benzer bir ilerleme görmeyi bekleyebilirsiniz. Üstelik <b>ilerleme 6 ayla sınırlı değil</b>.`;

const { ChicagoUSA, SeattleUSA } = en.developmentalTest.components.testimonialBox_tsx;

export const shared: Translated<typeof en> = {
  developmentalTest: {
    start_tsx: {
      developmentalIssuesKavuni:
        'Tarama testleri, gelişimle ilgili sorunların fark edilmesine yardımcı olur. Doğru destek için bu sorunları tanımak çok önemlidir.\nYanıtlarınıza göre kişisel bir eğitim programı hazırlanacak.',
      startYourChildDevelopmentTest: 'Çocuğunuzun Gelişim Testine Başlayın',
      understandingWhatYouAreUpAgainstIsDifficultButWeAreHereToHelpThisTestWillGiveYouAStartingPointForProperInterventionAndSupport:
        'Neyle karşı karşıya olduğunuzu anlamak zor, ama yardım etmek için buradayız. Bu test size, doğru müdahale ve destek için bir başlangıç noktası verecek.',
      oKLetSStart: 'Tamam, Başlayalım',
    },
    graph_tsx: {
      developmentTimeGraph: 'Gelişim - Zaman Grafiği',
      yourChildSNdevelopment: 'Çocuğunuzun\ngelişimi',
    },
    components: {
      chartTimeBox_tsx: {
        similarKavuni: similarProgress('Kavuni Özel Eğitim'),
        similarSpeech: similarProgress('Kavuni Konuşma Terapisi'),
      },
      frameworkBox_tsx: {
        subtitle:
          'Her gün için, hedeflenen gelişim alanlarını destekleyen, çocuğunuza özel alıştırmalar önerir.',
      },
      // Not the words of a real family, so the name must say that it is an example.
      testimonialBox_tsx: {
        testimonialNameSpeech: 'Örnek hikâye',
        testimonialNameKavuni: 'Örnek hikâye',
        ChicagoUSA,
        SeattleUSA,
        testimonialSpeech:
          '“Henüz konuşmayan bir erkek çocuk düşünün. Her gün birkaç dakika alıştırma yapıyoruz: izliyor, gülüyor, sesi kendisi de deniyor. Her çocuğun kendi hızı var ve her yeni kelime evde küçük bir kutlamayı hak ediyor.”',
        testimonialKavuni:
          '“Oyunları çok seven, beş yaşında bir erkek çocuk düşünün. Her gün biraz oynuyor, biz de ona katılıyoruz. <b>Eşleştirme, gruplama ve sayma</b>, sofrayı kurarken ya da odasını toplarken <b>yeniden karşımıza çıkıyor</b>. Bazı adımlar haftalar sürüyor, bazıları bir gecede geliyor. Geriye, onun hızında ve bol kahkahayla <b>birlikte öğrenerek geçirdiğimiz zaman</b> kalıyor.”',
      },
    },
    creatingCurriculum_tsx: {
      rotateYourDeviceNow: 'Şimdi cihazınızı çevirin',
      creatingCurriculum: 'Eğitim programı hazırlanıyor...',
      learningPathIsLoading: 'Öğrenme yolu yükleniyor...',
    },
    disorders_tsx: {
      developmentalIssues: 'Gelişimsel Sorunlar',
      noDiagnosis: 'Tanı Yok',
      done: 'Bitti',
      typeHere: 'Buraya yazın',
      continue: 'Devam Et',
    },
    improvePage_tsx: {
      whichOfTheFollowingSoundsDoesYourChildNeedToImprove:
        'Çocuğunuzun aşağıdaki seslerden hangilerini geliştirmesi gerekiyor?',
      soundDevelopment: 'Ses Gelişimi',
    },
    birthdayPage_tsx: {
      pickTheAgeOfYourChild: 'Çocuğunuzun yaşını seçin',
      thisWillHelpUsPersonalizeYourAppExperience:
        'Böylece uygulamayı size daha uygun hâle getirebiliriz.',
      '03Months': '0-3 ay',
      '46Months': '4-6 ay',
      '712Months': '7-12 ay',
      '12Years': '1-2 yaş',
      '23Years': '2-3 yaş',
      '34Years': '3-4 yaş',
      '45Years': '4-5 yaş',
      '56Years': '5-6 yaş',
      '67Years': '6-7 yaş',
      '7Years': '7 yaş ve üzeri',
      pickAgeRange: 'Yaş aralığını seçin',
    },
    wordsPage_tsx: {
      howManyWordsCanYourChildSpeak: 'Çocuğunuz kaç kelime söyleyebiliyor?',
      noWordsButLaughingCooing: 'kelime yok ama gülüyor, “agu” diyor',
      noWordsButBabbling: 'kelime yok ama “ba-ba-ba” diyor',
      '15Words': '1-5 kelime',
      '510Words': '5-10 kelime',
      '1020Words': '10-20 kelime',
      '2050Words': '20-50 kelime',
      '50Words': '50+ kelime',
    },
    verbal_tsx: {
      pleaseSelectYourChildSSpeechLevel: 'Lütfen çocuğunuzun konuşma düzeyini seçin.',
      doesSpeakButNotEveryoneUnderstands: 'Konuşuyor ama söylediklerini herkes anlamıyor.',
      verbal: 'Konuşuyor',
    },
    therapist_tsx: {
      hasYourChildEverBeenEvaluatedByATherapist:
        'Çocuğunuz daha önce bir terapist tarafından değerlendirildi mi?',
    },
    report_tsx: {
      pERSONALEVALUATIONREPORT: 'KİŞİSEL DEĞERLENDİRME RAPORU',
      potentialAreasOfImprovement: 'Geliştirilebilecek Alanlar',
      seeThisTipCountIndexTips: '{{tipCount}} Öneriyi Gör',
    },
  },
  onboarding: { orContinueWith: 'veya şununla devam edin' },
  maintenance: {
    notifyMe: 'Bana Haber Ver',
    title: 'Birazdan döneceğiz!',
    message:
      'Sistemimizde şu anda düzenli bakım yapılıyor. Bu sırada bazı özellikler çalışmayabilir. Bakımın 15 dakika içinde bitmesi bekleniyor.',
    notification_title: 'Sistem yeniden açık!',
    notification_body: 'Bakım tamamlandı, sistemlerimiz yeniden çalışıyor.',
  },
  settingsList_tsx: {
    dailyProgress: 'Günlük İlerleme',
    syllableReports: 'Hece Raporları',
    switchChild: 'Başka Çocuğa Geç',
    addNewChild: 'Yeni Çocuk Ekle',
    backgroundMusic: 'Arka Plan Müziği',
    account: 'Hesap',
    notifications: 'Bildirimler',
    support: 'Destek',
    about: 'Hakkında',
    general: 'Genel',
    settings: 'Ayarlar',
  },
  settings: {
    notifications_tsx: {
      notifications: 'Bildirimler',
      announceEmailsCaption: 'Uygulamamızla ilgili önemli duyuruları e-posta ile alın',
      campaignEmailsCaption: 'Kampanyalarımızdaki en yeni fırsatlardan haberdar olun',
      pushNotifications: 'Anlık Bildirimler',
      pushNotificationsCaption: 'Çocuğunuza alıştırma yapmasını hatırlatan bildirimler alın',
      childReportCaption:
        'Seçiminize göre, çocuğunuzun günlük/haftalık/aylık ilerleme raporlarını e-posta ile alın',
      childReportEMails: 'Çocuk Raporu E-postaları',
    },
    aboutUs: { faq_tsx: { faq: 'SSS' } },
    support_tsx: {
      support: 'Destek',
      messageSentSuccessfully: '✅ Mesajınız gönderildi',
      messageFailedToSend: '❌ Mesajınız gönderilemedi',
      eMail: 'E-posta',
      typeYourEMailAddress: 'E-posta adresinizi yazın',
      chooseATypeForYourIssue: 'Sorununuz için bir tür seçin',
    },
    account: {
      accountInfo_tsx: {
        firstName: 'Ad',
        enterFirstName: 'Adı girin',
        lastName: 'Soyad',
        enterLastName: 'Soyadı girin',
        accountInfo: 'Hesap Bilgileri',
      },
      signedInAccount_tsx: {
        privateAppleAccount: 'Gizli Apple Hesabı',
        account: 'Hesap',
        youCanAlwaysChangeYourPassword: 'Parolanızı istediğiniz zaman değiştirebilirsiniz.',
        youDidnTCreateAPassword: 'Henüz bir parola oluşturmadınız.',
        changePassword: 'Parolayı Değiştir',
        createAPassword: 'Parola Oluştur',
        connections: 'Bağlantılar',
        weWillNotShareAnythingOnYourAppleFacebookOrGoogleAccountWithoutYourPermission:
          'İzniniz olmadan Apple, Facebook veya Google hesabınızda hiçbir şey paylaşmayacağız.',
        continueWithApple: 'Apple ile Devam Et',
        connectedWithApple: 'Apple ile bağlı',
        connectedWithFacebook: 'Facebook ile bağlı',
        continueWithGoogle: 'Google ile Devam Et',
        connectedWithGoogle: 'Google ile bağlı',
        continueWithFacebook: 'Facebook ile Devam Et',
      },
      shadow_tsx: {
        donTLoseProgress: 'İlerlemenizi Kaybetmeyin',
        connectWithYourSocialAccountOrEnterYourEMailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
          'Var olan hesabınızı geri yüklemek veya bu hesabı kalıcı yapmak için sosyal medya hesabınızla bağlanın ya da e-posta adresinizi girin.',
        account: 'Hesap',
      },
      changePassword_tsx: {
        changePassword: 'Parolayı Değiştir',
        createPassword: 'Parola Oluştur',
        currentPassword: 'Mevcut Parola',
        newPassword: 'Yeni Parola',
        reNewPassword: 'Yeni Parola (Tekrar)',
        password: 'Parola',
        repeatPassword: 'Parola (tekrar)',
        enterYourNewPasswordAgain: 'Yeni parolanızı tekrar girin',
        enterYourPasswordAgain: 'Parolanızı tekrar girin',
        enterYourCurrentPassword: 'Mevcut parolanızı girin',
        enterYourNewPassword: 'Yeni parolanızı girin',
        enterYourPassword: 'Parolanızı girin',
        incorrectPassword: 'Yanlış Parola',
        connectionError: 'Bağlantı Hatası',
        oops: 'Tüh!',
        thePasswordYouEnteredIsIncorrectPleaseTryAgain:
          'Girdiğiniz parola yanlış. Lütfen tekrar deneyin.',
        theInternetConnectionAppearsToBeOffline: 'İnternet bağlantınız yok gibi görünüyor.',
        somethingWentWrongPleaseTryAgain: 'Bir şeyler ters gitti. Lütfen tekrar deneyin.',
        save: 'Kaydet',
        oK: 'Tamam',
      },
    },
  },
  review: {
    review_tsx: {
      howDidYouFindOurApp: 'Uygulamamızı nasıl buldunuz?',
      rateYourExperience: 'Deneyiminizi değerlendirin',
      poor: 'Kötü',
      later: 'Daha Sonra',
    },
  },
};
