import type { en, GameTexts } from './en.ts';

export const de: Record<keyof typeof en, GameTexts> = {
  'shapes-sorting': {
    description:
      'Kreise, Quadrate und Dreiecke haben alle ein Zuhause. Dein Kind zieht jede Form an den Platz, an den sie passt. Keine Uhr läuft mit, und was nicht passt, gleitet einfach zurück.',
    knowledge: 'Namen einfacher Formen',
    thinking: 'Vergleichen und sortieren',
    physical: 'Mit einem Finger ziehen',
  },
  colours: {
    description:
      'Die Farbtöpfe warten schon. Dein Kind hört den Namen einer Farbe, findet sie und malt damit ein Bild aus. Die Bilder sind einfach, mit großen Flächen und klaren Umrissen.',
    knowledge: 'Namen von acht Farben',
    thinking: 'Farben unterscheiden',
    physical: 'Gezielt auf eine Stelle tippen',
  },
  'animal-sounds': {
    description:
      'Wer macht muh? Auf dem Bauernhof verstecken sich Tiere und melden sich zu Wort. Dein Kind hört zu und tippt auf das Tier, das gerufen hat.',
    knowledge: 'Tiere und ihre Stimmen',
    thinking: 'Genau hinhören',
    physical: 'Im richtigen Moment tippen',
  },
  'first-words': {
    description:
      'Dinge aus Haus und Garten, eins nach dem anderen. Dein Kind sieht ein Bild, hört das Wort dazu und findet es unter anderen wieder. Welche Wörter ihr übt, entscheidest du.',
    knowledge: 'Wörter für Dinge aus dem Alltag',
    thinking: 'Wort und Bild verbinden',
    physical: 'Auf etwas zeigen',
  },
  emotions: {
    description:
      'Fröhlich, traurig, wütend oder überrascht? Freundliche Gesichter zeigen ein Gefühl, und eine kurze Szene erzählt, woher es kommt. Dein Kind wählt das passende Gesicht.',
    knowledge: 'Namen von sechs Gefühlen',
    thinking: 'In einem Gesicht lesen',
    physical: 'Das gleiche Gesicht machen',
  },
  counting: {
    description:
      'Ein Apfel, zwei Äpfel, drei. Dein Kind legt Obst in den Korb, und eine Stimme zählt mit. Danach sucht es die passende Zahl.',
    knowledge: 'Zahlen bis zehn',
    thinking: 'Eins nach dem anderen zählen',
    physical: 'Dinge der Reihe nach bewegen',
  },
  puzzles: {
    description:
      'Große Teile, die mit einem Klick einrasten. Das fertige Bild schimmert darunter durch, so weiß dein Kind immer, wo es weitergeht.',
    knowledge: 'Teile eines Bildes',
    thinking: 'In den Teilen das Ganze sehen',
    physical: 'Etwas genau an seinen Platz legen',
  },
  'tooth-brushing': {
    description:
      'Am Waschbecken braucht ein kleiner Freund Hilfe. Schritt für Schritt öffnet dein Kind die Tube, putzt alle Seiten und spült aus, immer in derselben Reihenfolge wie zu Hause.',
    knowledge: 'Die Schritte beim Zähneputzen',
    thinking: 'Eine Reihenfolge einhalten',
    physical: 'Kleine Kreise ziehen',
  },
  'matching-shadows': {
    description:
      'Jedes Ding hat einen Schatten, aber welchen? Dein Kind bringt die Bilder und ihre Schatten zusammen.',
    knowledge: 'Umrisse vertrauter Dinge',
    thinking: 'Ein Ding an seinem Umriss erkennen',
    physical: 'Mit einem Finger ziehen',
  },
  music: {
    description:
      'Ein Xylofon, eine Trommel und eine Glocke. Dein Kind spielt, wie es mag, oder folgt den Lichtern zu einer bekannten Melodie. Falsche Töne gibt es hier nicht.',
    knowledge: 'Klänge von Instrumenten',
    thinking: 'Einem Muster folgen',
    physical: 'Im Takt tippen',
  },
  bubbles: {
    description:
      'Sanft steigen Seifenblasen auf, und mit jedem Tippen platzt eine. Ein ruhiges Spiel, um anzukommen, durchzuatmen und zu üben, was Auge und Hand gemeinsam können.',
    knowledge: 'Groß und klein',
    thinking: 'Etwas in Bewegung verfolgen',
    physical: 'Gleichzeitig schauen und tippen',
  },
  memory: {
    description:
      'Zwei Karten umdrehen und das Paar finden. Das Spiel beginnt mit ganz wenigen Karten, und erst wenn es gut klappt, kommen weitere dazu.',
    knowledge: 'Gleich und verschieden',
    thinking: 'Sich einen Platz merken',
    physical: 'Karten mit einem Tippen umdrehen',
  },
  letters: {
    description:
      'Buchstaben zum Anfassen und Nachfahren. Jeder sagt seinen Laut und bringt etwas mit, das mit ihm beginnt.',
    knowledge: 'Buchstaben und ihre Laute',
    thinking: 'Zeichen und Laut verbinden',
    physical: 'Eine Linie nachfahren',
  },
  'daily-routine': {
    description:
      'Aufwachen, anziehen, frühstücken. Dein Kind bringt die Bilder eines Tages in die richtige Reihenfolge. Am schönsten ist es, wenn ihr zusammen spielt und dabei von eurem eigenen Tag erzählt.',
    knowledge: 'Abschnitte des Tages',
    thinking: 'Was kommt zuerst, was danach?',
    physical: 'Karten in eine Reihe legen',
  },
  opposites: {
    description:
      'Groß und klein, heiß und kalt, voll und leer. Immer zwei Bilder bilden ein Gegensatzpaar, und eine Stimme nennt sie beide.',
    knowledge: 'Wörter, die beschreiben',
    thinking: 'Unterschiede sehen',
    physical: 'Mit einem Finger ziehen',
  },
  'first-touch': {
    description:
      'Das allererste Spiel. Ein Ball möchte angetippt werden, ein Küken möchte zu seiner Freundin, und Seifenblasen möchten platzen. Danach kann dein Kind alles, was die anderen Spiele brauchen.',
    knowledge: 'Wie Spiele auf einem Bildschirm gehen',
    thinking: 'Sehen, was eine Berührung bewirkt',
    physical: 'Tippen und ziehen',
  },
  'talking-board': {
    description:
      'Öffnet die Kommunikationstafeln. Mit Bildern, die sprechen, kann dein Kind dir sagen, was es möchte, was es sieht und wie es sich fühlt.',
    knowledge: 'Wörter für das, was man sagen möchte',
    thinking: 'Zu einem Gedanken ein Bild wählen',
    physical: 'Auf etwas zeigen',
  },
  'make-a-face': {
    description: 'Ein Freund macht ein Gesicht, und dein Kind macht es nach.',
    knowledge: 'Wie Gefühle aussehen',
    thinking: 'Sich mit jemandem vergleichen',
    physical: 'Das Gesicht bewusst bewegen',
  },
};
