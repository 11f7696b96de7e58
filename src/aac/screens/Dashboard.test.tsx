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

/**
 * Returns a function for pressing buttons. It first lets `waitMs` pass, and returns the name of the page that
 * is then shown.
 */
async function showBoard(isFocused = true) {
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  await start();
  render(
    <Provider store={store}>
      <Dashboard navigation={{ isFocused: () => isFocused } as never} params={{}} />
    </Provider>,
  );
  return (target: string | HTMLElement, waitMs = 1000) => {
    now += waitMs;
    const button = typeof target === 'string' ? screen.getByTestId(target) : target;
    act(() => void fireEvent.click(button));
    return store.getState().aac.pageData?.uniqueName;
  };
}

const testIdOf = (name: string) => screen.getByRole('button', { name }).dataset.testid ?? '';
const BACK = 'bar-chevron-left';
const HOME = 'bar-house';

const inputBar = () => screen.getByTestId('sentence');
const sentenceText = () => inputBar().getAttribute('aria-label');
const typeText = (text: string) =>
  fireEvent.change(screen.getByTestId('typedText'), { target: { value: text } });

async function openGrammarPopup(word: string) {
  fireEvent.keyDown(screen.getByRole('button', { name: word }), { key: 'ContextMenu' });
  fireEvent.click(await screen.findByText('Other forms'));
  await screen.findByRole('button', { name: 'close' });
}

const IMAGE_SELECTOR = `svg[viewBox="${SYMBOL_VIEW_BOX}"] path:first-child`;

/** Returns the labels of cards and popup buttons that have no image. */
const labelsWithoutImage = () =>
  screen
    .getAllByRole('button')
    .filter(({ dataset }) => /^(cell|$)/.test(dataset.testid ?? ''))
    .filter((button) => !button.querySelector(IMAGE_SELECTOR))
    .map((button) => button.getAttribute('aria-label'));

/** Counts the app's calls to the phone that contain a text, such as speech or analytics events. */
const countCalls = (text: string) =>
  globalThis.kavuniShell?.deviceCalls.filter((call) => JSON.stringify(call).includes(text))
    .length ?? 0;

test("ignores a trembling finger's second touch on the buttons Next Page, Back and More", async () => {
  const press = await showBoard();
  const nextButton = testIdOf('Next Page');
  const pages = [press(nextButton), press(nextButton, 100), press(nextButton, 400)];
  expect(pages).toEqual(['home 2', 'home 2', 'home 3']);
  expect([press(BACK), press(BACK, 100), press(BACK, 400)]).toEqual(['home 2', 'home 2', 'home']);

  const moreButton = testIdOf('More');
  press(moreButton);
  press(moreButton, 60);
  expect(store.getState().aac.dashboardPopUp).toBe('morePopUp');
  press(moreButton);
  expect(store.getState().aac.dashboardPopUp).toBe('none');
});

test('closes only the popup, not the page, when Back or Home is pressed', async () => {
  const press = await showBoard();
  const isPopupOpen = () => screen.queryByRole('button', { name: 'close' }) !== null;

  press(testIdOf('Next Page'));
  await openGrammarPopup('eat');
  const backButton = screen.getByTestId(BACK);
  fireEvent.mouseDown(backButton, { buttons: 1 });
  fireEvent.mouseUp(backButton);
  expect([press(BACK), isPopupOpen()]).toEqual(['home 2', false]);
  await openGrammarPopup('eat');
  act(pressBack);
  expect([store.getState().aac.pageData?.uniqueName, isPopupOpen()]).toEqual(['home 2', false]);
  expect(press(BACK)).toBe('home');

  await openGrammarPopup('like');
  const quitCount = countCalls('aac:quit');
  expect([press(HOME), isPopupOpen()]).toEqual(['home', false]);
  press(testIdOf('More'));
  press(HOME);
  expect(screen.queryByRole('button', { name: 'Copy' })).toBeNull();
  expect(countCalls('aac:quit')).toBe(quitCount);
  press(HOME);
  expect(countCalls('aac:quit')).toBe(quitCount + 1);
});

