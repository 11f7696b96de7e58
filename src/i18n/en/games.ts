export const games = {
  games: {
    action: { add: 'Add', open: 'Open', remove: 'Remove', view: 'View' },
    ingameMaterials: 'In-Game materials',
    notPlayedYet: 'Not played this game yet',
    similarGames: 'Similar Games',
    search: 'Search in games',
    overview: 'Overview',
    acquirements: 'Acquirements',
    gameDetail: { knowledge: '{{percentage}}% knowledge', noData: 'No Data' },
    home: { catalog: 'Catalog' },
    settings: 'Game Settings',
    drawings: "Child's Drawings",
    updating: 'Updating',
    failHeader: 'Failed',
    knowledge: 'Knowledge',
    physical: 'Physical',
    thinking: 'Thinking',
    gameCount: '{{count}} GAMES',
    gameCountSmall: '{{count}} games',
    skillSet: {
      'quantitative-reasoning': {
        title: 'Quantitative Reasoning',
        description:
          'Quantitative reasoning is about how many, how much and which is more. Children use it when they share out cookies or lay the table. These games practice counting, comparing and sorting by size, with things your child can see and move.',
      },
      'symbolic-epresentation': {
        title: 'Symbolic Representation',
        description:
          'Symbolic representation means knowing that a picture, a word or a sign can stand for a real thing. It is a basis of language, reading and pretend play. These games match pictures, letters, numbers and signs with what they mean.',
      },
      'concept-formation': {
        title: 'Concept Formation',
        description:
          'Forming a concept means seeing what things have in common: an apple and a banana are both fruit. It helps children put the world in order and learn new words. These games group, name and compare things from everyday life.',
      },
      'imitating-skills': {
        title: 'Imitating Skills',
        description:
          'Children learn a great deal by watching others and doing the same. Imitating supports speech, play and everyday routines. These games show a movement, a sound or a short task in small steps and invite your child to copy it.',
      },
      'productive-skills': {
        title: 'Productive Skills',
        description:
          'Productive skills are about making something: a drawing, a tune, a building or a story. They let children show what they think and feel. These games leave room to color, build and try things out, and there is no wrong answer.',
      },
      'perceptual-intelligence': {
        title: 'Perceptual Intelligence',
        description:
          'Perception is how children make sense of what they see and hear. It helps them find a toy in a full box or tell two sounds apart. These games train a careful eye and ear with shapes, colors, sounds and small differences.',
      },
      'holistic-reasoning': {
        title: 'Holistic Reasoning',
        description:
          'Holistic reasoning means seeing how single parts make up a whole. Children need it to finish a puzzle, understand a scene or follow a story. These games put pieces together, fill in what is missing and look at the full picture.',
      },
      'abstract-thinking': {
        title: 'Abstract Thinking',
        description:
          'Abstract thinking lets children work with ideas that they cannot touch, such as a rule, a pattern or what may happen next. It helps them solve new problems. These games continue patterns, find rules and link causes with results.',
      },
      'verbal-fluency': {
        title: 'Verbal Fluency',
        description:
          'Verbal fluency is finding the right words and using them with ease. It grows with every word that a child hears, understands and tries out. These games name things, play with sounds and bring words together, at a calm pace.',
      },
    },
  },
  gameSearchCard: { title: 'Looking for a Game?', subtitle: 'Try to search', button: 'Search' },
  child: {
    category_game_quantity: { one: '{{count}} Game', other: '{{count}} Games' },
    category_book_quantity: { one: '{{count}} Book', other: '{{count}} Books' },
  },
  provisioner: {
    level: 'Level',
    levelUp: 'Level Up',
    step: 'STEP',
    step4Title: 'Let’s play a demo.',
    step4Sub: 'This is an example of how the mechanics work.',
    step4Action: 'Play',
    step5Title: 'Go back to the category page',
    step5Sub: 'By tapping home button, you can go back to category page.',
    newBadgeOpened: 'New badge opened!',
    paused: 'Paused',
  },
};
