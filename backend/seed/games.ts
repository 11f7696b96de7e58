/*
 * Defines the catalogue of games as constant data and derives two things from it: a lookup from
 * name to id and the list of games for the learning path. Small constants and functions build the
 * settings that several games have in common, and the array uses them while the module loads. They
 * therefore have to stand above `games`, because reading a `const` before its line has run throws
 * a ReferenceError. All imports are types, so the module needs no other one at run time. The
 * longer texts for parents are kept in gameTexts and belong to a game through its `name`.
 */
import type { Language } from '#i18n/languages.ts';
import type { GameOption } from '#messages/generated/apipb/game.ts';
import type { Init } from '#messages/message.ts';
import type { GameName } from './gameTexts/index.ts';

/**
 * The short texts of a game in one language. They are separate from GameTexts, which describes the
 * same game to parents at greater length.
 */
interface Texts {
  /**
   * The title as people read it, such as "Little Band". It may change freely, because lookups use
   * the `name` of SeedGame, here 'music', and not this one.
   */
  name: string;
  /**
   * One line spoken to the child, in the familiar form and without a final full stop.
   */
  summary: string;
}

/**
 * One game of the catalogue. Optional fields are simply left out when they do not apply, as with
 * `hasGallery`, which only colours sets. `tags` is required, however, so a game without tags has
 * to say so with an empty array.
 */
export interface SeedGame {
  /** The first eight hexadecimal digits are the creation time in seconds. */
  id: string;
  /**
   * The stable key of the game, and also its key in gameTexts. Its type allows only names that
   * exist in en.ts, so add the texts there before the game here. Two games must not have the same
   * name, because gameIdOf would find just the first of them.
   */
  name: GameName;
  /**
   * Each game counts its own versions. This is text, so compare the parts as numbers: as plain
   * strings, '1.10.0' would sort before '1.9.2'.
   */
  version: string;
  /**
   * Exactly one per game, unlike `tags`. It is an ordinary string, so the compiler does not notice
   * a value that no other game uses; copy the spelling from an existing entry.
   */
  category: string;
  /**
   * Also a single value, and independent of `category`: shapes-sorting and opposites share
   * 'concept-formation' although they are in different categories.
   */
  skillSet: string;
  /** The result of the developmental test raises or lowers the weight of games with certain tags. */
  tags: string[];
  /** Like `tags`, but for the toddlers' test, which asks about the child's interests. */
  interests?: string[];
  /**
   * The greater the weight, the more often the game is chosen for the learning path. Games without
   * a weight are never on it.
   */
  weight?: number;
  /**
   * A title and a summary for each language. Because the record is keyed by Language, adding a
   * language there makes every game fail the type check until it is translated.
   */
  texts: Record<Language, Texts>;
  /** Game settings by id. Their titles are in `optionTexts`. */
  options?: Record<string, Init<GameOption>>;
  /** Whether the game saves the child's drawings. */
  hasGallery?: boolean;
  /** Words that parents can switch on and off one by one. */
  words?: string[];
  /** Labels that change how the app treats this game, besides those that every game has. */
  labels?: Record<string, string>;
}

/**
 * Defaults are written as text whatever the type is, so this is 'true' and not true, and the
 * number of seconds below is '7'. Games put these constants into `options` by shorthand, which
 * makes the name of the constant the id of the setting: renaming `spokenHelp` would rename the
 * setting in eight games. The same object is shared by all of them, so a change made to it through
 * one game would show in the others.
 */
const spokenHelp = { type: 'boolean', default: 'true' };
/** Seconds without a touch after which the game shows a hint. */
const hintAfter = { type: 'integer', default: '7' };
/**
 * Builds a setting with a fixed list of choices. The default comes first and must be repeated
 * among the values, because it is not added to `enum` by itself. So oneOf('3', '2', '3', '4', '5')
 * gives the default '3' and the choices '2' to '5', in the order written. Without the second '3'
 * the default would not be among the choices, and the types would not notice. Numbers are passed
 * as strings here too, since the type of the setting is 'string'.
 */
const oneOf = (defaultValue: string, ...values: string[]) => ({
  type: 'string',
  default: defaultValue,
  enum: values,
});
/**
 * Builds one picture of a story as a setting. `parentId` has to be the id of a category in the
 * same game's `options`; it is an ordinary string, so a misspelling passes the type check. `index`
 * starts at 0 and counts within that category, not across the game: in daily-routine both
 * 'wake-up' and 'bath' have 0, one under 'morning' and the other under 'evening'. scene('morning',
 * 1, 'get-dressed') yields the image 'words/get-dressed.png' and the place { parentId: 'morning',
 * index: 1 }. Pass the image name without folder or ending, as both are added here.
 */
