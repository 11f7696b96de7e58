/*
 * Supplies the French text for the progress profile: recent play, points and minutes, comparison
 * with the child's average, streaks and daily goals. It is constant data typed against the English
 * texts, which are not loaded at run time from here. Entries whose noun changes with the number
 * are split into one and other, and the caller's side has to choose the form and fill the token.
 */
import type { progress as en } from '../en/progress.ts';
import type { Translated } from '../keys.ts';

/**
 * The comparison texts state the direction in words, so {{count}} must be the size of the
 * difference: 3 in belowAveragePoint gives "3 points de moins", whereas -3 would read as a double
 * negative. Equal and missing averages have their own texts without a number. The minPlayed forms
 * hold only the words, unlike minutePlayed, which includes the count. Under time, zero repeats the
 * singular because French says "0 minute". Texts using "min" need no plural, as the abbreviation
 * stays the same for 1 and 20.
 */
export const progress: Translated<typeof en> = {
  analytics: {
    recentGames: 'Joués récemment',
    todayPlayed: "Joués aujourd'hui",
    thisWeekPlayed: 'Joués ces 7 derniers jours',
    last4WeeksPlayed: 'Joués ces 4 dernières semaines',
    last7Days: '7 derniers jours',
    last4Weeks: '4 dernières semaines',
    min: '{{dur}} min',
    title: 'Profil',
    fetch: 'Récupération des données',
  },
  mychild: {
    pointCollected: {
      one: '{{count}} point gagné',
      other: '{{count}} points gagnés',
    },
    todayCollected: {
      one: "Aujourd'hui, {{count}} point gagné",
      other: "Aujourd'hui, {{count}} points gagnés",
    },
    thisWeekCollected: {
      one: 'Cette semaine, {{count}} point gagné',
      other: 'Cette semaine, {{count}} points gagnés',
    },
    minutePlayed: {
      one: '{{count}} minute de jeu',
      other: '{{count}} minutes de jeu',
    },
    todayMinutePlayed: {
      one: "Aujourd'hui, {{count}} minute de jeu",
      other: "Aujourd'hui, {{count}} minutes de jeu",
    },
    thisWeekMinutePlayed: {
      one: 'Cette semaine, {{count}} minute de jeu',
      other: 'Cette semaine, {{count}} minutes de jeu',
    },
    belowAveragePoint: {
      one: "{{count}} point de moins que la moyenne de l'enfant",
      other: "{{count}} points de moins que la moyenne de l'enfant",
    },
    aboveAveragePoint: {
      one: "{{count}} point de plus que la moyenne de l'enfant",
      other: "{{count}} points de plus que la moyenne de l'enfant",
    },
    belowAverageMin: {
      one: "{{count}} minute de moins que la moyenne de l'enfant",
      other: "{{count}} minutes de moins que la moyenne de l'enfant",
    },
    aboveAverageMin: {
      one: "{{count}} minute de plus que la moyenne de l'enfant",
      other: "{{count}} minutes de plus que la moyenne de l'enfant",
    },
    equalAverage: "Dans la moyenne de l'enfant",
    noAverage: 'Pas encore assez de données pour comparer',
    sampleAverage: {
      score: '{{count}} points de plus que la moyenne de votre enfant',
      duration: '{{count}} minutes de plus que la moyenne de votre enfant',
    },
    badges: 'Badges gagnés',
    mon: 'Lu',
    tue: 'Ma',
    wed: 'Me',
    thu: 'Je',
    fri: 'Ve',
    sat: 'Sa',
    sun: 'Di',
    today: "Aujourd'hui",
    week: 'Semaine',
    month: 'Mois',
    setGoal: 'Fixer un objectif',
    minPlayed: { one: 'minute jouée', other: 'minutes jouées' },
    seeDetailedReport: 'Voir le rapport détaillé',
    minDaily: '{{min}} min par jour',
    goalTiers: { basic: 'Léger', casual: 'Régulier', engaged: 'Soutenu' },
    // The unit is abbreviated, since "jours" would be wrong for one day.
    streakDay: 'Série de {{day}} j',
    streakStatus: {
      freshStart:
        "Quel plaisir de vous revoir ! Veillez à ce que votre enfant atteigne régulièrement l'objectif du jour.",
      playedaBit: "Continuez ! Plus que {{duration}} min pour atteindre l'objectif du jour.",
      goalReached: "Quelle belle performance !\nVotre enfant a atteint l'objectif du jour.",
      streakLost:
        "Oups, la série s'est arrêtée ! Pour en faire une nouvelle, votre enfant doit jouer chaque jour.",
    },
    askForNotification: 'Ne manquez rien !',
    askForNotificationSub: "Activez les notifications pour suivre l'objectif du jour.",
    allowNotification: 'Autoriser les notifications',
    notNow: 'Pas maintenant',
    report: 'Rapport',
  },
  time: { minute: { zero: 'minute', one: 'minute', other: 'minutes' } },
};
