import { mkdirSync, writeFileSync } from 'node:fs';
import { describe, expect, test } from 'vitest';
import type { Device } from '../../shell/device.ts';
import { type App, withApp } from './app.ts';

/** The name or the text of what is touched, or something else that a person does. */
type Step = string | ((app: App) => Promise<unknown>);

const gate: Step = (app) => app.passGate();
const turn: Step = (app) => app.turn();
const back: Step = (app) => app.goBack();
const doing =
  <Args extends unknown[]>(act: (app: App, ...args: Args) => Promise<unknown>) =>
  (...args: Args): Step =>
  (app) =>
    act(app, ...args);
const hold = doing((app, what: string) => app.touch(what, true));
const write = doing((app, field: string, text: string) => app.type(field, text));
const answer = doing((app, what: string) => app.answer(what));
const follow = doing((app, link: string) => app.follow(link));
/** A tablet shows some pages side by side, where a phone leaves one for the next. */
const backTo = doing(async (app, what: string) => {
  while (!app.sees(what)) await app.goBack();
});

/** What only an iPhone asks. */
const answerIPhone = doing(async (app, what: string) => {
  if (app.isIOS) await app.answer(what);
});

const sayYes: Step = async (app) => {
  while (app.sees('answerYes')) await app.touch('answerYes');
};

interface Walk {
  name: string;
  device: Partial<Device>;
  /** Without an account. */
  isNew?: boolean;
  steps: Step[][];
}

const WALKS: Walk[] = [
  {
    name: 'a new family',
    device: {},
    isNew: true,
    steps: [
      [answerIPhone('No'), 'seeOtherOptionsButton', 'signinbutton-email'],
      [write('registerEmailInput', 'new@example.com'), 'nextButton'],
      [write('registerPasswordInput', 'playtime'), 'registerButton'],
      ['developmentalTestStart', '36', 'birthdayContinue', 'verbal', 'speechLevelContinue'],
      ['20-50 words', 'wordsPageContinue', 'therapistAnswerYes', 'speechDelay'],
      ['disordersContinue', sayYes, 'tips-0', 'tipsDone', 'reportContinue', 'createCurriculum'],
      ['category-basic-skills'],
    ],
  },
  {
    name: 'the family app',
    device: {},
    steps: [
      ['appSelectFamily', gate, 'detailedReportButton', back],
      ['tabGames', 'View Sort the Shapes', 'setting-shapes'],
      [follow('kavunifamily://app/family/goal'), backTo('4'), turn, '4'],
      [backTo('View Sort the Shapes'), turn],
      ['tabBlog', 'Getting Ready for Sleep', back],
      ['moreButton', 'account', 'password', write('currentPassword', 'wrong')],
      [write('newPassword', 'playtime2'), write('repeatedPassword', 'playtime2'), 'save', 'OK'],
      [backTo('language'), 'language', backTo('child-settings'), 'child-settings'],
      ['setColor', 'Blue', back, 'removeChild', answer('No'), backTo('support')],
      ['support', write('message', 'Hello'), 'send'],
    ],
  },
  {
    name: 'child mode',
    device: {},
    steps: [
      ['appSelectChild', 'category-basic-skills', hold('Sort the Shapes'), 'menu-settings'],
      [gate, 'setting-shapes', '4', 'closeGameSettings', 'backButton'],
      ['avatarsButton', 'backButton', 'learningPathButton', 'categoryButton'],
      ['Family', 'closeParentalGate'],
    ],
  },
  {
    name: 'the boards',
    device: { app: 'aac' },
    steps: [
      ['I', 'all words', 'food', 'bar-house', 'sentence'],
      ['bar-keyboard', write('typedText', 'Hello'), 'Speak', back],
      ['bar-square-grid', turn, 'Recent Phrases', back, 'bar-square-grid', 'Settings'],
      ['Appearance', 'Board', '5x4', back, back, 'Voice', 'British', back],
    ],
  },
  {
    name: 'the speech app',
    device: { app: 'speech', edition: 'speech' },
    steps: [
      ['category-lips', 'exercise-ma', back, 'speechHeaderLP-inactive', 'ProfileButton', back],
      ['headerMenuButton', gate, 'edit-user', 'RemoveTextButton', turn, 'Cancel'],
      [backTo('switch-user-1'), 'switch-user-1'],
      [follow('dodudavuvoda://speech.kavuni.com/gallery'), back],
    ],
  },
  {
    name: 'the school',
    device: { edition: 'school' },
    steps: [
      ['student', 'detailedReportButton', turn, back, 'tabGames', 'closeStudent'],
      ['addStudent', write('childName', 'Ada'), 'add'],
    ],
  },
];

const folder = process.env.PAGES;

/** For `npm run pages`: each page of a walk in a file of its own. */
function pictures(walk: string) {
  if (!folder) return;
  mkdirSync(`${folder}/${walk}`, { recursive: true });
  let count = 0;
  return async (app: App) => {
    count += 1;
    const file = `${String(count).padStart(2, '0')}.html`;
    writeFileSync(`${folder}/${walk}/${file}`, await app.paint());
  };
}

const FORMS = [
  { place: 'a phone', form: 'phone' },
  { place: 'a small phone', form: 'small' },
  { place: 'a tablet', form: 'tablet' },
  { place: "a part of a tablet's screen", form: 'tablet', window: { width: 375, height: 700 } },
] as const;

/** Goes through the main pages of each app by touch. */
export const walkOn = (platform: Device['platform']) =>
  describe.for(WALKS)('$name', ({ name, device, isNew, steps }) => {
    describe.for(FORMS)('on $place', ({ place, ...size }) => {
      const start = withApp();
      test('takes every touch without an error', async () => {
        const app = await start({ ...device, ...size, platform, signedIn: !isNew });
        const keep = pictures(`${name} on ${place}, ${platform}`);
        for (const step of steps.flat()) {
          await (typeof step === 'string' ? app.touch(step) : step(app));
          await keep?.(app);
        }
        expect(app.faults).toEqual({});
      });
    });
  });
