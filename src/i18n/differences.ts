import type { Language } from './languages.ts';

/** Where a translation differs from English on purpose. A name stands for all that is below it. */
export interface Differences {
  /** Texts that it lacks, so that English or nothing is shown. */
  missing: readonly string[];
  /** Texts that only it has. */
  extra: readonly string[];
  /** One text where English has plural forms. */
  plain: readonly string[];
  /** Lists of its own, with other lengths and texts. */
  ownLists: Readonly<Record<string, number>>;
  /** Texts that leave out a placeholder of the English one. */
  without: Readonly<Record<string, readonly string[]>>;
  /** Texts with more bold runs than English. */
  bolder: readonly string[];
  empty: readonly string[];
}

const skippedLevels = 'kavuni.speech.pages.catalog.lpSkipPopup_tsx.LevelsInThePathwayAreSkipped';

const none: Differences = {
  missing: [],
  extra: [],
  plain: [],
  ownLists: {},
  without: { [skippedLevels]: ['name'] },
  bolder: [],
  empty: [],
};

const missingInGerman = [
  'privacy.corvanta',
  'kavuni.family.settings.base_tsx',
  'kavuni.speech.pages.home.stage.end_tsx',
  'kavuni.speech.pages.home.stage.index_tsx.notStarted',
  'kavuni.speech.pages.home.stage.index_tsx.StarsOfTotalStarsCompleted',
  'kavuni.speech.pages.home.practice.index_tsx',
  'kavuni.speech.pages.catalog.gameBar_tsx',
  'kavuni.speech.pages.catalog.lpPopup_tsx',
  'kavuni.speech.pages.profile.index_tsx',
  'terminationNotifications.graph',
  'terminationNotifications.report',
  'terminationNotifications.not-registered',
];

const missingInFrench = [...missingInGerman, 'boarding.privacy-text.kid'];

export const differences: Readonly<Record<Exclude<Language, 'en'>, Differences>> = {
  de: { ...none, missing: missingInGerman },
  fr: { ...none, missing: missingInFrench },
  es: { ...none, missing: missingInFrench },
  tr: {
    ...none,
    missing: [
      'flowNotifications',
      'terminationNotifications',
      'games.skillSet',
      'boarding.privacy-text.speech',
      'walkthrough.loginPageWelcome.kid',
      'kavuni.speech.boarding.welcomeVideo_tsx.subtitle',
      'kavuni.speech.pages.developmentalTest.report_tsx.referencesText',
    ],
    extra: ['options.accountScreen.childNickname'],
    plain: [
      'time.minute',
      'mychild.pointCollected',
      'mychild.todayCollected',
      'mychild.thisWeekCollected',
      'mychild.minutePlayed',
      'mychild.todayMinutePlayed',
      'mychild.thisWeekMinutePlayed',
      'mychild.belowAveragePoint',
      'mychild.aboveAveragePoint',
      'mychild.belowAverageMin',
      'mychild.aboveAverageMin',
      'mychild.minPlayed',
    ],
    ownLists: {
      'kavuni.streakNotifications.N1': 2,
      'kavuni.streakNotifications.N2': 2,
      'kavuni.streakNotifications.N3': 2,
      'kavuni.streakNotifications.N4': 2,
      'kavuni.streakNotifications.N5': 2,
      'kavuni.streakNotifications.N6': 1,
      'kavuni.streakNotifications.N7': 2,
    },
    bolder: [
      'kavuni.shared.developmentalTest.components.chartTimeBox_tsx.similarKavuni',
      'kavuni.shared.developmentalTest.components.chartTimeBox_tsx.similarSpeech',
      'kavuni.shared.developmentalTest.components.testimonialBox_tsx.testimonialKavuni',
    ],
    empty: ['boarding.privacy-text.corvanta'],
  },
};
