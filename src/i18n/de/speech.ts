/*
 * Supplies the German texts under `kavuni.speech`: menu, sign-in, exercises, the developmental
 * test with its report, catalog and child profiles. Like its English counterpart it is one nested
 * object, put together once at load and then just looked up by key path. Two outside values flow
 * into it: the address of the privacy page, which becomes part of a disclaimer, and two diagnosis
 * names that German shares with English. Unlike the shared texts, this tree leaves out some
 * English groups and texts on purpose; they are declared in differences.ts, and for them `t`
 * returns the English text.
 */
import { privacyPages } from '../addresses.ts';
import { speech as en } from '../en/speech.ts';
import type { Translated } from '../keys.ts';

/**
 * Gives access to the English diagnosis names, of which `autismSpectrumDisorder` and `aDHD` are
 * used unchanged in the German list; the other diagnoses there have their own German wording.
 * Several groups in the object below are also called `index_tsx`, but those are property keys and
 * have nothing to do with this variable, which is the group under `developmentalTest`. If English
 * lost that group, this line would still run and yield undefined, and the load would fail further
 * down, where the first of the two names is read.
 */
const { index_tsx } = en.pages.developmentalTest;

/**
 * Omissions must match `missingInGerman` in differences.ts: `home.stage.index_tsx`, for example,
 * has `skipped` but not `notStarted`, so translating that one also means deleting its entry there.
 * `LevelsInThePathwayAreSkipped` leaves out the English placeholder `name`, which is declared
 * there too. Other placeholders keep their names: with `completed` 5 and `total` 16, `minsPlayed`
 * reads "5 von 16 Min. geübt". `takeTheTestUnnamed` has fixed words where `takeTheTest` has a
 * name, so edit the two together. `theScreeningDevelopmentTest` needs backticks, since
 * `privacyPages.main` is inserted at its end; in ordinary quotes the expression itself would
 * appear as text.
 */
