import { useRef, useState } from 'react';
import { Animated, Easing, Keyboard } from 'react-native';
import { useDelay } from '#common/useDelay.ts';

type Page = 'email' | 'password' | 'loading' | 'fail';

const { circle, sin } = Easing;
const easeIn = Easing.in(circle);
const easeOut = Easing.out(circle);
const easeInOut = Easing.inOut(sin);

type AnimatedPart = Page | 'failBack';
/**
 * Animates one part of the form, which is shown at 1. It is to the right of the screen at 0 and to the left
 * at 2, but `fail` only fades.
 */
type Step = [
  value: AnimatedPart,
  to: 0 | 1 | 2,
  duration: number,
  delay: number,
  easing: typeof easeInOut,
];

const slideIn = (page: Page): Step => [page, 1, 500, 505, easeOut];

/** The new page is mounted when the first step has moved the old one out. */
const transitions = {
  toPassword: { page: 'password', steps: [['loading', 2, 500, 0, easeIn], slideIn('password')] },
  backToEmail: { page: 'email', steps: [['password', 0, 500, 0, easeIn], slideIn('email')] },
  backToPassword: {
    page: 'password',
    steps: [['loading', 0, 500, 0, easeIn], slideIn('password')],
  },
  retryEmail: {
    page: 'email',
    reset: ['email'],
    steps: [['loading', 0, 500, 0, easeIn], slideIn('email')],
  },
  toFail: {
    page: 'fail',
    steps: [
      ['loading', 2, 400, 0, easeIn],
      ['fail', 1, 1000, 300, easeInOut],
      ['failBack', 1, 500, 505, easeOut],
    ],
  },
  returnFromFail: {
    page: 'email',
    reset: ['email', 'password', 'failBack'],
    steps: [['fail', 0, 500, 0, easeIn], slideIn('email')],
  },
} satisfies Record<string, { page: Page; reset?: AnimatedPart[]; steps: [Step, ...Step[]] }>;

const createAnimation = ([, toValue, duration, delay, easing]: Step, value: Animated.Value) =>
  Animated.timing(value, { toValue, duration, delay, easing, useNativeDriver: true });

/** Switches between the pages of `ShadowContinueEmail`, and animates them. */
export function useUpgradePages(focusInput: () => void) {
  const [page, setPage] = useState<Page>('email');
  const [anims] = useState(() => ({
    email: new Animated.Value(0),
    password: new Animated.Value(0),
    loading: new Animated.Value(0),
    fail: new Animated.Value(0),
    failBack: new Animated.Value(0),
  }));
  /** Number of the latest transition. An earlier one must not show its page any more. */
  const latestTransition = useRef(0);
  const delay = useDelay();

  function runTransition(next: Page, [firstStep, ...otherSteps]: [Step, ...Step[]]): void {
    Keyboard.dismiss();
    latestTransition.current += 1;
    const transition = latestTransition.current;
    for (const step of otherSteps) createAnimation(step, anims[step[0]]).start();
    createAnimation(firstStep, anims[firstStep[0]]).start(
      () => transition === latestTransition.current && setPage(next),
    );
    if (next !== 'loading')
      delay(() => transition === latestTransition.current && focusInput(), 1100);
  }

  function playTransition(name: keyof typeof transitions): void {
    const { page: next, steps, ...more } = transitions[name];
    for (const value of 'reset' in more ? more.reset : []) anims[value].setValue(0);
    runTransition(next, steps as [Step, ...Step[]]);
  }

  const showLoading = (oldPage: Page) =>
    runTransition('loading', [
      [oldPage, 2, 400, 0, easeIn],
      ['loading', 1, 300, 300, easeInOut],
    ]);
  const openEmail = () => runTransition('email', [slideIn('email')]);

  return { page, anims, openEmail, showLoading, playTransition };
}