test("shows a card's image, and its word in black", async () => {
  await showBoard();
  const card = screen.getByRole('button', { name: 'want' });
  expect(card.querySelector('svg[viewBox] path')).not.toBeNull();
  expect(getComputedStyle(within(card).getByText('want')).color).toBe('rgb(0, 0, 0)');
});

test('shows images for cards, folders, word forms, tools and the words of recent phrases', async () => {
  const press = await showBoard();
  expect(labelsWithoutImage()).toEqual([]);
  await openGrammarPopup('like');
  expect(labelsWithoutImage()).toEqual([]);
  press(screen.getByRole('button', { name: 'liked' }));
  expect([sentenceText(), inputBar().querySelectorAll(IMAGE_SELECTOR).length]).toEqual([
    'I liked',
    2,
  ]);
  press(inputBar());
  press(testIdOf('More'));
  expect(labelsWithoutImage()).toEqual([]);
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  expect(screen.getAllByTestId('phrase')[0].querySelectorAll(IMAGE_SELECTOR)).toHaveLength(2);
});

test("ignores the phone's back button while another screen is open over the board", async () => {
  const press = await showBoard(false);
  press(testIdOf('Next Page'));
  act(pressBack);
  expect(store.getState().aac.pageData?.uniqueName).toBe('home 2');
});

test('shares a sentence, and deletes a favourite phrase from the list of favourites', async () => {
  const press = await showBoard();
  press(inputBar());
  press(testIdOf('want'));
  press(inputBar());
  press(testIdOf('More'));
  const share = vi.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  press(screen.getByRole('button', { name: 'Share' }));
  expect(share).toHaveBeenCalledWith({ message: 'want' });
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  const names = screen.getAllByTestId('phrase').map((phrase) => phrase.getAttribute('aria-label'));
  expect(names).not.toContain('');
  press(screen.getAllByTestId('star')[0]);
  press(screen.getAllByRole('tab')[1]);
  // The list shows the phrase twice, under "today" and "this week". Deleting one removes both
  fireEvent.keyDown(screen.getAllByTestId('phrase')[0], { key: 'ContextMenu' });
  fireEvent.click(await screen.findByText('Delete'));
  expect(screen.queryAllByTestId('phrase')).toEqual([]);
});

test.each(['Recent Phrases', 'Keyboard'])(
  'returns from "%s" to the board when Home is pressed, and keeps the sentence',
  async (tool) => {
    const press = await showBoard();
    const quitCount = countCalls('aac:quit');
    press(testIdOf('want'));
    for (const pageTurns of [0, 1]) {
      if (pageTurns) press(testIdOf('Next Page'));
      press(testIdOf('More'));
      press(screen.getAllByRole('button', { name: tool }).at(-1) as HTMLElement);
      if (tool === 'Keyboard') typeText('pizza');
      expect(screen.queryByTestId('cell-0')).toBeNull();
      expect([press(HOME), sentenceText()]).toEqual(['home', 'want']);
      expect(screen.queryByTestId('cell-0')).not.toBeNull();
      expect(screen.queryByTestId(BACK)).toBeNull();
    }
    if (tool === 'Keyboard') {
      press('bar-keyboard');
      expect(screen.getByTestId('typedText')).toHaveProperty('value', 'pizza');
      press(HOME);
    }
    expect(countCalls('aac:quit')).toBe(quitCount);
    press(HOME);
    expect(countCalls('aac:quit')).toBe(quitCount + 1);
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
])('removes punctuation from typed text, but not from numbers: %s', async (typed, words) => {
  const press = await showBoard();
  press('bar-keyboard');
  typeText(typed);
  press(screen.getByRole('button', { name: 'Insert' }));
  expect(sentenceText()?.toLowerCase()).toBe(words.toLowerCase());
});

