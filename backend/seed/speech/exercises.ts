/** Size of the videos. Tablets in landscape show almost the full width, phones only the middle. */
export const videoSize = { width: 768, height: 480 };

/** Returns the name of an exercise's video. Change it for new videos: phones cache them by URL. */
export const videoNameOf = (id: string): string => `${id}-wide`;

export interface SeedExercise {
  id: string;
  title: string;
  /**
   * Phonemes that the video's voice speaks, with "-" between syllables. Missing for silent
   * movements of the mouth.
   */
  say?: string;
  /** Name of the emoji for the word. */
  thing?: string;
}

export interface SeedExerciseCategory {
  id: string;
  title: string;
  /** Lines are separated by the two characters "\n", not by a line break. */
  description: string;
  primary: string;
  secondary: string;
  background: string;
  textColor: string;
  exercises: SeedExercise[];
}

const spoken = (id: string, title: string, say: string, thing?: string): SeedExercise => ({
  id,
  title,
  say,
  thing,
});
const silent = (id: string, title: string): SeedExercise => ({ id, title });

/**
 * Sounds that most children learn early come first, such as lip sounds, which children can see. The
 * last categories practise movements of the mouth and breathing.
 */
export const exerciseCategories: SeedExerciseCategory[] = [
  {
    id: 'lips',
    title: 'Lip Sounds',
    description: 'Close your lips and let the sound pop out.\\nm, p, b and w',
    primary: '#ff7fa5',
    secondary: '#ffb3c7',
    background: '#fff0f5',
    textColor: '#b8305f',
    exercises: [
      spoken('ma', 'Ma', 'm aa'),
      spoken('ba', 'Ba', 'b aa'),
      spoken('pa', 'Pa', 'p aa'),
      spoken('mama', 'Mama', 'm aa-m ax', 'woman'),
      spoken('papa', 'Papa', 'p aa-p ax', 'man'),
      spoken('boo', 'Boo', 'b uw', 'ghost'),
      spoken('bye-bye', 'Bye-bye', 'b ay-b ay', 'waving-hand'),
      spoken('pop', 'Pop', 'p aa p', 'balloon'),
      spoken('wow', 'Wow', 'w aw', 'wrapped-gift'),
    ],
  },
  {
    id: 'open',
    title: 'Open Sounds',
    description: 'Open your mouth and sing.',
    primary: '#ff9d3c',
    secondary: '#ffd08a',
    background: '#fff6e8',
    textColor: '#a65300',
    exercises: [
      spoken('ah', 'Aah', 'aa'),
      spoken('ooh', 'Ooh', 'uw'),
      spoken('ee', 'Eee', 'iy'),
      spoken('oh', 'Oh', 'ow'),
      spoken('ay', 'Ay', 'ey'),
      spoken('uh-oh', 'Uh-oh', 'ah-ow'),
    ],
  },
  {
    id: 'tongue',
    title: 'Tongue Sounds',
    description: 'The tip of your tongue goes up behind your teeth.\\nd, t, n and l',
    primary: '#a78bfa',
    secondary: '#d3c4ff',
    background: '#f5f0ff',
    textColor: '#6439c6',
    exercises: [
      spoken('da', 'Da', 'd aa'),
      spoken('na', 'Na', 'n aa'),
      spoken('ta', 'Ta', 't aa'),
      spoken('la', 'La', 'l aa'),
      spoken('dada', 'Dada', 'd aa-d ax'),
      spoken('no', 'No', 'n ow', 'cross-mark'),
      spoken('ta-da', 'Ta-da', 't ax-d aa', 'party-popper'),
      spoken('la-la', 'La-la', 'l aa-l aa', 'musical-note'),
    ],
  },
  {
    id: 'throat',
    title: 'Throat Sounds',
    description: 'These sounds come from the back of your mouth.\\nk, g and h',
    primary: '#4cb8f5',
    secondary: '#a5dcff',
    background: '#eaf7ff',
    textColor: '#0b6aa3',
    exercises: [
      spoken('ga', 'Ga', 'g aa'),
      spoken('ka', 'Ka', 'k aa'),
      spoken('ha', 'Ha', 'hh aa'),
      spoken('go', 'Go', 'g ow', 'automobile'),
      spoken('key', 'Key', 'k iy', 'key'),
      spoken('ha-ha', 'Ha-ha', 'hh aa-hh aa'),
      spoken('cookie', 'Cookie', 'k uh-k iy', 'cookie'),
      spoken('egg', 'Egg', 'eh g', 'egg'),
    ],
  },
  {
    id: 'air',
    title: 'Air Sounds',
    description: 'Let the air hiss between your teeth.\\ns, sh, f and z',
    primary: '#3cc9b4',
    secondary: '#a3ecdf',
    background: '#e9fbf8',
    textColor: '#0a7565',
    exercises: [
      spoken('fff', 'Fff', 'f'),
      spoken('sss', 'Sss', 's'),
      spoken('shh', 'Shh', 'sh', 'sleeping-face'),
      spoken('zzz', 'Zzz', 'z'),
      spoken('see', 'See', 's iy'),
      spoken('shoe', 'Shoe', 'sh uw', 'running-shoe'),
      spoken('fish', 'Fish', 'f ih sh', 'tropical-fish'),
      spoken('zoo', 'Zoo', 'z uw', 'lion'),
    ],
  },
  {
    id: 'words',
    title: 'First Words',
    description: 'Small words that do a lot.',
    primary: '#5fca78',
    secondary: '#b7ecc0',
    background: '#eefbf0',
    textColor: '#1f7a37',
    exercises: [
      spoken('hi', 'Hi', 'hh ay', 'waving-hand'),
      spoken('up', 'Up', 'ah p', 'up-arrow'),
      spoken('more', 'More', 'm ao r', 'cookie'),
      spoken('eat', 'Eat', 'iy t', 'spoon'),
      spoken('milk', 'Milk', 'm ih l k', 'glass-of-milk'),
      spoken('yes', 'Yes', 'y eh s', 'check-mark-button'),
      spoken('open-word', 'Open', 'ow-p ax n'),
      spoken('help', 'Help', 'hh eh l p'),
      spoken('all-done', 'All done', 'ao l-d ah n'),
      spoken('thank-you', 'Thank you', 'th ae ng-k y uw', 'folded-hands'),
    ],
  },
  {
    id: 'animals',
    title: 'Animal Sounds',
    description: 'What do the animals say?',
    primary: '#f3b72f',
    secondary: '#ffe08a',
    background: '#fffae6',
    textColor: '#8a5f00',
    exercises: [
      spoken('moo', 'Moo', 'm uw', 'cow-face'),
      spoken('baa', 'Baa', 'b ae', 'ewe'),
      spoken('meow', 'Meow', 'm iy-aw', 'cat-face'),
      spoken('woof', 'Woof', 'w uh f', 'dog-face'),
      spoken('quack', 'Quack', 'k w ae k', 'duck'),
      spoken('oink', 'Oink', 'oy ng k', 'pig-face'),
      spoken('tweet', 'Tweet', 't w iy t', 'front-facing-baby-chick'),
      spoken('buzz', 'Buzz', 'b ah z', 'honeybee'),
      spoken('grrr', 'Grrr', 'g r er', 'bear'),
    ],
  },
  {
    id: 'things',
    title: 'Things Around Me',
    description: 'Look, what is it?',
    primary: '#ff8a65',
    secondary: '#ffc9b3',
    background: '#fff2ec',
    textColor: '#b0441f',
    exercises: [
      spoken('ball', 'Ball', 'b ao l', 'soccer-ball'),
      spoken('apple', 'Apple', 'ae-p ax l', 'red-apple'),
      spoken('moon', 'Moon', 'm uw n', 'crescent-moon'),
      spoken('cup', 'Cup', 'k ah p', 'teacup-without-handle'),
      spoken('duck', 'Duck', 'd ah k', 'duck'),
      spoken('cat', 'Cat', 'k ae t', 'cat-face'),
      spoken('dog', 'Dog', 'd ao g', 'dog-face'),
      spoken('sun', 'Sun', 's ah n', 'sun'),
      spoken('book', 'Book', 'b uh k', 'open-book'),
      spoken('house', 'House', 'hh aw s', 'house'),
      spoken('car', 'Car', 'k aa r', 'automobile'),
      spoken('tree', 'Tree', 't r iy', 'deciduous-tree'),
    ],
  },
  {
    id: 'tricky',
    title: 'Tricky Sounds',
    description: 'These take a little longer. Watch the tongue.\\nl, r, ch, j, v and th',
    primary: '#7c8cf8',
    secondary: '#c3cbff',
    background: '#f0f2ff',
    textColor: '#3a48c0',
    exercises: [
      spoken('yellow', 'Yellow', 'y eh-l ow', 'lemon'),
      spoken('chair', 'Chair', 'ch eh r', 'chair'),
      spoken('juice', 'Juice', 'jh uw s', 'beverage-box'),
      spoken('ring', 'Ring', 'r ih ng', 'ring'),
      spoken('rabbit', 'Rabbit', 'r ae-b ax t', 'rabbit-face'),
      spoken('van', 'Van', 'v ae n', 'minibus'),
      spoken('green', 'Green', 'g r iy n', 'green-apple'),
      spoken('queen', 'Queen', 'k w iy n', 'crown'),
      spoken('thumb', 'Thumb', 'th ah m', 'thumbs-up'),
      spoken('three', 'Three', 'th r iy', 'keycap-3'),
    ],
  },
  {
    id: 'mouth',
    title: 'Mouth Moves',
    description: 'No voice needed: do what the face does.',
    primary: '#f178b6',
    secondary: '#fcc1de',
    background: '#fff0f8',
    textColor: '#a82a70',
    exercises: [
      silent('open-wide', 'Open wide'),
      silent('big-smile', 'Big smile'),
      silent('kiss', 'Kiss'),
      silent('tongue-out', 'Tongue out'),
      silent('tongue-up', 'Tongue up'),
      silent('tongue-sideways', 'Tongue left and right'),
      silent('full-cheeks', 'Balloon cheeks'),
      silent('smile-and-kiss', 'Smile and kiss'),
    ],
  },
  {
    id: 'breath',
    title: 'Breath Play',
    description: 'Breathe in slowly, and out again.',
    primary: '#58c4dd',
    secondary: '#b4e8f4',
    background: '#ebf9fd',
    textColor: '#0c6c85',
    exercises: [
      silent('blow', 'Blow out the candle'),
      silent('deep-breath', 'Deep breath'),
      silent('yawn', 'Yawn'),
      spoken('hum', 'Hum', 'm'),
      spoken('sigh', 'Sigh', 'hh aa'),
    ],
  },
];

