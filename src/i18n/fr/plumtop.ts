/*
 * Supplies the French text for the screen where a parent picks categories to build a curriculum,
 * as constant data checked against the type of the English texts.
 */
import type { plumtop as en } from '../en/plumtop.ts';
import type { Translated } from '../keys.ts';

/**
 * Two sentences contain \n at a phrase boundary to split them into two lines, so move the break
 * when rewording. The '3DVisualization' key is quoted because a bare property name cannot start
 * with a digit.
 */
export const plumtop: Translated<typeof en> = {
  developmentalTest: {
    index_tsx: {
      numbers: 'Nombres',
      letters: 'Lettres',
      coreSkills: 'Compétences de base',
      music: 'Musique',
      feelingsEmotions: 'Sentiments et émotions',
      '3DVisualization': 'Visualisation en 3D',
      puzzles: 'Puzzles',
      abstractThinking: 'Pensée abstraite',
      communicationUnderstanding: 'Communication et compréhension',
      learnThroughPlay: 'Apprendre en jouant',
      createACurriculumByChoosingTheCategoriesYouWouldLikeToStartWith:
        'Créez un programme en choisissant les catégories\npar lesquelles vous aimeriez commencer.',
      continue: 'Continuer',
      personalizeTheLearningExperience: "Un apprentissage à l'image de votre enfant",
      customizeTheLearningPathToAccommodateYourChildSNeedsAndInterests:
        "Adaptez le parcours d'apprentissage aux besoins\net aux goûts de votre enfant.",
    },
  },
};
