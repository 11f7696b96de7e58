import { useRef, useState } from 'react';
import { Animated, Easing, Keyboard } from 'react-native';
import { useDelay } from '#common/useDelay.ts';

export type Page = 'email' | 'password' | 'loading' | 'fail';

const { circle, sin } = Easing;
const into = Easing.in(circle);
const out = Easing.out(circle);
const sine = Easing.inOut(sin);

type Value = Page | 'failBack';
type Step = [value: Value, to: 0 | 1 | 2, duration: number, delay: number, easing: typeof sine];

const arrive = (page: Page): Step => [page, 1, 500, 505, out];

/** How the pages change. A page shows when the first step, that of the page before it, has ended. */
const moves = {
  toPassword: { page: 'password', steps: [['loading', 2, 500, 0, into], arrive('password')] },
  backToEmail: { page: 'email', steps: [['password', 0, 500, 0, into], arrive('email')] },
  backToPassword: { page: 'password', steps: [['loading', 0, 500, 0, into], arrive('password')] },
  retryEmail: {
    page: 'email',
    reset: ['email'],
    steps: [['loading', 0, 500, 0, into], arrive('email')],
  },
  toFail: {
    page: 'fail',
    steps: [
      ['loading', 2, 400, 0, into],
      ['fail', 1, 1000, 300, sine],
      ['failBack', 1, 500, 505, out],
    ],
  },
  returnFromFail: {
    page: 'email',
    reset: ['email', 'password', 'failBack'],
    steps: [['fail', 0, 500, 0, into], arrive('email')],
  },
} satisfies Record<string, { page: Page; reset?: Value[]; steps: [Step, ...Step[]] }>;

const start = ([, toValue, duration, delay, easing]: Step, value: Animated.Value) =>
  Animated.timing(value, { toValue, duration, delay, easing, useNativeDriver: true });

/** The pages that ask for an e-mail and a password, each with the value that moves it. */
export function useUpgradePages(focus: (page: Page) => void) {
  const [page, setPage] = useState<Page>('email');
  const [anims] = useState(() => ({
    email: new Animated.Value(0),
    password: new Animated.Value(0),
    loading: new Animated.Value(0),
    fail: new Animated.Value(0),
    failBack: new Animated.Value(0),
  }));
  /** A quick answer begins the next change while one still runs, whose page must not show then. */
  const change = useRef(0);
  const delay = useDelay();

  function run(next: Page, [first, ...others]: [Step, ...Step[]]): void {
    Keyboard.dismiss();
    change.current += 1;
    const own = change.current;
    for (const step of others) start(step, anims[step[0]]).start();
    start(first, anims[first[0]]).start(() => own === change.current && setPage(next));
    if (next !== 'loading') delay(() => own === change.current && focus(next), 1100);
  }

  function move(name: keyof typeof moves): void {
    const { page: next, steps, ...more } = moves[name];
    for (const value of 'reset' in more ? more.reset : []) anims[value].setValue(0);
    run(next, steps as [Step, ...Step[]]);
  }

  const load = (leaving: Page) =>
    run('loading', [
      [leaving, 2, 400, 0, into],
      ['loading', 1, 300, 300, sine],
    ]);
  const open = () => run('email', [arrive('email')]);

  return { page, anims, open, load, move };
}
