import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { Share } from 'react-native';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { SYMBOL_VIEW_BOX } from '#assets/symbols/index.ts';
import { pressBack } from '../../../shell/page/backHandler.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { start } from '../start.ts';
import { Dashboard } from './Dashboard.tsx';

vi.mock('../useArea.ts', () => ({ useArea: () => [{ width: 800, height: 600 }, () => {}] }));

installTestHost();
afterEach(() => vi.restoreAllMocks());

let now = 10_000;

/** Gives what presses an element after a while, and tells the page then shown. */
async function showBoard(isFocused = true) {
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  await start();
  render(
    <Provider store={store}>
      <Dashboard navigation={{ isFocused: () => isFocused } as never} params={{}} />
    </Provider>,
  );
  return (target: string | HTMLElement, after = 1000) => {
    now += after;
    const button = typeof target === 'string' ? screen.getByTestId(target) : target;
    act(() => void fireEvent.click(button));
    return store.getState().aac.pageData?.uniqueName;
  };
}

const idOf = (name: string) => screen.getByRole('button', { name }).dataset.testid ?? '';
const BACK = 'bar-chevron-left';
const HOME = 'bar-house';

const sentence = () => screen.getByTestId('sentence');
const said = () => sentence().getAttribute('aria-label');
const type = (text: string) =>
  fireEvent.change(screen.getByTestId('typedText'), { target: { value: text } });

async function openForms(word: string) {
  fireEvent.keyDown(screen.getByRole('button', { name: word }), { key: 'ContextMenu' });
  fireEvent.click(await screen.findByText('Other forms'));
  await screen.findByRole('button', { name: 'close' });
}

const symbol = `svg[viewBox="${SYMBOL_VIEW_BOX}"] path:first-child`;

/** Of the cells and the buttons of popups; the bar has icons. */
const withoutPicture = () =>
  screen
    .getAllByRole('button')
    .filter(({ dataset }) => /^(cell|$)/.test(dataset.testid ?? ''))
    .filter((button) => !button.querySelector(symbol))
    .map((button) => button.getAttribute('aria-label'));

/** What the phone was asked for: to say something, or to count that the boards were left. */
const asked = (what: string) =>
  globalThis.kavuniShell?.asked.filter((one) => JSON.stringify(one).includes(what)).length ?? 0;

test('the second touch of a trembling finger turns no second page, goes back by one, and closes no tools', async () => {
  const press = await showBoard();
  const next = idOf('Next Page');
  const pages = [press(next), press(next, 100), press(next, 400)];
  expect(pages).toEqual(['home 2', 'home 2', 'home 3']);
  expect([press(BACK), press(BACK, 100), press(BACK, 400)]).toEqual(['home 2', 'home 2', 'home']);

  const more = idOf('More');
  press(more);
  press(more, 60);
  expect(store.getState().aac.dashboardPopUp).toBe('morePopUp');
  press(more);
  expect(store.getState().aac.dashboardPopUp).toBe('none');
});

test("the bar's buttons close a word's forms and the tools first, whether a finger presses them or a switch", async () => {
  const press = await showBoard();
  const areOpen = () => screen.queryByRole('button', { name: 'close' }) !== null;

  press(idOf('Next Page'));
  await openForms('eat');
  const back = screen.getByTestId(BACK);
  fireEvent.mouseDown(back, { buttons: 1 });
  fireEvent.mouseUp(back);
  expect([press(BACK), areOpen()]).toEqual(['home 2', false]);
  await openForms('eat');
  act(pressBack);
  expect([store.getState().aac.pageData?.uniqueName, areOpen()]).toEqual(['home 2', false]);
  expect(press(BACK)).toBe('home');

  await openForms('like');
  const left = asked('aac:quit');
  expect([press(HOME), areOpen()]).toEqual(['home', false]);
  press(idOf('More'));
  press(HOME);
  expect(screen.queryByRole('button', { name: 'Copy' })).toBeNull();
  expect(asked('aac:quit')).toBe(left);
  press(HOME);
  expect(asked('aac:quit')).toBe(left + 1);
});

