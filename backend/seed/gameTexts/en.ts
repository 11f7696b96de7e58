/**
 * Holds the parents' texts for eighteen games in English and fixes the shape that the other
 * languages follow. GameTexts says which four strings a game needs, and `en` gives them for each
 * game under its key. The keys matter beyond this table: es.ts, fr.ts and tr.ts take their key
 * type from `en`, and index.ts turns the same keys into GameName, which games.ts uses to check its
 * names. A new game therefore starts with a key here, and the type check then fails until the
 * translations have it too. There is no logic, just constant data read by key.
 */
export interface GameTexts {
  /**
   * Whole sentences spoken to the parent, who is "you" while the player is "your child". The line
   * spoken to the child is kept apart, as `summary` in games.ts.
   */
  description: string;
  /**
   * What the child gets to know, as a short phrase without a final full stop. Some phrases carry a
   * number, such as eight colours, which must agree with the game.
   */
  knowledge: string;
  /**
   * What the child does in its head, in the same short form, so that the three phrases can stand
   * side by side.
   */
  thinking: string;
  /**
   * What the body does. Games with the same gesture share the wording: sorting shapes, matching
   * shadows and opposites all say "Dragging with one finger", so change such a phrase in all of
   * them together.
   */
  physical: string;
}

/**
 * `satisfies` checks every entry against GameTexts but keeps the exact keys in the type. With an
 * annotation of Record<string, GameTexts> instead, `keyof typeof en` would widen to string, and
 * neither a missing translation nor a misspelt game name would be noticed. Keys with a hyphen need
 * quotes, the others do not. Some sentences promise what games.ts sets up: "You choose which words
 * are practised" relies on the `words` of first-words, and "Numbers up to ten" matches the highest
 * choice of the `highest` option of counting, which is '10'.
 */
export const en = {
  'shapes-sorting': {
    description:
      'Circles, squares and triangles each have a home. Your child drags every shape to the place where it fits. There is no clock, and a shape that does not fit simply slides back.',
    knowledge: 'Names of simple shapes',
    thinking: 'Comparing and sorting',
    physical: 'Dragging with one finger',
  },
  colours: {
    description:
      'Paint pots wait for their colour. Your child hears the name of a colour, finds it and fills a picture with it. The pictures are simple, with wide areas and clear outlines.',
    knowledge: 'Names of eight colours',
    thinking: 'Telling colours apart',
    physical: 'Tapping a chosen place',
  },
  'animal-sounds': {
    description:
      'Who says moo? Animals hide on the farm and make themselves heard. Your child listens and taps the animal that made the sound.',
    knowledge: 'Animals and their sounds',
    thinking: 'Listening closely',
    physical: 'Tapping at the right moment',
  },
  'first-words': {
    description:
      'Things from home and garden, one at a time. Your child sees a picture, hears its word and finds it again among others. You choose which words are practised.',
    knowledge: 'Words for everyday things',
    thinking: 'Joining a word to a picture',
    physical: 'Pointing',
  },
  emotions: {
    description:
      'Happy, sad, angry or surprised? Friendly faces show a feeling, and a short scene tells why. Your child picks the face that fits.',
    knowledge: 'Names of six feelings',
    thinking: 'Reading a face',
    physical: 'Making the same face',
  },
  counting: {
    description:
      'One apple, two apples, three. Your child puts fruit into a basket while a voice counts along, and then finds the number that fits.',
    knowledge: 'Numbers up to ten',
    thinking: 'Counting one by one',
    physical: 'Moving things in order',
  },
  puzzles: {
    description:
      'Big pieces that click into place. The finished picture stays faintly visible underneath, so that your child always knows where to go next.',
    knowledge: 'Parts of a picture',
    thinking: 'Seeing the whole in its parts',
    physical: 'Placing things exactly',
  },
  'tooth-brushing': {
    description:
      'A small friend needs help at the sink. Step by step your child opens the tube, brushes every side and rinses, always in the same order as at home.',
    knowledge: 'The steps of brushing teeth',
    thinking: 'Keeping an order',
    physical: 'Moving in small circles',
  },
  'matching-shadows': {
    description:
      'Every thing has a shadow, but which one? Your child brings the pictures and their shadows together.',
    knowledge: 'Outlines of familiar things',
    thinking: 'Recognising a thing by its outline',
    physical: 'Dragging with one finger',
  },
  music: {
    description:
      'A xylophone, a drum and a bell. Your child plays freely or follows the lights to a well-known tune. Nothing can sound wrong.',
    knowledge: 'Sounds of instruments',
    thinking: 'Following a pattern',
    physical: 'Tapping in time',
  },
  bubbles: {
    description:
      'Soft bubbles rise, and each tap lets one burst. A quiet game to arrive, to take a breath and to practise looking and touching together.',
    knowledge: 'Big and small',
    thinking: 'Following a moving thing',
    physical: 'Looking and tapping together',
  },
  memory: {
    description:
      'Turn over two cards and find the pair. The game begins with very few cards and adds more only when it goes well.',
    knowledge: 'Same and different',
    thinking: 'Remembering a place',
    physical: 'Turning cards with a tap',
  },
  letters: {
    description:
      'Letters to touch and trace. Each one says its sound and brings along a thing that begins with it.',
    knowledge: 'Letters and their sounds',
    thinking: 'Joining a sign to a sound',
    physical: 'Tracing a line',
  },
  'daily-routine': {
    description:
      'Wake up, get dressed, have breakfast. Your child puts the pictures of a day in order. It helps to play it together and to talk about your own day.',
    knowledge: 'Parts of the day',
    thinking: 'What comes first and what comes next',
    physical: 'Putting cards in a row',
  },
  opposites: {
    description:
      'Big and small, hot and cold, full and empty. Pictures come in pairs that tell one another apart, and a voice names them both.',
    knowledge: 'Words that describe',
    thinking: 'Seeing what differs',
    physical: 'Dragging with one finger',
  },
  'first-touch': {
    description:
      'The very first game. A ball wants to be touched, a chick wants to be brought to its friend, and bubbles want to pop. After this your child knows everything that the other games ask for.',
    knowledge: 'How games on a screen work',
    thinking: 'Seeing what a touch does',
    physical: 'Touching and dragging',
  },
  'talking-board': {
    description:
      'Opens the communication boards. With pictures that speak, your child can tell you what it wants, what it sees and how it feels.',
    knowledge: 'Words for what one wants to say',
    thinking: 'Choosing a picture for a thought',
    physical: 'Pointing',
  },
  'make-a-face': {
    description: 'A friend makes a face, and your child makes it too.',
    knowledge: 'How feelings look',
    thinking: 'Comparing oneself with another',
    physical: 'Moving the face on purpose',
  },
} satisfies Record<string, GameTexts>;
