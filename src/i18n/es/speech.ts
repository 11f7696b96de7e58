/*
 * Supplies the Spanish text for the speech program: sign-in and registration, exercises, the
 * developmental test with its report and notices, the catalog, child profiles and permission
 * prompts. Unlike the two type-only imports after it, this one brings in a real value, because the
 * report disclaimer inserts `privacyPages.main` into its last sentence. That insertion happens
 * once, when the module loads, so the address module must have finished loading first and a later
 * change to the value would not reach the string. The remaining entries are plain literals, and
 * their double-brace placeholders are left for the displaying code to fill.
 */
import { privacyPages } from '../addresses.ts';
import type { speech as en } from '../en/speech.ts';
import type { Translated } from '../keys.ts';

/**
 * Placeholder names must survive translation, though their order may change: `minsPlayed` with
 * `completed` 5 and `total` 16 reads "5 de 16 min practicados". `takeTheTestUnnamed` repeats
 * `takeTheTest` without `{{name}}`, so a child with no name doesn't leave an empty bold gap. The
 * 49 and 100 percent figures in `sixMonthBox_tsx` appear both as short labels and inside the
 * longer sentences, and the `graph_tsx` disclaimers describe the studies behind them, so change
 * these together. Keys such as `'disclaimer-speech'` need quotes because of the hyphen. The
 * address in `theScreeningDevelopmentTest` comes last, with no full stop after it that could be
 * read as part of it.
 */
