import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { changeContentList, changeGrammarList } from '../user/changes.ts';
import { applyListChange } from '../user/merge.ts';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';
import { useSavedLater } from './useSavedLater.ts';

const TEXT_PREFIX = 'kavuni.aac.pages.settings.grammar_tsx';

const grammarTypes = [
  ['verbs', WordType.VERB],
  ['nouns', WordType.NOUN],
  ['pronouns', WordType.PRONOUN],
  ['preposition', WordType.PREPOSITION],
  ['adjectives', WordType.ADJECTIVE],
  ['adverb', WordType.ADVERB],
  ['demonstrativePronouns', WordType.DEMONSTRATIVE_PRONOUN],
] as const;

const contentTypes = [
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
  types: typeof grammarTypes | typeof contentTypes;
  option: 'grammar' | 'content';
  save: (list: WordType[]) => void;
}

function WordTypes({ types, option, save }: WordTypesProps) {
  const storedTypes = useAppSelector(({ aac }) => aac.options[option]);
  const [values, setValues] = useSavedLater(storedTypes, (list, storedBefore) =>
    // Another device may have switched other types meanwhile
    save(applyListChange(store.getState().aac.options[option], storedBefore, list)),
  );
  const items = types.map(([key, value]) => ({ title: t(`${TEXT_PREFIX}.${key}`), value }));
  return (
    <Card>
      <ToggleSwitch<WordType> items={items} values={values} onChange={setValues} divider="none" />
    </Card>
  );
}

/** Settings for the types of words that the board shows. */
export function GrammarSettingsPage() {
  return (
    <SettingsPage title={t('kavuni.aac.pages.settings.settings_tsx.grammarContent')}>
      <OptionTitle title={t(`${TEXT_PREFIX}.grammar`)} />
      <WordTypes types={grammarTypes} option="grammar" save={saveGrammar} />
      <OptionTitle title={t(`${TEXT_PREFIX}.content`)} />
      <WordTypes types={contentTypes} option="content" save={saveContent} />
    </SettingsPage>
  );
}