test('a card shows its picture, and its word so that it can be read', async () => {
  await showBoard();
  const card = screen.getByRole('button', { name: 'want' });
  expect(card.querySelector('svg[viewBox] path')).not.toBeNull();
  expect(getComputedStyle(within(card).getByText('want')).color).toBe('rgb(0, 0, 0)');
});

test('a child who cannot read finds folders, forms, tools and what was said by their pictures', async () => {
  const press = await showBoard();
  expect(withoutPicture()).toEqual([]);
  await openForms('like');
  expect(withoutPicture()).toEqual([]);
  press(screen.getByRole('button', { name: 'liked' }));
  expect([said(), sentence().querySelectorAll(symbol).length]).toEqual(['I liked', 2]);
  press(sentence());
  press(idOf('More'));
  expect(withoutPicture()).toEqual([]);
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  expect(screen.getAllByTestId('phrase')[0].querySelectorAll(symbol)).toHaveLength(2);
});

test("the phone's own Back turns no page of a board that lies below its settings", async () => {
  const press = await showBoard(false);
  press(idOf('Next Page'));
  act(pressBack);
  expect(store.getState().aac.pageData?.uniqueName).toBe('home 2');
});

test('a favourite is deleted where the favourites stand; a sentence can be shared', async () => {
  const press = await showBoard();
  press(sentence());
  press(idOf('want'));
  press(sentence());
  press(idOf('More'));
  const share = vi.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  press(screen.getByRole('button', { name: 'Share' }));
  expect(share).toHaveBeenCalledWith({ message: 'want' });
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  const names = screen.getAllByTestId('phrase').map((one) => one.getAttribute('aria-label'));
  expect(names).not.toContain('');
  press(screen.getAllByTestId('star')[0]);
  press(screen.getAllByRole('tab')[1]);
  // Said today, it also stands under this week
  fireEvent.keyDown(screen.getAllByTestId('phrase')[0], { key: 'ContextMenu' });
  fireEvent.click(await screen.findByText('Delete'));
  expect(screen.queryAllByTestId('phrase')).toEqual([]);
});

test.each(['Recent Phrases', 'Keyboard'])(
  'Home on "%s" leads to the board, with the sentence',
  async (tool) => {
    const press = await showBoard();
    const left = asked('aac:quit');
    press(idOf('want'));
    for (const turns of [0, 1]) {
      if (turns) press(idOf('Next Page'));
      press(idOf('More'));
      press(screen.getAllByRole('button', { name: tool }).at(-1) as HTMLElement);
      if (tool === 'Keyboard') type('pizza');
      expect(screen.queryByTestId('cell-0')).toBeNull();
      expect([press(HOME), said()]).toEqual(['home', 'want']);
      expect(screen.queryByTestId('cell-0')).not.toBeNull();
      expect(screen.queryByTestId(BACK)).toBeNull();
    }
    if (tool === 'Keyboard') {
      press('bar-keyboard');
      expect(screen.getByTestId('typedText')).toHaveProperty('value', 'pizza');
      press(HOME);
    }
    expect(asked('aac:quit')).toBe(left);
    press(HOME);
    expect(asked('aac:quit')).toBe(left + 1);
  },
);

test.each([
  ['at 10:30, 3.50 or 1/2!', 'at 10:30 3.50 or 1/2'],
  ["3-1. No, 1'000 (5!) and 7…", "3-1 No 1'000 5 and 7"],
  ["a.5 5.b ..5 5, 6 don't", "a 5 5 b 5 5 6 don't"],
  ["'Saat 5'te!' '7'", "Saat 5'te 7"],
  ["ok,let's go...what?no", "ok let's go what no"],
  ['-5, $5, 50% (-$5). US$5 +5 .5 5$!', '-5 $5 50% -$5 US$5 +5 .5 5$'],
  ['5 + 3 = 8 - no, 50 % or - 5', '5 + 3 = 8 no 50 % or 5'],
  ['€5 5€ £5 ₺5 5° 5°C', '€5 5€ £5 ₺5 5° 5°C'],
  ["%50'si, 100$'lık; 100₺’lik", "%50'si 100$'lık 100₺'lik"],
  ['«pizza» „pizza“ ‘pizza’ ¿pizza? don´t don`t', "pizza pizza pizza pizza don't don't"],
  ['pizza\u200E\npizza\u00A0pizza', 'pizza pizza pizza'],
  ['👨‍👩‍👧, 5️⃣ pizza‼️', '👨‍👩‍👧 5️⃣ pizza'],
])(
  'typed words join the sentence without their marks, numbers with them: %s',
  async (typed, words) => {
    const press = await showBoard();
    press('bar-keyboard');
    type(typed);
    press(screen.getByRole('button', { name: 'Insert' }));
    expect(said()?.toLowerCase()).toBe(words.toLowerCase());
  },
);

