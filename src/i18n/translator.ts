import type { Node } from './catalogues.ts';
import { interpolate, type Values } from './interpolate.ts';
import type { Message, MessageKey } from './keys.ts';
import { DefaultLanguage, type Language } from './languages.ts';

type Catalogues = Readonly<Record<Language, Node>>;
type Overrides = Readonly<Record<string, string>>;

const findNode = (tree: Node, key: string): Node | undefined => {
  let node: Node | undefined = tree;
  for (const name of key.split('.')) {
    if (typeof node !== 'object' || !Object.hasOwn(node, name)) return undefined;
    node = (node as Readonly<Record<string, Node | undefined>>)[name];
  }
  return node;
};

const pluralForm = (node: Node | undefined, count: string | number): string | undefined => {
  if (typeof node !== 'object' || Array.isArray(node)) return undefined;
  const forms = node as Readonly<Record<string, Node | undefined>>;
  const form = count === 0 ? (forms.zero ?? forms.other) : count === 1 ? forms.one : forms.other;
  return typeof form === 'string' ? form : undefined;
};

export class Translator {
  locale: Language = DefaultLanguage;

  private provider: Overrides | undefined;
  private mode: 'plain' | 'override' | 'reflect' = 'plain';
  private readonly catalogues: Catalogues;

  constructor(catalogues: Catalogues) {
    this.catalogues = catalogues;
  }

  /**
   * Returns the text of a key with its placeholders filled. `count` also selects the plural form.
   * For the key of a group, returns the whole group. Texts that its translation lacks stay missing.
   */
  t = <Key extends MessageKey, Options extends Values | undefined = undefined>(
    key: Key,
    options?: Options,
  ): Message<Key, Options> =>
    (this.lookUp(key, options) ?? `[no ${this.locale} text for ${key}]`) as Message<Key, Options>;

  ta = this.t;

  /** For keys that are built at run time. Returns `undefined` if there is no text. */
  textAt = (key: string): string | undefined => {
    const text = this.lookUp(key);
    return typeof text === 'string' ? text : undefined;
  };

  /** Returns the text in every language, to compare it with a stored text in any of them. */
  inAllLanguages = (key: MessageKey): (Node | undefined)[] =>
    (Object.keys(this.catalogues) as Language[]).map((language) => this.lookUp(key, {}, language));

  /** Returns a group like `t`, but looks up each text by its own key, so that overrides apply. */
  textsAt = <Key extends MessageKey>(key: Key): Message<Key> => {
    const node =
      findNode(this.catalogues[this.locale], key) ??
      findNode(this.catalogues[DefaultLanguage], key);
    return this.lookUpEach(key, node) as Message<Key>;
  };

  /** Sets texts that override the catalogue, by keys such as `i18n.en.ok`. */
  setProvider(overrides: Overrides) {
    this.provider = overrides;
    this.mode = 'override';
  }

  /** Shows keys instead of texts. */
  setReflectMode(isOn: boolean) {
    this.mode = isOn ? 'reflect' : 'override';
  }

  private lookUpEach(key: string, node: Node | undefined): Node | undefined {
    if (typeof node !== 'object') return this.lookUp(key);
    const lookUpInner = (name: string | number, inner: Node | undefined) =>
      this.lookUpEach(`${key}.${name}`, inner);
    if (Array.isArray(node)) return node.map((item, index) => lookUpInner(index, item)) as Node[];
    return Object.fromEntries(
      Object.entries(node).map(([name, inner]) => [name, lookUpInner(name, inner)]),
    );
  }

  private lookUp(key: string, options: Values = {}, locale = this.locale): Node | undefined {
    const overrideKey = `i18n.${locale}.${key}`;
    if (this.mode === 'reflect') return overrideKey;
    if (this.mode === 'override' && this.provider && Object.hasOwn(this.provider, overrideKey)) {
      const text = this.provider[overrideKey];
      if (text) return interpolate(text, options);
    }

    const translatedNode = findNode(this.catalogues[locale], key);
    const englishNode = findNode(this.catalogues[DefaultLanguage], key);
    const node = translatedNode ?? englishNode;
    if (node === undefined) return undefined;
    if (typeof node === 'string') return interpolate(node, options);
    if (Array.isArray(node)) {
      return node.map((item) => (typeof item === 'string' ? interpolate(item, options) : item));
    }
    if (options.count === undefined || options.count === null) return node;
    const form =
      pluralForm(translatedNode, options.count) ?? pluralForm(englishNode, options.count);
    return form && interpolate(form, options);
  }
}
