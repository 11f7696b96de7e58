/** Of the films: a tablet that lies shows the whole width, a phone the middle. */
export const filmSize = { width: 768, height: 480 };

/** Phones keep a film by its name: films that are made anew need another. */
export const filmOf = (id: string): string => `${id}-wide`;

export interface SeedExercise {
  id: string;
  title: string;
  /**
   * What is spoken: the sounds of the video's voice, syllables parted by "-". Without it the
   * exercise is a move of the mouth that nobody hears.
   */
  say?: string;
  /** The emoji of what the word names. */
  thing?: string;
}

export interface SeedExerciseCategory {
  id: string;
  title: string;
  /** Lines are parted by a backslash and an n. */
  description: string;
  primary: string;
  secondary: string;
  background: string;
  textColor: string;
  exercises: SeedExercise[];
}

const said = (id: string, title: string, say: string, thing?: string): SeedExercise => ({
  id,
  title,
  say,
  thing,
});
const move = (id: string, title: string): SeedExercise => ({ id, title });

/** In the order in which most children learn to speak: what the lips do is seen, so it comes first. */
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
      said('ma', 'Ma', 'm aa'),
      said('ba', 'Ba', 'b aa'),
      said('pa', 'Pa', 'p aa'),
      said('mama', 'Mama', 'm aa-m ax', 'woman'),
      said('papa', 'Papa', 'p aa-p ax', 'man'),
      said('boo', 'Boo', 'b uw', 'ghost'),
      said('bye-bye', 'Bye-bye', 'b ay-b ay', 'waving-hand'),
      said('pop', 'Pop', 'p aa p', 'balloon'),
      said('wow', 'Wow', 'w aw', 'wrapped-gift'),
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
      said('ah', 'Aah', 'aa'),
      said('ooh', 'Ooh', 'uw'),
      said('ee', 'Eee', 'iy'),
      said('oh', 'Oh', 'ow'),
      said('ay', 'Ay', 'ey'),
      said('uh-oh', 'Uh-oh', 'ah-ow'),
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
      said('da', 'Da', 'd aa'),
      said('na', 'Na', 'n aa'),
      said('ta', 'Ta', 't aa'),
      said('la', 'La', 'l aa'),
      said('dada', 'Dada', 'd aa-d ax'),
      said('no', 'No', 'n ow', 'cross-mark'),
      said('ta-da', 'Ta-da', 't ax-d aa', 'party-popper'),
      said('la-la', 'La-la', 'l aa-l aa', 'musical-note'),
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
      said('ga', 'Ga', 'g aa'),
      said('ka', 'Ka', 'k aa'),
      said('ha', 'Ha', 'hh aa'),
      said('go', 'Go', 'g ow', 'automobile'),
      said('key', 'Key', 'k iy', 'key'),
      said('ha-ha', 'Ha-ha', 'hh aa-hh aa'),
      said('cookie', 'Cookie', 'k uh-k iy', 'cookie'),
      said('egg', 'Egg', 'eh g', 'egg'),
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
      said('fff', 'Fff', 'f'),
      said('sss', 'Sss', 's'),
      said('shh', 'Shh', 'sh', 'sleeping-face'),
      said('zzz', 'Zzz', 'z'),
      said('see', 'See', 's iy'),
      said('shoe', 'Shoe', 'sh uw', 'running-shoe'),
      said('fish', 'Fish', 'f ih sh', 'tropical-fish'),
      said('zoo', 'Zoo', 'z uw', 'lion'),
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
      said('hi', 'Hi', 'hh ay', 'waving-hand'),
      said('up', 'Up', 'ah p', 'up-arrow'),
      said('more', 'More', 'm ao r', 'cookie'),
      said('eat', 'Eat', 'iy t', 'spoon'),
      said('milk', 'Milk', 'm ih l k', 'glass-of-milk'),
      said('yes', 'Yes', 'y eh s', 'check-mark-button'),
      said('open-word', 'Open', 'ow-p ax n'),
      said('help', 'Help', 'hh eh l p'),
      said('all-done', 'All done', 'ao l-d ah n'),
      said('thank-you', 'Thank you', 'th ae ng-k y uw', 'folded-hands'),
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
      said('moo', 'Moo', 'm uw', 'cow-face'),
      said('baa', 'Baa', 'b ae', 'ewe'),
      said('meow', 'Meow', 'm iy-aw', 'cat-face'),
      said('woof', 'Woof', 'w uh f', 'dog-face'),
      said('quack', 'Quack', 'k w ae k', 'duck'),
      said('oink', 'Oink', 'oy ng k', 'pig-face'),
      said('tweet', 'Tweet', 't w iy t', 'front-facing-baby-chick'),
      said('buzz', 'Buzz', 'b ah z', 'honeybee'),
      said('grrr', 'Grrr', 'g r er', 'bear'),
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
      said('ball', 'Ball', 'b ao l', 'soccer-ball'),
      said('apple', 'Apple', 'ae-p ax l', 'red-apple'),
      said('moon', 'Moon', 'm uw n', 'crescent-moon'),
      said('cup', 'Cup', 'k ah p', 'teacup-without-handle'),
      said('duck', 'Duck', 'd ah k', 'duck'),
      said('cat', 'Cat', 'k ae t', 'cat-face'),
      said('dog', 'Dog', 'd ao g', 'dog-face'),
      said('sun', 'Sun', 's ah n', 'sun'),
      said('book', 'Book', 'b uh k', 'open-book'),
      said('house', 'House', 'hh aw s', 'house'),
      said('car', 'Car', 'k aa r', 'automobile'),
      said('tree', 'Tree', 't r iy', 'deciduous-tree'),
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
      said('yellow', 'Yellow', 'y eh-l ow', 'lemon'),
      said('chair', 'Chair', 'ch eh r', 'chair'),
      said('juice', 'Juice', 'jh uw s', 'beverage-box'),
      said('ring', 'Ring', 'r ih ng', 'ring'),
      said('rabbit', 'Rabbit', 'r ae-b ax t', 'rabbit-face'),
      said('van', 'Van', 'v ae n', 'minibus'),
      said('green', 'Green', 'g r iy n', 'green-apple'),
      said('queen', 'Queen', 'k w iy n', 'crown'),
      said('thumb', 'Thumb', 'th ah m', 'thumbs-up'),
      said('three', 'Three', 'th r iy', 'keycap-3'),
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
      move('open-wide', 'Open wide'),
      move('big-smile', 'Big smile'),
      move('kiss', 'Kiss'),
      move('tongue-out', 'Tongue out'),
      move('tongue-up', 'Tongue up'),
      move('tongue-sideways', 'Tongue left and right'),
      move('full-cheeks', 'Balloon cheeks'),
      move('smile-and-kiss', 'Smile and kiss'),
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
      move('blow', 'Blow out the candle'),
      move('deep-breath', 'Deep breath'),
      move('yawn', 'Yawn'),
      said('hum', 'Hum', 'm'),
      said('sigh', 'Sigh', 'hh aa'),
    ],
  },
];

/** The path that every child begins with; each stage as its title, its text and its exercises. */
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