test('discards typed text when Clear is pressed, and adds autocorrected text when the field loses focus', async () => {
  const press = await showBoard();
  press('bar-keyboard');
  // The text field has the focus, so that the keyboard opens at once
  expect(document.activeElement).toBe(screen.getByTestId('typedText'));
  typeText('pizza');
  press(screen.getByRole('button', { name: 'Clear' }));
  expect([screen.getByTestId('typedText').textContent, sentenceText()]).toEqual(['', '']);
  // iOS may correct the last word when the field loses focus
  fireEvent.blur(screen.getByTestId('typedText'), { target: { value: 'zebra' } });
  expect(sentenceText()).toBe('zebra');
});

test('shows typed words as text even if cards show only images', async () => {
  const press = await showBoard();
  const { options } = store.getState().aac;
  const other = { ...options.other, displayType: 'Image' };
  act(() => void store.dispatch({ type: 'AACSetLocalOptions', options: { ...options, other } }));
  expect(labelsWithoutImage()).toEqual([]);
  press(testIdOf('want'));
  press('bar-keyboard');
  typeText('Oliver');
  press(screen.getByRole('button', { name: 'Insert' }));
  expect(inputBar().textContent).toBe('Oliver');
  press(inputBar());
  press(HOME);
  press(testIdOf('More'));
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  expect(screen.getAllByTestId('phrase')[0].textContent).toBe('Oliver');
});

test('speaks the sentence once for a trembling finger, but deletes a word with each quick press', async () => {
  const press = await showBoard();
  for (const word of ['I', 'want', 'more', 'help', 'You']) press(testIdOf(word));
  const countSpeech = () => countCalls('"speech"');
  const countBefore = countSpeech();
  press(inputBar());
  press(inputBar(), 100);
  expect(countSpeech()).toBe(countBefore + 1);
  press(inputBar(), 400);
  expect(countSpeech()).toBe(countBefore + 2);

  press(testIdOf('More'));
  const deleteButton = screen.getAllByRole('button', { name: 'Delete' }).at(-1) as HTMLElement;
  const sentences = [100, 100, 100, 100].map((pause) => {
    press(deleteButton, pause);
    return sentenceText();
  });
  expect(sentences).toEqual(['I want more help', 'I want more', 'I want', 'I']);
});

test('renders only the last words of a long sentence, and the first of a long phrase until it is scrolled', async () => {
  const press = await showBoard();
  const words = Array.from({ length: 500 }, (_, i) => ({
    type: 'text',
    card: { text: `${i}` },
  }));
  act(() => void store.dispatch({ type: 'AACInputPushPhrase', phrase: words } as never));
  expect(inputBar().childElementCount).toBeLessThan(200);
  expect(inputBar().lastElementChild?.textContent).toBe('499');

  // Scrolls to a new word, even though the first word disappears and the width stays the same
  const strip = inputBar().parentElement?.parentElement as HTMLElement;
  Object.assign(strip, { scroll: vi.fn() });
  press(testIdOf('want'));
  expect(strip.scroll).toHaveBeenCalled();

  press(inputBar());
  press(testIdOf('More'));
  press(screen.getByRole('button', { name: 'Recent Phrases' }));
  const countRendered = () =>
    Math.max(...screen.getAllByTestId('phrase').map((phrase) => phrase.childElementCount));
  expect(countRendered()).toBeLessThan(20);
  // A foldable phone is opened and becomes wider
  const width = vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(3000);
  act(() => void window.dispatchEvent(new Event('resize')));
  expect(countRendered() * 80).toBeGreaterThan(3000);
  width.mockRestore();
  act(() => void window.dispatchEvent(new Event('resize')));
  for (const phrase of screen.getAllByTestId('phrase'))
    fireEvent.scroll(phrase.parentElement?.parentElement as HTMLElement, {
      target: { scrollLeft: 9 },
    });
  expect(countRendered()).toBe(100);
});