export const stages: [title: string, description: string, exercises: string[]][] = [
  ['Warm Up', 'Wake up your mouth.', ['open-wide', 'big-smile', 'kiss', 'blow']],
  ['Lips Together', 'm, p and b', ['ma', 'ba', 'pa', 'tongue-out', 'mama', 'hum']],
  ['Sing Along', 'Open your mouth and sing.', ['ah', 'ooh', 'smile-and-kiss', 'ee', 'oh', 'boo']],
  ['Tongue Up', 'd, t and n', ['da', 'na', 'tongue-up', 'ta', 'dada', 'no']],
  ['At the Farm', 'What do they say?', ['moo', 'baa', 'meow', 'woof', 'quack', 'full-cheeks']],
  ['First Words', 'Small words for every day', ['hi', 'up', 'more', 'eat', 'bye-bye', 'open-word']],
  ['Far Back', 'k, g and h', ['ga', 'ka', 'ha', 'yawn', 'go', 'key', 'cookie']],
  ['Hiss and Hush', 's, sh, f and z', ['sss', 'shh', 'fff', 'zzz', 'see', 'shoe', 'fish']],
  ['Look Around', 'Name what you see.', ['ball', 'cup', 'cat', 'dog', 'tongue-sideways', 'sun']],
  ['Longer Words', 'Every sound counts.', ['apple', 'house', 'milk', 'all-done', 'thank-you']],
  ['Tricky Tongue', 'l, ch, j and v', ['la', 'yellow', 'chair', 'juice', 'van', 'tree']],
  ['Star Speaker', 'r and th', ['ring', 'rabbit', 'green', 'queen', 'thumb', 'three']],
];
