import type { family as en } from '../en/family.ts';
import type { Translated } from '../keys.ts';

const speechAppSubtitle = 'İlk kelimeler için oyunla alıştırma';

export const family: Translated<typeof en> = {
  games: {
    detail: {
      materials: {
        page_tsx: {
          customizeForYourChild: 'Çocuğunuza göre uyarlayın',
          enableOrDisableInGameMaterials: 'Oyundaki materyalleri açın veya kapatın',
          loading: 'Yükleniyor',
        },
      },
      settings_tsx: { sec: 'sn' },
      sceneCategories_tsx: { categories: 'Kategoriler' },
    },
    scene: { index_tsx: { materials: 'Materyaller' } },
  },
  mychild: {
    detailedReport: { detailedReport_tsx: { detailedReport: 'Ayrıntılı Rapor' } },
    gameReport: {
      index_tsx: {
        playDuration: 'Oyun Süresi',
        minutes: 'dakika',
        score: 'Puan',
        points: 'puan',
        played: 'oynandı',
        collected: 'toplandı',
        gameNotFound: 'Oyun bulunamadı',
      },
    },
    page_tsx: { summary: 'Özet' },
    setGoal_tsx: {
      setADailyGoal: 'Günlük Hedef Belirleyin',
      specialEducationTherapist: 'Özel Eğitim Uzmanı',
    },
  },
  wiki: {
    list_tsx: {
      thereIsNoContentHereYetNPleaseCheckAgainLater:
        'Burada henüz içerik yok.\nLütfen daha sonra tekrar bakın.',
      all: 'Tümü',
    },
  },
  settings: {
    settings_tsx: { userAgreement: 'Kullanıcı Sözleşmesi' },
    child_tsx: {
      active: 'Seçili',
      addChild: 'Çocuk Ekle',
      setColor: 'Rengi Belirle',
      selectAColor: 'Bir Renk Seçin',
      addStudent: 'Öğrenci Ekle',
      enabled: 'Açık',
      disabled: 'Kapalı',
      doYouWantToRemoveChildThisActionCannotBeUndone:
        '{{name}} adlı çocuğu kaldırmak istiyor musunuz? Bu işlem geri alınamaz!',
      removeChild: 'Çocuğu Kaldır',
    },
    addChild_tsx: {
      add: 'Ekle',
      childName: 'Çocuk Lakabı',
      addNewStudent: 'Yeni Öğrenci Ekle',
      studentName: 'Öğrencinin Adı',
      editStudent: 'Öğrenciyi Düzenle',
      deleteStudent: 'Öğrenciyi Sil',
      areYouSureThatYouWantToDeleteThisStudentThisActionIsIrreversable:
        'Bu öğrenciyi silmek istediğinizden emin misiniz? Bu işlem geri alınamaz.',
      cancel: 'İptal',
      delete: 'Sil',
      addChild: 'Çocuk Ekle',
      myChild: 'Çocuğum',
    },
    shadow_tsx: {
      donTLoseYourProgress: 'İlerlemenizi kaybetmeyin!',
      connectWithYourSocialAccountOrEnterYourEmailAndMakeYourAccountPermanent:
        'Hesabınızı kalıcı yapmak için sosyal medya hesabınızla bağlanın veya e-posta adresinizi girin.',
      restoreYourAccount: 'Hesabınızı geri yükleyin',
    },
    base_tsx: { currentPasswordYouEnteredIsWrong: 'Girdiğiniz mevcut parola yanlış' },
    setColor_tsx: {
      blue: 'Mavi',
      red: 'Kırmızı',
      orange: 'Turuncu',
      purple: 'Mor',
      green: 'Yeşil',
    },
  },
  appselect: {
    speechAnnouncement_tsx: {
      meetOurNewestApp: 'En yeni uygulamamızla tanışın',
      dodudaVuvoda: `Kavuni Speech: ${speechAppSubtitle}.\nApp Store ve Play Store’dan indirebilirsiniz.`,
      learnMore: 'Daha Fazla Bilgi',
    },
    notificationProvider_ts: {
      newAppFromKavuni: 'Kavuni’den yeni uygulama',
      speechAppSubtitle,
      newGameAlert: 'Yeni Oyun Var⚡',
      discoverOurLatestBlogPost: 'En yeni yazımızı keşfedin',
      haveYouTriedThisGame: 'Bu oyunu denediniz mi?',
      catchUpOnKavuniBlog: 'Kavuni yazılarından geri kalmayın',
    },
  },
  classroom: {
    page_tsx: {
      noStudentsAdded: 'Henüz öğrenci eklenmedi',
      youHaveCountStudents: { one: '{{count}} öğrenciniz var', other: '{{count}} öğrenciniz var' },
      students: 'Öğrenciler',
      editStudents: 'Öğrencileri Düzenle',
    },
  },
  analytics: {
    recentGames_tsx: {
      noPlayingReportYet: 'Henüz oyun raporu yok',
      pressThePlayButtonBelowToStartTheJourneyOfYourStudent:
        'Öğrencinizin yolculuğunu başlatmak için aşağıdaki oynat düğmesine basın.',
    },
  },
  boarding: {
    preflight_tsx: { demoStudent: 'Örnek Öğrenci' },
    boarding_tsx: {
      toContinuePleaseEnterTheNumbers: 'Devam etmek için lütfen numaraları girin',
      registerWithEmail: 'E-posta ile Kayıt Ol',
    },
    index_tsx: {
      enableNotifications: 'Bildirimleri Açın',
      WouldYouLikeToEnableNotificationsToGetTheBestExperienceAndEducationFromKavuni:
        'Kavuni ile en iyi deneyim ve eğitim için bildirimleri açmak ister misiniz?',
    },
    loginModal_tsx: {
      eMailInUse: 'E-posta Adresi Kullanılıyor',
      thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        '<b>{{email}}</b> adresi daha önce kaydedilmiş. Diğer seçeneklerle bağlanmayı deneyin.',
      eMail: 'E-posta',
      typeYourEmailAddress: 'E-posta adresinizi yazın',
      sendLink: 'Bağlantıyı Gönder',
      checkYourInbox: 'Gelen kutunuza bakın',
      weVeSentARecoveryLinkToResetPassword:
        'Parolanızı sıfırlamanız için size bir bağlantı gönderdik.',
      enterYourPassword: 'Parolanızı girin',
      tryWithAnotherEMail: 'Başka Bir E-posta ile Dene',
      password: 'Parola',
      connectWithGoogle: 'Google ile Bağlan',
      connectWithFacebook: 'Facebook ile Bağlan',
      connectWithApple: 'Apple ile Bağlan',
    },
    registerModal_tsx: {
      accountInUse: 'Hesap Kullanılıyor',
      yourAccountBEmailBIsAlreadyInUseTryAnotherOne:
        '<b>{{email}}</b> hesabı zaten kullanılıyor. Başka bir tane dene.',
      registerWithEMail: 'E-posta ile Kayıt Ol',
    },
  },
  catalog: {
    cards: { sceneGame: { group_tsx: { ItemsCategories: '{{items}} Kategori' } } },
    parser: { index_tsx: { unableToFetchData: 'Veriler alınamadı' } },
  },
  routes_tsx: { summary: 'Özet', settings: 'Ayarlar' },
};
