import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import {
  Card,
  CardList,
  PageItemType,
  PageLink,
  PageList,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { host } from '#sdk/native/host.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { formItems } from '../phrases.ts';
import { speak, speakTitle } from '../speak.ts';
import type { InputItem } from '../types.ts';
import { EnglishEngine } from './EnglishEngine.ts';

vi.mock('../speak.ts');
beforeEach(() => vi.mocked(speak).mockClear());

const engine = new EnglishEngine();
const cardsByText = new Map<string, Card>();

beforeAll(async () => {
  installTestHost();
  await engine.prepare();
  const cards = await engine.getCards();
  for (const page of engine.pages)
    for (const { type, cardId } of Object.values(page.items)) {
      const card = cards[cardId];
      if (type === PageItemType.CARD && !cardsByText.has(card.text))
        cardsByText.set(card.text, card);
    }
});

const findCard = (text: string): Card => {
  const card = cardsByText.get(text);
  if (!card) throw new Error(`No card has the text "${text}"`);
  return card;
};

/** Presses a card. For "eat>ate", presses "eat" long and chooses "ate" in the popup. */
function pressStep(step: string, sentence: InputItem[]): InputItem {
  const [word, form] = step.split('>');
  const card = findCard(word);
  if (!form) {
    const action = engine.pressItem(card, sentence);
    if (action.type !== 'AACInputPush') throw new Error(`"${word}" adds no word to the sentence`);
    if (action.previous) sentence[sentence.length - 1] = action.previous;
    return action.card;
  }
  const grammar = engine.longPressCard(card, sentence)?.grammarList;
  const item = Object.values(grammar?.list ?? {})
    .flat()
    .find(({ text, negative }) => text === form || negative === form);
  if (!item) throw new Error(`"${word}" does not offer "${form}"`);
  return { type: 'grammar', card: { ...item, text: form } };
}

it.each([
  ['I|want|to|play', 'I want to play.'],
  ['He|want|to|go|home', 'He wants to go home.'],
  ['She|like|swim', 'She likes swim.'],
  ['I|want|more|juice', 'I want more juice.'],
  ['can|You|help|me', 'Can you help me?'],
  ['He|do|not|like|milk', 'He does not like milk.'],
  ["She|don't|want|the|soup", "She doesn't want the soup."],
  ['We|go|to|school', 'We go to school.'],
  ['They|play|with|the|ball', 'They play with the ball.'],
  ['I|am|hungry', 'I am hungry.'],
  ['I|am|eat|an|apple', 'I am eating an apple.'],
  ['is|She|sleep', 'Is she sleeping?'],
  ['the|dog|eat|my|sandwich', 'The dog eat my sandwich.'],
  ['my|brother|have|a|car', 'My brother has a car.'],
  ['my|shoes|are|wet', 'My shoes are wet.'],
  ['where|is|my|teddy', 'Where is my teddy?'],
  ['He|have|a|tummy ache', 'He has a tummy ache.'],
  ['She|go|to|the|park', 'She goes to the park.'],
  ['He|can|run|fast', 'He can run fast.'],
  ['He|always|say|please', 'He always says please.'],
  ['It|is|my|drink', 'It is my drink.'],
  ['I|see|two|dog>dogs', 'I see two dogs.'],
  ['They|was|happy', 'They were happy.'],
  ['I|was|scared', 'I was scared.'],
  ['We|eat>ate|fish|and|chips', 'We ate fish and chips.'],
  ['I|go>went|to|the|beach|yesterday', 'I went to the beach yesterday.'],
  ['He|break>broke|my|toy', 'He broke my toy.'],
  ['my|tooth>teeth|are|white', 'My teeth are white.'],
  ['We|see>saw|three|mouse>mice', 'We saw three mice.'],
  ['He|drink>has drunk|the|milk', 'He has drunk the milk.'],
  ['They|go>will go|to|the|zoo|tomorrow', 'They will go to the zoo tomorrow.'],
  ['I|do|not|want|this', 'I do not want this.'],
  ['She|make|It|stop', 'She makes it stop.'],
  ['He|help|mum|cook', 'He helps mum cook.'],
  ['She|want|help', 'She wants help.'],
  ['He|eat|and|drink', 'He eats and drink.'],
  ['I|think|He|want|a|hug', 'I think he wants a hug.'],
  ['stop|push|me', 'Stop push me!'],
  ['I|love|dance|with|You', 'I love dance with you.'],
  ['It|is|good>the best|game', 'It is the best game.'],
  ['I|put|the|cup|on|the|table', 'I put the cup on the table.'],
  ['do|You|want|a|biscuit', 'Do you want a biscuit?'],
  ['what|are|You|make', 'What are you making?'],
  ['She|get dressed', 'She gets dressed.'],
  ['He|fix|the|bike', 'He fixes the bike.'],
  ['my|teacher|know|the|song', 'My teacher knows the song.'],
  ['We|listen>were listening|to|music', 'We were listening to music.'],
  ["this|is|the|cat>cat's|ball", "This is the cat's ball."],
  ['I|give>gave|my|toy|to|She>her', 'I gave my toy to her.'],
  ['He|talk|slow>slowly', 'He talks slowly.'],
  ['these|scissors|are|She>hers', 'These scissors are hers.'],
  ['my|little|brother|cry|and|want|mum', 'My little brother cries and want mum.'],
  ['I|am|sad|because|my|friend|go', 'I am sad because my friend go.'],
  ['I|think|mum|want|a|hug', 'I think mum wants a hug.'],
  ['mum|help|me', 'Mum, help me.'],
  ["don't|go|mum", "Don't go, mum."],
  ["mum|don't|want|to|play", "Mum don't want to play."],
  ['mum|play|with|me', 'Mum, play with me.'],
  ['mum|go|to|work', 'Mum go to work.'],
  ['grandpa|have|a|red|car', 'Grandpa has a red car.'],
  ['mum|are|You|okay', 'Mum, are you okay?'],
  ["I|don't|want|to|be|late", "I don't want to be late."],
  ['who|are|You', 'Who are you?'],
  ["this|don't|work", "This doesn't work."],
  ['that|look|good', 'That looks good.'],
  ["these|don't|work", "These don't work."],
  ['someone|have|my|ball', 'Someone has my ball.'],
  ['someone|help|me', 'Someone help me!'],
  ['everyone|want|to|play', 'Everyone, want to play?'],
  ['make|this|work', 'Make this work.'],
  ['I|have|eat', 'I have eaten.'],
  ['can|I|have|drink', 'Can I have drink?'],
  ['I|have|to|go', 'I have to go.'],
  ['have|You|see|my|teddy', 'Have you seen my teddy?'],
  ['did|He|go|home', 'Did he go home?'],
  ["mum>mum's|tablet|don't|work", "Mum's tablet doesn't work."],
  ['mum>my mum|love|me', 'My mum love me.'],
  ['I|play|with|my|friend>friends', 'I play with my friends.'],
  ['mum|want|to|sleep', 'Mum, want to sleep.'],
  ['hungry|mum|want|juice', 'Hungry! Mum, want juice.'],
  ['hello|dad|have|a|biscuit', 'Hello dad, have a biscuit.'],
  ['my|mum|want|to|sleep', 'My mum wants to sleep.'],
  ['I|be|happy', 'I am happy.'],
  ['You|be|quiet', 'You be quiet!'],
  ['He|is|doctor|help|me', 'He is doctor. Help me!'],
  ['I|love|You|is|mum|here', 'I love you. Is mum here?'],
  ['He|hit|me|and|help|me', 'He hits me. And help me!'],
  ['I|play|with|He|go|home', 'I play with he. Go home.'],
  ["the|tablet|don't|work", "The tablet doesn't work."],
  ['dog>my dog|eat|my|cake', 'My dog eat my cake.'],
  ['He|and|She|play', 'He and she play.'],
  ['mum|and|I|go>are going|home', 'Mum and I are going home.'],
  ['yesterday|my|brother|hide>was hiding', 'Yesterday my brother was hiding.'],
  ['She|make|my|brother|cry', 'She makes my brother cry.'],
  ['He|want|to|play|and|eat', 'He wants to play and eat.'],
  ['who|want|to|play', 'Who wants to play?'],
  ["please|mum|don't|go", "Please, mum, don't go."],
  ['mum|please|sleep|here', 'Mum, please sleep here.'],
  ['where|are|my|friend>friends|go', 'Where are my friends go?'],
  ['my|brother|and|I|are|late', 'My brother and I are late.'],
  ["doctor|don't|hurt|me", "Doctor, don't hurt me."],
  ["mum|don't|leave|me", "Mum, don't leave me."],
  ["this|don't|touch", "This, don't touch."],
  ["the|dog|don't|hurt|me", "The dog, don't hurt me."],
  ['this|drink|is|yummy', 'This drink is yummy.'],
  ['He|want|a|cold|drink', 'He wants a cold drink.'],
  ['a|big|hug', 'A big hug.'],
  ['a|long|walk', 'A long walk.'],
  ['It|is|broken|help|me', 'It is broken, help me.'],
  ['mum|is|here|go|home', 'Mum is here, go home.'],
  ['where|are|You|help|me', 'Where are you? Help me.'],
  ['where|is|mum|go|home', 'Where is mum? Go home.'],
  ['everyone|sit|down', 'Everyone, sit down.'],
])('speaks the cards %s as: %s', (steps, expected) => {
  const sentence: InputItem[] = [];
  for (const step of steps.split('|')) sentence.push(pressStep(step, sentence));
  engine.speakQuery(sentence);
  // On cards, "You" has a capital even within a sentence, and there is no punctuation
  const spokenText = vi.mocked(speak).mock.lastCall?.[0].toLowerCase();
  expect(spokenText).toBe(expected.toLowerCase().replace(/[.,?!]/g, ''));
});

it('opens the page of a link and speaks its title', () => {
  const page = engine.pages[1];
  const link = { link: page.id, title: 'food', image: { svg: 'apple' } };
  expect(engine.pressItem(undefined, [], PageLink.create(link))).toEqual({
    type: 'AACSetPage',
    pageData: page,
    titleImage: 'apple',
  });
  expect(speakTitle).toHaveBeenCalledWith('food');
});

it('uses the first of two pages with the same id, but the last of two cards with the same id', async () => {
  const files = {
    'aac/languages/en/pages': PageList.encode({
      pages: [
        { id: 'a', uniqueName: 'first' },
        { id: 'a', uniqueName: 'last' },
      ],
    }),
    'aac/languages/cards': CardList.encode({
      cards: [
        { id: 'b', text: 'first' },
        { id: 'b', text: 'last' },
      ],
    }),
  };
  const readPackaged = vi.spyOn(host(), 'read_packaged');
  readPackaged.mockImplementation((file) => {
    const bytes = files[file as keyof typeof files];
    return { is_ok: true, value: bytes?.buffer as ArrayBuffer };
  });
  const testEngine = new EnglishEngine();
  await testEngine.prepare();
  const cards = await testEngine.getCards();
  readPackaged.mockRestore();
  expect([testEngine.getPage('a')?.uniqueName, cards.b.text]).toEqual(['first', 'last']);
});

it("speaks a card's `tts` text, but adds the inflected word to the sentence", () => {
  const nap = Card.create({ text: 'nap', tts: 'take a nap', wordType: WordType.VERB });
  const he = engine.pressItem(findCard('He'));
  const sentence = he.type === 'AACInputPush' ? [he.card] : [];
  expect(engine.pressItem(nap, sentence)).toMatchObject({ card: { card: { text: 'naps' } } });
  expect(speak).toHaveBeenLastCalledWith('take a nap');
});

it('conjugates a verb for a pronoun that was chosen in a popup', () => {
  const she = pressStep('She>she', []);
  expect(pressStep('eat', [she]).card.text).toBe('eats');
  const popup = engine.longPressCard(findCard('eat'), [she]);
  expect(popup?.grammarList.list.main[0].text).toBe('She');
});

it('offers no forms of places', () => {
  expect(engine.longPressCard(findCard('park'), [])).toBeUndefined();
});

it.each([
  ['', 'eat', 'ate', 'I ate'],
  ['yesterday', 'eat', 'ate', 'yesterday I ate'],
  ['', 'cry', 'do not cry', 'do not cry'],
  ['', 'do', 'did', 'did'],
  ['what', 'do', 'did', 'what did'],
  ['this', 'break', 'broke', 'this broke'],
  ['mum', 'say', 'said', 'mum said'],
])(
  'adds the subject only if needed: "%s", then "%s" in the form "%s", gives: %s',
  (previousWord, word, form, expected) => {
    const inputHistory = previousWord ? [pressStep(previousWord, [])] : [];
    const list = engine.longPressCard(findCard(word), inputHistory)?.grammarList.list.main ?? [];
    const item = list.find(({ text, negative }) => [text, negative].includes(form));
    if (!item) throw new Error(`"${word}" does not offer "${form}"`);
    const sentence = { engine, cards: Object.fromEntries(cardsByText), inputHistory };
    const items = formItems(sentence, findCard(word), item, list[0].text ?? '', item.text !== form);
    expect([...inputHistory, ...items].map(({ card }) => card.text).join(' ')).toBe(expected);
  },
);
