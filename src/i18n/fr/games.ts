/*
 * Supplies the French text for the game catalogue, the descriptions of skills, the search card,
 * the quantity labels and the level and demo steps. The data is a single constant object; the
 * English module contributes only its type, so it is not loaded from here at run time. Most
 * entries are finished sentences or labels, while the quantity and percentage entries are
 * templates with {{...}} tokens that the caller's side has to fill. Skill texts come in pairs, a
 * short title and a longer description, stored under a hyphenated key.
 */
import type { games as en } from '../en/games.ts';
import type { Translated } from '../keys.ts';

/**
 * Two ways of counting sit side by side. The quantities under child have one and other forms, so 1
 * gives "1 jeu" and 4 gives "4 jeux"; gameCount and gameCountSmall have a single plural text and
 * differ only in capitals, so 1 would give "1 jeux" and they suit larger numbers. The knowledge
 * template already contains the percent sign, so the value is the bare number: 80 gives "80 % de
 * réussite". In skillSet the keys are identifiers and stay untranslated; only title and
 * description are French. Those descriptions use double quotes because French apostrophes would
 * end a single-quoted string.
 */
export const games: Translated<typeof en> = {
  games: {
    action: { add: 'Ajouter', open: 'Ouvrir', remove: 'Retirer', view: 'Voir' },
    ingameMaterials: 'Matériel du jeu',
    notPlayedYet: "Ce jeu n'a pas encore été joué",
    similarGames: 'Jeux semblables',
    search: 'Rechercher un jeu',
    overview: 'Aperçu',
    acquirements: 'Acquis',
    gameDetail: { knowledge: '{{percentage}} % de réussite', noData: 'Aucune donnée' },
    home: { catalog: 'Catalogue' },
    settings: 'Paramètres du jeu',
    drawings: "Dessins de l'enfant",
    updating: 'Mise à jour',
    failHeader: 'Échec',
    knowledge: 'Connaissances',
    physical: 'Motricité',
    thinking: 'Réflexion',
    gameCount: '{{count}} JEUX',
    gameCountSmall: '{{count}} jeux',
    skillSet: {
      'quantitative-reasoning': {
        title: 'Raisonnement quantitatif',
        description:
          "Combien y en a-t-il ? Où y en a-t-il le plus ? C'est cela, le raisonnement quantitatif. Les enfants s'en servent pour partager des biscuits ou mettre la table. Ces jeux apprennent à compter, à comparer et à ranger par taille, avec des choses que votre enfant peut voir et déplacer.",
      },
      'symbolic-epresentation': {
        title: 'Représentation symbolique',
        description:
          "Une image, un mot ou un signe peut représenter une chose réelle : c'est la représentation symbolique. Le langage, la lecture et les jeux d'imagination s'appuient sur elle. Dans ces jeux, on associe des images, des lettres, des nombres et des signes à ce qu'ils veulent dire.",
      },
      'concept-formation': {
        title: 'Formation des concepts',
        description:
          "Former un concept, c'est voir ce que les choses ont en commun : une pomme et une banane sont toutes deux des fruits. Cela aide à mettre de l'ordre dans le monde et à apprendre des mots. Dans ces jeux, on regroupe, on nomme et on compare des choses de tous les jours.",
      },
      'imitating-skills': {
        title: 'Imitation',
        description:
          "Les enfants apprennent beaucoup en regardant les autres et en faisant comme eux. L'imitation aide à parler, à jouer et à trouver ses habitudes. Ces jeux montrent pas à pas un geste, un son ou une petite tâche, et invitent votre enfant à les refaire.",
      },
      'productive-skills': {
        title: 'Création',
        description:
          "Créer, c'est faire un dessin, une mélodie, une construction ou une histoire. Les enfants montrent ainsi ce qu'ils pensent et ressentent. Ces jeux laissent de la place pour colorier, construire et essayer, et il n'y a pas de mauvaise réponse.",
      },
      'perceptual-intelligence': {
        title: 'Perception',
        description:
          "La perception permet aux enfants de comprendre ce qu'ils voient et entendent. Elle les aide à trouver un jouet dans une caisse pleine ou à distinguer deux sons. Ces jeux exercent l'œil et l'oreille avec des formes, des couleurs, des sons et de petites différences.",
      },
      'holistic-reasoning': {
        title: 'Raisonnement global',
        description:
          "Le raisonnement global, c'est voir comment les parties forment un tout. Les enfants en ont besoin pour finir un puzzle, comprendre une scène ou suivre une histoire. Dans ces jeux, on assemble des pièces, on complète ce qui manque et on regarde l'ensemble.",
      },
      'abstract-thinking': {
        title: 'Pensée abstraite',
        description:
          "La pensée abstraite permet de manier des idées que l'on ne peut pas toucher : une règle, un motif ou ce qui va peut-être se passer. Elle aide à résoudre des problèmes nouveaux. Dans ces jeux, on continue des suites, on trouve des règles et on relie les causes aux effets.",
      },
      'verbal-fluency': {
        title: 'Aisance verbale',
        description:
          "L'aisance verbale, c'est trouver les bons mots et les employer facilement. Elle grandit avec chaque mot que l'enfant entend, comprend et essaie. Dans ces jeux, on nomme des choses, on joue avec les sons et on réunit des mots, tranquillement.",
      },
    },
  },
  gameSearchCard: {
    title: 'Vous cherchez un jeu ?',
    subtitle: 'Essayez la recherche',
    button: 'Rechercher',
  },
  child: {
    category_game_quantity: { one: '{{count}} jeu', other: '{{count}} jeux' },
    category_book_quantity: { one: '{{count}} livre', other: '{{count}} livres' },
  },
  provisioner: {
    level: 'Niveau',
    levelUp: 'Niveau supérieur',
    step: 'ÉTAPE',
    step4Title: 'Jouons une démo.',
    step4Sub: 'Ceci est un exemple du fonctionnement de la mécanique.',
    step4Action: 'Jouer',
    step5Title: 'Retourne à la page de catégorie',
    step5Sub: "En appuyant sur le bouton d'accueil, vous pouvez revenir à la page de la catégorie.",
    newBadgeOpened: "Ouverture d'un nouveau badge!",
    paused: 'En pause',
  },
};
