import type { child as en } from '../en/child.ts';
import type { Translated } from '../keys.ts';

export const child: Translated<typeof en> = {
  components: {
    game_tsx: {
      report: 'Sorun Bildir',
      play: 'Oyna',
      settings: 'Ayarlar',
    },
    header_tsx: {
      classroom: 'Sınıf',
    },
    modeSwitch_tsx: {
      learningPath: 'Öğrenme yolu',
    },
  },
  tutorial_tsx: {
    curriculumIsReady: 'Eğitim programı hazır!',
    yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum:
      'Çocuğunuz artık kendisine özel bir eğitim programıyla daha verimli öğrenebilir.',
  },
  onboarding: {
    allowNotifications_tsx: {
      donTMissAnything: 'Hiçbir Şeyi Kaçırmayın!',
      turnOnYourNotificationsToKeepUpWithYourDailyGoal:
        'Günlük hedefinizi takip etmek için bildirimleri açın.',
      notNow: 'Şimdi Değil',
      allowNotifications: 'Bildirimlere İzin Ver',
    },
    setGoal_tsx: {
      yourChildShouldPracticeRegularlyIRecommendToPlayAtLeast16MinsDaily:
        'Çocuğunuzun düzenli alıştırma yapması önemli. Günde en az 16 dakika oynamasını öneririm.',
      specialEducationTherapist: 'Özel Eğitim Uzmanı',
      setGoal: 'Hedefi Belirle',
      therapistName: 'Kavuni K.,',
    },
  },
};
