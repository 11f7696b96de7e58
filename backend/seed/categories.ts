import type { Language } from '#i18n/languages.ts';

interface SeedCategory {
  name: string;
  color: string;
  /** Background of the category's page in child mode. */
  theme: string;
  titles: Record<Language, string>;
}

/** In the order of child mode's home page. */
export const categories: SeedCategory[] = [
  {
    name: 'basic-skills',
    color: '#00adfe',
    theme: 'basicSkills',
    titles: {
      en: 'Basic Skills',
      tr: 'Temel Beceriler',
      fr: 'Premiers pas',
      de: 'Grundlagen',
      es: 'Habilidades básicas',
    },
  },
  {
    name: 'vocabulary',
    color: '#ff9700',
    theme: 'vocabulary',
    titles: { en: 'Words', tr: 'Kelimeler', fr: 'Mots', de: 'Wörter', es: 'Palabras' },
  },
  {
    name: 'daily-life',
    color: '#49d769',
    theme: 'dailyLife',
    titles: {
      en: 'Daily Life',
      tr: 'Günlük Yaşam',
      fr: 'Vie quotidienne',
      de: 'Alltag',
      es: 'Vida diaria',
    },
  },
  {
    name: 'attention-memory',
    color: '#a550f0',
    theme: 'attentionMemory',
    titles: {
      en: 'Attention and Memory',
      tr: 'Dikkat ve Hafıza',
      fr: 'Attention et mémoire',
      de: 'Aufmerksamkeit',
      es: 'Atención y memoria',
    },
  },
  {
    name: 'numbers-letters',
    color: '#ff638e',
    theme: 'math',
    titles: {
      en: 'Numbers and Letters',
      tr: 'Sayılar ve Harfler',
      fr: 'Chiffres et lettres',
      de: 'Zahlen und Buchstaben',
      es: 'Números y letras',
    },
  },
  {
    name: 'music',
    color: '#14b8a6',
    theme: 'music',
    titles: { en: 'Music', tr: 'Müzik', fr: 'Musique', de: 'Musik', es: 'Música' },
  },
];
