/*
 * Gathers the five languages into one table, read by language and then by game, as in
 * gameTexts.fr.music.
 */
import type { Language } from '#i18n/languages.ts';
import { de } from './de.ts';
import { en, type GameTexts } from './en.ts';
import { es } from './es.ts';
import { fr } from './fr.ts';
import { tr } from './tr.ts';

/**
 * A union of the English keys, so other names fail the type check.
 */
export type GameName = keyof typeof en;

/** Texts for parents on a game's page. */
export const gameTexts: Record<Language, Record<GameName, GameTexts>> = { en, tr, fr, de, es };
