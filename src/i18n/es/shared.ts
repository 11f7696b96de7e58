/*
 * Supplies the Spanish text for the developmental test, maintenance notice, settings, account and
 * rating screens as one nested object of finished strings. Both imports are type-only and vanish
 * when compiled, so the English wording is used for checking and never loaded from here. The
 * annotation on the exported object ties its shape to the English one, which is why a key added or
 * renamed there has to be followed here. One small helper builds two of the sentences while the
 * module loads; the other entries are plain literals. Values in double braces and bold tags stay
 * in the strings, for the code that displays them to handle.
 */
import type { shared as en } from '../en/shared.ts';
import type { Translated } from '../keys.ts';

/**
 * Keeps one sentence in a single place for the two entries of `chartTimeBox_tsx`, which differ
 * just in the program name. The name goes between the bold tags exactly as passed, with no
 * escaping, so a name containing `<` would be mixed into the markup. Both calls run while `shared`
 * is being built, and a `const` arrow function can't be used before its own line has run: moving
 * this below `shared` would throw a ReferenceError on load. The result is a complete string with
 * no placeholder left, so a reader of `similarKavuni` has nothing to fill in.
 */
const similarProgress = (program: string) =>
  `Puedes esperar un progreso parecido con <b>${program}</b>, y no tiene por qué terminar a los 6 meses.`;

/**
 * Keys are the contract and values are the wording: translate the right-hand side and leave the
 * left alone, even where a key reads oddly. Keys that begin with a digit need their quotes, and
 * their digits run together, so `'45Years'` is 4-5 years and `'1020Words'` is 10-20 words.
 * Neighbouring ranges share an end, as 5 does in `'15Words'` and `'510Words'`. Keep `{{tipCount}}`
 * spelled as it is: with 3 filled in, the text reads "Ver 3 consejos". Each `\n` is a real line
 * break in the string. The 15 minutes in the maintenance message are fixed text, not calculated
 * from anything.
 */
