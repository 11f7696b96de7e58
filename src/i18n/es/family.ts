import { family as en } from '../en/family.ts';
import type { Translated } from '../keys.ts';

// The store lists the speech app under its English title everywhere.
const [title] = en.appselect.speechAnnouncement_tsx.dodudaVuvoda.split('\n');
const speechAppSubtitle = 'Primeras palabras jugando';

export const family: Translated<typeof en> = {
  games: {
    detail: {
      materials: {
        page_tsx: {
          customizeForYourChild: 'Adáptalo a tu hijo/a',
          enableOrDisableInGameMaterials: 'Activa o desactiva los materiales del juego',
          loading: 'Cargando',
        },
      },
      settings_tsx: { sec: 's' },
      sceneCategories_tsx: { categories: 'Categorías' },
    },
    scene: { index_tsx: { materials: 'Materiales' } },
  },
  mychild: {
    detailedReport: { detailedReport_tsx: { detailedReport: 'Informe detallado' } },
    gameReport: {
      index_tsx: {
        playDuration: 'Tiempo de juego',
        minutes: 'minutos',
        score: 'Puntuación',
        points: 'puntos',
        played: 'jugados',
        collected: 'conseguidos',
        gameNotFound: 'No se ha encontrado el juego',
      },
    },
    page_tsx: { summary: 'Resumen' },
    setGoal_tsx: {
      setADailyGoal: 'Fija un objetivo diario',
      specialEducationTherapist: 'Terapeuta de educación especial',
    },
  },
  wiki: {
    list_tsx: {
      thereIsNoContentHereYetNPleaseCheckAgainLater:
        'Aquí todavía no hay nada.\nVuelve a mirar más tarde, por favor.',
      all: 'Todo',
    },
  },
  settings: {
    settings_tsx: { userAgreement: 'Condiciones de uso' },
    child_tsx: {
      active: 'Activo',
      addChild: 'Añadir niño/a',
      setColor: 'Elegir color',
      selectAColor: 'Elige un color',
      addStudent: 'Añadir alumno/a',
      enabled: 'Activado',
      disabled: 'Desactivado',
      doYouWantToRemoveChildThisActionCannotBeUndone:
        '¿Quieres eliminar a {{name}}? ¡Esta acción no se puede deshacer!',
      removeChild: 'Eliminar niño/a',
    },
    addChild_tsx: {
      add: 'Añadir',
      childName: 'Nombre del niño/a',
      addNewStudent: 'Añadir nuevo alumno/a',
      studentName: 'Nombre del alumno/a',
      editStudent: 'Editar alumno/a',
      deleteStudent: 'Eliminar alumno/a',
      areYouSureThatYouWantToDeleteThisStudentThisActionIsIrreversable:
        '¿Seguro que quieres eliminar a este alumno/a? Esta acción no se puede deshacer.',
      cancel: 'Cancelar',
      delete: 'Eliminar',
      addChild: 'Añadir niño/a',
      myChild: 'Mi niño',
    },
    shadow_tsx: {
      donTLoseYourProgress: '¡No pierdas tu progreso!',
      connectWithYourSocialAccountOrEnterYourEmailAndMakeYourAccountPermanent:
        'Conecta una de tus redes sociales o introduce tu correo electrónico para conservar tu cuenta.',
      restoreYourAccount: 'Recupera tu cuenta',
    },
    setColor_tsx: {
      blue: 'Azul',
      red: 'Rojo',
      orange: 'Naranja',
      purple: 'Morado',
      green: 'Verde',
    },
  },
  appselect: {
    speechAnnouncement_tsx: {
      meetOurNewestApp: 'Conoce nuestra nueva aplicación',
      dodudaVuvoda: `${title}\nDisponible en App Store y Play Store.`,
      learnMore: 'Obtén más Información',
    },
    notificationProvider_ts: {
      newAppFromKavuni: 'Nueva aplicación de Kavuni',
      speechAppSubtitle,
      newGameAlert: 'Nueva alerta de juegos⚡',
      discoverOurLatestBlogPost: 'Lee las últimas publicaciones de nuestro blog',
      haveYouTriedThisGame: '¿Has probado este juego?',
      catchUpOnKavuniBlog: 'Ponte al día en el blog de Kavuni',
    },
  },
  classroom: {
    page_tsx: {
      noStudentsAdded: 'Aún no has añadido alumnos',
      youHaveCountStudents: { one: 'Alumnos: {{count}}', other: 'Alumnos: {{count}}' },
      students: 'Alumnos',
      editStudents: 'Editar alumnos',
    },
  },
  analytics: {
    recentGames_tsx: {
      noPlayingReportYet: 'Todavía no hay ningún informe de juego',
      pressThePlayButtonBelowToStartTheJourneyOfYourStudent:
        'Toca el botón de jugar, aquí abajo, y empieza el viaje de tu alumno/a.',
    },
  },
  boarding: {
    preflight_tsx: { demoStudent: 'Alumno/a de prueba' },
    boarding_tsx: {
      toContinuePleaseEnterTheNumbers: 'Por favor, para continuar introduce estos números',
      registerWithEmail: 'Registrarse con correo electrónico',
    },
    index_tsx: {
      enableNotifications: 'Habilitar notificaciones',
      WouldYouLikeToEnableNotificationsToGetTheBestExperienceAndEducationFromKavuni:
        '¿Quieres activar las notificaciones para aprovechar al máximo todo lo que Kavuni te ofrece?',
    },
    loginModal_tsx: {
      eMailInUse: 'Correo electrónico en uso',
      thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        'El correo electrónico <b>{{email}}</b> ya está registrado. Prueba a entrar de otra forma.',
      eMail: 'Correo electrónico',
      typeYourEmailAddress: 'Escribe tu correo electrónico',
      sendLink: 'Enviar enlace',
      checkYourInbox: 'Revisa tu bandeja de entrada',
      weVeSentARecoveryLinkToResetPassword:
        'Te hemos enviado un enlace para que crees una contraseña nueva.',
      enterYourPassword: 'Introduce tu contraseña',
      tryWithAnotherEMail: 'Probar con otro correo electrónico',
      password: 'Contraseña',
      connectWithGoogle: 'Conectar con Google',
      connectWithFacebook: 'Conectar con Facebook',
      connectWithApple: 'Conectar con Apple',
    },
    registerModal_tsx: {
      accountInUse: 'Cuenta en uso',
      yourAccountBEmailBIsAlreadyInUseTryAnotherOne:
        'La cuenta <b>{{email}}</b> ya está en uso. Prueba con otra.',
      registerWithEMail: 'Registrarse con correo electrónico',
    },
  },
  catalog: {
    cards: { sceneGame: { group_tsx: { ItemsCategories: '{{items}} categorías' } } },
    parser: { index_tsx: { unableToFetchData: 'No se han podido cargar los datos' } },
  },
  routes_tsx: { summary: 'Resumen', settings: 'Ajustes' },
};
