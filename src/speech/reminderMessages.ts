export interface ReminderMessage {
  title: string;
  body: string;
  /** A tap on the reminder opens this category or exercise, or else the app's first page. */
  categoryID?: string;
  exerciseID?: string;
}

/** The last message is used first. */
export const messages: readonly ReminderMessage[] = [
  {
    title: 'Time for a little practice 🎈',
    body: 'Five minutes with a mirror and a smile. Which sound comes first today?',
  },
  {
    title: 'Pop, pop, pop! 💋',
    body: 'Lips together, then let the sound pop out. Your child will love to watch you do it too.',
    categoryID: 'lips',
  },
  {
    title: 'Who says moo? 🐮',
    body: 'The cow is waiting for an answer. Can you moo together?',
    exerciseID: 'moo',
  },
  {
    title: 'A farm in your living room 🐑',
    body: 'Baa, oink, quack! Animal sounds are often the first words a child enjoys.',
    categoryID: 'animals',
  },
  {
    title: 'Wave and say it 👋',
    body: '"Bye-bye" is easier with a hand that waves along.',
    exerciseID: 'bye-bye',
  },
  {
    title: 'Where is your tongue? 👅',
    body: 'Up behind the teeth! Try da, ta and la in front of the camera.',
    categoryID: 'tongue',
  },
  {
    title: 'Ma, ma, mama 💛',
    body: 'The sound that parents never get tired of. Practice it together today.',
    exerciseID: 'mama',
  },
  {
    title: 'Small words, big steps 👣',
    body: '"More", "up" and "help" let your child ask for things. Pick one for today.',
    categoryID: 'words',
  },
  {
    title: 'Woof! 🐶',
    body: 'The dog has something to say. Answer it together.',
    exerciseID: 'woof',
  },
  {
    title: 'Sing one sound 🎶',
    body: 'Open your mouth wide and hold it as long as you can: aaah!',
    categoryID: 'open',
  },
  {
    title: 'More, please! 🍓',
    body: 'Practice the word now and use it at the table tonight.',
    exerciseID: 'more',
  },
  {
    title: 'Hiss like a snake 🐍',
    body: 'Sss, fff, shh: a few sounds need nothing but air. Shall we try?',
    categoryID: 'air',
  },
  {
    title: 'Roll the ball ⚽',
    body: 'Say "ball" each time it rolls to the other side. First watch how the mouth moves.',
    exerciseID: 'ball',
  },
  {
    title: 'Two minutes for your lips 😗',
    body: 'Ma, ba and pa are seen as well as heard. That is why they are a good start.',
    categoryID: 'lips',
  },
  {
    title: 'Practice makes brave 🌟',
    body: 'It does not have to be perfect. Every try counts, so cheer for each one.',
  },
  {
    title: 'What is in your kitchen? 🥄',
    body: 'Cup, apple, milk: practice a word, then go and find the thing.',
    categoryID: 'things',
  },
  {
    title: 'Quack along 🦆',
    body: 'A duck is best understood by those who speak its language.',
    exerciseID: 'quack',
  },
  {
    title: 'Which animal are you today? 🐱',
    body: 'Choose one and speak like it until dinner.',
    categoryID: 'animals',
  },
  {
    title: 'Uh-oh! 🙈',
    body: 'Something fell down? A good reason to practice "uh-oh" together.',
    exerciseID: 'uh-oh',
  },
  {
    title: 'A word for today 📖',
    body: 'Pick one first word and use it as often as you can.',
    categoryID: 'words',
  },
  {
    title: 'La la la 🎤',
    body: 'The tip of the tongue is dancing. Join in!',
    categoryID: 'tongue',
  },
  {
    title: 'Say hi 🙂',
    body: 'To the neighbor, to the cat, to the mirror. But practice first!',
    exerciseID: 'hi',
  },
  {
    title: 'Look around 🔍',
    body: 'How many things can you name together? Warm up with a few exercises.',
    categoryID: 'things',
  },
  {
    title: 'Aaah and oooh ✨',
    body: 'Long, open sounds are a lovely way to begin. Who has the longest breath?',
    categoryID: 'open',
  },
  {
    title: 'Your mirror is waiting 🪞',
    body: 'A few minutes of practice today make tomorrow easier.',
  },
];
