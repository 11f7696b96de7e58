import type { notices as en } from '../en/notices.ts';
import type { Translated } from '../keys.ts';

export const notices = {
  streakNotifications: {
    N1: [
      { title: 'Hi! 😊', body: 'Jetzt ist ein guter Moment für das Tagesziel deines Kindes.' },
      { title: 'Bonjour👋', body: 'Ein paar Minuten Spielen, und es wird ein guter Tag.' },
    ],
    N2: [
      {
        title: 'Startet eine Serie! ✨',
        body: 'Erreicht heute das Tagesziel, und der erste Tag ist geschafft.',
      },
      {
        title: 'Zeit zum Spielen! 🎈',
        body: 'Schon ein kurzes Spiel bringt dein Kind seinem Tagesziel näher.',
      },
      {
        title: 'Die erste Serie wartet! 🔥',
        body: 'Nur noch {{remain}} {{mins}} bis zur ersten Serie.',
      },
      {
        title: 'Spielt weiter! 🎲',
        body: 'Noch {{remain}} {{mins}}, dann ist das Tagesziel erreicht.',
      },
    ],
    N3: [
      {
        title: 'Dein Kind hat sein Tagesziel erreicht! 🔥✅',
        body: 'Spielt morgen wieder und seht zu, wie die Serie wächst.',
      },
      { title: 'Gut gemacht! 🎉', body: 'Das Tagesziel ist erreicht. Zeit, einmal abzuklatschen!' },
      { title: 'Eine Serie beginnt! 🌟', body: 'Was für ein guter Anfang. Bis morgen!' },
    ],
    N4: [
      {
        title: 'Gestern lief es richtig gut! 👏',
        body: 'Macht weiter so, damit eure Serie nicht abreißt.',
      },
      { title: 'Neuer Tag, neues Ziel! ☀️', body: 'Spielt heute, und die Serie geht weiter.' },
      {
        title: 'Bereit für die Spiele von heute? 🎈',
        body: 'Jeden Tag ein bisschen spielen, so bleibt die Serie am Leben.',
      },
    ],
    N5: [
      {
        title: 'Noch {{remain}} {{mins}}, und die Serie bleibt! 🔥',
        body: 'Dein Kind kann sein Tagesziel heute noch erreichen.',
      },
      {
        title: 'Nur noch {{remain}} Min. bis zum Tagesziel deines Kindes!🏆',
        body: 'Spielt noch ein bisschen, und die Serie geht weiter.',
      },
      {
        title: 'Haltet die Serie am Laufen! 🚀',
        body: 'Noch {{remain}} Min. spielen, dann ist das Tagesziel erreicht.',
      },
    ],
    N6: [
      {
        title: 'Dein kleiner Star ist nicht zu bremsen!🔥🚀🚀',
        body: 'Das Tagesziel ist schon wieder erreicht.',
      },
      {
        title: 'Was für eine Serie! 🏆',
        body: 'Tag für Tag bleibt dein Kind dabei. Seid gemeinsam stolz!',
      },
      {
        title: 'Wieder ein Ziel erreicht! ✅',
        body: 'Die Serie ist einen Tag länger. Bis morgen!',
      },
      {
        title: 'Gib mir fünf! 🙌',
        body: 'Dein Kind hat heute gespielt, und die Serie geht weiter.',
      },
    ],
    N7: [
      { title: 'Die Serie ist zu Ende 🌱', body: 'Spielt täglich, und eine neue beginnt!' },
      {
        title: 'Zeit für einen neuen Anfang! ☀️',
        body: 'Jede Serie beginnt mit einem Tag. Wie wäre es mit heute?',
      },
    ],
  },
  flowNotifications: {
    developmentalTest: [
      {
        title: 'Sieh, wie dein Kind sich entwickelt 🌱',
        body: 'Mach den kostenlosen Entwicklungstest: einfache Fragen aus dem Alltag.',
      },
      {
        title: 'Hast du ein paar ruhige Minuten? ☕',
        body: 'Der kostenlose Entwicklungstest gibt dir Ideen, die zum Alter deines Kindes passen.',
      },
      {
        title: 'Welche Spiele passen zu deinem Kind? 🎈',
        body: 'Mit dem kostenlosen Entwicklungstest stellen wir die ersten zusammen.',
      },
      {
        title: 'Wann immer du so weit bist 💛',
        body: 'Der kostenlose Entwicklungstest ist noch da. Richtig oder falsch gibt es dabei nicht.',
      },
    ],
    creatingCurriculum: [
      {
        title: 'Der Lernplan deines Kindes wartet 🎒',
        body: 'Schau nach, welche Spiele darin sind.',
      },
      {
        title: 'Zeit für das erste Spiel? 🎈',
        body: 'Der Lernplan ist bereit. Entdeckt ihn gemeinsam.',
      },
      {
        title: 'Heute ein kleiner Schritt 👣',
        body: 'Öffnet den Lernplan und spielt ein paar Minuten.',
      },
      {
        title: 'Dein Kind kann jederzeit anfangen 🌟',
        body: 'Der Lernplan wartet noch, und die Spiele auch.',
      },
    ],
  },
  terminationNotifications: {
    developmentalTest: [
      {
        title: 'Dein Entwicklungstest wartet 📝',
        body: 'Beantworte die restlichen Fragen und sieh dir die Ergebnisse deines Kindes an.',
      },
    ],
    creatingCurriculum: [
      {
        title: 'Der Lernplan deines Kindes ist unterwegs 🎒',
        body: 'Komm zurück und sieh dir an, was darin ist.',
      },
    ],
    curriculumCreated: [
      {
        title: 'Der Lernplan ist fertig 🎈',
        body: 'Startet gemeinsam das erste Spiel.',
      },
    ],
    L1: [
      {
        title: 'Jetzt losspielen!',
        body: 'Das erste Spiel auf dem Lernpfad ist bereit für dein Kind.',
      },
    ],
    L2: [
      {
        title: 'Euer nächstes Spiel {{gameName}} wartet!',
        body: 'Kommt zurück und findet heraus, worum es geht.',
      },
    ],
    L3: [
      {
        title: 'Erreicht euer Tagesziel auf dem Lernpfad!',
        body: 'Schon ein paar Minuten Spielen bringen euch näher heran.',
      },
    ],
    L4: [
      {
        title: 'Mit Spaß lernen auf dem Lernpfad!',
        body: 'Ein neues Level wartet darauf, entdeckt zu werden.',
      },
    ],
    L5: [
      {
        title: 'Kommt und spielt {{gameName}}',
        body: 'Es ist das nächste Spiel auf dem Lernpfad deines Kindes.',
      },
    ],
    L6: [
      {
        title: 'Mit Spaß lernen auf dem Lernpfad!',
        body: 'Dein Kind ist schon weit gekommen. Macht ihr weiter?',
      },
    ],
    L7: [
      {
        title: 'Kommt, spielt mit uns!',
        body: '{{gameName}} wartet auf dem Lernpfad auf euch.',
      },
    ],
    L8: [
      {
        title: 'Erreicht euer Tagesziel auf dem Lernpfad!',
        body: 'Mit dem nächsten Spiel kommt ihr gut voran.',
      },
    ],
    L9: [
      {
        title: 'Kommt und spielt {{gameName}}',
        body: 'Nach diesem Level kommt schon Nummer zehn!',
      },
    ],
  },
} satisfies Translated<typeof en>;