test('"Clear" inserts nothing; a word that an iPhone corrects at the end is said as it then stands', async () => {
  const press = await showBoard();
  press('bar-keyboard');
  // Its keyboard comes up without another touch
  expect(document.activeElement).toBe(screen.getByTestId('typedText'));
  type('pizza');
  press(screen.getByRole('button', { name: 'Clear' }));
  expect([screen.getByTestId('typedText').textContent, said()]).toEqual(['', '']);
  fireEvent.blur(screen.getByTestId('typedText'), { target: { value: 'zebra' } });
  expect(said()).toBe('zebra');
});

test('where only pictures are shown, a typed word is still there to be read', async () => {
  const press = await showBoard();
  const { options } = store.getState().aac;
  const other = { ...options.other, displayType: 'Image' };
  act(() => void store.dispatch({ type: 'AACSetLocalOptions', options: { ...options, other } }));
  expect(withoutPicture()).toEqual([]);
  press(idOf('want'));
  press('bar-keyboard');
  type('Oliver');
  press(screen.getByRole('button', { name: 'Insert' }));
  expect(sentence().textContent).toBe('Oliver');
  press(sentence());
  press(HOME);
  press(idOf('More'));
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  expect(screen.getAllByTestId('phrase')[0].textContent).toBe('Oliver');
});

test('a trembling touch says the sentence once, and "Delete" takes a word with each touch', async () => {
  const press = await showBoard();
  for (const word of ['I', 'want', 'more', 'help', 'You']) press(idOf(word));
  const spoken = () => asked('"speech"');
  const before = spoken();
  press(sentence());
  press(sentence(), 100);
  expect(spoken()).toBe(before + 1);
  press(sentence(), 400);
  expect(spoken()).toBe(before + 2);

  press(idOf('More'));
  const remove = screen.getAllByRole('button', { name: 'Delete' }).at(-1) as HTMLElement;
  const left = [100, 100, 100, 100].map((pause) => {
    press(remove, pause);
    return said();
  });
  expect(left).toEqual(['I want more help', 'I want more', 'I want', 'I']);
});

test('a sentence that nobody clears stays quick: only its last words are drawn', async () => {
  const press = await showBoard();
  const words = Array.from({ length: 500 }, (_, at) => ({ type: 'text', card: { text: `${at}` } }));
  act(() => void store.dispatch({ type: 'AACInputPushPhrase', phrase: words } as never));
  expect(sentence().childElementCount).toBeLessThan(200);
  expect(sentence().lastElementChild?.textContent).toBe('499');

  // Whoever has looked at the words before sees the new one, which leaves the strip as long as it was
  const strip = sentence().parentElement?.parentElement as HTMLElement;
  Object.assign(strip, { scroll: vi.fn() });
  press(idOf('want'));
  expect(strip.scroll).toHaveBeenCalled();

  press(sentence());
  press(idOf('More'));
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  const drawn = () =>
    Math.max(...screen.getAllByTestId('phrase').map((phrase) => phrase.childElementCount));
  expect(drawn()).toBeLessThan(20);
  // A phone that is opened is wider than its screen was at the start
  const width = vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(3000);
  act(() => void window.dispatchEvent(new Event('resize')));
  expect(drawn() * 80).toBeGreaterThan(3000);
  width.mockRestore();
  act(() => void window.dispatchEvent(new Event('resize')));
  for (const phrase of screen.getAllByTestId('phrase'))
    fireEvent.scroll(phrase.parentElement?.parentElement as HTMLElement, {
      target: { scrollLeft: 9 },
    });
  expect(drawn()).toBe(100);
});
