import type { plumtop as en } from '../en/plumtop.ts';
import type { Translated } from '../keys.ts';

export const plumtop: Translated<typeof en> = {
  developmentalTest: {
    index_tsx: {
      numbers: 'Sayılar',
      letters: 'Harfler',
      coreSkills: 'Temel Beceriler',
      music: 'Müzik',
      feelingsEmotions: 'Hisler ve Duygular',
      '3DVisualization': '3 Boyutlu Düşünme',
      puzzles: 'Yapbozlar',
      abstractThinking: 'Soyut Düşünme',
      communicationUnderstanding: 'İletişim ve Anlama',
      learnThroughPlay: 'Oynayarak Öğrenme',
      createACurriculumByChoosingTheCategoriesYouWouldLikeToStartWith:
        'Başlamak istediğiniz kategorileri seçerek\nbir eğitim programı oluşturun.',
      continue: 'Devam Et',
      personalizeTheLearningExperience: 'Öğrenme deneyimini kişiselleştirin',
      customizeTheLearningPathToAccommodateYourChildSNeedsAndInterests:
        'Öğrenme yolunu çocuğunuzun ihtiyaçlarına\nve ilgi alanlarına göre uyarlayın.',
    },
  },
};
