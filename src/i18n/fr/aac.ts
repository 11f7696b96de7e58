/*
 * Supplies the French interface text for screens that deal with voices, grammar categories, access
 * method, grid appearance and recent phrases. It is one constant object of nested groups whose
 * leaves are plain strings, with no functions and no state, so a lookup is just a walk down the
 * keys. The English module is imported for its type alone; that import is erased at compile time,
 * so loading the French text does not load the English text from here. The annotation ties the
 * object to a type derived from the English one, which makes the English keys the reference when
 * entries are added or renamed.
 */
import type { aac as en } from '../en/aac.ts';
import type { Translated } from '../keys.ts';

/**
 * Each group holds its own copy of a label, so a wording change has to be repeated: "Taille de la
 * grille" stands under both appearance_tsx and size_tsx, and "Gris clair" under both
 * backgroundColor_tsx and appearanceOptions_ts. Headings such as vIEW or aBOUT carry their
 * capitals and accents in the text itself. The three recent counters keep {{count}} in
 * parentheses, which avoids plural forms: with 3 filled in, yesterdayCount reads "Hier (3)", and 1
 * works equally well. Keep that token spelled exactly, since it is ordinary text here. The
 * hiMyNameIs text stops just before the name.
 */
export const aac: Translated<typeof en> = {
  pages: {
    settings: {
      settings_tsx: {
        voices: 'Voix',
        accessMethod: "Mode d'accès",
        grammarContent: 'Grammaire et contenu',
      },
      grammar_tsx: {
        grammar: 'Grammaire',
        content: 'Contenu',
        verbs: 'Verbes',
        nouns: 'Noms',
        pronouns: 'Pronoms',
        preposition: 'Prépositions',
        adjectives: 'Adjectifs',
        adverb: 'Adverbes',
        demonstrativePronouns: 'Pronoms démonstratifs',
        people: 'Personnes',
        actions: 'Actions',
        places: 'Lieux',
        socials: 'Formules de politesse',
        miscellaneous: 'Divers',
      },
      voice_tsx: {
        aCCENT: 'ACCENT',
        hiMyNameIs: "Bonjour, je m'appelle",
      },
      accessMethod_tsx: {
        dIRECTACCESS: 'ACCÈS DIRECT',
        holdDuration: "Durée d'appui",
        popUps: 'Pop Ups',
      },
    },
  },
  dashboard_tsx: {
    typeSomething: 'Écrivez quelque chose',
  },
  utils: {
    settingsUtils_ts: {
      voice: 'Voix',
    },
    morePopupItems_tsx: {
      noTextToCopy: 'Aucun texte à copier',
    },
  },
  screens: {
    settings: {
      settings_tsx: {
        appearance: 'Apparence',
        aBOUT: 'À PROPOS',
        done: 'Terminé',
        shortcutButton: 'Bouton de raccourci',
      },
      optionComponents_tsx: {
        useDefaultChoice: 'Utiliser le choix par défaut',
      },
      appearanceSettings: {
        appearance_tsx: {
          imageAndLabel: 'Image et texte',
          image: 'Image',
          label: 'Texte',
          hairline: 'Très fin',
          thin: 'Fin',
          normal: 'Normal',
          thick: 'Épais',
          veryThick: 'Très épais',
          appearance: 'Apparence',
          vIEW: 'VUE',
          gridSize: 'Taille de la grille',
          backgroundColor: 'Couleur du fond',
          bUTTONS: 'BOUTONS',
          display: 'Affichage',
          cardColor: 'Couleur des cartes',
          borderColor: 'Couleur des bordures',
          borderWidth: 'Épaisseur des bordures',
          colorCode: 'Code couleur',
          buttonSpacing: 'Espace entre les boutons',
        },
        size_tsx: {
          gridSize: 'Taille de la grille',
          gRIDSIZES: 'TAILLES DE GRILLE',
        },
        display_tsx: {
          display: 'Affichage',
          imageAndLabel: 'Image et texte',
          dISPLAYINGTYPE: "TYPE D'AFFICHAGE",
        },
        backgroundColor_tsx: {
          backgroundColor: 'Couleur du fond',
          cOLORS: 'COULEURS',
          lightGray: 'Gris clair',
        },
        borderColor_tsx: {
          borderColor: 'Couleur des bordures',
          fitzgeraldColorScheme: 'Code couleur de Fitzgerald',
          cOLORS: 'COULEURS',
        },
        borderWidth_tsx: {
          borderWidth: 'Épaisseur des bordures',
          bORDERWIDTH: 'ÉPAISSEUR DES BORDURES',
          normal: 'Normal',
        },
        cardColor_tsx: {
          cardColor: 'Couleur des cartes',
          fitzgeraldColorScheme: 'Code couleur de Fitzgerald',
          cOLORS: 'COULEURS',
        },
        appearanceOptions_ts: {
          black: 'Noir',
          darkGray: 'Gris foncé',
          gray: 'Gris',
          white: 'Blanc',
          darkBlue: 'Bleu foncé',
          blue: 'Bleu',
          lightBlue: 'Bleu clair',
          darkGreen: 'Vert foncé',
          green: 'Vert',
          lightGreen: 'Vert clair',
          darkYellow: 'Jaune foncé',
          yellow: 'Jaune',
          lightYellow: 'Jaune clair',
          darkOrange: 'Orange foncé',
          orange: 'Orange',
          lightOrange: 'Orange clair',
          darkRed: 'Rouge foncé',
          red: 'Rouge',
          lightRed: 'Rouge clair',
          darkPurple: 'Violet foncé',
          purple: 'Violet',
          lightPurple: 'Violet clair',
          lightGray: 'Gris clair',
          veryCompact: 'Très compact',
          compact: 'Compact',
          medium: 'Moyen',
          wide: 'Large',
          veryWide: 'Très large',
        },
        buttonSpacing_tsx: {
          buttonSpacing: 'Espace entre les boutons',
          medium: 'Moyen',
        },
      },
    },
    recent: {
      recent_tsx: {
        todayCount: "Aujourd'hui ({{count}})",
        yesterdayCount: 'Hier ({{count}})',
        thisWeekCount: 'Cette semaine ({{count}})',
        all: 'toutes',
        favorites: 'Favoris',
        noItemsHereYet: "Il n'y a encore rien ici.",
      },
      listitem_tsx: {
        delete: 'Supprimer',
        addToFavorites: 'Ajouter aux favoris',
        removeFromFavorites: 'Retirer des favoris',
      },
    },
  },
  components: {
    card_tsx: {
      nextPage: 'Page suivante',
    },
    morePopup_tsx: {
      share: 'Partager',
      keyboard: 'Clavier',
      close: 'Fermer',
      recentPhrases: 'Phrases récentes',
      settings: 'Paramètres',
      copy: 'Copier',
      delete: 'Supprimer',
      clear: 'Effacer',
      copied: 'Copié',
    },
  },
  navBar_tsx: {
    insert: 'Insérer',
    speak: 'Parler',
  },
};
