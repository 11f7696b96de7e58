/*
 * Supplies the French wording of the parents' texts under the same game keys as the English table.
 * index.ts imports the constant and files it under `fr`, from where a text is reached by game and
 * then by field. The only link to en.ts is its type, which settles the keys that must be present
 * and the four strings that each one holds. Nothing is computed and nothing falls back to English:
 * each string is shown as it is written here, so an empty one would satisfy the type and still
 * leave a gap on the page.
 */
import type { en, GameTexts } from './en.ts';

/**
 * A game added to or renamed in en.ts makes this constant fail the type check until the same key
 * stands here, so rename in all languages at once. Strings with an apostrophe are in double
 * quotes, which saves escaping it: "Il n'y a pas de chronomètre" would end early between single
 * quotes. French typography puts a space before a question mark and a colon, so the gap in "Qui
 * fait meuh ?" is no slip and should survive an edit.
 */
export const fr: Record<keyof typeof en, GameTexts> = {
  'shapes-sorting': {
    description:
      "Les ronds, les carrés et les triangles ont chacun leur maison. Votre enfant fait glisser chaque forme à sa place. Il n'y a pas de chronomètre, et une forme qui ne va pas retourne simplement d'où elle vient.",
    knowledge: 'Le nom des formes simples',
    thinking: 'Comparer et trier',
    physical: 'Faire glisser avec un doigt',
  },
  colours: {
    description:
      "Les pots de peinture attendent leur couleur. Votre enfant entend le nom d'une couleur, la trouve et en remplit un dessin. Les dessins sont simples, avec de grandes zones et des contours bien nets.",
    knowledge: 'Le nom de huit couleurs',
    thinking: 'Distinguer les couleurs',
    physical: 'Toucher un endroit précis',
  },
  'animal-sounds': {
    description:
      "Qui fait meuh ? Les animaux se cachent à la ferme et se font entendre. Votre enfant écoute, puis touche l'animal qui a crié.",
    knowledge: 'Les animaux et leurs cris',
    thinking: 'Écouter attentivement',
    physical: 'Toucher au bon moment',
  },
  'first-words': {
    description:
      "Des objets de la maison et du jardin, un à la fois. Votre enfant voit une image, entend le mot et la retrouve parmi d'autres. C'est vous qui choisissez les mots à travailler.",
    knowledge: 'Les mots du quotidien',
    thinking: 'Associer un mot à une image',
    physical: 'Montrer du doigt',
  },
  emotions: {
    description:
      'Joie, tristesse, colère ou surprise ? Des visages sympathiques montrent une émotion, et une petite scène explique pourquoi. Votre enfant choisit le visage qui convient.',
    knowledge: 'Le nom de six émotions',
    thinking: 'Lire un visage',
    physical: 'Imiter une expression',
  },
  counting: {
    description:
      "Une pomme, deux pommes, trois pommes. Votre enfant met les fruits dans un panier pendant qu'une voix compte avec lui, puis trouve le bon nombre.",
    knowledge: "Les nombres jusqu'à dix",
    thinking: 'Compter un par un',
    physical: "Déplacer des objets l'un après l'autre",
  },
  puzzles: {
    description:
      "De grandes pièces qui s'emboîtent avec un petit clic. L'image terminée reste légèrement visible en dessous : votre enfant sait toujours où poser la suite.",
    knowledge: "Les parties d'une image",
    thinking: 'Voir le tout à partir des parties',
    physical: 'Poser avec précision',
  },
  'tooth-brushing': {
    description:
      "Devant le lavabo, un petit ami a besoin d'aide. Étape par étape, votre enfant ouvre le tube, brosse toutes les dents et rince, toujours dans le même ordre, comme à la maison.",
    knowledge: 'Les étapes du brossage des dents',
    thinking: 'Respecter un ordre',
    physical: 'Faire de petits cercles',
  },
  'matching-shadows': {
    description:
      'Chaque chose a son ombre, mais laquelle ? Votre enfant réunit les images et leurs ombres.',
    knowledge: "Les contours d'objets familiers",
    thinking: 'Reconnaître un objet à son contour',
    physical: 'Faire glisser avec un doigt',
  },
  music: {
    description:
      "Un xylophone, un tambour et une cloche. Votre enfant joue librement ou suit les lumières pour retrouver un air connu. Ici, aucune note n'est fausse.",
    knowledge: 'Le son des instruments',
    thinking: 'Suivre un modèle',
    physical: 'Toucher en rythme',
  },
  bubbles: {
    description:
      "Des bulles toutes douces montent, et chaque toucher en fait éclater une. Un jeu calme pour se poser, souffler un peu et s'exercer à regarder et toucher en même temps.",
    knowledge: 'Grand et petit',
    thinking: 'Suivre un objet qui bouge',
    physical: "Coordonner l'œil et la main",
  },
  memory: {
    description:
      "On retourne deux cartes et on cherche la paire. Le jeu commence avec très peu de cartes et n'en ajoute que lorsque tout va bien.",
    knowledge: 'Pareil et différent',
    thinking: "Se souvenir d'un emplacement",
    physical: 'Retourner une carte en la touchant',
  },
  letters: {
    description:
      'Des lettres à toucher et à tracer. Chacune se fait entendre et amène un objet dont le nom commence par elle.',
    knowledge: 'Les lettres et leurs sons',
    thinking: 'Associer un signe à un son',
    physical: 'Suivre un tracé',
  },
  'daily-routine': {
    description:
      "Se réveiller, s'habiller, prendre le petit-déjeuner. Votre enfant remet dans l'ordre les images d'une journée. C'est encore mieux à deux, en parlant de votre propre journée.",
    knowledge: 'Les moments de la journée',
    thinking: 'Savoir ce qui vient avant et après',
    physical: 'Aligner des cartes',
  },
  opposites: {
    description:
      'Grand et petit, chaud et froid, plein et vide. Les images vont par paires de contraires, et une voix nomme les deux.',
    knowledge: 'Les mots qui décrivent',
    thinking: 'Voir ce qui est différent',
    physical: 'Faire glisser avec un doigt',
  },
  'first-touch': {
    description:
      "Le tout premier jeu. Un ballon attend qu'on le touche, un poussin veut rejoindre son ami et des bulles ne demandent qu'à éclater. Ensuite, votre enfant connaît tous les gestes dont les autres jeux ont besoin.",
    knowledge: 'Comment on joue sur un écran',
    thinking: "Voir l'effet d'un toucher",
    physical: 'Toucher et faire glisser',
  },
  'talking-board': {
    description:
      "Ouvre les tableaux de communication. Avec des images qui parlent, votre enfant peut vous dire ce qu'il veut, ce qu'il voit et ce qu'il ressent.",
    knowledge: "Les mots pour dire ce que l'on veut",
    thinking: 'Choisir une image pour une idée',
    physical: 'Montrer du doigt',
  },
  'make-a-face': {
    description: 'Un ami fait une grimace, et votre enfant la fait aussi.',
    knowledge: 'À quoi ressemblent les émotions',
    thinking: "Se comparer à quelqu'un d'autre",
    physical: 'Bouger son visage volontairement',
  },
};
