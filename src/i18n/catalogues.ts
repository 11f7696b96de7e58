import { de } from './de/index.ts';
import { en } from './en/index.ts';
import { es } from './es/index.ts';
import { fr } from './fr/index.ts';
import type { Language } from './languages.ts';
import { tr } from './tr/index.ts';

export type Node = string | readonly Node[] | { readonly [name: string]: Node | undefined };

export const catalogues: Readonly<Record<Language, Node>> = { en, tr, fr, de, es };
