/*
 * Provides the Turkish interface texts as one constant tree, grouped by menu, boarding, pages and
 * shared components and then by the screen that shows them. Its type is derived from the English
 * tree, so the two are meant to be changed together: a key is a path of group names and means the
 * same text in both. Nearly all leaves are plain literals. Two are settled when the module loads:
 * the disclaimer of the developmental test takes in a privacy page address, and the privacy text
 * beside it is the English one. There is no logic here; lookup and the filling of placeholders
 * happen elsewhere.
 */
import { privacyPages } from '../addresses.ts';
import { speech as en } from '../en/speech.ts';
import type { Translated } from '../keys.ts';

/**
 * Taken from the English tree because the Turkish report shows the same `privacyText` instead of
 * carrying a text of its own, so an edit of the English wording shows up in Turkish as well. This
 * is the `report_tsx` of the developmental test; the profile pages have another group of the same
 * name, with different texts. The value is read once, while this module loads, so the English
 * module has to be evaluated first, which the import takes care of.
 */
const { report_tsx } = en.pages.developmentalTest;

/**
 * Names in double braces, such as `{{email}}`, are part of the contract with the calling screen:
 * translate around them, but keep their spelling. Their order is free, because values are matched
 * by name: `minsPlayed` puts the total first, as Turkish grammar wants, so a total of 16 and 5
 * completed reads "16 dakikanın 5 dakikası tamam". The `<b>` tags, the `\n` breaks and the leading
 * space of `TotalCurrentProgressOfMaxProgress` are also content, not formatting of the source. The
 * privacy address uses `${}` instead, so it is already in the string before any placeholder is
 * filled.
 */
