import { expect, it, vi } from 'vitest';
import { installTestHost } from '../../../shell/testing/host.ts';
import { EnglishEngine } from '../engines/EnglishEngine.ts';
import { TurkishEngine } from '../engines/TurkishEngine.ts';
import { english } from './en.ts';
import { createSpeaker, parseLines } from './touches.ts';
import { turkish } from './tr.ts';

vi.mock('../speak.ts');
installTestHost();

it.each([
  { language: 'en', engine: new EnglishEngine(), table: english },
  { language: 'tr', engine: new TurkishEngine(), table: turkish },
] as const)(
  'builds everyday sentences from cards and word forms as listed: $language',
  async (testCase) => {
    await testCase.engine.prepare();
    const speaker = await createSpeaker(testCase.engine, testCase.language);
    const expected = {
      withCards: parseLines(testCase.table.withCards),
      withForms: parseLines(testCase.table.withForms),
      notYet: parseLines(testCase.table.notYet),
    };
    const foundSentences: typeof expected = { withCards: [], withForms: [], notYet: [] };
    for (const sentence of Object.values(expected).flat()) {
      const result = speaker.say(sentence);
      foundSentences[!result ? 'notYet' : result.popups ? 'withForms' : 'withCards'].push(sentence);
    }
    expect(foundSentences).toEqual(expected);
  },
  60_000,
);
