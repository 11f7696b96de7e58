import type { Language } from '#i18n/languages.ts';
import { speak, start } from './runner.ts';

/** One text in English, Turkish, French, German and Spanish. */
export type Text = `${string}|${string}|${string}|${string}|${string}`;

/** Where each stands in such a text. */
const PLACES: Record<Language, number> = { en: 0, tr: 1, fr: 2, de: 3, es: 4 };

export function inLanguage(text: Text) {
  const all = text.split('|');
  return all[PLACES[start.language as Language]] ?? all[0];
}

/** Things by the name of their picture, as they stand in a question. */
export const things = {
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

export type Thing = keyof typeof things;

/** A thing as one names it: English and Turkish do without an article. */
export const nameOf = (thing: Thing) => inLanguage(things[thing]).replace(/^the /, '');

/** Says a text; "{}" in it stands for `inserted`. */
export const say = (text: Text, inserted = '') => speak(inLanguage(text).replace('{}', inserted));

/** Says what to do, unless the parent wants no spoken help. */
export const help = async (text: Text, inserted?: string) => {
  if (start.settings.spokenHelp !== false) await say(text, inserted);
};

export const where = (thing: Thing) =>
  say('Where is {}?|{} nerede?|Où est {} ?|Wo ist {}?|¿Dónde está {}?', inLanguage(things[thing]));
