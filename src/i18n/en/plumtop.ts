export const plumtop = {
  developmentalTest: {
    index_tsx: {
      numbers: 'Numbers',
      letters: 'Letters',
      coreSkills: 'Core Skills',
      music: 'Music',
      feelingsEmotions: 'Feelings & Emotions',
      '3DVisualization': '3D Visualization',
      puzzles: 'Puzzles',
      abstractThinking: 'Abstract Thinking',
      communicationUnderstanding: 'Communication & Understanding',
      learnThroughPlay: 'Learn Through Play',
      createACurriculumByChoosingTheCategoriesYouWouldLikeToStartWith:
        'Create a curriculum by choosing the categories you would like to\nstart with.',
      continue: 'Continue',
      personalizeTheLearningExperience: 'Personalize the learning experience',
      customizeTheLearningPathToAccommodateYourChildSNeedsAndInterests:
        "Customize the learning path to accommodate\n  your child's needs and interests.",
    },
  },
};
