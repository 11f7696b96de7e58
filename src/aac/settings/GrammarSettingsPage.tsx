import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { changeContentList, changeGrammarList } from '../user/changes.ts';
import { changeList } from '../user/merge.ts';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';
import { useSavedLater } from './useSavedLater.ts';

const TEXTS = 'kavuni.aac.pages.settings.grammar_tsx';

const grammar = [
  ['verbs', WordType.VERB],
  ['nouns', WordType.NOUN],
  ['pronouns', WordType.PRONOUN],
  ['preposition', WordType.PREPOSITION],
  ['adjectives', WordType.ADJECTIVE],
  ['adverb', WordType.ADVERB],
  ['demonstrativePronouns', WordType.DEMONSTRATIVE_PRONOUN],
] as const;

const content = [
  ['people', WordType.PEOPLE],
  ['actions', WordType.ACTION],
  ['places', WordType.PLACE],
  ['socials', WordType.SOCIAL],
  ['miscellaneous', WordType.MISCELLANEOUS],
] as const;

function saveGrammar(list: WordType[]): void {
  logEvent('aac:grammar', { list: JSON.stringify(list) });
  changeGrammarList(list);
}

function saveContent(list: WordType[]): void {
  logEvent('aac:content', { list: JSON.stringify(list) });
  changeContentList(list);
}

interface WordTypesProps {
  types: typeof grammar | typeof content;
  option: 'grammar' | 'content';
  save: (list: WordType[]) => void;
}

function WordTypes({ types, option, save }: WordTypesProps) {
  const stored = useAppSelector(({ aac }) => aac.options[option]);
  const [values, change] = useSavedLater(stored, (list, from) =>
    // Meanwhile another device may have switched others
    save(changeList(store.getState().aac.options[option], from, list)),
  );
  const items = types.map(([key, value]) => ({ title: t(`${TEXTS}.${key}`), value }));
  return (
    <Card>
      <ToggleSwitch<WordType> items={items} values={values} onChange={change} divider="none" />
    </Card>
  );
}

/** Which kinds of words stand on the board. */
export function GrammarSettingsPage() {
  return (
    <SettingsPage title={t('kavuni.aac.pages.settings.settings_tsx.grammarContent')}>
      <OptionTitle title={t(`${TEXTS}.grammar`)} />
      <WordTypes types={grammar} option="grammar" save={saveGrammar} />
      <OptionTitle title={t(`${TEXTS}.content`)} />
      <WordTypes types={content} option="content" save={saveContent} />
    </SettingsPage>
  );
}
