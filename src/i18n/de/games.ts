import type { games as en } from '../en/games.ts';
import type { Translated } from '../keys.ts';

export const games: Translated<typeof en> = {
  games: {
    action: { add: 'Hinzufügen', open: 'Öffnen', remove: 'Entfernen', view: 'Zeigen' },
    ingameMaterials: 'Materialien im Spiel',
    notPlayedYet: 'Dieses Spiel wurde noch nicht gespielt',
    similarGames: 'Ähnliche Spiele',
    search: 'Spiele durchsuchen',
    overview: 'Übersicht',
    acquirements: 'Was dein Kind hier lernt',
    gameDetail: { knowledge: '{{percentage}} % Wissen', noData: 'Keine Daten' },
    home: { catalog: 'Katalog' },
    settings: 'Spieleinstellungen',
    drawings: 'Zeichnungen des Kindes',
    updating: 'Wird aktualisiert',
    failHeader: 'Das hat nicht geklappt',
    knowledge: 'Wissen',
    physical: 'Bewegung',
    thinking: 'Denken',
    gameCount: '{{count}} SPIELE',
    gameCountSmall: '{{count}} Spiele',
    skillSet: {
      'quantitative-reasoning': {
        title: 'Mengenverständnis',
        description:
          'Beim Mengenverständnis geht es darum, wie viele es sind, wie viel es ist und wo mehr ist. Kinder brauchen es, wenn sie Kekse verteilen oder den Tisch decken. Diese Spiele üben Zählen, Vergleichen und Ordnen nach Größe, mit Dingen, die dein Kind sehen und bewegen kann.',
      },
      'symbolic-epresentation': {
        title: 'Symbolverständnis',
        description:
          'Symbolverständnis heißt zu wissen, dass ein Bild, ein Wort oder ein Zeichen für etwas Echtes stehen kann. Sprache, Lesen und Rollenspiele bauen darauf auf. In diesen Spielen finden Bilder, Buchstaben, Zahlen und Zeichen zu dem, was sie bedeuten.',
      },
      'concept-formation': {
        title: 'Begriffsbildung',
        description:
          'Begriffe bilden heißt erkennen, was Dinge gemeinsam haben: Apfel und Banane sind beide Obst. Das hilft Kindern, die Welt zu ordnen und neue Wörter zu lernen. In diesen Spielen werden Dinge aus dem Alltag sortiert, benannt und verglichen.',
      },
      'imitating-skills': {
        title: 'Nachahmen',
        description:
          'Kinder lernen sehr viel, indem sie anderen zusehen und es ihnen nachmachen. Das hilft beim Sprechen, beim Spielen und im Alltag. Diese Spiele zeigen eine Bewegung, einen Laut oder eine kleine Aufgabe Schritt für Schritt und laden dein Kind zum Mitmachen ein.',
      },
      'productive-skills': {
        title: 'Kreatives Gestalten',
        description:
          'Hier entsteht etwas: ein Bild, eine Melodie, ein Bauwerk oder eine Geschichte. So können Kinder zeigen, was sie denken und fühlen. Diese Spiele lassen Raum zum Malen, Bauen und Ausprobieren, und falsche Antworten gibt es nicht.',
      },
      'perceptual-intelligence': {
        title: 'Wahrnehmung',
        description:
          'Durch Wahrnehmung verstehen Kinder, was sie sehen und hören. Sie hilft ihnen, ein Spielzeug in einer vollen Kiste zu finden oder zwei Laute zu unterscheiden. Diese Spiele schulen Auge und Ohr mit Formen, Farben, Klängen und kleinen Unterschieden.',
      },
      'holistic-reasoning': {
        title: 'Zusammenhänge erkennen',
        description:
          'Hier geht es darum, wie aus einzelnen Teilen ein Ganzes wird. Kinder brauchen das, um ein Puzzle zu lösen, eine Szene zu verstehen oder einer Geschichte zu folgen. In diesen Spielen setzen sie Teile zusammen, ergänzen, was fehlt, und sehen das ganze Bild.',
      },
      'abstract-thinking': {
        title: 'Abstraktes Denken',
        description:
          'Abstraktes Denken hilft Kindern bei allem, was man nicht anfassen kann: bei einer Regel, einem Muster oder der Frage, was als Nächstes passiert. So lösen sie neue Aufgaben. In diesen Spielen setzen sie Muster fort, finden Regeln und verbinden Ursache und Wirkung.',
      },
      'verbal-fluency': {
        title: 'Sprachgewandtheit',
        description:
          'Sprachgewandt ist, wer die passenden Wörter findet und sie mit Leichtigkeit gebraucht. Das wächst mit jedem Wort, das ein Kind hört, versteht und ausprobiert. Diese Spiele benennen Dinge, spielen mit Lauten und verbinden Wörter, ganz in Ruhe.',
      },
    },
  },
  gameSearchCard: {
    title: 'Suchst du ein Spiel?',
    subtitle: 'Probier es mit der Suche',
    button: 'Suchen',
  },
  child: {
    category_game_quantity: { one: '{{count}} Spiel', other: '{{count}} Spiele' },
    category_book_quantity: { one: '{{count}} Buch', other: '{{count}} Bücher' },
  },
  provisioner: {
    level: 'Level',
    levelUp: 'Level Aufstieg',
    step: 'SCHRITT',
    step4Title: 'Lass uns eine Demo spielen.',
    step4Sub: 'Dies ist ein Beispiel dafür, wie die Mechanik funktioniert.',
    step4Action: 'Spielen',
    step5Title: 'Gehe zurück zur Kategorieseite',
    step5Sub: "Wenn du auf die 'Home!'-Taste drückst, wirst du zur Kategorieseite zurückgeleitet.",
    newBadgeOpened: 'Neues Abzeichen geöffnet!',
    paused: 'Gestoppt',
  },
};