export const shared: Translated<typeof en> = {
  developmentalTest: {
    start_tsx: {
      developmentalIssuesKavuni:
        'Una prueba de desarrollo puede mostrar en qué necesita ayuda un niño o una niña. Saberlo es muy importante para dar el apoyo adecuado.\nCon sus respuestas crearemos un plan de aprendizaje personalizado.',
      startYourChildDevelopmentTest: 'Empiece la prueba de desarrollo de su hijo/a',
      understandingWhatYouAreUpAgainstIsDifficultButWeAreHereToHelpThisTestWillGiveYouAStartingPointForProperInterventionAndSupport:
        'No es fácil entender lo que se tiene por delante, pero estamos aquí para ayudar. Esta prueba le dará un punto de partida para encontrar la atención y el apoyo adecuados.',
      oKLetSStart: 'OK, empecemos',
    },
    graph_tsx: {
      developmentTimeGraph: 'El desarrollo a lo largo del tiempo',
      yourChildSNdevelopment: 'El desarrollo\nde tu hijo/a',
    },
    components: {
      chartTimeBox_tsx: {
        similarKavuni: similarProgress('Kavuni Educación Especial'),
        similarSpeech: similarProgress('Kavuni Terapia del Habla'),
      },
      frameworkBox_tsx: {
        subtitle:
          'Propone ejercicios a medida para cada día, que ayudan a crecer en áreas concretas del desarrollo.',
      },
      // Not the words of a real family, so the name must say that it is an example.
      testimonialBox_tsx: {
        testimonialNameSpeech: 'Historia de ejemplo',
        testimonialNameKavuni: 'Historia de ejemplo',
        ChicagoUSA: '🇺🇸 Chicago, EEUU',
        SeattleUSA: '🇺🇸 Seattle, EEUU',
        testimonialSpeech:
          '“Imagina a un niño que todavía no habla. Practicamos unos minutos cada día: él mira, se ríe y prueba el sonido por su cuenta. Cada niño tiene su ritmo, y cada palabra nueva merece una pequeña fiesta en casa”.',
        testimonialKavuni:
          '“Imagina a un niño de cinco años al que le encantan los juegos. Juega un poco cada día, y nosotros jugamos con él. <b>Emparejar, ordenar y contar</b> vuelven a aparecer cuando ponemos la mesa o recogemos su habitación. Algunos pasos tardan semanas; otros llegan de un día para otro. Lo que queda es <b>el tiempo que pasamos aprendiendo juntos</b>, a su ritmo y con muchas risas”.',
      },
    },
    creatingCurriculum_tsx: {
      rotateYourDeviceNow: 'Gira ahora tu dispositivo',
      creatingCurriculum: 'Creando el plan de aprendizaje...',
      learningPathIsLoading: 'Cargando la ruta de aprendizaje...',
    },
    disorders_tsx: {
      developmentalIssues: 'Dificultades del desarrollo',
      noDiagnosis: 'Sin diagnóstico',
      done: 'Listo',
      typeHere: 'Escribe aquí',
      continue: 'Continuar',
    },
    improvePage_tsx: {
      whichOfTheFollowingSoundsDoesYourChildNeedToImprove:
        '¿Cuáles de estos sonidos necesita practicar tu hijo/a?',
      soundDevelopment: 'Desarrollo de los sonidos',
    },
    birthdayPage_tsx: {
      pickTheAgeOfYourChild: '¿Qué edad tiene tu hijo/a?',
      thisWillHelpUsPersonalizeYourAppExperience:
        'Así podremos adaptar la aplicación a lo que necesitas.',
      '03Months': '0-3 meses',
      '46Months': '4-6 meses',
      '712Months': '7-12 meses',
      '12Years': '1-2 años',
      '23Years': '2-3 años',
      '34Years': '3-4 años',
      '45Years': '4-5 años',
      '56Years': '5-6 años',
      '67Years': '6-7 años',
      '7Years': 'Más de 7 años',
      pickAgeRange: 'Elige la edad',
    },
    wordsPage_tsx: {
      howManyWordsCanYourChildSpeak: '¿Cuántas palabras dice tu hijo/a?',
      noWordsButLaughingCooing: 'ninguna, pero se ríe y hace gorgoritos',
      noWordsButBabbling: 'ninguna, pero balbucea',
      '15Words': '1-5 palabras',
      '510Words': '5-10 palabras',
      '1020Words': '10-20 palabras',
      '2050Words': '20-50 palabras',
      '50Words': 'más de 50 palabras',
    },
    verbal_tsx: {
      pleaseSelectYourChildSSpeechLevel: '¿Cómo habla tu hijo/a?',
      doesSpeakButNotEveryoneUnderstands: 'Habla, pero no todo el mundo le entiende.',
      verbal: 'Verbal',
    },
    therapist_tsx: {
      hasYourChildEverBeenEvaluatedByATherapist:
        '¿Alguna vez un terapeuta ha evaluado a tu hijo/a?',
    },
    report_tsx: {
      pERSONALEVALUATIONREPORT: 'INFORME DE EVALUACIÓN PERSONAL',
      potentialAreasOfImprovement: 'En qué se puede avanzar',
      seeThisTipCountIndexTips: 'Ver {{tipCount}} consejos',
    },
  },
  onboarding: { orContinueWith: 'O continúa con' },
  maintenance: {
    notifyMe: 'Avísame',
    title: '¡Volvemos en un ratito!',
    message:
      'Estamos haciendo el mantenimiento habitual del sistema. Mientras tanto, es posible que algunas cosas no funcionen. Esperamos terminar en 15 minutos.',
    notification_title: '¡Ya estamos de vuelta!',
    notification_body: 'El mantenimiento ha terminado y todo vuelve a funcionar.',
  },
  settingsList_tsx: {
    dailyProgress: 'Progreso diario',
    syllableReports: 'Informes de sílabas',
    switchChild: 'Cambiar de niño/a',
    addNewChild: 'Añadir otro niño/a',
    backgroundMusic: 'Música de fondo',
    account: 'Cuenta',
    notifications: 'Notificaciones',
    support: 'Ayuda',
    about: 'Acerca de',
    general: 'General',
    settings: 'Ajustes',
  },
  settings: {
    notifications_tsx: {
      notifications: 'Notificaciones',
      announceEmailsCaption: 'Reciba correos con novedades importantes sobre nuestra aplicación',
      campaignEmailsCaption: 'Reciba nuestras últimas ofertas',
      pushNotifications: 'Notificaciones en el dispositivo',
      pushNotificationsCaption: 'Reciba avisos que recuerden a su hijo/a que es hora de practicar',
      childReportCaption:
        'Reciba por correo los progresos de su hijo/a cada día, cada semana o cada mes, según lo que elija',
      childReportEMails: 'Correos con informes del niño/a',
    },
    aboutUs: { faq_tsx: { faq: 'FAQ' } },
    support_tsx: {
      support: 'Ayuda',
      messageSentSuccessfully: '✅ Mensaje enviado',
      messageFailedToSend: '❌ No se ha podido enviar el mensaje',
      eMail: 'Correo electrónico',
      typeYourEMailAddress: 'Escriba su correo electrónico',
      chooseATypeForYourIssue: '¿De qué se trata?',
    },
    account: {
      accountInfo_tsx: {
        firstName: 'Nombre',
        enterFirstName: 'Escriba su nombre',
        lastName: 'Apellidos',
        enterLastName: 'Escriba sus apellidos',
        accountInfo: 'Datos de la cuenta',
      },
      signedInAccount_tsx: {
        privateAppleAccount: 'Cuenta Apple privada',
        account: 'Cuenta',
        youCanAlwaysChangeYourPassword: 'Puede cambiar su contraseña cuando quiera.',
        youDidnTCreateAPassword: 'Todavía no ha creado una contraseña.',
        changePassword: 'Cambiar contraseña',
        createAPassword: 'Crear una contraseña',
        connections: 'Conexiones',
        weWillNotShareAnythingOnYourAppleFacebookOrGoogleAccountWithoutYourPermission:
          'No compartiremos nada en su cuenta de Apple, Facebook o Google sin su permiso.',
        continueWithApple: 'Continuar con Apple',
        connectedWithApple: 'Conectado con Apple',
        connectedWithFacebook: 'Conectado con Facebook',
        continueWithGoogle: 'Continuar con Google',
        connectedWithGoogle: 'Conectado con Google',
        continueWithFacebook: 'Continuar con Facebook',
      },
      shadow_tsx: {
        donTLoseProgress: 'No pierda su progreso',
        connectWithYourSocialAccountOrEnterYourEMailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
          'Conecte una de sus redes sociales o escriba su correo electrónico para recuperar la cuenta que ya tiene o conservar esta.',
        account: 'Cuenta',
      },
      changePassword_tsx: {
        changePassword: 'Cambiar contraseña',
        createPassword: 'Crear contraseña',
        currentPassword: 'Contraseña actual',
        newPassword: 'Contraseña nueva',
        reNewPassword: 'Repetir contraseña nueva',
        password: 'Contraseña',
        repeatPassword: 'Repetir contraseña',
        enterYourNewPasswordAgain: 'Introduce otra vez tu contraseña nueva',
        enterYourPasswordAgain: 'Introduce otra vez tu contraseña',
        enterYourCurrentPassword: 'Introduce tu contraseña actual',
        enterYourNewPassword: 'Introduce tu contraseña nueva',
        enterYourPassword: 'Introduce tu contraseña',
        incorrectPassword: 'Contraseña incorrecta',
        connectionError: 'Error de conexión',
        oops: '¡UPS!',
        thePasswordYouEnteredIsIncorrectPleaseTryAgain:
          'La contraseña que has introducido no es correcta. Inténtalo de nuevo.',
        theInternetConnectionAppearsToBeOffline:
          'La conexión a Internet parece estar desconectada.',
        somethingWentWrongPleaseTryAgain: 'Algo salió mal. Inténtalo de nuevo.',
        save: 'Guardar',
        oK: 'OK',
      },
    },
  },
  review: {
    review_tsx: {
      howDidYouFindOurApp: '¿Qué te parece nuestra aplicación?',
      rateYourExperience: 'Valora tu experiencia',
      poor: 'Mala',
      later: 'Más tarde',
    },
  },
};
