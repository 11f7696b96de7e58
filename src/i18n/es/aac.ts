import type { aac as en } from '../en/aac.ts';
import type { Translated } from '../keys.ts';

export const aac: Translated<typeof en> = {
  pages: {
    settings: {
      settings_tsx: {
        voices: 'Voces',
        accessMethod: 'Forma de acceso',
        grammarContent: 'Gramática y contenido',
      },
      grammar_tsx: {
        grammar: 'Gramática',
        content: 'Contenido',
        verbs: 'Verbos',
        nouns: 'Sustantivos',
        pronouns: 'Pronombres',
        preposition: 'Preposiciones',
        adjectives: 'Adjetivos',
        adverb: 'Adverbios',
        demonstrativePronouns: 'Pronombres demostrativos',
        people: 'Personas',
        actions: 'Acciones',
        places: 'Lugares',
        socials: 'Socials',
        miscellaneous: 'Varios',
      },
      voice_tsx: {
        aCCENT: 'ACENTO',
        hiMyNameIs: 'Hola, me llamo',
      },
      accessMethod_tsx: {
        dIRECTACCESS: 'ACCESO DIRECTO',
        holdDuration: 'Duración de la pulsación',
        popUps: 'Pop Ups',
      },
    },
  },
  dashboard_tsx: {
    typeSomething: 'Escribe algo',
  },
  utils: {
    settingsUtils_ts: {
      voice: 'Voz',
    },
    morePopupItems_tsx: {
      noTextToCopy: 'No hay texto para copiar',
    },
  },
  screens: {
    settings: {
      settings_tsx: {
        appearance: 'Aspecto',
        aBOUT: 'ACERCA DE',
        done: 'Listo',
        shortcutButton: 'Botón de acceso rápido',
      },
      optionComponents_tsx: {
        useDefaultChoice: 'Usar la opción predeterminada',
      },
      appearanceSettings: {
        appearance_tsx: {
          imageAndLabel: 'Imagen y texto',
          image: 'Imagen',
          label: 'Texto',
          hairline: 'Finísimo',
          thin: 'Fino',
          normal: 'Normal',
          thick: 'Grueso',
          veryThick: 'Muy grueso',
          appearance: 'Aspecto',
          vIEW: 'VISTA',
          gridSize: 'Tamaño de la cuadrícula',
          backgroundColor: 'Color de fondo',
          bUTTONS: 'BOTONES',
          display: 'Contenido',
          cardColor: 'Color de la tarjeta',
          borderColor: 'Color del borde',
          borderWidth: 'Grosor del borde',
          colorCode: 'Código de colores',
          buttonSpacing: 'Espacio entre botones',
        },
        size_tsx: {
          gridSize: 'Tamaño de la cuadrícula',
          gRIDSIZES: 'TAMAÑOS DE LA CUADRÍCULA',
        },
        display_tsx: {
          display: 'Contenido',
          imageAndLabel: 'Imagen y texto',
          dISPLAYINGTYPE: 'QUÉ SE MUESTRA',
        },
        backgroundColor_tsx: {
          backgroundColor: 'Color de fondo',
          cOLORS: 'COLORES',
          lightGray: 'Gris claro',
        },
        borderColor_tsx: {
          borderColor: 'Color del borde',
          fitzgeraldColorScheme: 'Colores de Fitzgerald',
          cOLORS: 'COLORES',
        },
        borderWidth_tsx: {
          borderWidth: 'Grosor del borde',
          bORDERWIDTH: 'GROSOR DEL BORDE',
          normal: 'Normal',
        },
        cardColor_tsx: {
          cardColor: 'Color de la tarjeta',
          fitzgeraldColorScheme: 'Colores de Fitzgerald',
          cOLORS: 'COLORES',
        },
        appearanceOptions_ts: {
          black: 'Negro',
          darkGray: 'Gris oscuro',
          gray: 'Gris',
          white: 'Blanco',
          darkBlue: 'Azul oscuro',
          blue: 'Azul',
          lightBlue: 'Azul claro',
          darkGreen: 'Verde oscuro',
          green: 'Verde',
          lightGreen: 'Verde claro',
          darkYellow: 'Amarillo oscuro',
          yellow: 'Amarillo',
          lightYellow: 'Amarillo claro',
          darkOrange: 'Naranja oscuro',
          orange: 'Naranja',
          lightOrange: 'Naranja claro',
          darkRed: 'Rojo oscuro',
          red: 'Rojo',
          lightRed: 'Rojo claro',
          darkPurple: 'Morado oscuro',
          purple: 'Morado',
          lightPurple: 'Morado claro',
          lightGray: 'Gris claro',
          veryCompact: 'Muy pequeño',
          compact: 'Pequeño',
          medium: 'Mediano',
          wide: 'Grande',
          veryWide: 'Muy grande',
        },
        buttonSpacing_tsx: {
          buttonSpacing: 'Espacio entre botones',
          medium: 'Mediano',
        },
      },
    },
    recent: {
      recent_tsx: {
        todayCount: 'Hoy ({{count}})',
        yesterdayCount: 'Ayer ({{count}})',
        thisWeekCount: 'Esta semana ({{count}})',
        all: 'todo',
        favorites: 'Favoritos',
        noItemsHereYet: 'Aquí todavía no hay nada.',
      },
      listitem_tsx: {
        delete: 'Eliminar',
        addToFavorites: 'Añadir a favoritos',
        removeFromFavorites: 'Quitar de favoritos',
      },
    },
  },
  components: {
    card_tsx: {
      nextPage: 'Página siguiente',
    },
    morePopup_tsx: {
      share: 'Compartir',
      keyboard: 'Teclado',
      close: 'Cerrar',
      recentPhrases: 'Frases recientes',
      settings: 'Ajustes',
      copy: 'Copiar',
      delete: 'Eliminar',
      clear: 'Borrar todo',
      copied: 'Copiado',
    },
  },
  navBar_tsx: {
    insert: 'Insertar',
    speak: 'Hablar',
  },
};
