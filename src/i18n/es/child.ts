import { child as en } from '../en/child.ts';
import type { Translated } from '../keys.ts';

export const child: Translated<typeof en> = {
  components: {
    game_tsx: {
      report: 'Informar',
      play: 'Jugar',
      settings: 'Ajustes',
    },
    header_tsx: {
      classroom: 'Aula',
    },
    modeSwitch_tsx: {
      learningPath: 'Ruta de aprendizaje',
    },
  },
  tutorial_tsx: {
    curriculumIsReady: '¡El plan de aprendizaje está listo!',
    yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum:
      'Con un plan hecho a su medida, tu hijo/a ya puede aprender mejor.',
  },
  onboarding: {
    allowNotifications_tsx: {
      donTMissAnything: '¡No te pierdas nada!',
      turnOnYourNotificationsToKeepUpWithYourDailyGoal:
        'Activa las notificaciones para no olvidar tu objetivo diario.',
      notNow: 'Ahora no',
      allowNotifications: 'Permitir notificaciones',
    },
    setGoal_tsx: {
      yourChildShouldPracticeRegularlyIRecommendToPlayAtLeast16MinsDaily:
        'Es bueno que tu hijo/a practique con regularidad. Recomiendo jugar al menos 16 minutos al día.',
      specialEducationTherapist: 'Terapeuta de educación especial',
      setGoal: 'Fijar objetivo',
      therapistName: en.onboarding.setGoal_tsx.therapistName,
    },
  },
};