export const speech: Translated<typeof en> = {
  menu: {
    start: 'Empezar',
    startslow: 'Empezar despacio',
    feedback: 'Informar de un problema',
  },
  boarding: {
    welcomeVideo_tsx: {
      subtitle: 'Al ver hablar a otros niños e imitarlos, su hijo/a se anima a hablar.',
    },
    index_tsx: {
      hideOtherOptions: 'Ocultar otras opciones',
      seeOtherOptions: 'Ver otras opciones',
      skipAnyway: 'Omitir de todos modos',
      cancel: 'Cancelar',
      signIn: 'Iniciar sesión',
      keepTheProgressGoing: 'Que el progreso continúe',
      linkYourSocialMediaAccountOrEmailToUseTheAppOnMultipleDevices:
        'Vincule una red social o su correo electrónico para usar la aplicación en varios dispositivos.',
      welcomeToSpeechTherapy: 'Le damos la bienvenida a\nla terapia del habla',
      gettingReady: 'Preparando todo..',
    },
    shadowLogin_tsx: {
      restoreAccount: 'Recuperar cuenta',
      donTLoseYourProgressConnectWithYourSocialAccountOrEnterYourEmailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
        '¡No pierda su progreso! Conecte una de sus redes sociales o escriba su correo electrónico para recuperar la cuenta que ya tiene o conservar esta.',
      switchAccounts: 'Cambiar de cuenta',
      thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount:
        'Ya existe una cuenta con esta forma de acceso. Si cambia a ella, se perderá todo el progreso de la cuenta actual. ¿Quiere cambiar?',
    },
    register_tsx: {
      accountInUse: 'Cuenta en uso',
      yourAccountIsAlreadyInUseTryAnotherOne:
        'La cuenta <b>{{email}}</b> ya está en uso. Pruebe con otra.',
      registerWithEmail: 'Registrarse con correo electrónico',
      pleaseEnterAMinimumOf6Characters: 'Por favor, introduzca un mínimo de 6 caracteres.',
      password: 'Contraseña',
      createAPassword: 'Cree una contraseña',
      typeYourEmailAddress: 'Escriba su correo electrónico',
      weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations:
        'Le enviaremos descuentos especiales, las novedades del blog y recomendaciones.',
      yourEMail: '¿Su correo electrónico?',
    },
    login_tsx: {
      forgotPassword: '¿Ha olvidado la contraseña?',
      eMail: 'Correo electrónico',
      typeYourEmailAddress: 'Escriba su correo electrónico',
      weWillSendAResetLinkToYourRegisteredEMailAddress:
        'Le enviaremos un enlace a su correo electrónico registrado para que cree una contraseña nueva.',
      sendLink: 'Enviar enlace',
      enterYourPassword: 'Introduzca su contraseña',
      signIn: 'Iniciar sesión',
      thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        'El correo electrónico <b>{{email}}</b> ya está registrado. Pruebe a entrar de otra forma.',
      tryWithAnotherEMail: 'Probar con otro correo electrónico',
      eMailInUse: 'Correo electrónico en uso',
      oK: 'OK',
      checkYourInbox: 'Revise su bandeja de entrada',
      weVeSentARecoveryLinkToResetPassword:
        'Le hemos enviado un enlace para que cree una contraseña nueva.',
    },
  },
  pages: {
    exercise: {
      index_tsx: {
        YouAreInHighNoiseEnvironment:
          'Aquí hay mucho ruido.\nBusca un lugar tranquilo para practicar.',
        takePhoto: 'Hacer una foto',
        pause: 'Pausar',
        play: 'Reproducir',
        swapPictures: 'Intercambiar las imágenes',
      },
    },
    developmentalTest: {
      report_tsx: {
        disclaimer: 'Aviso importante',
        theScreeningDevelopmentTest: `La prueba de desarrollo es solo una orientación. No sustituye una evaluación profesional, no da ningún diagnóstico y sus resultados no sirven para decidir sobre una terapia o un tratamiento. Cada niño se desarrolla a su ritmo, y unas pocas preguntas solo muestran una pequeña parte de tu hijo/a. Si te preocupa su desarrollo, habla con su pediatra o con otro especialista, digan lo que digan los resultados. No nos hacemos responsables de las decisiones que se basen en esta prueba. Al leer los resultados, aceptas nuestra ${privacyPages.main}`,
        privacyText: 'Política de privacidad y Condiciones de uso',
        continue: 'Continuar',
        referencesText:
          'Hemos escrito las preguntas para esta aplicación. Tratan de habilidades del día a día que también aparecen en listas públicas de hitos del desarrollo. Si quieres leer más, consulta las listas de hitos de los Centers for Disease Control and Prevention (CDC) y la información para familias de la American Speech-Language-Hearing Association (ASHA). Ambas páginas están en inglés. Ninguna de las dos entidades ha revisado esta prueba.\n\nhttps://www.cdc.gov/act-early/\nhttps://www.asha.org/public/',
      },
      index_tsx: {
        pRELIMINARY: 'ANTES DE EMPEZAR',
        pleaseChooseAnyOfTheFollowingDiagnosesThatYourChildReceived:
          'Elige los diagnósticos que ha recibido tu hijo/a.',
        speechLevel: 'Nivel de habla',
        continue: 'Continuar',
        other: 'Otro',
        speechDelay: 'Retraso del habla',
        selectiveMutism: 'Mutismo selectivo',
        rettSyndrome: 'Síndrome de Rett',
        prematureBirth: 'Nacimiento prematuro',
        epilepsy: 'Epilepsia',
        downSyndrome: 'Síndrome de Down',
        developmentalDelay: 'Retraso del desarrollo',
        cerebralPalsy: 'Parálisis cerebral',
        autismSpectrumDisorder: 'Trastorno del espectro autista',
        apraxia: 'Apraxia',
        aphasia: 'Afasia',
        aDHD: 'TDAH',
        arenTYouCurious: '¿No tienes curiosidad?',
        mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild:
          'Para ver el resumen de la prueba de desarrollo de tu hijo/a, tienes que responder a todas las preguntas.',
        skipAnyway: 'Omitir de todos modos',
        cancel: 'Cancelar',
      },
      question_tsx: {
        yes: 'Sí',
        no: 'No',
        canTTell: 'No lo sé',
      },
      creatingCurriculum_tsx: {
        creatingCurriculum: 'Creando el plan de aprendizaje',
      },
      verbal_tsx: {
        cannotSpeakButKnowsWords: 'No habla, pero conoce palabras',
        nonVerbalButCanTellYesNo: 'No verbal, pero puede decir sí o no',
        nonVerbal: 'No verbal',
      },
      header_tsx: {
        skip: 'Omitir',
      },
      preparing_tsx: {
        analyzingYourAnswers: 'Analizando tus respuestas',
        preparingReport: 'Preparando el informe',
        preparingSummary: 'Preparando el resumen',
        preparingAdvices: 'Preparando los consejos',
      },
      components: {
        frameworkBox_tsx: {
          weDesignedComperehensiveFramework: 'Hemos diseñado un programa completo',
        },
        chartTimeBox_tsx: {
          beConsistentSeeTheResults: '¡Practicar con constancia merece la pena!',
        },
        sixMonthBox_tsx: {
          '49': '49%',
          '100': '100%',
          accuracy: 'precisión',
          improvement: 'mejora',
          '6MonthsOf15MinuteTrainingPerDay': '6 meses practicando 15 minutos al día',
          thisTailorMadeVideoModelling:
            'Este programa a medida de modelado por vídeo mejoró el desarrollo de los niños con retraso del habla en un 49% de media en cuanto al lenguaje expresivo.',
          childrenWithSpecialNeeds:
            'Niños con necesidades especiales dominaron las primeras instrucciones de lectura con un 100% de acierto en cuestión de semanas. Está demostrado que la práctica continua con ayuda de la tecnología aumenta la tasa de éxito.',
        },
      },
      graph_tsx: {
        'disclaimer-kavuni':
          'En el estudio del que proceden estas cifras participaron tres niños con un retraso importante del desarrollo. Practicaron con una aplicación en una tableta y aprendieron los primeros sonidos de palabras elegidas para ellos, hasta que todas sus respuestas fueron correctas: un 100% de acierto. Tres niños son pocos, y cada niño aprende a su ritmo. Cuánto aprende un niño, y con qué rapidez, depende de muchas cosas, como la edad, la salud y el apoyo que recibe. El gráfico representa la práctica regular: es igual para todos los niños y no predice cómo se desarrollará tu hijo/a. No nos hacemos responsables si tus resultados son distintos.',
        'disclaimer-speech':
          'El estudio del que proceden estas cifras es de 2012. Cuatro niños practicaron con modelado por vídeo durante 12 semanas, 15 minutos cada vez, y su lenguaje se midió con una escala de lenguaje preescolar. Cuatro niños son pocos, y cada niño aprende a su ritmo. Cuánto aprende un niño, y con qué rapidez, depende de muchas cosas, como la edad, la audición, la salud y el apoyo que recibe. El gráfico representa la práctica regular: es igual para todos los niños y no predice cómo aprenderá a hablar tu hijo/a. No nos hacemos responsables si tus resultados son distintos. La práctica repetida favorece la adquisición del habla.',
        'reference-kavuni':
          'Estudio de una aplicación para tableta con la que se aprenden los primeros fonemas, con tres niños con un retraso importante del desarrollo.',
        'reference-speech':
          'Estudio sobre el modelado por vídeo con cuatro niños, medido con una escala de lenguaje preescolar, 2012.',
        references: 'Referencias',
        createCurriculum: 'Crear plan de aprendizaje',
        after6Months: 'Después de 6 meses',
        startingToday: 'Empezando hoy',
        now: 'Ahora',
        '3Months': '3 meses',
        '6Months': '6 meses',
      },
    },
    gallery: {
      index_tsx: {
        show: 'Ver foto',
        remove: 'Eliminar foto',
        options: 'Opciones',
      },
    },
    home: {
      stage: {
        index_tsx: {
          skipped: 'Omitido',
        },
      },
    },
    catalog: {
      lpSkipPopup_tsx: {
        discover: 'Descubrir',
        learningPathwayWithArticulation: 'Ruta de aprendizaje para la pronunciación',
        totalLevels: '{{levels}} niveles en total',
        LevelsInThePathwayAreSkipped:
          'Según la prueba de desarrollo de tu hijo/a, se omiten {{levels}} niveles de la ruta.',
      },
      index_tsx: {
        findYourKidSPersonalizedCurriculumHere:
          'Aquí encontrarás el plan de aprendizaje personal de tu hijo/a.',
        everythingYouNeedToKnowAboutYourChildIsHere:
          'Todo lo que necesitas saber sobre tu hijo/a está aquí.',
      },
    },
    profile: {
      addUser_tsx: {
        typeAName: 'Escriba un nombre',
        editChild: 'Editar niño/a',
        newChild: 'Nuevo niño/a',
        done: 'Listo',
        editDailyGoal: 'Editar objetivo diario',
        remove: 'Eliminar',
      },
      setGoal_tsx: {
        regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay:
          'Practicar con regularidad ayuda a conservar lo aprendido.\nRecomiendo al menos 16 minutos al día.',
        done: 'Listo',
        speechTherapist: 'Terapeuta del habla',
      },
      switchUser_tsx: {
        addNewChild: 'Añadir otro niño/a',
        edit: 'Editar',
        cancel: 'Cancelar',
        selectAChild: 'Elige un niño/a',
      },
      progress_tsx: {
        hide: 'Ocultar',
        seeMore: 'Ver más',
        today: 'Hoy',
      },
      report_tsx: {
        minsPlayed: '{{completed}} de {{total}} min practicados',
        lastSevenDays: 'Últimos 7 días',
        seeLastSevenDays: 'Ver los últimos 7 días',
        setGoal: 'Fijar objetivo',
        exerciseTime: 'Tiempo de práctica',
        syllableReports: 'Informes de sílabas',
        photos: 'Fotos',
        early: 'Primeros',
        mid: 'Medios',
        late: 'Últimos',
        completed: '{{completed}} de {{total}}',
        exercisesCompleted: 'ejercicios completados',
        seeAllSyllables: 'Ver todos los sonidos y ejercicios',
        everyChildIsDifferent:
          'No todos los niños se desarrollan al mismo tiempo ni de la misma manera, así que no podemos esperar sonidos correctos en una etapa determinada.',
      },
      upsertUser_tsx: {
        childName: 'Nombre del niño/a',
        removeChild: '¿Eliminar al niño/a?',
        thisChild: 'Este niño/a',
        takeTheTest: '¿Quieres hacer también el test de desarrollo para <b>{{name}}</b>?',
        takeTheTestUnnamed: '¿Quieres hacer también el test de desarrollo para <b>este niño/a</b>?',
        noConnection: 'Conexión a internet',
        checkConnection: 'Comprueba tu conexión a internet e inténtalo de nuevo.',
        tryAgain: 'Intentar de nuevo',
        WillBeDeletedAndThisCanTBeUndoneAreYouSure:
          'Se eliminará a <b>{{name}}</b> y no se podrá deshacer. ¿Seguro que quieres continuar?',
      },
      profile_tsx: {
        haveMultipleChildProfilesSwitchBetweenThemHere:
          '¿Tienes perfiles de varios niños? Aquí puedes cambiar de uno a otro.',
        thisInteractiveSpeechReportWillShowYouWhatYourChildHasAchieved:
          'Este informe interactivo del habla te muestra lo que tu hijo/a ya ha conseguido.',
      },
    },
  },
  components: {
    congrats_tsx: {
      wellDone: '¡Bien hecho!',
    },
    permission_tsx: {
      micPermission: 'Permite el micrófono para oír la voz',
      camPermission: 'Permite la cámara para imitar y divertirse',
    },
    settingsList_tsx: {
      edit: 'Editar',
      myChild: 'Mi niño/a',
      signOut: 'Cerrar sesión',
    },
    header_tsx: {
      everythingYouNeedToKnowAboutYourChildIsHere:
        'Todo lo que necesitas saber sobre tu hijo/a está aquí.',
    },
  },
};
