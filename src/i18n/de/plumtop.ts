/*
 * Supplies the German wording for a developmental test screen: names of learning areas, two
 * headline-style prompts and a button label. It is plain data with no logic, so whoever imports it
 * looks a text up by its nested key path. The English object is brought in as a type only, which
 * means it shapes this one at compile time and adds no runtime import.
 */
import type { plumtop as en } from '../en/plumtop.ts';
import type { Translated } from '../keys.ts';

/**
 * The annotation makes the compiler compare this object with the type that Translated builds from
 * the English one, so keys are changed there first and followed here. Keys stay in English because
 * they are identifiers; only the values are translated. '3DVisualization' needs its quotes because
 * an identifier cannot start with a digit. The two long prompts contain \n, a real line break in
 * the string, so rewording them also means choosing where the line splits. They mix "du" for the
 * parent with "ihr" for parent and child together.
 */
export const plumtop: Translated<typeof en> = {
  developmentalTest: {
    index_tsx: {
      numbers: 'Zahlen',
      letters: 'Buchstaben',
      coreSkills: 'Grundfertigkeiten',
      music: 'Musik',
      feelingsEmotions: 'Gefühle',
      '3DVisualization': 'Räumliches Sehen',
      puzzles: 'Puzzles',
      abstractThinking: 'Abstraktes Denken',
      communicationUnderstanding: 'Sprechen & Verstehen',
      learnThroughPlay: 'Spielend lernen',
      createACurriculumByChoosingTheCategoriesYouWouldLikeToStartWith:
        'Wähle die Bereiche, mit denen ihr anfangen möchtet,\nund erstelle daraus einen Lernplan.',
      continue: 'Weiter',
      personalizeTheLearningExperience: 'So lernt dein Kind auf seine Weise',
      customizeTheLearningPathToAccommodateYourChildSNeedsAndInterests:
        'Passe den Lernpfad an das an,\nwas dein Kind braucht und gern mag.',
    },
  },
};