export const speech: Translated<typeof en> = {
  menu: {
    start: 'Start',
    startslow: 'Langsam starten',
    feedback: 'Problem melden',
  },
  boarding: {
    welcomeVideo_tsx: {
      subtitle:
        'Ihr Kind sieht anderen Kindern beim Sprechen zu, macht es ihnen nach und bekommt so Lust, selbst zu sprechen.',
    },
    index_tsx: {
      hideOtherOptions: 'Andere Optionen ausblenden',
      seeOtherOptions: 'Siehe Andere Optionen',
      skipAnyway: 'Trotzdem überspringen',
      cancel: 'Abbrechen',
      signIn: 'Anmelden',
      keepTheProgressGoing: 'Damit es gut weitergeht',
      linkYourSocialMediaAccountOrEmailToUseTheAppOnMultipleDevices:
        'Verknüpfen Sie ein Konto aus einem sozialen Netzwerk oder Ihre E-Mail-Adresse, um die App auf mehreren Geräten zu nutzen.',
      welcomeToSpeechTherapy: 'Willkommen bei der\nSprachtherapie',
      gettingReady: 'Gleich geht es los..',
    },
    shadowLogin_tsx: {
      restoreAccount: 'Konto wiederherstellen',
      donTLoseYourProgressConnectWithYourSocialAccountOrEnterYourEmailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
        'Damit nichts verloren geht! Verbinden Sie die App mit einem Ihrer Konten in sozialen Netzwerken oder geben Sie Ihre E-Mail-Adresse ein. So stellen Sie Ihr bestehendes Konto wieder her oder behalten Ihr jetziges dauerhaft.',
      switchAccounts: 'Wechsle Konten',
      thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount:
        'Für diese Anmeldung gibt es bereits ein Konto. Wenn Sie dorthin wechseln, geht der gesamte Fortschritt in diesem Konto verloren. Möchten Sie wechseln?',
    },
    register_tsx: {
      accountInUse: 'Konto in Verwendung',
      yourAccountIsAlreadyInUseTryAnotherOne:
        'Ihr Konto <b>{{email}}</b> wird bereits verwendet. Bitte versuchen Sie es mit einem anderen.',
      registerWithEmail: 'Registrieren mit E-Mail',
      pleaseEnterAMinimumOf6Characters: 'Bitte geben Sie mindestens 6 Zeichen ein.',
      password: 'Passwort',
      createAPassword: 'Passwort erstellen',
      typeYourEmailAddress: 'Geben Sie Ihre E-Mail-Adresse ein',
      weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations:
        'Wir schicken Ihnen besondere Rabatte, neue Blogbeiträge und Empfehlungen.',
      yourEMail: 'Ihre E-Mail?',
    },
    login_tsx: {
      forgotPassword: 'Passwort vergessen?',
      eMail: 'E-Mail',
      typeYourEmailAddress: 'Geben Sie Ihre E-Mail-Adresse ein',
      weWillSendAResetLinkToYourRegisteredEMailAddress:
        'Wir schicken Ihnen einen Link zum Zurücksetzen an Ihre registrierte E-Mail-Adresse.',
      sendLink: 'Link senden',
      enterYourPassword: 'Geben Sie Ihr Passwort ein',
      signIn: 'Anmelden',
      thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        'Die E-Mail-Adresse <b>{{email}}</b> ist bereits registriert. Bitte melden Sie sich auf einem anderen Weg an.',
      tryWithAnotherEMail: 'Versuchen Sie es mit einer anderen E-Mail',
      eMailInUse: 'E-Mail wird bereits verwendet',
      oK: 'OK',
      checkYourInbox: 'Sehen Sie in Ihrem Posteingang nach',
      weVeSentARecoveryLinkToResetPassword:
        'Wir haben Ihnen einen Link geschickt, mit dem Sie Ihr Passwort zurücksetzen können.',
    },
  },
  pages: {
    exercise: {
      index_tsx: {
        YouAreInHighNoiseEnvironment:
          'Hier ist es ziemlich laut.\nSucht euch zum Üben einen ruhigen Platz.',
        takePhoto: 'Foto machen',
        pause: 'Pause',
        play: 'Abspielen',
        swapPictures: 'Bilder tauschen',
      },
    },
    developmentalTest: {
      report_tsx: {
        disclaimer: 'Bitte beachten',
        theScreeningDevelopmentTest: `Der Entwicklungstest ist nur eine Orientierung. Er ersetzt keine fachliche Untersuchung, er stellt keine Diagnose, und seine Ergebnisse taugen nicht dazu, über eine Therapie oder Behandlung zu entscheiden. Jedes Kind entwickelt sich in seinem eigenen Tempo, und ein paar Fragen zeigen nur einen kleinen Teil deines Kindes. Wenn du dir Sorgen um die Entwicklung deines Kindes machst, sprich bitte mit deiner Kinderärztin, deinem Kinderarzt oder einer anderen Fachperson, ganz gleich, was die Ergebnisse sagen. Für Entscheidungen, die auf diesem Test beruhen, übernehmen wir keine Verantwortung. Wenn du die Ergebnisse liest, akzeptierst du unsere ${privacyPages.main}`,
        privacyText: 'Datenschutzerklärung und Nutzungsbedingungen',
        continue: 'Weiter',
        referencesText:
          'Die Fragen haben wir für diese App geschrieben. Sie handeln von Alltagsfähigkeiten, die auch in öffentlichen Listen von Entwicklungsschritten stehen. Mehr dazu findest du in den Checklisten der US-Gesundheitsbehörde Centers for Disease Control and Prevention (CDC) und in den Informationen für Familien der American Speech-Language-Hearing Association (ASHA), beide auf Englisch. Keine der beiden hat diesen Test geprüft.\n\nhttps://www.cdc.gov/act-early/\nhttps://www.asha.org/public/',
      },
      index_tsx: {
        pRELIMINARY: 'VORAB',
        pleaseChooseAnyOfTheFollowingDiagnosesThatYourChildReceived:
          'Welche dieser Diagnosen hat dein Kind bekommen?',
        speechLevel: 'Sprachstand',
        continue: 'Weiter',
        other: 'Andere',
        speechDelay: 'Sprachverzögerung',
        selectiveMutism: 'Selektiver Mutismus',
        rettSyndrome: 'Rett-Syndrom',
        prematureBirth: 'Frühgeburt',
        epilepsy: 'Epilepsie',
        downSyndrome: 'Down-Syndrom',
        developmentalDelay: 'Entwicklungsverzögerung',
        cerebralPalsy: 'Zerebralparese',
        autismSpectrumDisorder: index_tsx.autismSpectrumDisorder,
        apraxia: 'Apraxie',
        aphasia: 'Aphasie',
        aDHD: index_tsx.aDHD,
        arenTYouCurious: 'Bist du nicht neugierig?',
        mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild:
          'Die Auswertung des Entwicklungstests siehst du erst, wenn du alle Fragen zu deinem Kind beantwortet hast.',
        skipAnyway: 'Trotzdem überspringen',
        cancel: 'Abbrechen',
      },
      question_tsx: {
        yes: 'Ja',
        no: 'Nein',
        canTTell: 'Weiß ich nicht',
      },
      creatingCurriculum_tsx: {
        creatingCurriculum: 'Der Lernplan wird erstellt',
      },
      verbal_tsx: {
        cannotSpeakButKnowsWords: 'Spricht nicht, kennt aber Wörter',
        nonVerbalButCanTellYesNo: 'Nonverbal, kann aber Ja/Nein ausdrücken',
        nonVerbal: 'Nonverbal',
      },
      header_tsx: {
        skip: 'Überspringen',
      },
      preparing_tsx: {
        analyzingYourAnswers: 'Deine Antworten werden ausgewertet',
        preparingReport: 'Der Bericht wird vorbereitet',
        preparingSummary: 'Die Zusammenfassung wird vorbereitet',
        preparingAdvices: 'Die Tipps werden vorbereitet',
      },
      components: {
        frameworkBox_tsx: {
          weDesignedComperehensiveFramework: 'Wir haben ein umfassendes Programm entwickelt',
        },
        chartTimeBox_tsx: {
          beConsistentSeeTheResults: 'Dranbleiben lohnt sich!',
        },
        sixMonthBox_tsx: {
          '49': '49 %',
          '100': '100 %',
          accuracy: 'Genauigkeit',
          improvement: 'Fortschritt',
          '6MonthsOf15MinuteTrainingPerDay': '6 Monate lang 15 Minuten Übung am Tag',
          thisTailorMadeVideoModelling:
            'Dieses maßgeschneiderte Programm mit Video-Modelling verbesserte die Entwicklung von Kindern mit verzögerter Sprachentwicklung beim aktiven Sprechen um durchschnittlich 49 %.',
          childrenWithSpecialNeeds:
            'Kinder mit besonderen Bedürfnissen meisterten erste Leseübungen in nur wenigen Wochen mit einer Genauigkeit von 100 %. Beständiges Üben mit technischer Hilfe erhöht nachweislich die Erfolgsquote.',
        },
      },
      graph_tsx: {
        'disclaimer-kavuni':
          'An der Studie hinter diesen Zahlen nahmen drei Kinder mit erheblicher Entwicklungsverzögerung teil. Sie übten mit einer App auf einem Tablet und lernten die Anlaute von Wörtern, die für sie ausgewählt waren, bis alle Antworten stimmten: eine Genauigkeit von 100 %. Drei Kinder sind wenige, und jedes Kind lernt in seinem eigenen Tempo. Wie viel und wie schnell ein Kind lernt, hängt von vielem ab, etwa von Alter, Gesundheit und der Unterstützung, die es bekommt. Die Kurve ist ein Bild für regelmäßiges Üben: Sie sieht für jedes Kind gleich aus und sagt nicht voraus, wie deines sich entwickeln wird. Wir haften nicht, wenn eure Ergebnisse anders ausfallen.',
        'disclaimer-speech':
          'Die Studie hinter diesen Zahlen stammt von 2012. Vier Kinder übten 12 Wochen lang mit Video-Modelling, jeweils 15 Minuten, und ihre Sprache wurde mit einer Sprachskala für das Vorschulalter gemessen. Vier Kinder sind wenige, und jedes Kind lernt in seinem eigenen Tempo. Wie viel und wie schnell ein Kind lernt, hängt von vielem ab, etwa von Alter, Gehör, Gesundheit und der Unterstützung, die es bekommt. Die Kurve ist ein Bild für regelmäßiges Üben: Sie sieht für jedes Kind gleich aus und sagt nicht voraus, wie deines sprechen lernen wird. Wir haften nicht, wenn eure Ergebnisse anders ausfallen. Wiederholtes Üben unterstützt den Spracherwerb.',
        'reference-kavuni':
          'Studie über eine Tablet-App zum Lernen von Anlauten, mit drei Kindern mit erheblicher Entwicklungsverzögerung.',
        'reference-speech':
          'Studie über Video-Modelling mit vier Kindern, gemessen mit einer Sprachskala für das Vorschulalter, 2012.',
        references: 'Quellen',
        createCurriculum: 'Lernplan erstellen',
        after6Months: 'Nach 6 Monaten',
        startingToday: 'Ab heute',
        now: 'Jetzt',
        '3Months': '3 Monate',
        '6Months': '6 Monate',
      },
    },
    gallery: {
      index_tsx: {
        show: 'Foto anzeigen',
        remove: 'Foto entfernen',
        options: 'Optionen',
      },
    },
    home: {
      stage: {
        index_tsx: {
          skipped: 'Übersprungen',
        },
      },
    },
    catalog: {
      lpSkipPopup_tsx: {
        discover: 'Entdecken',
        learningPathwayWithArticulation: 'Lernpfad für die Aussprache',
        totalLevels: 'Insgesamt {{levels}} Level',
        LevelsInThePathwayAreSkipped:
          'Entsprechend dem Entwicklungstest deines Kindes werden {{levels}} Level auf dem Lernpfad übersprungen.',
      },
      index_tsx: {
        findYourKidSPersonalizedCurriculumHere:
          'Hier findest du den persönlichen Lernplan deines Kindes.',
        everythingYouNeedToKnowAboutYourChildIsHere:
          'Hier steht alles, was du über dein Kind wissen musst.',
      },
    },
    profile: {
      addUser_tsx: {
        typeAName: 'Gib einen Namen ein',
        editChild: 'Kind bearbeiten',
        newChild: 'Neues Kind',
        done: 'Fertig',
        editDailyGoal: 'Tagesziel bearbeiten',
        remove: 'Entfernen',
      },
      setGoal_tsx: {
        regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay:
          'Wer regelmäßig übt, behält das Gelernte.\nIch empfehle mindestens 16 Minuten am Tag.',
        done: 'Fertig',
        speechTherapist: 'Fachkraft für Sprachtherapie',
      },
      switchUser_tsx: {
        addNewChild: 'Neues Kind hinzufügen',
        edit: 'Bearbeiten',
        cancel: 'Abbrechen',
        selectAChild: 'Wähle ein Kind',
      },
      progress_tsx: {
        hide: 'Ausblenden',
        seeMore: 'Mehr ansehen',
        today: 'Heute',
      },
      report_tsx: {
        minsPlayed: '{{completed}} von {{total}} Min. geübt',
        lastSevenDays: 'Letzte 7 Tage',
        seeLastSevenDays: 'Letzte 7 Tage ansehen',
        setGoal: 'Ziel setzen',
        exerciseTime: 'Übungszeit',
        syllableReports: 'Silbenberichte',
        photos: 'Fotos',
        early: 'Früh',
        mid: 'Mittel',
        late: 'Spät',
        completed: '{{completed}} von {{total}}',
        exercisesCompleted: 'Übungen geschafft',
        seeAllSyllables: 'Alle Laute und Übungen ansehen',
        everyChildIsDifferent:
          'Nicht alle Kinder entwickeln sich zur gleichen Zeit und auf die gleiche Weise. Deshalb lassen sich richtige Laute nicht zu einem bestimmten Zeitpunkt erwarten.',
      },
      upsertUser_tsx: {
        childName: 'Name des Kindes',
        removeChild: 'Kind entfernen?',
        thisChild: 'Dieses Kind',
        takeTheTest: 'Möchtest du den Entwicklungstest auch für <b>{{name}}</b> machen?',
        takeTheTestUnnamed: 'Möchtest du den Entwicklungstest auch für <b>dieses Kind</b> machen?',
        noConnection: 'Internetverbindung',
        checkConnection: 'Bitte prüfe deine Internetverbindung und versuche es noch einmal.',
        tryAgain: 'Noch einmal',
        WillBeDeletedAndThisCanTBeUndoneAreYouSure:
          '<b>{{name}}</b> wird gelöscht. Das lässt sich nicht rückgängig machen. Bist du sicher?',
      },
      profile_tsx: {
        haveMultipleChildProfilesSwitchBetweenThemHere:
          'Hast du Profile für mehrere Kinder? Hier kannst du zwischen ihnen wechseln.',
        thisInteractiveSpeechReportWillShowYouWhatYourChildHasAchieved:
          'Dieser interaktive Sprachbericht zeigt dir, was dein Kind schon geschafft hat.',
      },
    },
  },
  components: {
    congrats_tsx: {
      wellDone: 'Gut gemacht!',
    },
    permission_tsx: {
      micPermission: 'Mikrofon erlauben, damit wir die Stimme hören',
      camPermission: 'Kamera erlauben, zum Nachmachen und zum Spaß',
    },
    settingsList_tsx: {
      edit: 'Bearbeiten',
      myChild: 'Mein Kind',
      signOut: 'Abmelden',
    },
    header_tsx: {
      everythingYouNeedToKnowAboutYourChildIsHere:
        'Hier steht alles, was du über dein Kind wissen musst.',
    },
  },
};
