import type { plumtop as en } from '../en/plumtop.ts';
import type { Translated } from '../keys.ts';

export const plumtop: Translated<typeof en> = {
  developmentalTest: {
    index_tsx: {
      numbers: 'Números',
      letters: 'Letras',
      coreSkills: 'Habilidades básicas',
      music: 'Música',
      feelingsEmotions: 'Sentimientos y emociones',
      '3DVisualization': 'Visualización en 3D',
      puzzles: 'Rompecabezas',
      abstractThinking: 'Pensamiento abstracto',
      communicationUnderstanding: 'Comunicación y comprensión',
      learnThroughPlay: 'Aprender jugando',
      createACurriculumByChoosingTheCategoriesYouWouldLikeToStartWith:
        'Elige las categorías con las que quieres empezar\ny crea un plan de aprendizaje.',
      continue: 'Continuar',
      personalizeTheLearningExperience: 'Aprender a su manera',
      customizeTheLearningPathToAccommodateYourChildSNeedsAndInterests:
        'Adapta la ruta de aprendizaje a lo que\ntu hijo/a necesita y a lo que le gusta.',
    },
  },
};
