import type { en } from './en/index.ts';

type Items = readonly object[];

type PathIn<T> = {
  [K in keyof T & string]:
    | K
    | (T[K] extends string
        ? never
        : T[K] extends readonly (infer Item)[]
          ? `${K}.${number}` | `${K}.${number}.${keyof Item & string}`
          : `${K}.${PathIn<T[K]>}`);
}[keyof T & string];

type NodeAt<T, Path extends string> = Path extends `${infer Name}.${infer Rest}`
  ? NodeAt<Member<T, Name>, Rest>
  : Member<T, Path>;

type Member<T, Name extends string> = T extends readonly (infer Item)[]
  ? Item
  : Name extends keyof T
    ? T[Name]
    : never;

/** Only Turkish has the nickname label. */
export type MessageKey = PathIn<typeof en> | 'options.accountScreen.childNickname';

/** A group of texts. Other languages than English may lack some of its lists. */
type Group<T> = T extends string
  ? string
  : T extends Items
    ? T
    : { readonly [K in keyof T]: T[K] extends Items ? T[K] | undefined : Group<T[K]> };

/** The type that `t` returns for a key: a text, or the record or list of a group. */
export type Message<Key extends MessageKey, Options = undefined> =
  Key extends PathIn<typeof en>
    ? NodeAt<typeof en, Key> extends infer Node
      ? Node extends { other: string }
        ? Options extends { count: string | number }
          ? string
          : Group<Node>
        : Group<Node>
      : never
    : string;

/**
 * A translation of one English file: it may lack texts, and may have one text where English has
 * plural forms.
 */
export type Translated<T> = T extends string
  ? string
  : T extends readonly (infer Item)[]
    ? readonly { [K in keyof Item]: string }[]
    : {
        readonly [K in keyof T]?:
          | Translated<T[K]>
          | (T[K] extends { other: string } ? string : never);
      };
