/*
 * Supplies the French notification texts: reminders about the daily goal and the streak,
 * invitations to the screening test and the curriculum, and prompts to resume an unfinished step
 * or play the next game. Each key leads to an array of title and body pairs, so one situation can
 * have several wordings. Nothing here chooses among them or decides when one is sent; the object
 * is constant data, and the English module contributes only its type. Some texts hold {{remain}},
 * {{mins}} or {{gameName}}, which must be filled before a user sees them.
 */
import type { notices as en } from '../en/notices.ts';
import type { Translated } from '../keys.ts';

/**
 * Wordings in one array have to be interchangeable, yet they need different values: under N2 the
 * first two entries have no token, while the last two need both {{remain}} and {{mins}}. The unit
 * comes from outside there, so 5 with "minutes" gives "Encore 5 minutes pour la première série."
 * Two N5 entries write "min" themselves and need the number alone. A text also asserts something,
 * such as a goal reached in N3 and N6 or a streak ended in N7, so moving it to another key can
 * make it untrue. Likewise the L9 body announces number ten as next.
 */
export const notices: Translated<typeof en> = {
  streakNotifications: {
    N1: [
      { title: 'Coucou ! 😊', body: "C'est le bon moment pour atteindre l'objectif du jour." },
      { title: 'Bonjour👋', body: 'Quelques minutes de jeu, et la journée devient plus belle.' },
    ],
    N2: [
      {
        title: 'Et si on commençait une série ? ✨',
        body: "Le premier jour compte dès que l'objectif est atteint.",
      },
      {
        title: "C'est l'heure de jouer ! 🎈",
        body: "Un petit jeu, et votre enfant se rapproche de l'objectif du jour.",
      },
      {
        title: 'La première série vous attend ! 🔥',
        body: 'Encore {{remain}} {{mins}} pour la première série.',
      },
      {
        title: 'Continuez à jouer ! 🎲',
        body: "Encore {{remain}} {{mins}}, et l'objectif du jour est atteint.",
      },
    ],
    N3: [
      {
        title: "Votre enfant a atteint l'objectif du jour ! 🔥✅",
        body: 'Rejouez demain et regardez la série grandir.',
      },
      { title: 'Bravo ! 🎉', body: "L'objectif du jour est atteint. Tapez-vous dans la main !" },
      { title: 'Une série commence ! 🌟', body: 'Quel beau début. À demain !' },
    ],
    N4: [
      {
        title: 'Hier, tout a bien marché ! 👏',
        body: 'Continuez comme ça pour ne pas perdre la série.',
      },
      {
        title: 'Nouveau jour, nouvel objectif ! ☀️',
        body: "Jouez aujourd'hui, et la série continue.",
      },
      {
        title: "On joue aujourd'hui ? 🎈",
        body: 'Un peu de jeu chaque jour, et la série reste vivante.',
      },
    ],
    N5: [
      {
        title: '{{remain}} {{mins}} pour garder la série ! 🔥',
        body: "Votre enfant peut encore atteindre l'objectif du jour.",
      },
      {
        title: "Plus que {{remain}} min avant l'objectif du jour !🏆",
        body: 'Jouez encore un peu, et la série continue.',
      },
      {
        title: 'Gardez la série en vie ! 🚀',
        body: "Jouez encore {{remain}} min pour atteindre l'objectif du jour.",
      },
    ],
    N6: [
      {
        title: 'Votre enfant est en pleine forme !🔥🚀🚀',
        body: "L'objectif du jour est atteint, une fois de plus.",
      },
      {
        title: 'Quelle série ! 🏆',
        body: 'Jour après jour, votre enfant continue. Soyez fiers ensemble !',
      },
      {
        title: 'Encore un objectif atteint ! ✅',
        body: 'La série compte un jour de plus. À demain !',
      },
      {
        title: 'Topez là ! 🙌',
        body: "Votre enfant a joué aujourd'hui et gardé sa série.",
      },
    ],
    N7: [
      {
        title: "La série s'est arrêtée 🌱",
        body: 'Jouez chaque jour pour en commencer une nouvelle !',
      },
      {
        title: 'On repart de zéro ! ☀️',
        body: "Toute série commence par un premier jour. Pourquoi pas aujourd'hui ?",
      },
    ],
  },
  flowNotifications: {
    developmentalTest: [
      {
        title: 'Découvrez comment votre enfant grandit 🌱',
        body: 'Faites le test de dépistage gratuit : des questions simples sur la vie de tous les jours.',
      },
      {
        title: 'Avez-vous quelques minutes au calme ? ☕',
        body: "Répondez au test de dépistage gratuit et recevez des idées pour l'âge de votre enfant.",
      },
      {
        title: 'Quels jeux vont plaire à votre enfant ? 🎈',
        body: 'Le test de dépistage gratuit nous aide à choisir les premiers.',
      },
      {
        title: 'Quand vous voulez 💛',
        body: "Le test de dépistage gratuit est toujours là. Il n'y a ni bonnes ni mauvaises réponses.",
      },
    ],
    creatingCurriculum: [
      {
        title: 'Le programme de votre enfant vous attend 🎒',
        body: "Venez voir quels jeux s'y trouvent.",
      },
      {
        title: "C'est l'heure du premier jeu ? 🎈",
        body: "Le programme est prêt, il n'y a plus qu'à le découvrir ensemble.",
      },
      {
        title: "Un petit pas aujourd'hui 👣",
        body: 'Ouvrez le programme et jouez quelques minutes.',
      },
      {
        title: 'Votre enfant peut commencer à tout moment 🌟',
        body: 'Le programme attend toujours, et les jeux aussi.',
      },
    ],
  },
  terminationNotifications: {
    developmentalTest: [
      {
        title: 'Votre test de dépistage vous attend 📝',
        body: 'Répondez aux dernières questions pour voir les résultats de votre enfant.',
      },
    ],
    creatingCurriculum: [
      {
        title: 'Le programme de votre enfant arrive 🎒',
        body: "Revenez voir ce qu'il contient.",
      },
    ],
    curriculumCreated: [
      {
        title: 'Le programme est prêt 🎈',
        body: 'Commencez le premier jeu avec votre enfant.',
      },
    ],
    L1: [
      {
        title: 'Commencez à jouer !',
        body: "Le premier jeu du parcours d'apprentissage est prêt pour votre enfant.",
      },
    ],
    L2: [
      {
        title: 'Votre prochain jeu, {{gameName}}, vous attend !',
        body: 'Revenez découvrir de quoi il parle.',
      },
    ],
    L3: [
      {
        title: "Atteignez l'objectif du jour sur le parcours d'apprentissage !",
        body: 'Encore quelques minutes de jeu, et vous en serez plus près.',
      },
    ],
    L4: [
      {
        title: "Amusez-vous en apprenant sur le parcours d'apprentissage !",
        body: "Un nouveau niveau n'attend que vous.",
      },
    ],
    L5: [
      {
        title: 'Venez jouer à {{gameName}}',
        body: "C'est le prochain jeu du parcours d'apprentissage de votre enfant.",
      },
    ],
    L6: [
      {
        title: "Amusez-vous en apprenant sur le parcours d'apprentissage !",
        body: 'Votre enfant a déjà fait un beau bout de chemin. On continue ?',
      },
    ],
    L7: [
      {
        title: 'Venez jouer avec nous !',
        body: "{{gameName}} vous attend sur le parcours d'apprentissage.",
      },
    ],
    L8: [
      {
        title: "Atteignez l'objectif du jour sur le parcours d'apprentissage !",
        body: "Le prochain jeu est un bon moyen d'y arriver.",
      },
    ],
    L9: [{ title: 'Venez jouer à {{gameName}}', body: 'Après ce niveau, voici le numéro dix !' }],
  },
};
