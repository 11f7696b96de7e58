import type { Node } from './catalogues.ts';
import { interpolate, type Values } from './interpolate.ts';
import type { Message, MessageKey } from './keys.ts';
import { DefaultLanguage, type Language } from './languages.ts';

type Catalogues = Readonly<Record<Language, Node>>;
type Overrides = Readonly<Record<string, string>>;

const find = (tree: Node, key: string): Node | undefined => {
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
   * The text for a key, its placeholders filled; `count` also chooses a plural form. A key that
   * names a group gives the group as it stands, never completed from English.
   */
  t = <Key extends MessageKey, Options extends Values | undefined = undefined>(
    key: Key,
    options?: Options,
  ): Message<Key, Options> =>
    (this.look(key, options) ?? `[no ${this.locale} text for ${key}]`) as Message<Key, Options>;

  ta = this.t;

  /** The text for a key that is put together while the app runs; nothing where there is none. */
  textAt = (key: string): string | undefined => {
    const text = this.look(key);
    return typeof text === 'string' ? text : undefined;
  };

  /** The text in every language: a stored one may come from any of them. */
  inAllLanguages = (key: MessageKey): (Node | undefined)[] =>
    (Object.keys(this.catalogues) as Language[]).map((language) => this.look(key, {}, language));

  /** A whole group as `t` gives it, but each of its texts looked up by its own key. */
  textsAt = <Key extends MessageKey>(key: Key): Message<Key> => {
    const node =
      find(this.catalogues[this.locale], key) ?? find(this.catalogues[DefaultLanguage], key);
    return this.lookUpEach(key, node) as Message<Key>;
  };

  /** Installs texts that go before the catalogue's, by "i18n." + language + "." + key. */
  setProvider(overrides: Overrides) {
    this.provider = overrides;
    this.mode = 'override';
  }

  /** Shows keys in the place of texts. */
  setReflectMode(on: boolean) {
    this.mode = on ? 'reflect' : 'override';
  }

  private lookUpEach(key: string, node: Node | undefined): Node | undefined {
    if (typeof node !== 'object') return this.look(key);
    const each = (name: string | number, inner: Node | undefined) =>
      this.lookUpEach(`${key}.${name}`, inner);
    if (Array.isArray(node)) return node.map((item, at) => each(at, item)) as Node[];
    return Object.fromEntries(
      Object.entries(node).map(([name, inner]) => [name, each(name, inner)]),
    );
  }

  private look(key: string, options: Values = {}, locale = this.locale): Node | undefined {
    const address = `i18n.${locale}.${key}`;
    if (this.mode === 'reflect') return address;
    if (this.mode === 'override' && this.provider && Object.hasOwn(this.provider, address)) {
      const text = this.provider[address];
      if (text) return interpolate(text, options);
    }

    const own = find(this.catalogues[locale], key);
    const english = find(this.catalogues[DefaultLanguage], key);
    const node = own ?? english;
    if (node === undefined) return undefined;
    if (typeof node === 'string') return interpolate(node, options);
    if (Array.isArray(node)) {
      return node.map((item) => (typeof item === 'string' ? interpolate(item, options) : item));
    }
    if (options.count === undefined || options.count === null) return node;
    const form = pluralForm(own, options.count) ?? pluralForm(english, options.count);
    return form && interpolate(form, options);
  }
}
