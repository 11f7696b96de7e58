import { expect, it, vi } from 'vitest';
import { installTestHost } from '../../../shell/testing/host.ts';
import { EnglishEngine } from '../engines/EnglishEngine.ts';
import { TurkishEngine } from '../engines/TurkishEngine.ts';
import { english } from './en.ts';
import { createSpeaker, linesOf } from './touches.ts';
import { turkish } from './tr.ts';

vi.mock('../speak.ts');
installTestHost();

it.each([
  { language: 'en', engine: new EnglishEngine(), table: english },
  { language: 'tr', engine: new TurkishEngine(), table: turkish },
] as const)(
  'the boards say what a child wants to say: $language',
  async (one) => {
    await one.engine.prepare();
    const speaker = await createSpeaker(one.engine, one.language);
    const expected = {
      withCards: linesOf(one.table.withCards),
      withForms: linesOf(one.table.withForms),
      notYet: linesOf(one.table.notYet),
    };
    const found: typeof expected = { withCards: [], withForms: [], notYet: [] };
    for (const sentence of Object.values(expected).flat()) {
      const said = speaker.say(sentence);
      found[!said ? 'notYet' : said.popups ? 'withForms' : 'withCards'].push(sentence);
    }
    expect(found).toEqual(expected);
  },
  60_000,
);
