/*
 * Provides the German content of two parent questionnaires, kavuni and speech, together with the
 * texts for their results. Both halves follow the same layout: questions keyed by id, then results
 * with a message for answers that raise nothing, a title and description per category, and advice
 * grouped first by age and then by category. A reader of this data goes from an age key to a
 * category key to reach a description and its list of advices. The category keys under each age
 * repeat those under categories, so the two can be joined by key. No scoring or age selection
 * happens here.
 */
import type { screening as en } from '../en/screening.ts';
import type { Translated } from '../keys.ts';

/**
 * Question ids run q0 to q33 in kavuni and q1001 to q1044 in speech, so they never collide, even
 * where the wording is identical, as in q9 and q1016; reword such pairs together. Age keys give
 * months: m24 speaks of the second birthday. Texts for m0 and m6 say "Baby", later ones "Kind".
 * Each advices list has one to three entries, so its length must not be assumed. Every hearing age
 * in speech includes a pointer to a hearing test, which a rewording should keep. Inner quotations
 * use „ and “, which need no escaping inside single-quoted strings.
 */
export const screening: Translated<typeof en> = {
  kavuni: {
    questions: {
      q0: 'Schaut dein Kind Gesichter aufmerksam an?',
      q1: 'Folgt dein Kind mit den Augen, wenn sich ein Spielzeug oder ein Mensch bewegt?',
      q2: 'Schaut dein Kind ein Spielzeug mehrere Sekunden lang an?',
      q3: 'Lächelt dein Kind zurück, wenn du es anlächelst oder mit ihm sprichst?',
      q4: 'Scheint sich dein Kind zu freuen, wenn du näher kommst?',
      q5: 'Beruhigt sich dein Kind, wenn du leise sprichst oder singst?',
      q6: 'Greift dein Kind nach einem Spielzeug, das es haben möchte?',
      q7: 'Merkt dein Kind, wenn dein Gesicht von fröhlich zu ernst wechselt?',
      q8: 'Versucht dein Kind, deine Laute oder Grimassen nachzumachen?',
      q9: 'Erkennt dein Kind die Menschen, die es jeden Tag sieht?',
      q10: 'Lacht dein Kind, wenn ihr zusammen spielt?',
      q11: 'Schaut dein Kind gern mit dir Bilderbücher an?',
      q12: 'Möchte dein Kind Alltagsdinge wie Becher, Löffel oder Bürste in die Hand nehmen?',
      q13: 'Sucht dein Kind ein Spielzeug, das du vor seinen Augen versteckt hast?',
      q14: 'Macht dein Kind einfache Bewegungen wie Klatschen oder Winken nach?',
      q15: 'Hilft dein Kind beim Anziehen mit, indem es zum Beispiel den Arm ausstreckt?',
      q16: 'Spielt dein Kind mit dir einfache Spiele wie Guck-guck?',
      q17: 'Gibt dir dein Kind Dinge oder zeigt es dir, was ihm gefällt?',
      q18: 'Schaut dein Kind dich an, wenn etwas neu ist, um zu sehen, was du davon hältst?',
      q19: 'Probiert dein Kind Knöpfe, Schalter oder Rädchen an Spielzeug aus?',
      q20: 'Spielt dein Kind mit Puzzles, die mehr als 3 oder 4 Teile haben?',
      q21: 'Findet dein Kind Dinge, die zusammengehören, zum Beispiel Socke und Schuh?',
      q22: 'Steckt dein Kind gern Formen in die passenden Löcher?',
      q23: 'Versteht dein Kind einfache Wörter wie „fröhlich“, „traurig“ oder „lieb“?',
      q24: 'Spielt dein Kind gern neben anderen Kindern?',
      q25: 'Kann dein Kind die Zahlen von eins bis drei sagen?',
      q26: 'Kann dein Kind dir zwei Dinge geben, wenn du um zwei bittest?',
      q27: 'Interessiert sich dein Kind für Buchstaben, zum Beispiel für die in seinem Namen?',
      q28: 'Kann dein Kind in einem Bilderbuch Dinge benennen, die es kennt?',
      q29: 'Macht dein Kind mit, wenn andere Kinder spielen?',
      q30: 'Bittet dich dein Kind, ihm eine Lieblingsgeschichte vorzulesen?',
      q31: 'Kann dein Kind ein paar Dinge einzeln zählen und dir sagen, wie viele es sind?',
      q32: 'Kann dein Kind dir sagen oder zeigen, wie eine Geschichte weitergeht, die es gut kennt?',
      q33: 'Weiß dein Kind, was im Alltag zu tun ist, zum Beispiel eine Jacke anzuziehen, wenn es kalt ist?',
    },
    results: {
      allYes:
        'In deinen Antworten ist uns nichts aufgefallen. Entdeckt und spielt weiter zusammen!',
      categories: {
        cognitive: {
          title: 'Denken und Lernen',
          description:
            'Wie dein Kind die Welt erkundet, sich erinnert, Aufgaben löst und Neues lernt.',
        },
        social: {
          title: 'Gefühle und Miteinander',
          description:
            'Wie dein Kind Gefühle zeigt, anderen Menschen nahekommt und mit ihnen spielt.',
        },
      },
      ages: {
        m0: {
          cognitive: {
            description:
              'In den ersten Monaten entdecken Babys die Welt mit den Augen. Sie schauen Gesichter an, folgen einem Spielzeug mit dem Blick und betrachten alles, was neu ist.',
            advices: [
              {
                title: 'Aufmerksamkeit',
                text: 'Halte deinem Baby ein buntes Spielzeug hin und bewege es langsam von einer Seite zur anderen. Hör auf, wenn dein Baby wegschaut. Ein paar ruhige Sekunden, mehrmals am Tag, sind schon viel.',
              },
              {
                title: 'Blickkontakt',
                text: 'Komm mit deinem Gesicht nah heran, wenn du dein Baby fütterst, wickelst oder mit ihm kuschelst, und sprich leise mit ihm. Lass dein Baby entscheiden, wann es dich anschaut und wann nicht. Es soll schön sein und nie eine Aufgabe.',
              },
            ],
          },
          social: {
            description:
              'In den ersten Monaten fangen Babys an zurückzulächeln. Sie freuen sich, dich zu sehen, und beruhigen sich oft, wenn du sie hältst oder leise mit ihnen sprichst.',
            advices: [
              {
                title: 'Lächeln und warten',
                text: 'Lächle dein Baby an, sag ein paar liebe Worte und warte. Ein Lächeln, ein Strampeln oder ein kleiner Laut ist eine Antwort. Lächle zurück, damit dein Baby merkt: „Wir unterhalten uns!“',
              },
              {
                title: 'Immer dasselbe Lied singen',
                text: 'Such ein ruhiges Lied aus für die Momente, in denen dein Baby müde oder unruhig ist. Wiege es sanft, während du singst. Ein Lied, das jeden Tag wiederkommt, ist wie ein vertrauter Ort zum Ausruhen.',
              },
            ],
          },
        },
        m6: {
          cognitive: {
            description:
              'Mit etwa sechs Monaten greifen Babys nach dem, was sie haben möchten, und erkunden es mit Händen und Mund. Auch dein Gesicht beobachten sie genau.',
            advices: [
              {
                title: 'Gemeinsam erkunden',
                text: 'Gib deinem Baby sichere Dinge, die sich verschieden anfühlen: ein weiches Tuch, einen Holzlöffel, einen großen Ball. Sag, was gerade passiert: „Du schüttelst ihn!“ Wähle Dinge, die zu groß zum Verschlucken sind, und bleib in der Nähe.',
              },
              {
                title: 'Einander nachmachen',
                text: 'Mach den Mund weit auf, streck die Zunge heraus oder klopfe auf den Tisch. Dann warte. Macht dein Baby etwas anderes, dann mach ihm das nach. Das macht euch beiden Spaß, und dein Baby lernt dabei.',
              },
            ],
          },
          social: {
            description:
              'Mit etwa sechs Monaten kennen Babys die Menschen, die ihnen nahe sind. Sie lachen mit dir und schauen gern Bilder an, oder sich selbst im Spiegel.',
            advices: [
              {
                title: 'Zusammen Bücher anschauen',
                text: 'Nimm dein Baby auf den Schoß und öffne ein Buch mit großen, klaren Bildern. Benenne eine Sache auf der Seite und mach das Geräusch dazu. Ihr müsst das Buch nicht zu Ende anschauen: Was zählt, ist die gemeinsame Zeit.',
              },
            ],
          },
        },
        m12: {
          cognitive: {
            description:
              'Um den ersten Geburtstag suchen Kinder nach Dingen, die vor ihren Augen versteckt wurden. Sie machen einfache Bewegungen nach und möchten Alltagsdinge so benutzen wie du.',
            advices: [
              {
                title: 'Verstecken und finden',
                text: 'Lass dein Kind zusehen, wie du ein Spielzeug unter einem Tuch versteckst, und frag: „Wo ist es?“ Wenn dein Kind nicht danach sucht, lass ein Stückchen hervorschauen. Freut euch zusammen, wenn es wieder auftaucht.',
              },
              {
                title: 'Erst einmal vormachen',
                text: 'Klatsche, winke oder lege einen Baustein in eine Kiste, langsam und mit einem Lächeln. Dann gib deinem Kind Zeit, es zu versuchen. Wenn es schwer ist, macht es sanft gemeinsam, Hand in Hand, und nur, solange dein Kind es mag.',
              },
              {
                title: 'Mithelfen lassen',
                text: 'Gib deinem Kind den Löffel, die Bürste oder den Ärmel in die Hand und warte einen Moment, bevor du hilfst. Es dauert länger, und es gibt Kleckse, aber im Alltag steckt so viel, was man lernen kann.',
              },
            ],
          },
          social: {
            description:
              'Um den ersten Geburtstag spielen Kinder einfache Spiele mit dir und geben dir Dinge, die ihnen gefallen. Wenn etwas neu ist, schauen sie zuerst dich an.',
            advices: [
              {
                title: 'Guck-guck spielen',
                text: 'Versteck dich hinter deinen Händen oder einem Tuch, warte kurz und komm mit einem Lächeln wieder hervor. Warte nach ein paar Malen etwas länger. Vielleicht schaut dein Kind, lacht oder zieht am Tuch und sagt damit: „Noch mal!“',
              },
              {
                title: 'Die Freude teilen',
                text: 'Wenn dein Kind dir etwas zeigt, halte kurz inne und freut euch zusammen. Sag, was es ist, und gib es zurück. Einander etwas zu zeigen ist ein früher Schritt zum Spielen mit anderen.',
              },
            ],
          },
        },
        m24: {
          cognitive: {
            description:
              'Um den zweiten Geburtstag finden Kinder heraus, wie Dinge funktionieren. Sie setzen Formen und einfache Puzzles zusammen und merken, was zusammengehört.',
            advices: [
              {
                title: 'Zu Hause sortieren',
                text: 'Leg die Socken zu den Socken und die Löffel zu den Löffeln, und lass dein Kind das nächste Teil hinlegen. Sag, warum es passt: „Das ist auch ein Löffel.“ Zwei Sorten reichen für den Anfang.',
              },
              {
                title: 'Mit leichten Puzzles anfangen',
                text: 'Beginnt mit zwei oder drei großen Teilen, und lass dein Kind das letzte einsetzen. Dreh ein Teil schon richtig herum, bevor du es ihm gibst. Die Puzzlespiele in der App könnt ihr genauso spielen, Seite an Seite.',
              },
            ],
          },
          social: {
            description:
              'Um den zweiten Geburtstag spielen Kinder gern neben anderen Kindern. Sie merken, wenn jemand traurig ist, und haben selbst starke Gefühle.',
            advices: [
              {
                title: 'Gefühle benennen',
                text: 'Sag mit wenigen Worten, was du siehst: „Du bist wütend. Der Turm ist umgefallen.“ Zeig es auch mit deinem Gesicht. Sich verstanden zu fühlen kann einem Kind helfen, sich zu beruhigen, und beim nächsten Mal sind die Worte schon da.',
              },
              {
                title: 'Nebeneinander spielen',
                text: 'Lade lieber ein Kind ein als viele und leg genug Spielzeug für beide hin. Sie müssen noch nicht miteinander spielen. Nah beieinander zu sitzen und zu schauen, was das andere macht, ist ein guter Anfang.',
              },
            ],
          },
        },
        m36: {
          cognitive: {
            description:
              'Um den dritten Geburtstag benennen Kinder die Bilder in einem Buch und sagen ein paar Zahlen. Viele sind neugierig auf Buchstaben, vor allem auf die in ihrem Namen.',
            advices: [
              {
                title: 'Echte Dinge zählen',
                text: 'Zählt die Treppenstufen, die Löffel oder die Knöpfe am Hemd, und berührt jedes Mal, was ihr gerade zählt. Bitte um „zwei Löffel, bitte“. Zahlen ergeben Sinn, wenn man etwas in der Hand halten kann.',
              },
              {
                title: 'Den ersten Buchstaben finden',
                text: 'Schreib den ersten Buchstaben vom Namen deines Kindes auf ein Blatt Papier und sucht ihn auf Schildern, Schachteln und Büchern. Malt ihn in Sand oder Mehl. Die anderen Buchstaben haben Zeit.',
              },
            ],
          },
          social: {
            description:
              'Um den dritten Geburtstag machen Kinder mit, wenn andere spielen. Sie fangen an, sich abzuwechseln, auch wenn das Warten noch schwerfällt.',
            advices: [
              {
                title: 'Abwechseln üben',
                text: 'Rollt einen Ball hin und her oder baut zusammen einen Turm, und sag dazu „ich bin dran“ und „du bist dran“. Lass dein Kind nicht lange warten. Auch die Spiele in der App eignen sich gut dafür: eine Runde für dein Kind, eine für dich.',
              },
              {
                title: 'Noch einmal vorlesen',
                text: 'Kinder lieben es, dieselbe Geschichte viele Male zu hören. Halte vor einer Stelle an, die dein Kind gut kennt, und lass es sie sagen, darauf zeigen oder sie vorspielen. Sprecht darüber, wie sich die Figuren in der Geschichte fühlen.',
              },
            ],
          },
        },
        m48: {
          cognitive: {
            description:
              'Mit etwa vier Jahren und danach zählen Kinder Dinge einzeln ab. Sie wissen, wie eine Geschichte weitergeht und was in vielen Alltagssituationen zu tun ist.',
            advices: [
              {
                title: 'Fragen, was als Nächstes kommt',
                text: 'Halte mitten in einer bekannten Geschichte oder beim Anziehen an und frag: „Was kommt jetzt?“ Wenn Worte schwerfallen, biete zwei Bilder zur Auswahl an. Spiele in der App, bei denen es um Merken und Reihenfolgen geht, üben dasselbe.',
              },
              {
                title: 'Den Tag in Bildern planen',
                text: 'Malt oder druckt kleine Bilder für Frühstück, Schule, Spielen und Schlafen und hängt sie in einer Reihe auf. Schaut sie euch morgens zusammen an. Dein Kind sieht, was kommt, und schafft mehr Schritte allein.',
              },
            ],
          },
          social: {
            description:
              'Mit etwa vier Jahren und danach spielen Kinder gern mit anderen, und es ist ihnen wichtig, wie es ihren Freunden geht. Sie lernen, sich an einfache Regeln zu halten.',
            advices: [
              {
                title: 'Nach einfachen Regeln spielen',
                text: 'Such ein kurzes Spiel mit einer oder zwei Regeln aus, zum Beispiel mit Bildkarten oder Verstecken. Zeig vorher, wie es geht. Verlieren ist schwer, also sprecht darüber: „Das war schade. Wollen wir es noch mal versuchen?“',
              },
            ],
          },
        },
      },
    },
  },
  speech: {
    questions: {
      q1001:
        'Weint dein Kind unterschiedlich, je nachdem, ob es Hunger oder Schmerzen hat oder müde ist?',
      q1002: 'Reagiert dein Kind auf seinen Namen?',
      q1003: 'Macht dein Kind sanfte Laute wie „uuu“ oder „aah“?',
      q1004: 'Erschrickt oder blinzelt dein Kind bei einem plötzlichen lauten Geräusch?',
      q1005: 'Wird dein Kind ruhig oder lächelt es, wenn es deine Stimme hört?',
      q1006: 'Wendet dein Kind die Augen oder den Kopf einem Geräusch zu?',
      q1007: 'Lächelt dein Kind zurück, wenn es angelächelt wird?',
      q1008: 'Schaut dein Kind dir ins Gesicht, wenn du es hältst oder fütterst?',
      q1009: 'Beruhigt sich dein Kind, wenn du es hochnimmst oder mit ihm sprichst?',
      q1010: 'Probiert dein Kind verschiedene Laute aus, zum Beispiel „ba“ oder „ma“?',
      q1011: 'Antwortet dein Kind mit Lauten, wenn du mit ihm sprichst?',
      q1012: 'Quietscht oder lacht dein Kind vor Freude?',
      q1013: 'Sucht dein Kind mit den Augen, woher ein Geräusch kommt?',
      q1014: 'Merkt dein Kind, wenn sich der Ton deiner Stimme ändert?',
      q1015: 'Achtet dein Kind auf Musik oder auf Spielzeug, das Geräusche macht?',
      q1016: 'Erkennt dein Kind die Menschen, die es jeden Tag sieht?',
      q1017: 'Spielt dein Kind gern mit dir?',
      q1018: 'Brabbelt dein Kind lange Lautketten, zum Beispiel „bababa“?',
      q1019: 'Winkt oder nickt dein Kind, oder macht es andere Gesten?',
      q1020: 'Zeigt dein Kind auf Dinge oder greift es danach, um dir zu zeigen, was es möchte?',
      q1021: 'Sagt dein Kind ein erstes Wort, zum Beispiel „hallo“ oder „Ball“?',
      q1022: 'Dreht sich dein Kind um, wenn du es von hinten rufst?',
      q1023: 'Hält dein Kind einen Moment inne, wenn du „nein“ sagst?',
      q1024: 'Weiß dein Kind, wer mit „Mama“ und „Papa“ gemeint ist?',
      q1025: 'Spielt dein Kind mit dir einfache Spiele wie Guck-guck?',
      q1026: 'Gibt dir dein Kind Dinge oder zeigt es dir, was ihm gefällt?',
      q1027: 'Schaut dein Kind dich an, wenn etwas neu ist, um zu sehen, was du davon hältst?',
      q1028: 'Setzt dein Kind zwei Wörter zusammen, zum Beispiel „mehr Milch“?',
      q1029: 'Bittet dein Kind mit Worten um etwas?',
      q1030: 'Kann dein Kind einige bekannte Dinge oder Bilder benennen?',
      q1031: 'Kann dein Kind eine einfache Bitte wie „Hol deine Schuhe“ ohne eine Geste befolgen?',
      q1032: 'Zeigt dein Kind in einem Buch auf Dinge, wenn du sie nennst?',
      q1033: 'Merkt dein Kind, wenn jemand sich wehgetan hat oder traurig ist?',
      q1034: 'Spielt dein Kind gern neben anderen Kindern?',
      q1035: 'Führt dein Kind kleine Gespräche mit dir, immer hin und her?',
      q1036: 'Hört dich dein Kind, wenn du aus einem anderen Zimmer rufst?',
      q1037: 'Macht dein Kind mit, wenn andere Kinder spielen?',
      q1038: 'Können Menschen außerhalb der Familie das meiste verstehen, was dein Kind sagt?',
      q1039: 'Kann dein Kind dir von etwas erzählen, das am Tag passiert ist?',
      q1040: 'Hört dein Kind den Fernseher oder Musik genauso laut wie der Rest der Familie?',
      q1041: 'Kann dein Kind einfache Fragen zu einer kurzen Geschichte beantworten?',
      q1042:
        'Tut dein Kind gern so, als wäre es jemand anderes, zum Beispiel eine Ärztin oder eine Katze?',
      q1043: 'Tröstet dein Kind andere, die sich wehgetan haben oder traurig sind?',
      q1044: 'Kann sich dein Kind in einem Spiel mit anderen abwechseln?',
    },
    results: {
      allYes:
        'In deinen Antworten ist uns nichts aufgefallen. Redet, lauscht und spielt weiter zusammen!',
      categories: {
        communication: {
          title: 'Verständigung',
          description:
            'Wie dein Kind sich mitteilt, mit Lauten, Wörtern, Gesten, Gebärden oder Bildern.',
        },
        hearing: {
          title: 'Hören',
          description:
            'Wie dein Kind Geräusche wahrnimmt, Menschen zuhört und versteht, was sie sagen.',
        },
        social: {
          title: 'Gefühle und Miteinander',
          description:
            'Wie dein Kind Gefühle zeigt, anderen Menschen nahekommt und mit ihnen spielt.',
        },
      },
      ages: {
        m0: {
          communication: {
            description:
              'In den ersten Monaten sagen dir Babys, was sie brauchen, indem sie weinen, gurren und dich anschauen. Sie merken, dass du antwortest, und so beginnt das Gespräch.',
            advices: [
              {
                title: 'Nachmachen ist der Schlüssel',
                text: 'Wenn dein Baby gurrt oder das Gesicht verzieht, mach es auch. Dann warte, was als Nächstes kommt. Einander nachzumachen ist ein erstes Gespräch: Dein Baby entdeckt, dass ein Laut eine Antwort bekommt.',
              },
              {
                title: 'Geduld haben',
                text: 'Babys brauchen Zeit zum Antworten. Wenn du etwas gesagt hast, bleib nah bei deinem Baby, schau es weiter an und zähle im Kopf langsam bis fünf. Auch ein Laut, ein Strampeln oder ein Lächeln ist eine Antwort.',
              },
            ],
          },
          hearing: {
            description:
              'In den ersten Monaten erschrecken Babys manchmal bei einem lauten Geräusch und werden ruhig, wenn sie deine Stimme hören. Mit der Zeit wenden sie sich einem Geräusch zu.',
            advices: [
              {
                title: 'Den ganzen Tag reden und singen',
                text: 'Erzähl deinem Baby, was du gerade tust, während du es badest, fütterst oder wickelst, und sing immer wieder dieselben kurzen Lieder. Wenn dein Baby auf laute Geräusche oder deine Stimme nicht zu reagieren scheint, bitte in deiner Kinderarztpraxis bald um einen Hörtest.',
              },
            ],
          },
          social: {
            description:
              'In den ersten Monaten schauen Babys gern Gesichter an und fangen an zurückzulächeln. Oft beruhigen sie sich, wenn du sie hältst oder mit ihnen sprichst.',
            advices: [
              {
                title: 'Von Gesicht zu Gesicht lächeln',
                text: 'Halte dein Baby nah an dein Gesicht, lächle und warte. Einander anzuschauen ist in diesem Alter Spiel genug. Wenn dein Baby wegschaut, macht eine Pause: So sagen Babys, dass sie Ruhe brauchen.',
              },
              {
                title: 'Auf das Weinen antworten',
                text: 'Geh zu deinem Baby, wenn es weint, und tröste es mit deiner Stimme und in deinen Armen. Du verwöhnst es damit nicht. Wenn dir das Weinen zu viel wird, leg dein Baby an einen sicheren Platz und bitte jemanden um Hilfe.',
              },
            ],
          },
        },
        m6: {
          communication: {
            description:
              'Mit etwa sechs Monaten quietschen und lachen Babys und probieren Laute wie „ba“ und „ma“ aus. Sie fangen an, sich mit dir abzuwechseln.',
            advices: [
              {
                title: 'Abwechselnd Laute machen',
                text: 'Sag „ba-ba“, hör auf und schau dein Baby an, als wolltest du sagen: „Jetzt du!“ Was auch immer zurückkommt, freu dich darüber und antworte. Genauso wechseln Menschen sich später beim Reden ab.',
              },
              {
                title: 'Benennen, was dein Baby anschaut',
                text: 'Folge dem Blick deines Babys und sag, was da ist: „Der Hund! Ein großer Hund.“ Ein Wort lernt sich leichter, wenn das, wofür es steht, genau in diesem Moment spannend ist.',
              },
            ],
          },
          hearing: {
            description:
              'Mit etwa sechs Monaten schauen Babys, woher ein Geräusch kommt. Sie mögen Musik und merken, wenn sich deine Stimme ändert.',
            advices: [
              {
                title: 'Mit Geräuschen spielen',
                text: 'Schalte den Fernseher aus und rassle mit einer Rassel oder ruf dein Baby, mal von der einen, mal von der anderen Seite. Lächle, wenn es dich findet. Wenn dein Baby sich selten nach einem Geräusch umschaut, bitte in deiner Kinderarztpraxis um einen Hörtest.',
              },
            ],
          },
          social: {
            description:
              'Mit etwa sechs Monaten kennen Babys die Menschen, die ihnen nahe sind. Sie lachen mit dir und freuen sich über jedes kleine Spiel.',
            advices: [
              {
                title: 'Guck-guck spielen',
                text: 'Versteck dein Gesicht hinter den Händen, warte kurz und komm mit einem Lächeln wieder hervor. Dein Baby lernt, sich auf das zu freuen, was gleich kommt, und ihr habt beide etwas zu lachen.',
              },
            ],
          },
        },
        m12: {
          communication: {
            description:
              'Um den ersten Geburtstag brabbeln Kinder viel, winken oder zeigen auf Dinge und sagen vielleicht ein erstes Wort. Auch Gesten sind eine Art zu reden.',
            advices: [
              {
                title: 'Auf jede Geste antworten',
                text: 'Wenn dein Kind auf etwas zeigt oder danach greift, sag es mit Worten: „Der Ball! Du möchtest den Ball.“ Dann gib ihn ihm. Dein Kind merkt, dass es verstanden wird, und hört gleich das Wort dazu.',
              },
            ],
          },
          hearing: {
            description:
              'Um den ersten Geburtstag drehen sich Kinder um, wenn du sie rufst. Sie verstehen ein paar Wörter aus dem Alltag und wissen, wer mit „Mama“ und „Papa“ gemeint ist.',
            advices: [
              {
                title: 'Kurze Sätze verwenden',
                text: 'Geh auf Augenhöhe mit deinem Kind und sag wenige, klare Worte: „Schuhe an!“ Zeig mit den Händen, was du meinst, und nimm jeden Tag dieselben Worte. Wenn dein Kind sich oft nicht zu deiner Stimme umdreht, bitte in deiner Kinderarztpraxis um einen Hörtest.',
              },
            ],
          },
          social: {
            description:
              'Um den ersten Geburtstag spielen Kinder einfache Spiele mit dir und geben dir Dinge, die ihnen gefallen. Wenn etwas neu ist, schauen sie zuerst dich an.',
            advices: [
              {
                title: 'Eine kleine Pause lassen',
                text: 'Sing ein Lied mit Bewegungen und hör kurz vor der schönsten Stelle auf. Warte und schau dein Kind an. Ein Blick, ein Laut oder ein Zappeln heißt: „Weiter!“ Dann sing sofort weiter.',
              },
              {
                title: 'Die Freude teilen',
                text: 'Wenn dein Kind dir etwas zeigt, halte kurz inne und freut euch zusammen. Sag, was es ist, und gib es zurück. Einander etwas zu zeigen ist ein früher Schritt zum Spielen mit anderen.',
              },
            ],
          },
        },
        m24: {
          communication: {
            description:
              'Um den zweiten Geburtstag setzen viele Kinder zwei Wörter zusammen. Sie bitten mit Worten, Gebärden oder Bildern um das, was sie möchten.',
            advices: [
              {
                title: 'Ein Wort hinzufügen',
                text: 'Wiederhole, was dein Kind gesagt hat, mit einem Wort mehr: Aus „Auto“ wird „rotes Auto“, und aus „mehr“ wird „mehr Milch“. Du musst dein Kind nicht verbessern und es auch nicht nachsprechen lassen.',
              },
            ],
          },
          hearing: {
            description:
              'Um den zweiten Geburtstag befolgen Kinder eine einfache Bitte auch ohne Geste. In einem Buch zeigen sie auf die Dinge, die du nennst.',
            advices: [
              {
                title: 'Jeden Tag ein bisschen vorlesen',
                text: 'Schaut ein paar Minuten ein Bilderbuch an, und frag: „Wo ist die Katze?“ Warte, und dann zeigt zusammen darauf. Wenn dein Kind dich oft nicht zu hören scheint, bitte in deiner Kinderarztpraxis um einen Hörtest.',
              },
            ],
          },
          social: {
            description:
              'Um den zweiten Geburtstag spielen Kinder gern neben anderen Kindern und machen ihnen vieles nach. Sie merken, wenn jemand traurig ist.',
            advices: [
              {
                title: 'Gefühle benennen',
                text: 'Sag mit wenigen Worten, was du siehst: „Du bist wütend. Der Turm ist umgefallen.“ Zeig es auch mit deinem Gesicht. Sich verstanden zu fühlen kann einem Kind helfen, sich zu beruhigen, und beim nächsten Mal sind die Worte schon da.',
              },
              {
                title: 'Selbst mitmachen',
                text: 'Schaut euch in der App zusammen eine Übung an, und mach nach, was das Kind im Video macht: pusten, winken oder den Laut sagen. Wenn du mitmachst und dabei lachst, möchte dein Kind es vielleicht auch versuchen.',
              },
            ],
          },
        },
        m36: {
          communication: {
            description:
              'Um den dritten Geburtstag führen Kinder kleine Gespräche mit dir. Sie sprechen in kurzen Sätzen und fragen „wer“, „was“ und „wo“.',
            advices: [
              {
                title: 'Eine Auswahl anbieten',
                text: 'Frag nicht „Möchtest du Obst?“, sondern „Apfel oder Banane?“, und halte beides hoch. Dein Kind hört die Wörter und hat einen Grund, sie zu benutzen. Darauf zu deuten oder ein Bild zu zeigen ist auch eine gute Antwort.',
              },
            ],
          },
          hearing: {
            description:
              'Um den dritten Geburtstag hören Kinder dich, wenn du aus einem anderen Zimmer rufst. Viele können eine Bitte mit zwei Schritten befolgen.',
            advices: [
              {
                title: 'Zwei kleine Aufgaben geben',
                text: 'Sag einmal und in Ruhe: „Hol deine Schuhe und bring sie mir“, und gib deinem Kind Zeit. Wenn es zu viel ist, geh zu einer Aufgabe zurück. Wenn dein Kind oft „Was?“ fragt oder den Ton lauter stellt, bitte in deiner Kinderarztpraxis um einen Hörtest.',
              },
            ],
          },
          social: {
            description:
              'Um den dritten Geburtstag machen Kinder mit, wenn andere spielen. Sie fangen an, sich abzuwechseln, auch wenn das Warten noch schwerfällt.',
            advices: [
              {
                title: 'Abwechseln üben',
                text: 'Rollt einen Ball hin und her oder baut zusammen einen Turm, und sag dazu „ich bin dran“ und „du bist dran“. Lass dein Kind nicht lange warten. Auch die Übungen in der App eignen sich gut dafür: erst dein Kind, dann du.',
              },
              {
                title: 'So tun, als ob',
                text: 'Füttert einen Teddy, kocht Suppe aus Bausteinen oder ruft Oma mit einer Banane an. Folge den Ideen deines Kindes und sag, was gerade passiert. In solchen Spielen probieren Kinder Wörter und Gefühle aus.',
              },
            ],
          },
        },
        m48: {
          communication: {
            description:
              'Mit etwa vier Jahren und danach erzählen dir Kinder von ihrem Tag. Menschen außerhalb der Familie verstehen das meiste, was sie sagen.',
            advices: [
              {
                title: 'Über den Tag reden',
                text: 'Erzählt euch vor dem Einschlafen etwas Schönes und etwas Lustiges vom Tag. Fotos helfen beim Erinnern. Achte darauf, was dein Kind sagt, nicht darauf, wie es klingt. Wenn andere dein Kind oft nicht verstehen, kann eine Logopädin oder ein Logopäde helfen.',
              },
            ],
          },
          hearing: {
            description:
              'Mit etwa vier Jahren und danach folgen Kinder einer kurzen Geschichte und beantworten einfache Fragen dazu. Den Fernseher brauchen sie nicht lauter als du.',
            advices: [
              {
                title: 'Auf Reime lauschen',
                text: 'Sucht Wörter, die ähnlich klingen: Haus, Maus, raus. Oder flüstere ein Wort und lass dein Kind raten. Wenn dein Kind es lauter braucht als du, bitte in deiner Kinderarztpraxis um einen Hörtest.',
              },
            ],
          },
          social: {
            description:
              'Mit etwa vier Jahren und danach spielen Kinder gern mit anderen und schlüpfen in Rollen. Sie trösten andere, die traurig sind.',
            advices: [
              {
                title: 'Vorher darüber reden',
                text: 'Erzähl deinem Kind vor einem Kindergeburtstag oder einem neuen Ort, wer da sein wird und was passieren wird, Schritt für Schritt. Bilder können helfen. Mitzumachen ist leichter, wenn man weiß, was kommt.',
              },
            ],
          },
        },
      },
    },
  },
};
