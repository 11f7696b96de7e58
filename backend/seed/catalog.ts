import type { Language } from '#i18n/languages.ts';
import {
  type Catalog,
  CatalogItemType,
  type Group,
  ViewStyle,
} from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { Init } from '#messages/message.ts';

type Text = Record<Language, string>;

const gameItems = (...names: string[]) => names.map((id) => ({ id, type: CatalogItemType.GAME }));
const categoryItems = (...names: string[]) =>
  names.map((id) => ({ id, type: CatalogItemType.CATEGORY }));
const inEveryLanguage = (text: string): Text => ({
  en: text,
  tr: text,
  fr: text,
  de: text,
  es: text,
});

const group = (title: Text, fields: Init<Group>): Init<Group> => ({
  title: { text: title },
  ...fields,
});

/** The home catalogue, from top to bottom. */
export function homeCatalog(imageUrl: (name: string) => string): Init<Catalog> {
  const groups = [
    group(
      {
        en: 'Game of the Week',
        tr: 'Haftanın Oyunu',
        fr: 'Le jeu de la semaine',
        de: 'Spiel der Woche',
        es: 'El juego de la semana',
      },
      { style: ViewStyle.SINGLE, items: gameItems('bubbles') },
    ),
    group(
      { en: 'New', tr: 'Yeni', fr: 'Nouveautés', de: 'Neu', es: 'Novedades' },
      {
        style: ViewStyle.HORIZONTAL_SCROLL,
        subtitle: {
          text: {
            en: 'Fresh from the workshop',
            tr: 'Atölyeden yeni çıktı',
            fr: "Tout juste sortis de l'atelier",
            de: 'Frisch aus der Werkstatt',
            es: 'Recién salidos del taller',
          },
        },
        items: gameItems(
          'opposites',
          'daily-routine',
          'letters',
          'memory',
          'matching-shadows',
          'music',
        ),
      },
    ),
    group(
      {
        en: 'For a Calm Moment',
        tr: 'Sakin Bir An İçin',
        fr: 'Pour un moment calme',
        de: 'Für einen ruhigen Moment',
        es: 'Para un momento tranquilo',
      },
      {
        style: ViewStyle.HUGE_HORIZONTAL_SCROLL,
        items: gameItems('music', 'colours', 'matching-shadows'),
      },
    ),
    group(
      {
        en: 'Words and Numbers',
        tr: 'Kelimeler ve Sayılar',
        fr: 'Mots et chiffres',
        de: 'Wörter und Zahlen',
        es: 'Palabras y números',
      },
      {
        style: ViewStyle.CATEGORY_GROUP,
        subtitle: {
          text: {
            en: 'First steps into talking, reading and counting',
            tr: 'Konuşmaya, okumaya ve saymaya ilk adımlar',
            fr: 'Premiers pas vers la parole, la lecture et le calcul',
            de: 'Erste Schritte ins Sprechen, Lesen und Zählen',
            es: 'Primeros pasos para hablar, leer y contar',
          },
        },
        thumbnail: { text: inEveryLanguage(imageUrl('words-and-numbers')) },
        extraText: [
          {
            text: {
              en: 'Play side by side and say out loud what you see. One or two words are plenty.',
              tr: 'Yan yana oynayın ve gördüğünüzü söyleyin. Bir iki kelime yeter.',
              fr: 'Jouez côte à côte et dites ce que vous voyez. Un ou deux mots suffisent.',
              de: 'Spielt nebeneinander und sagt, was ihr seht. Ein, zwei Wörter reichen.',
              es: 'Jugad juntos y decid lo que veis. Basta con una o dos palabras.',
            },
          },
        ],
        items: categoryItems('vocabulary', 'numbers-letters'),
      },
    ),
    group(
      {
        en: 'Every Day a Little',
        tr: 'Her Gün Biraz',
        fr: 'Un peu chaque jour',
        de: 'Jeden Tag ein wenig',
        es: 'Un poco cada día',
      },
      {
        style: ViewStyle.VERTICAL_LIST,
        annotations: { hasSearchBar: 'true' },
        items: gameItems(
          'puzzles',
          'shapes-sorting',
          'tooth-brushing',
          'animal-sounds',
          'counting',
        ),
      },
    ),
    group(
      {
        en: 'Through the Day',
        tr: 'Gün Boyunca',
        fr: 'Au fil de la journée',
        de: 'Durch den Tag',
        es: 'A lo largo del día',
      },
      { style: ViewStyle.SCENE_GAME, items: gameItems('daily-routine') },
    ),
    group(
      {
        en: 'Faces and Feelings',
        tr: 'Yüzler ve Duygular',
        fr: 'Visages et émotions',
        de: 'Gesichter und Gefühle',
        es: 'Caras y emociones',
      },
      {
        style: ViewStyle.HUGE_HORIZONTAL_SCROLL,
        items: gameItems('emotions', 'make-a-face'),
      },
    ),
    group(
      {
        en: 'Good to Begin With',
        tr: 'Başlangıç İçin',
        fr: 'Pour bien commencer',
        de: 'Gut für den Anfang',
        es: 'Para empezar',
      },
      {
        style: ViewStyle.HORIZONTAL_SCROLL,
        subtitle: {
          text: {
            en: 'Short, simple and never in a hurry',
            tr: 'Kısa, kolay ve hiç acelesi yok',
            fr: 'Courts, simples et jamais pressés',
            de: 'Kurz, einfach und nie in Eile',
            es: 'Cortos, sencillos y sin prisa',
          },
        },
        items: gameItems('first-touch', 'talking-board', 'shapes-sorting', 'bubbles'),
      },
    ),
  ];
  return { groups: groups.map((entry, index) => ({ ...entry, index })) };
}
