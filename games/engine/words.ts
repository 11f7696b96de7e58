import type { Language } from '#i18n/languages.ts';
import { gameStart, speak } from './runner.ts';

/** A text in English, Turkish, French, German and Spanish. */
export type Text = `${string}|${string}|${string}|${string}|${string}`;

/** Position of each language in a `Text`. */
const LANGUAGE_INDEX: Record<Language, number> = { en: 0, tr: 1, fr: 2, de: 3, es: 4 };

export function translate(text: Text) {
  const translations = text.split('|');
  return translations[LANGUAGE_INDEX[gameStart.language as Language]] ?? translations[0];
}

/** Names with articles, as in a question. The keys are the names of the pictures. */
export const thingNames = {
  apple: 'the apple|elma|la pomme|der Apfel|la manzana',
  ball: 'the ball|top|le ballon|der Ball|la pelota',
  book: 'the book|kitap|le livre|das Buch|el libro',
  car: 'the car|araba|la voiture|das Auto|el coche',
  cat: 'the cat|kedi|le chat|die Katze|el gato',
  cup: 'the cup|fincan|la tasse|die Tasse|la taza',
  duck: 'the duck|ördek|le canard|die Ente|el pato',
  house: 'the house|ev|la maison|das Haus|la casa',
  moon: 'the moon|ay|la lune|der Mond|la luna',
  shirt: 'the shirt|tişört|le tee-shirt|das Hemd|la camiseta',
  sun: 'the sun|güneş|le soleil|die Sonne|el sol',
  tree: 'the tree|ağaç|l’arbre|der Baum|el árbol',
  cow: 'the cow|inek|la vache|die Kuh|la vaca',
  dog: 'the dog|köpek|le chien|der Hund|el perro',
  pig: 'the pig|domuz|le cochon|das Schwein|el cerdo',
  sheep: 'the sheep|koyun|le mouton|das Schaf|la oveja',
  frog: 'the frog|kurbağa|la grenouille|der Frosch|la rana',
  chick: 'the chick|civciv|le poussin|das Küken|el pollito',
  elephant: 'the elephant|fil|l’éléphant|der Elefant|el elefante',
  mouse: 'the mouse|fare|la souris|die Maus|el ratón',
  butterfly: 'the butterfly|kelebek|le papillon|der Schmetterling|la mariposa',
  flower: 'the flower|çiçek|la fleur|die Blume|la flor',
  fish: 'the fish|balık|le poisson|der Fisch|el pez',
} satisfies Record<string, Text>;

export type Thing = keyof typeof thingNames;

/** Returns a thing's name in the child's language, without "the" in English. */
export const nameOf = (thing: Thing) => translate(thingNames[thing]).replace(/^the /, '');

/** Speaks a text in the child's language, with `inserted` in place of "{}". */
export const say = (text: Text, inserted = '') => speak(translate(text).replace('{}', inserted));

/** Speaks an instruction, unless the parent has switched spoken help off. */
export const sayHelp = async (text: Text, inserted?: string) => {
  if (gameStart.settings.spokenHelp !== false) await say(text, inserted);
};

export const askWhere = (thing: Thing) =>
  say(
    'Where is {}?|{} nerede?|Où est {} ?|Wo ist {}?|¿Dónde está {}?',
    translate(thingNames[thing]),
  );
