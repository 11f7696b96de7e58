import type { Language } from '#i18n/languages.ts';

interface OptionTexts {
  title: string;
  description?: string;
  /** Names of the values that can be chosen; numbers need none. */
  choices?: Record<string, string>;
}

/** Titles of options and scenes, by language and option id. */
export const optionTexts: Record<Language, Record<string, OptionTexts>> = {
  en: {
    hintAfter: {
      title: 'Help after',
      description: 'A hand shows the way when nothing was touched for so long',
    },
    spokenHelp: { title: 'Spoken help', description: 'A calm voice says what to do' },
    shapes: { title: 'Number of shapes', description: 'How many shapes lie on the table' },
    loudness: { title: 'Loudness of the animals', choices: { soft: 'Soft', normal: 'Normal' } },
    highest: { title: 'Count up to', description: 'The highest number in the game' },
    pieces: { title: 'Number of pieces' },
    speed: {
      title: 'Speed of the bubbles',
      choices: { slow: 'Slow', medium: 'Medium', fast: 'Fast' },
    },
    pairs: { title: 'Number of pairs' },
    morning: { title: 'Morning' },
    evening: { title: 'Evening' },
    wakeUp: { title: 'Waking up' },
    getDressed: { title: 'Getting dressed' },
    breakfast: { title: 'Breakfast' },
    bath: { title: 'Bath time' },
    bedtimeStory: { title: 'A bedtime story' },
    sleep: { title: 'Good night' },
  },
  tr: {
    hintAfter: {
      title: 'Yardım süresi',
      description: 'Bu kadar süre dokunulmazsa bir el yolu gösterir',
    },
    spokenHelp: { title: 'Sesli yardım', description: 'Sakin bir ses ne yapılacağını söyler' },
    shapes: { title: 'Şekil sayısı', description: 'Masada kaç şekil duracağı' },
    loudness: { title: 'Hayvan seslerinin düzeyi', choices: { soft: 'Hafif', normal: 'Normal' } },
    highest: { title: 'Kaça kadar sayılsın', description: 'Oyundaki en büyük sayı' },
    pieces: { title: 'Parça sayısı' },
    speed: {
      title: 'Baloncukların hızı',
      choices: { slow: 'Yavaş', medium: 'Orta', fast: 'Hızlı' },
    },
    pairs: { title: 'Çift sayısı' },
    morning: { title: 'Sabah' },
    evening: { title: 'Akşam' },
    wakeUp: { title: 'Uyanma' },
    getDressed: { title: 'Giyinme' },
    breakfast: { title: 'Kahvaltı' },
    bath: { title: 'Banyo zamanı' },
    bedtimeStory: { title: 'Uyku öncesi masal' },
    sleep: { title: 'İyi geceler' },
  },
  fr: {
    hintAfter: {
      title: 'Aide après',
      description: "Une main montre quoi faire quand rien n'a été touché",
    },
    spokenHelp: { title: 'Aide parlée', description: 'Une voix calme dit quoi faire' },
    shapes: { title: 'Nombre de formes', description: 'Combien de formes sont sur la table' },
    loudness: { title: 'Volume des animaux', choices: { soft: 'Doux', normal: 'Normal' } },
    highest: { title: "Compter jusqu'à", description: 'Le plus grand nombre du jeu' },
    pieces: { title: 'Nombre de pièces' },
    speed: {
      title: 'Vitesse des bulles',
      choices: { slow: 'Lente', medium: 'Moyenne', fast: 'Rapide' },
    },
    pairs: { title: 'Nombre de paires' },
    morning: { title: 'Matin' },
    evening: { title: 'Soir' },
    wakeUp: { title: 'Le réveil' },
    getDressed: { title: "S'habiller" },
    breakfast: { title: 'Le petit-déjeuner' },
    bath: { title: 'Le bain' },
    bedtimeStory: { title: "L'histoire du soir" },
    sleep: { title: 'Bonne nuit' },
  },
  de: {
    hintAfter: {
      title: 'Hilfe nach',
      description: 'Eine Hand zeigt den Weg, wenn so lange nichts berührt wurde',
    },
    spokenHelp: {
      title: 'Gesprochene Hilfe',
      description: 'Eine ruhige Stimme sagt, was zu tun ist',
    },
    shapes: { title: 'Anzahl der Formen', description: 'Wie viele Formen auf dem Tisch liegen' },
    loudness: { title: 'Lautstärke der Tiere', choices: { soft: 'Leise', normal: 'Normal' } },
    highest: { title: 'Zählen bis', description: 'Die höchste Zahl im Spiel' },
    pieces: { title: 'Anzahl der Teile' },
    speed: {
      title: 'Tempo der Seifenblasen',
      choices: { slow: 'Langsam', medium: 'Mittel', fast: 'Schnell' },
    },
    pairs: { title: 'Anzahl der Paare' },
    morning: { title: 'Morgen' },
    evening: { title: 'Abend' },
    wakeUp: { title: 'Aufwachen' },
    getDressed: { title: 'Anziehen' },
    breakfast: { title: 'Frühstück' },
    bath: { title: 'Badezeit' },
    bedtimeStory: { title: 'Gutenachtgeschichte' },
    sleep: { title: 'Gute Nacht' },
  },
  es: {
    hintAfter: {
      title: 'Ayuda después de',
      description: 'Una mano muestra el camino si no se toca nada',
    },
    spokenHelp: { title: 'Ayuda hablada', description: 'Una voz tranquila dice qué hacer' },
    shapes: { title: 'Número de formas', description: 'Cuántas formas hay en la mesa' },
    loudness: { title: 'Volumen de los animales', choices: { soft: 'Suave', normal: 'Normal' } },
    highest: { title: 'Contar hasta', description: 'El número más alto del juego' },
    pieces: { title: 'Número de piezas' },
    speed: {
      title: 'Velocidad de las burbujas',
      choices: { slow: 'Lenta', medium: 'Media', fast: 'Rápida' },
    },
    pairs: { title: 'Número de parejas' },
    morning: { title: 'Mañana' },
    evening: { title: 'Noche' },
    wakeUp: { title: 'Despertarse' },
    getDressed: { title: 'Vestirse' },
    breakfast: { title: 'El desayuno' },
    bath: { title: 'La hora del baño' },
    bedtimeStory: { title: 'Un cuento antes de dormir' },
    sleep: { title: 'Buenas noches' },
  },
};

