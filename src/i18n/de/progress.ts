/*
 * Holds the German texts for play statistics and for a parent's view of one child's points,
 * minutes, averages, goals and streaks. Nothing is computed here: the strings carry named slots in
 * double braces, and the code that looks them up has to supply the values and choose between
 * singular and plural. Counted phrases are therefore stored as small objects with one key per
 * plural form, while fixed labels are plain strings. The English module serves only as a type and
 * is erased when compiled.
 */
import type { progress as en } from '../en/progress.ts';
import type { Translated } from '../keys.ts';

/**
 * Slot names such as {{count}}, {{dur}}, {{min}}, {{day}} and {{duration}} are part of the
 * contract with the caller and must survive any rewording unchanged. German uses "one" for exactly
 * 1 and "other" for 0 and for 2 upwards: pointCollected gives "1 Punkt gesammelt" but "5 Punkte
 * gesammelt". Whole phrases are stored per form because the noun changes with the number. The
 * minPlayed forms contain no slot, so the number has to be shown separately beside them. The
 * sampleAverage texts are single strings in plural wording, so they read correctly for counts
 * other than 1. The \n in goalReached splits praise from explanation.
 */
export const progress: Translated<typeof en> = {
  analytics: {
    recentGames: 'Zuletzt gespielt',
    todayPlayed: 'Heute gespielt',
    thisWeekPlayed: 'In den letzten 7 Tagen gespielt',
    last4WeeksPlayed: 'In den letzten 4 Wochen gespielt',
    last7Days: 'Letzte 7 Tage',
    last4Weeks: 'Letzte 4 Wochen',
    min: '{{dur}} min',
    title: 'Profil',
    fetch: 'Wird geladen',
  },
  mychild: {
    pointCollected: {
      one: '{{count}} Punkt gesammelt',
      other: '{{count}} Punkte gesammelt',
    },
    todayCollected: {
      one: 'Heute {{count}} Punkt gesammelt',
      other: 'Heute {{count}} Punkte gesammelt',
    },
    thisWeekCollected: {
      one: 'Diese Woche {{count}} Punkt gesammelt',
      other: 'Diese Woche {{count}} Punkte gesammelt',
    },
    minutePlayed: {
      one: '{{count}} Minute gespielt',
      other: '{{count}} Minuten gespielt',
    },
    todayMinutePlayed: {
      one: 'Heute {{count}} Minute gespielt',
      other: 'Heute {{count}} Minuten gespielt',
    },
    thisWeekMinutePlayed: {
      one: 'Diese Woche {{count}} Minute gespielt',
      other: 'Diese Woche {{count}} Minuten gespielt',
    },
    belowAveragePoint: {
      one: '{{count}} Punkt unter dem Durchschnitt des Kindes',
      other: '{{count}} Punkte unter dem Durchschnitt des Kindes',
    },
    aboveAveragePoint: {
      one: '{{count}} Punkt über dem Durchschnitt des Kindes',
      other: '{{count}} Punkte über dem Durchschnitt des Kindes',
    },
    belowAverageMin: {
      one: '{{count}} Minute unter dem Durchschnitt des Kindes',
      other: '{{count}} Minuten unter dem Durchschnitt des Kindes',
    },
    aboveAverageMin: {
      one: '{{count}} Minute über dem Durchschnitt des Kindes',
      other: '{{count}} Minuten über dem Durchschnitt des Kindes',
    },
    equalAverage: 'Genau im Durchschnitt des Kindes',
    noAverage: 'Noch zu wenig Daten für einen Vergleich',
    sampleAverage: {
      score: '{{count}} Punkte über dem Durchschnitt deines Kindes',
      duration: '{{count}} Minuten über dem Durchschnitt deines Kindes',
    },
    badges: 'Gesammelte Abzeichen',
    mon: 'Mo',
    tue: 'Di',
    wed: 'Mi',
    thu: 'Do',
    fri: 'Fr',
    sat: 'Sa',
    sun: 'So',
    today: 'Heute',
    week: 'Woche',
    month: 'Monat',
    setGoal: 'Ziel festlegen',
    minPlayed: { one: 'Minute gespielt', other: 'Minuten gespielt' },
    seeDetailedReport: 'Ausführlichen Bericht ansehen',
    minDaily: '{{min}} Min. täglich',
    goalTiers: { basic: 'Einstieg', casual: 'Entspannt', engaged: 'Engagiert' },
    streakDay: 'Tag {{day}} der Serie',
    streakStatus: {
      freshStart:
        'Schön, dass ihr wieder da seid! Achte darauf, dass dein Kind sein Tagesziel regelmäßig erreicht.',
      playedaBit: 'Weiter so! Nur noch {{duration}} Min. bis zum heutigen Ziel.',
      goalReached: 'Großartig!\nDein Kind hat sein Tagesziel erreicht.',
      streakLost:
        'Hoppla, die Serie ist zu Ende! Denk daran: Für eine Serie spielt dein Kind am besten jeden Tag.',
    },
    askForNotification: 'Nichts mehr verpassen!',
    askForNotificationSub:
      'Schalte die Benachrichtigungen ein, damit ihr euer Tagesziel im Blick behaltet.',
    allowNotification: 'Benachrichtigungen erlauben',
    notNow: 'Jetzt nicht',
    report: 'Bericht',
  },
  time: { minute: { zero: 'Minute', one: 'Minute', other: 'Minuten' } },
};
