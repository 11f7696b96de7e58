import type { child as en } from '../en/child.ts';
import type { Translated } from '../keys.ts';

export const child: Translated<typeof en> = {
  components: {
    game_tsx: {
      report: 'Melden',
      play: 'Spielen',
      settings: 'Einstellungen',
    },
    header_tsx: {
      classroom: 'Klasse',
    },
    modeSwitch_tsx: {
      learningPath: 'Lernpfad',
    },
  },
  tutorial_tsx: {
    curriculumIsReady: 'Der Lernplan ist fertig!',
    yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum:
      'Mit einem eigenen Lernplan kann dein Kind jetzt noch besser lernen.',
  },
  onboarding: {
    allowNotifications_tsx: {
      donTMissAnything: 'Nichts mehr verpassen!',
      turnOnYourNotificationsToKeepUpWithYourDailyGoal:
        'Schalte die Benachrichtigungen ein, damit ihr euer Tagesziel im Blick behaltet.',
      notNow: 'Jetzt nicht',
      allowNotifications: 'Benachrichtigungen erlauben',
    },
    setGoal_tsx: {
      yourChildShouldPracticeRegularlyIRecommendToPlayAtLeast16MinsDaily:
        'Dein Kind sollte regelmäßig üben. Ich empfehle, täglich mindestens 16 Minuten zu spielen.',
      specialEducationTherapist: 'Fachkraft für Sonderpädagogik',
      setGoal: 'Ziel festlegen',
      therapistName: 'Kavuni K.,',
    },
  },
};
