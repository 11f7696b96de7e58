import type { Language } from './languages.ts';

/** Intended differences between a translation and English, by key. */
interface Differences {
  /**
   * Texts, and whole groups, without a translation. `t` returns the English text. If code reads a
   * whole group that is partly translated, the group lacks these texts.
   */
  missing: readonly string[];
  /** Texts that English doesn't have. */
  extra: readonly string[];
  /** Texts with a single form where English has plural forms. */
  singleForm: readonly string[];
  /** Lists with other items than the English ones, with their length. */
  otherLists: Readonly<Record<string, number>>;
  /** By key of the text, the English placeholders that the translation doesn't contain. */
  omittedPlaceholders: Readonly<Record<string, readonly string[]>>;
  /** Texts with more bold runs than English. */
  moreBold: readonly string[];
  empty: readonly string[];
}

const skippedLevelsKey = 'kavuni.speech.pages.catalog.lpSkipPopup_tsx.LevelsInThePathwayAreSkipped';

const commonDifferences: Differences = {
  missing: [],
  extra: [],
  singleForm: [],
  otherLists: {},
  omittedPlaceholders: { [skippedLevelsKey]: ['name'] },
  moreBold: [],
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
  de: { ...commonDifferences, missing: missingInGerman },
  fr: { ...commonDifferences, missing: missingInFrench },
  es: { ...commonDifferences, missing: missingInFrench },
  tr: {
    ...commonDifferences,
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
    singleForm: [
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
    otherLists: {
      'kavuni.streakNotifications.N1': 2,
      'kavuni.streakNotifications.N2': 2,
      'kavuni.streakNotifications.N3': 2,
      'kavuni.streakNotifications.N4': 2,
      'kavuni.streakNotifications.N5': 2,
      'kavuni.streakNotifications.N6': 1,
      'kavuni.streakNotifications.N7': 2,
    },
    moreBold: [
      'kavuni.shared.developmentalTest.components.chartTimeBox_tsx.similarKavuni',
      'kavuni.shared.developmentalTest.components.chartTimeBox_tsx.similarSpeech',
      'kavuni.shared.developmentalTest.components.testimonialBox_tsx.testimonialKavuni',
    ],
    empty: ['boarding.privacy-text.corvanta'],
  },
};
