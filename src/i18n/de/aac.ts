import type { aac as en } from '../en/aac.ts';
import type { Translated } from '../keys.ts';

export const aac: Translated<typeof en> = {
  pages: {
    settings: {
      settings_tsx: {
        voices: 'Stimmen',
        accessMethod: 'Bedienung',
        grammarContent: 'Grammatik & Inhalt',
      },
      grammar_tsx: {
        grammar: 'Grammatik',
        content: 'Inhalt',
        verbs: 'Verben',
        nouns: 'Nomen',
        pronouns: 'Pronomen',
        preposition: 'Präposition',
        adjectives: 'Adjektive',
        adverb: 'Adverb',
        demonstrativePronouns: 'Demonstrativpronomen',
        people: 'Menschen',
        actions: 'Tätigkeiten',
        places: 'Orte',
        socials: 'Socials',
        miscellaneous: 'Verschiedenes',
      },
      voice_tsx: {
        aCCENT: 'AKZENT',
        hiMyNameIs: 'Hallo, ich heiße',
      },
      accessMethod_tsx: {
        dIRECTACCESS: 'DIREKTE BEDIENUNG',
        holdDuration: 'Haltedauer',
        popUps: 'Pop-ups',
      },
    },
  },
  dashboard_tsx: {
    typeSomething: 'Schreib etwas',
  },
  utils: {
    settingsUtils_ts: {
      voice: 'Stimme',
    },
    morePopupItems_tsx: {
      noTextToCopy: 'Kein Text zum Kopieren',
    },
  },
  screens: {
    settings: {
      settings_tsx: {
        appearance: 'Aussehen',
        aBOUT: 'ÜBER UNS',
        done: 'Fertig',
        shortcutButton: 'Schnelltaste',
      },
      optionComponents_tsx: {
        useDefaultChoice: 'Standardauswahl verwenden',
      },
      appearanceSettings: {
        appearance_tsx: {
          imageAndLabel: 'Bild und Text',
          image: 'Bild',
          label: 'Text',
          hairline: 'Hauchdünn',
          thin: 'Dünn',
          normal: 'Normal',
          thick: 'Dick',
          veryThick: 'Sehr dick',
          appearance: 'Aussehen',
          vIEW: 'ANSICHT',
          gridSize: 'Rastergröße',
          backgroundColor: 'Hintergrundfarbe',
          bUTTONS: 'TASTEN',
          display: 'Anzeige',
          cardColor: 'Kartenfarbe',
          borderColor: 'Rahmenfarbe',
          borderWidth: 'Rahmenstärke',
          colorCode: 'Farbcode',
          buttonSpacing: 'Tastenabstand',
        },
        size_tsx: {
          gridSize: 'Rastergröße',
          gRIDSIZES: 'RASTERGRÖSSEN',
        },
        display_tsx: {
          display: 'Anzeige',
          imageAndLabel: 'Bild und Text',
          dISPLAYINGTYPE: 'ART DER ANZEIGE',
        },
        backgroundColor_tsx: {
          backgroundColor: 'Hintergrundfarbe',
          cOLORS: 'FARBEN',
          lightGray: 'Hellgrau',
        },
        borderColor_tsx: {
          borderColor: 'Rahmenfarbe',
          fitzgeraldColorScheme: 'Fitzgerald-Farbschema',
          cOLORS: 'FARBEN',
        },
        borderWidth_tsx: {
          borderWidth: 'Rahmenstärke',
          bORDERWIDTH: 'RAHMENSTÄRKE',
          normal: 'Normal',
        },
        cardColor_tsx: {
          cardColor: 'Kartenfarbe',
          fitzgeraldColorScheme: 'Fitzgerald-Farbschema',
          cOLORS: 'FARBEN',
        },
        appearanceOptions_ts: {
          black: 'Schwarz',
          darkGray: 'Dunkelgrau',
          gray: 'Grau',
          white: 'Weiß',
          darkBlue: 'Dunkelblau',
          blue: 'Blau',
          lightBlue: 'Hellblau',
          darkGreen: 'Dunkelgrün',
          green: 'Grün',
          lightGreen: 'Hellgrün',
          darkYellow: 'Dunkelgelb',
          yellow: 'Gelb',
          lightYellow: 'Hellgelb',
          darkOrange: 'Dunkelorange',
          orange: 'Orange',
          lightOrange: 'Hellorange',
          darkRed: 'Dunkelrot',
          red: 'Rot',
          lightRed: 'Hellrot',
          darkPurple: 'Dunkellila',
          purple: 'Lila',
          lightPurple: 'Helllila',
          lightGray: 'Hellgrau',
          veryCompact: 'Sehr eng',
          compact: 'Eng',
          medium: 'Mittel',
          wide: 'Weit',
          veryWide: 'Sehr weit',
        },
        buttonSpacing_tsx: {
          buttonSpacing: 'Tastenabstand',
          medium: 'Mittel',
        },
      },
    },
    recent: {
      recent_tsx: {
        todayCount: 'Heute ({{count}})',
        yesterdayCount: 'Gestern ({{count}})',
        thisWeekCount: 'Diese Woche ({{count}})',
        all: 'alle',
        favorites: 'Favoriten',
        noItemsHereYet: 'Hier ist noch nichts.',
      },
      listitem_tsx: {
        delete: 'Löschen',
        addToFavorites: 'Zu Favoriten hinzufügen',
        removeFromFavorites: 'Aus Favoriten entfernen',
      },
    },
  },
  components: {
    card_tsx: {
      nextPage: 'Nächste Seite',
    },
    morePopup_tsx: {
      share: 'Teilen',
      keyboard: 'Tastatur',
      close: 'Schließen',
      recentPhrases: 'Letzte Sätze',
      settings: 'Einstellungen',
      copy: 'Kopieren',
      delete: 'Löschen',
      clear: 'Leeren',
      copied: 'Kopiert',
    },
  },
  navBar_tsx: {
    insert: 'Einfügen',
    speak: 'Sprechen',
  },
};
