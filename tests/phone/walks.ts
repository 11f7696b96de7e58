import { mkdirSync, writeFileSync } from 'node:fs';
import { describe, expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import { type App, withApp } from './app.ts';

/** The `testID`, label or text of a view to touch, or a function for another action. */
type Step = string | ((app: App) => Promise<unknown>);

const passGate: Step = (app) => app.passGate();
const rotate: Step = (app) => app.rotate();
const goBack: Step = (app) => app.goBack();
const createStep =
  <Args extends unknown[]>(act: (app: App, ...args: Args) => Promise<unknown>) =>
  (...args: Args): Step =>
  (app) =>
    act(app, ...args);
const longPress = createStep((app, target: string) => app.touch(target, true));
const typeText = createStep((app, field: string, text: string) => app.type(field, text));
const answerAlert = createStep((app, target: string) => app.answerAlert(target));
const openLink = createStep((app, link: string) => app.openLink(link));
/** Goes back until a view is visible. Tablets show some pages side by side, and need fewer steps. */
const goBackTo = createStep(async (app, target: string) => {
  while (!app.isVisible(target)) await app.goBack();
});

/** Answers an alert that only iOS shows. */
const answerOnIOS = createStep(async (app, target: string) => {
  if (app.isIOS) await app.answerAlert(target);
});

const answerAllYes: Step = async (app) => {
  while (app.isVisible('answerYes')) await app.touch('answerYes');
};

interface Walk {
  name: string;
  device: Partial<Device>;
  /** Whether to start without an account. */
  isNew?: boolean;
  steps: Step[][];
}

const WALKS: Walk[] = [
  {
    name: 'a new family',
    device: {},
    isNew: true,
    steps: [
      [answerOnIOS('No'), 'seeOtherOptionsButton', 'signinbutton-email'],
      [typeText('registerEmailInput', 'new@example.com'), 'nextButton'],
      [typeText('registerPasswordInput', 'playtime'), 'registerButton'],
      ['developmentalTestStart', '36', 'birthdayContinue', 'verbal', 'speechLevelContinue'],
      ['20-50 words', 'wordsPageContinue', 'therapistAnswerYes', 'speechDelay'],
      [
        'disordersContinue',
        answerAllYes,
        'tips-0',
        'tipsDone',
        'reportContinue',
        'createCurriculum',
      ],
      ['category-basic-skills'],
    ],
  },
  {
    name: 'the family app',
    device: {},
    steps: [
      ['appSelectFamily', passGate, 'detailedReportButton', goBack],
      ['tabGames', 'View Sort the Shapes', 'setting-shapes'],
      [openLink('kavunifamily://app/family/goal'), goBackTo('4'), rotate, '4'],
      [goBackTo('View Sort the Shapes'), rotate],
      ['tabBlog', 'Getting Ready for Sleep', goBack],
      ['moreButton', 'account', 'password', typeText('currentPassword', 'wrong')],
      [
        typeText('newPassword', 'playtime2'),
        typeText('repeatedPassword', 'playtime2'),
        'save',
        'OK',
      ],
      [goBackTo('language'), 'language', goBackTo('child-settings'), 'child-settings'],
      ['setColor', 'Blue', goBack, 'removeChild', answerAlert('No'), goBackTo('support')],
      ['support', typeText('message', 'Hello'), 'send'],
    ],
  },
  {
    name: 'child mode',
    device: {},
    steps: [
      ['appSelectChild', 'category-basic-skills', longPress('Sort the Shapes'), 'menu-settings'],
      [passGate, 'setting-shapes', '4', 'closeGameSettings', 'backButton'],
      ['avatarsButton', 'backButton', 'learningPathButton', 'categoryButton'],
      ['Family', 'closeParentalGate'],
    ],
  },
  {
    name: 'the boards',
    device: { app: 'aac' },
    steps: [
      ['I', 'all words', 'food', 'bar-house', 'sentence'],
      ['bar-keyboard', typeText('typedText', 'Hello'), 'Speak', goBack],
      ['bar-square-grid', rotate, 'Recent Phrases', goBack, 'bar-square-grid', 'Settings'],
      ['Appearance', 'Board', '5x4', goBack, goBack, 'Voice', 'British', goBack],
    ],
  },
  {
    name: 'the speech app',
    device: { app: 'speech', edition: 'speech' },
    steps: [
      ['category-lips', 'exercise-ma', goBack, 'speechHeaderLP-inactive', 'ProfileButton', goBack],
      ['headerMenuButton', passGate, 'edit-user', 'RemoveTextButton', rotate, 'Cancel'],
      [goBackTo('switch-user-1'), 'switch-user-1'],
      [openLink('dodudavuvoda://speech.kavuni.com/gallery'), goBack],
    ],
  },
  {
    name: 'the school',
    device: { edition: 'school' },
    steps: [
      ['student', 'detailedReportButton', rotate, goBack, 'tabGames', 'closeStudent'],
      ['addStudent', typeText('childName', 'Ada'), 'add'],
    ],
  },
];

const outputFolder = process.env.PAGES;

/** For `npm run pages`: returns a function that writes the current page to a file. */
function createPagePainter(folderName: string) {
  if (!outputFolder) return;
  mkdirSync(`${outputFolder}/${folderName}`, { recursive: true });
  let count = 0;
  return async (app: App) => {
    count += 1;
    const file = `${String(count).padStart(2, '0')}.html`;
    writeFileSync(`${outputFolder}/${folderName}/${file}`, await app.paint());
  };
}

const FORMS = [
  { place: 'a phone', form: 'phone' },
  { place: 'a small phone', form: 'small' },
  { place: 'a tablet', form: 'tablet' },
  { place: "a part of a tablet's screen", form: 'tablet', window: { width: 375, height: 700 } },
] as const;

/** Walks through the main pages of each app by touch. */
export const testWalks = (platform: Device['platform']) =>
  describe.for(WALKS)('$name', ({ name, device, isNew, steps }) => {
    describe.for(FORMS)('on $place', ({ place, ...size }) => {
      const start = withApp();
      test('completes the walk without a fault', async () => {
        const app = await start({ ...device, ...size, platform, signedIn: !isNew });
        const paintPage = createPagePainter(`${name} on ${place}, ${platform}`);
        for (const step of steps.flat()) {
          await (typeof step === 'string' ? app.touch(step) : step(app));
          await paintPage?.(app);
        }
        expect(app.faults).toEqual({});
      });
    });
  });