export const speech: Translated<typeof en> = {
  menu: {
    start: 'Başla',
    startslow: 'Yavaş Modda Başla',
    feedback: 'Sorun Bildir',
  },
  boarding: {
    index_tsx: {
      hideOtherOptions: 'Diğer Seçenekleri Gizle',
      seeOtherOptions: 'Diğer Seçenekleri Gör',
      skipAnyway: 'Yine de Atla',
      cancel: 'İptal',
      signIn: 'Giriş yap',
      keepTheProgressGoing: 'İlerlemeniz Devam Etsin',
      linkYourSocialMediaAccountOrEmailToUseTheAppOnMultipleDevices:
        'Uygulamayı birden fazla cihazda kullanmak için sosyal medya hesabınızı veya e-posta adresinizi bağlayın.',
      welcomeToSpeechTherapy: 'Konuşma Terapisine\nhoş geldiniz',
      gettingReady: 'Hazırlanıyor..',
    },
    shadowLogin_tsx: {
      restoreAccount: 'Hesabı Geri Yükle',
      donTLoseYourProgressConnectWithYourSocialAccountOrEnterYourEmailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
        'İlerlemenizi kaybetmeyin! Var olan hesabınızı geri yüklemek veya bu hesabı kalıcı yapmak için sosyal medya hesabınızla bağlanın ya da e-posta adresinizi girin.',
      switchAccounts: 'Hesap Değiştir',
      thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount:
        'Bu giriş yöntemiyle açılmış bir hesap zaten var. O hesaba geçerseniz buradaki tüm ilerleme kaybolur. Yine de geçmek ister misiniz?',
    },
    register_tsx: {
      accountInUse: 'Hesap Kullanılıyor',
      yourAccountIsAlreadyInUseTryAnotherOne:
        '<b>{{email}}</b> hesabı zaten kullanılıyor. Başka bir tane dene.',
      registerWithEmail: 'E-posta ile Kayıt Ol',
      pleaseEnterAMinimumOf6Characters: 'Lütfen en az 6 karakter girin.',
      password: 'Parola',
      createAPassword: 'Bir parola oluşturun',
      typeYourEmailAddress: 'E-posta adresinizi yazın',
      weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations:
        'Size özel indirimleri, en yeni yazılarımızı ve önerilerimizi göndereceğiz.',
      yourEMail: 'E-posta adresiniz?',
    },
    login_tsx: {
      forgotPassword: 'Parolanızı mı unuttunuz?',
      eMail: 'E-posta',
      typeYourEmailAddress: 'E-posta adresinizi yazın',
      weWillSendAResetLinkToYourRegisteredEMailAddress:
        'Kayıtlı e-posta adresinize bir sıfırlama bağlantısı göndereceğiz.',
      sendLink: 'Bağlantıyı Gönder',
      enterYourPassword: 'Parolanızı girin',
      signIn: 'Giriş Yap',
      thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        '<b>{{email}}</b> adresi daha önce kaydedilmiş. Diğer seçeneklerle bağlanmayı deneyin.',
      tryWithAnotherEMail: 'Başka Bir E-posta ile Dene',
      eMailInUse: 'E-posta adresi kullanılıyor',
      oK: 'Tamam',
      checkYourInbox: 'Gelen kutunuza bakın',
      weVeSentARecoveryLinkToResetPassword:
        'Parolanızı sıfırlamanız için size bir bağlantı gönderdik.',
    },
  },
  pages: {
    exercise: {
      index_tsx: {
        YouAreInHighNoiseEnvironment:
          'Bulunduğunuz yer çok gürültülü.\nAlıştırma için sessiz bir yere geçin.',
        takePhoto: 'Fotoğraf çek',
        pause: 'Duraklat',
        play: 'Oynat',
        swapPictures: 'Görüntülerin yerini değiştir',
      },
    },
    developmentalTest: {
      report_tsx: {
        disclaimer: 'Yasal Uyarı',
        theScreeningDevelopmentTest: `Gelişim tarama testi yalnızca yol gösterir. Bir uzman değerlendirmesinin yerini tutmaz, tanı koymaz; sonuçlarına bakılarak terapiye veya tedaviye karar verilemez. Her çocuk kendi hızında gelişir ve birkaç soru, çocuğunuzun yalnızca küçük bir yönünü gösterir. Çocuğunuzun gelişimi sizi kaygılandırıyorsa, sonuçlar ne derse desin, lütfen doktorunuzla veya başka bir uzmanla görüşün. Bu teste dayanarak alınan kararların sorumluluğunu üstlenmeyiz. Sonuçları okuyarak şu belgeyi kabul etmiş olursunuz: ${privacyPages.main}`,
        privacyText: report_tsx.privacyText,
        continue: 'Devam Et',
      },
      index_tsx: {
        pRELIMINARY: 'ÖN BİLGİLER',
        pleaseChooseAnyOfTheFollowingDiagnosesThatYourChildReceived:
          'Çocuğunuza konmuş bir tanı varsa lütfen aşağıdan seçin.',
        speechLevel: 'Konuşma Düzeyi',
        continue: 'Devam Et',
        other: 'Diğer',
        speechDelay: 'Konuşma Gecikmesi',
        selectiveMutism: 'Seçici Mutizm',
        rettSyndrome: 'Rett Sendromu',
        prematureBirth: 'Erken Doğum',
        epilepsy: 'Epilepsi',
        downSyndrome: 'Down Sendromu',
        developmentalDelay: 'Gelişimsel Gecikme',
        cerebralPalsy: 'Serebral Palsi',
        autismSpectrumDisorder: 'Otizm Spektrum Bozukluğu',
        apraxia: 'Apraksi',
        aphasia: 'Afazi',
        aDHD: 'DEHB',
        arenTYouCurious: 'Merak etmiyor musunuz?',
        mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild:
          'Çocuğunuzun gelişim tarama testinin özetini görmek için tüm soruları yanıtlamanız gerekiyor.',
        skipAnyway: 'Yine de Atla',
        cancel: 'İptal',
      },
      question_tsx: {
        yes: 'Evet',
        no: 'Hayır',
        canTTell: 'Emin Değilim',
      },
      creatingCurriculum_tsx: {
        creatingCurriculum: 'Eğitim Programı Hazırlanıyor',
      },
      verbal_tsx: {
        cannotSpeakButKnowsWords: 'Konuşamıyor ama kelimeleri biliyor',
        nonVerbalButCanTellYesNo: 'Konuşmuyor ama Evet/Hayır’ı anlatabiliyor',
        nonVerbal: 'Konuşmuyor',
      },
      header_tsx: {
        skip: 'Atla',
      },
      preparing_tsx: {
        analyzingYourAnswers: 'Yanıtlarınız inceleniyor',
        preparingReport: 'Rapor hazırlanıyor',
        preparingSummary: 'Özet hazırlanıyor',
        preparingAdvices: 'Öneriler hazırlanıyor',
      },
      components: {
        frameworkBox_tsx: {
          weDesignedComperehensiveFramework: 'Kapsamlı bir program tasarladık',
        },
        chartTimeBox_tsx: {
          beConsistentSeeTheResults: 'Düzenli Olun! Sonuçları Görün!',
        },
        sixMonthBox_tsx: {
          '49': '% 49',
          '100': '100%',
          accuracy: 'doğruluk',
          improvement: 'gelişme',
          '6MonthsOf15MinuteTrainingPerDay': '6 ay boyunca günde 15 dakika alıştırma',
          thisTailorMadeVideoModelling:
            'Özel olarak hazırlanan bu video modelleme programı, konuşma gecikmesi olan çocukların ifade edici dil becerilerini ortalama %49 geliştirdi.',
          childrenWithSpecialNeeds:
            'Özel gereksinimli çocuklar, erken okuryazarlık yönergelerini yalnızca birkaç hafta içinde %100 doğrulukla öğrendi. Teknoloji destekli sürekli alıştırmanın başarı oranını artırdığı kanıtlanmıştır.',
        },
      },
      graph_tsx: {
        'disclaimer-kavuni':
          'Bu sayıların ardındaki araştırmaya, belirgin gelişimsel gecikmesi olan üç çocuk katıldı. Çocuklar tabletteki bir uygulamayla alıştırma yaptı ve kendileri için seçilen kelimelerin ilk seslerini bütün cevapları doğru olana kadar, yani %100 doğrulukla öğrendi. Üç çocuk azdır ve her çocuk kendi hızında öğrenir. Bir çocuğun ne kadar ve ne hızla öğreneceği yaş, sağlık ve aldığı destek gibi pek çok şeye bağlıdır. Grafik düzenli alıştırmayı canlandırır: Her çocuk için aynı görünür ve çocuğunuzun nasıl gelişeceğini öngörmez. Sizin sonuçlarınız farklı olursa sorumluluk kabul etmeyiz.',
        'disclaimer-speech':
          'Bu sayıların ardındaki araştırma 2012 yılındandır. Dört çocuk 12 hafta boyunca, her seferinde 15 dakika video modellemeyle alıştırma yaptı; dilleri bir okul öncesi dil ölçeğiyle ölçüldü. Dört çocuk azdır ve her çocuk kendi hızında öğrenir. Bir çocuğun ne kadar ve ne hızla öğreneceği yaş, işitme, sağlık ve aldığı destek gibi pek çok şeye bağlıdır. Grafik düzenli alıştırmayı canlandırır: Her çocuk için aynı görünür ve çocuğunuzun konuşmayı nasıl öğreneceğini öngörmez. Sizin sonuçlarınız farklı olursa sorumluluk kabul etmeyiz. Tekrarlı alıştırma konuşmanın edinilmesini destekler.',
        'reference-kavuni':
          'Belirgin gelişimsel gecikmesi olan üç çocukla, kelimelerin ilk seslerini öğreten bir tablet uygulaması üzerine araştırma.',
        'reference-speech':
          'Dört çocukla, bir okul öncesi dil ölçeğiyle ölçülen video modelleme araştırması, 2012.',
        references: 'Kaynaklar',
        createCurriculum: 'Eğitim Programı Oluştur',
        after6Months: '6 ay sonra',
        startingToday: 'Bugün başlarken',
        now: 'Şimdi',
        '3Months': '3 Ay',
        '6Months': '6 Ay',
      },
    },
    gallery: {
      index_tsx: {
        show: 'Fotoğrafı Göster',
        remove: 'Fotoğrafı Kaldır',
        options: 'Seçenekler',
      },
    },
    home: {
      stage: {
        end_tsx: {
          completed: 'Tamamlandı',
          TotalCurrentProgressOfMaxProgress: ' Toplam {{currentProgress}} / {{maxProgress}}',
          youAreDoingGreatYouCanComeBackToAnyLevelYouThinkToPracticeAnytimeStayTunedYouWillSeeNewSurprisesOnThisPath:
            'Harika gidiyorsunuz! Alıştırma yapmak istediğiniz seviyeye dilediğiniz zaman dönebilirsiniz. Bu yolda sizi yeni sürprizler bekliyor!',
        },
        index_tsx: {
          notStarted: 'Başlanmadı',
          StarsOfTotalStarsCompleted: '{{stars}} / {{totalStars}} Tamamlandı',
          skipped: 'Atlandı',
        },
      },
      practice: {
        index_tsx: {
          new: 'Yeni',
        },
      },
    },
    catalog: {
      gameBar_tsx: {
        recentlyPlayed: 'Son Oynananlar',
      },
      lpPopup_tsx: {
        practicesInTheLearningPathAreRankedAccordingToTheDifficultyOfTheSoundsTheyContain:
          'Öğrenme yolundaki alıştırmalar, içerdikleri seslerin zorluğuna göre sıralanır.',
        asYouWorkOnThePracticesOfTheLevelsTheStarsAccumulateAndSoYouMoveForward:
          'Seviyelerdeki alıştırmaları yaptıkça yıldızlar birikir ve yolda ilerlersiniz.',
        letSStart: 'Başlayalım',
      },
      lpSkipPopup_tsx: {
        discover: 'Keşfet',
        learningPathwayWithArticulation: 'Sesletimle Öğrenme Yolu',
        totalLevels: 'Toplam {{levels}} Seviye',
        LevelsInThePathwayAreSkipped:
          'Yoldaki {{levels}} seviye, çocuğunuzun gelişim testine göre atlandı.',
      },
      index_tsx: {
        findYourKidSPersonalizedCurriculumHere:
          'Çocuğunuza özel eğitim programını burada bulabilirsiniz.',
        everythingYouNeedToKnowAboutYourChildIsHere:
          'Çocuğunuzla ilgili bilmeniz gereken her şey burada.',
      },
    },
    profile: {
      index_tsx: {
        rightPlaceToStartLetSTry: 'Başlamak için doğru yer! Hadi deneyelim! 🗣',
        greatStartReadyToKeepGoing: 'Harika başlangıç! Devam etmeye hazır mısınız? 🚀',
        amazingProgressYouGotThis: 'Müthiş bir ilerleme! Başarıyorsunuz! 💪',
        youAreDoingWellAlmostDone: 'Çok iyi gidiyorsunuz! Az kaldı! 👏',
        whatAGreatJobCongratulations: 'Ne güzel bir iş çıkardınız! Tebrikler! 🎉🎉',
        photosTakenDuringPracticesWillBeHere:
          'Alıştırmalar sırasında çekilen fotoğraflar burada olacak.',
      },
      addUser_tsx: {
        typeAName: 'Bir ad yazın',
        editChild: 'Çocuğu Düzenle',
        newChild: 'Yeni Çocuk',
        done: 'Bitti',
        editDailyGoal: 'Günlük Hedefi Düzenle',
        remove: 'Kaldır',
      },
      setGoal_tsx: {
        regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay:
          'Düzenli alıştırma, gelişimi kalıcı kılar.\nGünde en az 16 dakika alıştırma öneririm.',
        done: 'Bitti',
        speechTherapist: 'Konuşma Terapisti',
      },
      switchUser_tsx: {
        addNewChild: 'Yeni Çocuk Ekle',
        edit: 'Düzenle',
        cancel: 'İptal',
        selectAChild: 'Bir Çocuk Seçin',
      },
      progress_tsx: {
        hide: 'Gizle',
        seeMore: 'Daha Fazla',
        today: 'Bugün',
      },
      report_tsx: {
        minsPlayed: '{{total}} dakikanın {{completed}} dakikası tamam',
        lastSevenDays: 'Son 7 Gün',
        seeLastSevenDays: 'Son 7 Günü Gör',
        setGoal: 'Hedef Belirle',
        exerciseTime: 'Alıştırma süresi',
        syllableReports: 'Hece raporları',
        photos: 'Fotoğraflar',
        early: 'Erken',
        mid: 'Orta',
        late: 'Geç',
        completed: '{{completed}} / {{total}}',
        exercisesCompleted: 'alıştırma tamamlandı',
        seeAllSyllables: 'Tüm Sesleri ve Alıştırmaları Gör',
        everyChildIsDifferent:
          'Her çocuk aynı zamanda ve aynı şekilde gelişmez. Bu yüzden belirli bir aşamada seslerin doğru çıkarılmasını bekleyemeyiz.',
      },
      upsertUser_tsx: {
        childName: 'Çocuğun adı',
        removeChild: 'Çocuk kaldırılsın mı?',
        thisChild: 'Bu çocuk',
        takeTheTest: 'Gelişim testini <b>{{name}}</b> için de yapmak ister misiniz?',
        takeTheTestUnnamed: 'Gelişim testini <b>bu çocuk</b> için de yapmak ister misiniz?',
        noConnection: 'İnternet Bağlantısı',
        checkConnection: 'Lütfen internet bağlantınızı kontrol edip tekrar deneyin.',
        tryAgain: 'Tekrar dene',
        WillBeDeletedAndThisCanTBeUndoneAreYouSure:
          '<b>{{name}}</b> silinecek ve bu işlem geri alınamaz. Emin misiniz?',
      },
      profile_tsx: {
        haveMultipleChildProfilesSwitchBetweenThemHere:
          'Birden fazla çocuk profiliniz mi var? Aralarında buradan geçiş yapın.',
        thisInteractiveSpeechReportWillShowYouWhatYourChildHasAchieved:
          'Bu etkileşimli konuşma raporu, çocuğunuzun neler başardığını gösterir.',
      },
    },
  },
  components: {
    congrats_tsx: {
      wellDone: 'Aferin!',
    },
    permission_tsx: {
      micPermission: 'Ses için mikrofona izin verin',
      camPermission: 'Taklit ve eğlence için kameraya izin verin',
    },
    settingsList_tsx: {
      edit: 'Düzenle',
      myChild: 'Çocuğum',
      signOut: 'Çıkış Yap',
    },
    header_tsx: {
      everythingYouNeedToKnowAboutYourChildIsHere:
        'Çocuğunuzla ilgili bilmeniz gereken her şey burada.',
    },
  },
};