/** Titles of the words that parents can switch on and off, by language. */
export const words: Record<Language, Record<string, string>> = {
  en: {
    apple: 'Apple',
    ball: 'Ball',
    book: 'Book',
    car: 'Car',
    cat: 'Cat',
    cup: 'Cup',
    house: 'House',
    tree: 'Tree',
  },
  tr: {
    apple: 'Elma',
    ball: 'Top',
    book: 'Kitap',
    car: 'Araba',
    cat: 'Kedi',
    cup: 'Fincan',
    house: 'Ev',
    tree: 'Ağaç',
  },
  fr: {
    apple: 'Pomme',
    ball: 'Ballon',
    book: 'Livre',
    car: 'Voiture',
    cat: 'Chat',
    cup: 'Tasse',
    house: 'Maison',
    tree: 'Arbre',
  },
  de: {
    apple: 'Apfel',
    ball: 'Ball',
    book: 'Buch',
    car: 'Auto',
    cat: 'Katze',
    cup: 'Tasse',
    house: 'Haus',
    tree: 'Baum',
  },
  es: {
    apple: 'Manzana',
    ball: 'Pelota',
    book: 'Libro',
    car: 'Coche',
    cat: 'Gato',
    cup: 'Taza',
    house: 'Casa',
    tree: 'Árbol',
  },
};
