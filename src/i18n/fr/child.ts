/*
 * Supplies the French text for the child's game screens, the notification prompt and the
 * goal-setting step. The English module is imported as a value because therapistName is read from
 * it on load and shown unchanged.
 */
import { child as en } from '../en/child.ts';
import type { Translated } from '../keys.ts';

/**
 * The 16 minutes are written into the sentence, not filled in, so another recommendation means
 * editing the text. The notification prompt wording is repeated in progress.ts and must be changed
 * there too.
 */
export const child: Translated<typeof en> = {
  components: {
    game_tsx: {
      report: 'Signaler',
      play: 'Jouer',
      settings: 'Paramètres',
    },
    header_tsx: {
      classroom: 'Salle de cours',
    },
    modeSwitch_tsx: {
      learningPath: "Parcours d'apprentissage",
    },
  },
  tutorial_tsx: {
    curriculumIsReady: 'Le programme est prêt !',
    yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum:
      'Votre enfant peut maintenant mieux apprendre, avec un programme fait pour lui.',
  },
  onboarding: {
    allowNotifications_tsx: {
      donTMissAnything: 'Ne manquez rien !',
      turnOnYourNotificationsToKeepUpWithYourDailyGoal:
        "Activez les notifications pour suivre l'objectif du jour.",
      notNow: 'Pas maintenant',
      allowNotifications: 'Autoriser les notifications',
    },
    setGoal_tsx: {
      yourChildShouldPracticeRegularlyIRecommendToPlayAtLeast16MinsDaily:
        "L'important, c'est de s'exercer régulièrement. Je conseille au moins 16 minutes de jeu par jour.",
      specialEducationTherapist: 'Spécialiste en éducation adaptée',
      setGoal: "Fixer l'objectif",
      therapistName: en.onboarding.setGoal_tsx.therapistName,
    },
  },
};