const scene = (parentId: string, index: number, image: string) => ({
  type: 'scene',
  image: `words/${image}.png`,
  scene: { parentId, index },
});
/**
 * Builds the group that scenes point to. It has no `parentId`, and its `index` orders the groups
 * among themselves, so 'morning' with 0 comes before 'evening' with 1. The id that scenes refer to
 * is not stored inside: it is the key under which the result is placed in `options`. Renaming that
 * key means changing the first argument of each of its scenes as well.
 */
const sceneCategory = (index: number, image: string) => ({
  type: 'category',
  image: `words/${image}.png`,
  scene: { index },
});

/**
 * Each name from en.ts occurs once, but the compiler does not ensure this: an array may lack a
 * game or hold it twice without a type error. The position says nothing about age either, since
 * the last three ids begin with 66 and are thus older than the first one, which begins with 67.
 * Those three games have no weight and no tags, and carry `labels` instead. The other fifteen have
 * weights from 85 for letters to 125 for first-words. When adding a game, give it an id of its own
 * with 24 hexadecimal digits, like the rest.
 */
export const games: SeedGame[] = [
  {
    id: '67a1c2008f3b5d1e9c4a7001',
    name: 'shapes-sorting',
    version: '1.4.0',
    category: 'basic-skills',
    skillSet: 'concept-formation',
    tags: ['cognitive', 'puzzle'],
    interests: ['core', 'geometric', 'puzzle'],
    weight: 120,
    texts: {
      en: { name: 'Sort the Shapes', summary: 'Find the right home for every shape' },
      tr: { name: 'Şekilleri Ayır', summary: 'Her şekil için doğru yeri bul' },
      fr: { name: 'Trier les formes', summary: 'Trouve la place de chaque forme' },
      de: { name: 'Formen sortieren', summary: 'Finde für jede Form den richtigen Platz' },
      es: { name: 'Ordena las formas', summary: 'Encuentra el lugar de cada forma' },
    },
    options: {
      spokenHelp,
      shapes: oneOf('3', '2', '3', '4', '5'),
      hintAfter,
    },
  },
  {
    id: '67a8f4108f3b5d1e9c4a7002',
    name: 'colours',
    version: '1.2.1',
    category: 'basic-skills',
    skillSet: 'perceptual-intelligence',
    tags: ['cognitive', 'adjective'],
    interests: ['core'],
    weight: 115,
    texts: {
      en: { name: 'Colour Pots', summary: 'Hear a colour, find it and paint' },
      tr: { name: 'Renk Kutuları', summary: 'Rengi duy, bul ve boya' },
      fr: { name: 'Pots de couleur', summary: 'Écoute la couleur, trouve-la et peins' },
      de: { name: 'Farbtöpfe', summary: 'Farbe hören, finden und malen' },
      es: { name: 'Botes de color', summary: 'Escucha el color, búscalo y pinta' },
    },
    options: { spokenHelp },
    hasGallery: true,
  },
  {
    id: '67b29a308f3b5d1e9c4a7003',
    name: 'animal-sounds',
    version: '2.0.0',
    category: 'vocabulary',
    skillSet: 'perceptual-intelligence',
    tags: ['stories', 'music'],
    interests: ['sounds'],
    weight: 110,
    texts: {
      en: { name: 'Animal Sounds', summary: 'Listen and find the animal' },
      tr: { name: 'Hayvan Sesleri', summary: 'Dinle ve hayvanı bul' },
      fr: { name: 'Cris des animaux', summary: "Écoute et trouve l'animal" },
      de: { name: 'Tierstimmen', summary: 'Hör zu und finde das Tier' },
      es: { name: 'Sonidos de animales', summary: 'Escucha y encuentra al animal' },
    },
    options: {
      loudness: {
        type: 'string',
        default: 'soft',
        enum: ['soft', 'normal'],
      },
    },
  },
  {
    id: '67c05e208f3b5d1e9c4a7004',
    name: 'first-words',
    version: '3.1.0',
    category: 'vocabulary',
    skillSet: 'verbal-fluency',
    tags: ['literate1', 'video-modeling'],
    interests: ['communication'],
    weight: 125,
    texts: {
      en: { name: 'First Words', summary: 'See it, hear it, find it' },
      tr: { name: 'İlk Kelimeler', summary: 'Gör, duy, bul' },
      fr: { name: 'Premiers mots', summary: 'Vois, écoute, trouve' },
      de: { name: 'Erste Wörter', summary: 'Sehen, hören, finden' },
      es: { name: 'Primeras palabras', summary: 'Mira, escucha, encuentra' },
    },
    options: { spokenHelp },
    words: ['apple', 'ball', 'book', 'car', 'cat', 'cup', 'house', 'tree'],
  },
  {
    id: '67ce11408f3b5d1e9c4a7005',
    name: 'emotions',
    version: '1.6.0',
    category: 'daily-life',
    skillSet: 'imitating-skills',
    tags: ['emotional', 'video-modeling'],
    interests: ['video-modelling'],
    weight: 105,
    texts: {
      en: { name: 'How Do I Feel?', summary: 'Find the face that fits the feeling' },
      tr: { name: 'Nasıl Hissediyorum?', summary: 'Duyguya uyan yüzü bul' },
      fr: { name: 'Comment je me sens ?', summary: 'Trouve le visage qui va avec le sentiment' },
      de: { name: 'Wie fühle ich mich?', summary: 'Finde das Gesicht zum Gefühl' },
      es: { name: '¿Cómo me siento?', summary: 'Encuentra la cara de cada emoción' },
    },
    options: { spokenHelp },
  },
  {
    id: '67dd3c508f3b5d1e9c4a7006',
    name: 'counting',
    version: '2.2.0',
    category: 'numbers-letters',
    skillSet: 'quantitative-reasoning',
    tags: ['numbers1', 'numbers2'],
    interests: ['math'],
    weight: 100,
    texts: {
      en: { name: 'Count with Me', summary: 'Fill the basket and count along' },
      tr: { name: 'Benimle Say', summary: 'Sepeti doldur ve birlikte say' },
      fr: { name: 'Compte avec moi', summary: 'Remplis le panier en comptant' },
      de: { name: 'Zähl mit mir', summary: 'Fülle den Korb und zähle mit' },
      es: { name: 'Cuenta conmigo', summary: 'Llena la cesta y cuenta' },
    },
    options: {
      highest: oneOf('5', '3', '5', '7', '10'),
      spokenHelp,
    },
  },
  {
    id: '67ec8a608f3b5d1e9c4a7007',
    name: 'puzzles',
    version: '1.9.2',
    category: 'attention-memory',
    skillSet: 'holistic-reasoning',
    tags: ['puzzle', 'jigsaw'],
    interests: ['puzzle', 'jigsaw'],
    weight: 110,
    texts: {
      en: { name: 'Picture Puzzles', summary: 'Put the picture together' },
      tr: { name: 'Resimli Yapboz', summary: 'Resmi tamamla' },
      fr: { name: 'Puzzles en images', summary: "Reconstitue l'image" },
      de: { name: 'Bilderpuzzle', summary: 'Setze das Bild zusammen' },
      es: { name: 'Puzles de imágenes', summary: 'Completa la imagen' },
    },
    options: {
      pieces: oneOf('4', '2', '4', '6', '9'),
      hintAfter,
    },
  },
  {
    id: '67fb02708f3b5d1e9c4a7008',
    name: 'tooth-brushing',
    version: '1.1.0',
    category: 'daily-life',
    skillSet: 'imitating-skills',
    tags: ['daily1', 'video-modeling'],
    weight: 105,
    texts: {
      en: { name: 'Brush Your Teeth', summary: 'Help a friend brush, step by step' },
      tr: { name: 'Dişlerini Fırçala', summary: 'Arkadaşına adım adım yardım et' },
      fr: { name: 'Brosse-toi les dents', summary: 'Aide un ami, étape par étape' },
      de: { name: 'Zähne putzen', summary: 'Hilf einem Freund, Schritt für Schritt' },
      es: { name: 'A lavarse los dientes', summary: 'Ayuda a un amigo, paso a paso' },
    },
    options: { spokenHelp },
  },
  {
    id: '680b7e808f3b5d1e9c4a7009',
    name: 'matching-shadows',
    version: '1.3.0',
    category: 'basic-skills',
    skillSet: 'symbolic-epresentation',
    tags: ['cognitive', 'higherorder1'],
    interests: ['core', 'geometric'],
    weight: 95,
    texts: {
      en: { name: 'Whose Shadow?', summary: 'Bring things and shadows together' },
      tr: { name: 'Kimin Gölgesi?', summary: 'Nesneleri gölgeleriyle eşleştir' },
      fr: { name: 'À qui est cette ombre ?', summary: 'Réunis les objets et leurs ombres' },
      de: { name: 'Wessen Schatten?', summary: 'Bring Dinge und Schatten zusammen' },
      es: { name: '¿De quién es la sombra?', summary: 'Une las cosas con su sombra' },
    },
  },
  {
    id: '681cf5908f3b5d1e9c4a700a',
    name: 'music',
    version: '2.4.0',
    category: 'music',
    skillSet: 'productive-skills',
    tags: ['music', 'daily2'],
    interests: ['music', 'sounds'],
    weight: 100,
    texts: {
      en: { name: 'Little Band', summary: 'Play freely or follow the lights' },
      tr: { name: 'Küçük Orkestra', summary: 'Serbestçe çal ya da ışıkları izle' },
      fr: { name: 'Petit orchestre', summary: 'Joue librement ou suis les lumières' },
      de: { name: 'Kleine Band', summary: 'Spiel frei oder folge den Lichtern' },
      es: { name: 'Pequeña banda', summary: 'Toca libremente o sigue las luces' },
    },
  },
  {
    id: '682e41a08f3b5d1e9c4a700b',
    name: 'bubbles',
    version: '1.0.4',
    category: 'attention-memory',
    skillSet: 'perceptual-intelligence',
    tags: ['daily2', 'emotional'],
    weight: 115,
    texts: {
      en: { name: 'Bubbles', summary: 'Watch them rise and let them pop' },
      tr: { name: 'Baloncuklar', summary: 'Yükselişlerini izle ve patlat' },
      fr: { name: 'Bulles', summary: 'Regarde-les monter et fais-les éclater' },
      de: { name: 'Seifenblasen', summary: 'Sieh sie steigen und lass sie platzen' },
      es: { name: 'Burbujas', summary: 'Míralas subir y hazlas estallar' },
    },
    options: {
      speed: {
        type: 'string',
        default: 'slow',
        enum: ['slow', 'medium', 'fast'],
      },
    },
  },
  {
    id: '6840b3b08f3b5d1e9c4a700c',
    name: 'memory',
    version: '1.5.0',
    category: 'attention-memory',
    skillSet: 'abstract-thinking',
    tags: ['cognitive', 'higherorder2'],
    interests: ['abstract-thinking'],
    weight: 90,
    texts: {
      en: { name: 'Find the Pair', summary: 'Two cards, one picture' },
      tr: { name: 'Eşini Bul', summary: 'İki kart, bir resim' },
      fr: { name: 'Trouve la paire', summary: 'Deux cartes, une image' },
      de: { name: 'Finde das Paar', summary: 'Zwei Karten, ein Bild' },
      es: { name: 'Encuentra la pareja', summary: 'Dos cartas, una imagen' },
    },
    options: {
      pairs: oneOf('3', '2', '3', '4', '6'),
    },
  },
  {
    id: '6851d9c08f3b5d1e9c4a700d',
    name: 'letters',
    version: '1.2.0',
    category: 'numbers-letters',
    skillSet: 'symbolic-epresentation',
    tags: ['literate1', 'literate2'],
    interests: ['reading'],
    weight: 85,
    texts: {
      en: { name: 'Letter Trail', summary: 'Trace a letter and hear its sound' },
      tr: { name: 'Harf Yolu', summary: 'Harfi çiz ve sesini duy' },
      fr: { name: 'Le chemin des lettres', summary: 'Trace une lettre et écoute-la' },
      de: { name: 'Buchstabenweg', summary: 'Fahre einen Buchstaben nach und höre ihn' },
      es: { name: 'Camino de letras', summary: 'Traza una letra y escucha su sonido' },
    },
    options: { spokenHelp },
  },
  {
    id: '6b19eb808f3b5d1e9c4a700e',
    name: 'daily-routine',
    version: '1.0.3',
    category: 'daily-life',
    skillSet: 'holistic-reasoning',
    tags: ['daily1', 'daily2', 'stories'],
    weight: 100,
    texts: {
      en: { name: 'My Day', summary: 'Put the pictures of the day in order' },
      tr: { name: 'Benim Günüm', summary: 'Günün resimlerini sıraya koy' },
      fr: { name: 'Ma journée', summary: "Mets les images de la journée dans l'ordre" },
      de: { name: 'Mein Tag', summary: 'Ordne die Bilder des Tages' },
      es: { name: 'Mi día', summary: 'Ordena las imágenes del día' },
    },
    options: {
      spokenHelp,
      morning: sceneCategory(0, 'sun'),
      evening: sceneCategory(1, 'moon'),
      wakeUp: scene('morning', 0, 'wake-up'),
      getDressed: scene('morning', 1, 'get-dressed'),
      breakfast: scene('morning', 2, 'breakfast'),
      bath: scene('evening', 0, 'bath'),
      bedtimeStory: scene('evening', 1, 'bedtime-story'),
      sleep: scene('evening', 2, 'sleep'),
    },
  },
  {
    id: '6b2477808f3b5d1e9c4a700f',
    name: 'opposites',
    version: '1.0.0',
    category: 'vocabulary',
    skillSet: 'concept-formation',
    tags: ['adjective', 'literate2'],
    interests: ['communication'],
    weight: 90,
    texts: {
      en: { name: 'Opposites', summary: 'Find the other half of the pair' },
      tr: { name: 'Zıtlıklar', summary: 'Çiftin diğer yarısını bul' },
      fr: { name: 'Les contraires', summary: "Trouve l'autre moitié de la paire" },
      de: { name: 'Gegensätze', summary: 'Finde die andere Hälfte des Paares' },
      es: { name: 'Opuestos', summary: 'Encuentra la otra mitad del par' },
    },
  },
  {
    id: '66a1c2008f3b5d1e9c4a7010',
    name: 'first-touch',
    version: '1.0.0',
    category: 'basic-skills',
    skillSet: 'imitating-skills',
    tags: [],
    texts: {
      en: { name: 'First Touches', summary: 'Touch, drag and pop: how to play' },
      tr: { name: 'İlk Dokunuşlar', summary: 'Dokun, sürükle, patlat: oyun böyle oynanır' },
      fr: { name: 'Premiers gestes', summary: 'Toucher, glisser, éclater : comment jouer' },
      de: { name: 'Erste Berührungen', summary: 'Tippen, ziehen, platzen lassen: So geht Spielen' },
      es: { name: 'Primeros toques', summary: 'Toca, arrastra y haz estallar: así se juega' },
    },
    labels: { 'no-settings': 'yes' },
  },
  {
    id: '66b3d4108f3b5d1e9c4a7011',
    name: 'talking-board',
    version: '1.0.0',
    category: 'vocabulary',
    skillSet: 'verbal-fluency',
    tags: [],
    texts: {
      en: { name: 'Talking Board', summary: 'Say it with pictures' },
      tr: { name: 'Konuşma Panosu', summary: 'Resimlerle söyle' },
      fr: { name: 'Tableau pour parler', summary: 'Dis-le avec des images' },
      de: { name: 'Sprechtafel', summary: 'Sag es mit Bildern' },
      es: { name: 'Tablero para hablar', summary: 'Dilo con imágenes' },
    },
    labels: { 'native-aac': 'yes', 'no-game-jump': 'yes' },
  },
  {
    id: '66c5e6208f3b5d1e9c4a7012',
    name: 'make-a-face',
    version: '1.0.0',
    category: 'daily-life',
    skillSet: 'imitating-skills',
    tags: [],
    texts: {
      en: { name: 'Make a Face', summary: 'Show the same feeling' },
      tr: { name: 'Yüzünü Göster', summary: 'Aynı duyguyu göster' },
      fr: { name: 'Fais une grimace', summary: 'Montre la même émotion' },
      de: { name: 'Mach ein Gesicht', summary: 'Zeig dasselbe Gefühl' },
      es: { name: 'Pon una cara', summary: 'Muestra la misma emoción' },
    },
    labels: { 'corvanta-emotions-ai-game': 'yes', 'no-game-jump': 'yes' },
  },
];

/**
 * Searches the catalogue from the start and returns the id of the first game with this key, so
 * 'music' gives '681cf5908f3b5d1e9c4a700a'. The comparison is exact and knows nothing of titles:
 * 'Music' and 'Little Band' both find nothing. In that case the result is an empty string rather
 * than undefined or an error, so a caller has to test for it before using it as an id. The
 * parameter is a string and not a GameName, which lets callers pass names they have not checked,
 * but also means that the compiler does not catch a misspelt one.
 */
export const gameIdOf = (name: string) => games.find((game) => game.name === name)?.id ?? '';

/**
 * Keeps the games whose weight is truthy, which drops those without a weight and would equally
 * drop a weight of 0. At present fifteen of the eighteen remain, in catalogue order and not sorted
 * by weight. The list is built once, when the module loads, so a game added to `games` later would
 * not appear in it. The array is new, but its entries are the same objects as in `games`. Their
 * type is still SeedGame, so `weight` stays optional for the compiler although it is set on each
 * entry here.
 */
export const learningGames = games.filter(({ weight }) => weight);
