/*
 * Supplies the German texts that sit under `kavuni.shared`, from the developmental test and the
 * maintenance notice to settings, account and rating screens. It is static data: while the module
 * loads, two values are taken over from the English object, a helper builds two sentences, and
 * everything ends up in one exported tree. The tree repeats the nesting and key names of the
 * English object, so the same key path finds a text in either language. Differences from English
 * that are intended are declared by key in differences.ts, and its German entry names no key under
 * `kavuni.shared`.
 */
import { shared as en } from '../en/shared.ts';
import type { Translated } from '../keys.ts';

/**
 * Builds both `similarKavuni` and `similarSpeech`, so a change of wording here reaches both texts.
 * The argument lands inside the bold tags: for 'Kavuni Sprachtherapie' the sentence begins
 * "Ähnliche Fortschritte kannst du auch mit Kavuni Sprachtherapie erwarten", with just the name in
 * bold. Pass a plain name without tags, because it goes in unchanged. A further bold run may need
 * an entry under `moreBold` in differences.ts, as Turkish has for these same two keys. The helper
 * must stay above the exported object, which calls it while the module loads; a const can't be
 * used before its declaration has run.
 */
const similarProgress = (program: string) =>
  `Ähnliche Fortschritte kannst du auch mit <b>${program}</b> erwarten – und nach 6 Monaten muss noch lange nicht Schluss sein.`;

/**
 * These two values stay the same as in English, so they are read from the English object instead
 * of being typed again: a change there reaches German with no edit here. The names must match the
 * English keys exactly, since the shorthand entries in `testimonialBox_tsx` below use them both as
 * key and as value. The read happens once, at load. If a group on the path were renamed or removed
 * in English, it would throw before any German text is exported; if just one of the two keys went
 * away, its value would be undefined.
 */
const { ChicagoUSA, SeattleUSA } = en.developmentalTest.components.testimonialBox_tsx;

/**
 * The type is derived from the English object, so the compiler compares keys and nesting with it.
 * Rename a key in English and here together, and keep odd spellings such as
 * `pERSONALEVALUATIONREPORT`, because lookups are case-sensitive. Keys that start with a digit
 * need quotes, and they drop the dash of the range: '03Months' holds "0-3 Monate", '712Months'
 * holds "7-12 Monate". Translate the text around a placeholder but never its name: with `tipCount`
 * 3, `seeThisTipCountIndexTips` reads "3 Tipps ansehen". A \n is a line break within the text, as
 * in `yourChildSNdevelopment`, and has to survive rewording.
 */
export const shared: Translated<typeof en> = {
  developmentalTest: {
    start_tsx: {
      developmentalIssuesKavuni:
        'Ein Entwicklungstest kann zeigen, wo ein Kind Schwierigkeiten hat. Sie zu erkennen ist wichtig, damit es die passende Unterstützung bekommt.\nAus Ihren Antworten entsteht ein persönlicher Lernplan.',
      startYourChildDevelopmentTest: 'Starten Sie den Entwicklungstest Ihres Kindes',
      understandingWhatYouAreUpAgainstIsDifficultButWeAreHereToHelpThisTestWillGiveYouAStartingPointForProperInterventionAndSupport:
        'Es ist nicht leicht zu verstehen, was auf Sie zukommt, aber wir sind für Sie da. Dieser Test gibt Ihnen einen Ausgangspunkt für die richtige Förderung und Unterstützung.',
      oKLetSStart: 'OK, los geht’s',
    },
    graph_tsx: {
      developmentTimeGraph: 'Entwicklung im Lauf der Zeit',
      yourChildSNdevelopment: 'Entwicklung\ndeines Kindes',
    },
    components: {
      chartTimeBox_tsx: {
        similarKavuni: similarProgress('Kavuni Sonderpädagogik'),
        similarSpeech: similarProgress('Kavuni Sprachtherapie'),
      },
      frameworkBox_tsx: {
        subtitle:
          'Es schlägt für jeden Tag passende Übungen vor, die gezielt einzelne Bereiche der Entwicklung fördern.',
      },
      // Not the words of a real family, so the name must say that it is an example.
      testimonialBox_tsx: {
        testimonialNameSpeech: 'Beispielgeschichte',
        testimonialNameKavuni: 'Beispielgeschichte',
        ChicagoUSA,
        SeattleUSA,
        testimonialSpeech:
          '„Stell dir einen Jungen vor, der noch nicht spricht. Wir üben jeden Tag ein paar Minuten: Er schaut zu, er lacht, er probiert den Laut selbst aus. Jedes Kind hat sein eigenes Tempo, und jedes neue Wort ist zu Hause eine kleine Feier wert.“',
        testimonialKavuni:
          '„Stell dir einen fünfjährigen Jungen vor, der Spiele liebt. Er spielt jeden Tag ein bisschen, und wir spielen mit. <b>Zuordnen, Sortieren und Zählen</b> begegnen uns wieder, wenn wir den Tisch decken oder sein Zimmer aufräumen. Manche Schritte dauern Wochen, andere kommen über Nacht. Was bleibt, ist <b>die Zeit, in der wir zusammen lernen</b>, in seinem Tempo und mit viel Lachen.“',
      },
    },
    creatingCurriculum_tsx: {
      rotateYourDeviceNow: 'Drehe jetzt dein Gerät',
      creatingCurriculum: 'Der Lernplan wird erstellt...',
      learningPathIsLoading: 'Der Lernpfad wird geladen...',
    },
    disorders_tsx: {
      developmentalIssues: 'Besonderheiten in der Entwicklung',
      noDiagnosis: 'Keine Diagnose',
      done: 'Fertig',
      typeHere: 'Hier eingeben',
      continue: 'Weiter',
    },
    improvePage_tsx: {
      whichOfTheFollowingSoundsDoesYourChildNeedToImprove:
        'Welche dieser Laute muss dein Kind noch üben?',
      soundDevelopment: 'Lautentwicklung',
    },
    birthdayPage_tsx: {
      pickTheAgeOfYourChild: 'Wie alt ist dein Kind?',
      thisWillHelpUsPersonalizeYourAppExperience:
        'So können wir die App besser auf euch abstimmen.',
      '03Months': '0-3 Monate',
      '46Months': '4-6 Monate',
      '712Months': '7-12 Monate',
      '12Years': '1-2 Jahre',
      '23Years': '2-3 Jahre',
      '34Years': '3-4 Jahre',
      '45Years': '4-5 Jahre',
      '56Years': '5-6 Jahre',
      '67Years': '6-7 Jahre',
      '7Years': 'Über 7 Jahre',
      pickAgeRange: 'Alter auswählen',
    },
    wordsPage_tsx: {
      howManyWordsCanYourChildSpeak: 'Wie viele Wörter kann dein Kind sprechen?',
      noWordsButLaughingCooing: 'keine Wörter, aber es lacht und gurrt',
      noWordsButBabbling: 'keine Wörter, aber es brabbelt',
      '15Words': '1-5 Wörter',
      '510Words': '5-10 Wörter',
      '1020Words': '10-20 Wörter',
      '2050Words': '20-50 Wörter',
      '50Words': 'über 50 Wörter',
    },
    verbal_tsx: {
      pleaseSelectYourChildSSpeechLevel: 'Wie gut spricht dein Kind?',
      doesSpeakButNotEveryoneUnderstands: 'Spricht, wird aber nicht von allen verstanden.',
      verbal: 'Verbal',
    },
    therapist_tsx: {
      hasYourChildEverBeenEvaluatedByATherapist:
        'Wurde dein Kind schon einmal von einer Therapeutin oder einem Therapeuten untersucht?',
    },
    report_tsx: {
      pERSONALEVALUATIONREPORT: 'PERSÖNLICHE AUSWERTUNG',
      potentialAreasOfImprovement: 'Was ihr noch üben könnt',
      seeThisTipCountIndexTips: '{{tipCount}} Tipps ansehen',
    },
  },
  onboarding: { orContinueWith: 'Oder führe fort mit' },
  maintenance: {
    notifyMe: 'Sag mir Bescheid',
    title: 'Wir sind gleich wieder da!',
    message:
      'Unser System wird gerade planmäßig gewartet. Manches funktioniert in dieser Zeit vielleicht nicht. In etwa 15 Minuten sollten wir fertig sein.',
    notification_title: 'Wir sind wieder da!',
    notification_body: 'Die Wartung ist abgeschlossen, und alles läuft wieder.',
  },
  settingsList_tsx: {
    dailyProgress: 'Täglicher Fortschritt',
    syllableReports: 'Silbenberichte',
    switchChild: 'Kind wechseln',
    addNewChild: 'Neues Kind hinzufügen',
    backgroundMusic: 'Hintergrundmusik',
    account: 'Konto',
    notifications: 'Benachrichtigungen',
    support: 'Hilfe',
    about: 'Über uns',
    general: 'Allgemein',
    settings: 'Einstellungen',
  },
  settings: {
    notifications_tsx: {
      notifications: 'Benachrichtigungen',
      announceEmailsCaption: 'Erhalten Sie E-Mails mit wichtigen Neuigkeiten zu unserer App',
      campaignEmailsCaption: 'Erhalten Sie unsere neuesten Angebote',
      pushNotifications: 'Push-Benachrichtigungen',
      pushNotificationsCaption: 'Erhalten Sie Mitteilungen, die Ihr Kind ans Üben erinnern',
      childReportCaption:
        'Erhalten Sie je nach Auswahl täglich, wöchentlich oder monatlich eine E-Mail über die Fortschritte Ihres Kindes',
      childReportEMails: 'E-Mails mit Berichten zum Kind',
    },
    aboutUs: { faq_tsx: { faq: 'FAQ' } },
    support_tsx: {
      support: 'Hilfe',
      messageSentSuccessfully: '✅ Nachricht gesendet',
      messageFailedToSend: '❌ Nachricht konnte nicht gesendet werden',
      eMail: 'E-Mail',
      typeYourEMailAddress: 'Geben Sie Ihre E-Mail-Adresse ein',
      chooseATypeForYourIssue: 'Worum geht es?',
    },
    account: {
      accountInfo_tsx: {
        firstName: 'Vorname',
        enterFirstName: 'Bitte Vornamen eingeben',
        lastName: 'Nachname',
        enterLastName: 'Nachnamen eingeben',
        accountInfo: 'Kontoinformation',
      },
      signedInAccount_tsx: {
        privateAppleAccount: 'Privates Apple-Konto',
        account: 'Konto',
        youCanAlwaysChangeYourPassword: 'Sie können Ihr Passwort jederzeit ändern.',
        youDidnTCreateAPassword: 'Sie haben kein Passwort erstellt.',
        changePassword: 'Kennwort ändern',
        createAPassword: 'Erstellen sie ein Passwort',
        connections: 'Verbindungen',
        weWillNotShareAnythingOnYourAppleFacebookOrGoogleAccountWithoutYourPermission:
          'Ohne Ihre Erlaubnis teilen wir nichts auf Ihrem Apple-, Facebook- oder Google-Konto.',
        continueWithApple: 'Fahren Sie mit Apple fort',
        connectedWithApple: 'Verbunden mit Apple',
        connectedWithFacebook: 'Verbunden mit Facebook',
        continueWithGoogle: 'Fahren Sie mit Google fort',
        connectedWithGoogle: 'Verbunden mit Google',
        continueWithFacebook: 'Weiter mit Facebook',
      },
      shadow_tsx: {
        donTLoseProgress: 'Verliere keinen Fortschritt',
        connectWithYourSocialAccountOrEnterYourEMailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
          'Verbinden Sie die App mit einem Ihrer Konten in sozialen Netzwerken oder geben Sie Ihre E-Mail-Adresse ein. So stellen Sie Ihr bestehendes Konto wieder her oder behalten Ihr jetziges dauerhaft.',
        account: 'Konto',
      },
      changePassword_tsx: {
        changePassword: 'Kennwort ändern',
        createPassword: 'Passwort erstellen',
        currentPassword: 'Jetziges Passwort',
        newPassword: 'Neues Kennwort',
        reNewPassword: 'Passwort neu erstellen',
        password: 'Passwort',
        repeatPassword: 'Wiederhole das Passwort',
        enterYourNewPasswordAgain: 'Geben Sie Ihr neues Passwort erneut ein',
        enterYourPasswordAgain: 'Geben Sie Ihr Passwort erneut ein',
        enterYourCurrentPassword: 'Gib dein aktuelles Passwort ein',
        enterYourNewPassword: 'Gib dein neues Passwort ein',
        enterYourPassword: 'Geben Sie Ihr Passwort ein',
        incorrectPassword: 'Falsches Passwort',
        connectionError: 'Verbindungsfehler',
        oops: 'Hoppla!',
        thePasswordYouEnteredIsIncorrectPleaseTryAgain:
          'Das eingegebene Passwort ist falsch. Bitte versuche es erneut.',
        theInternetConnectionAppearsToBeOffline: 'Die Internetverbindung scheint offline zu sein.',
        somethingWentWrongPleaseTryAgain: 'Etwas ist schief gelaufen. Bitte versuche es erneut.',
        save: 'speichern',
        oK: 'OK',
      },
    },
  },
  review: {
    review_tsx: {
      howDidYouFindOurApp: 'Wie gefällt dir unsere App?',
      rateYourExperience: 'Bewerte deine Erfahrung',
      poor: 'Schlecht',
      later: 'Später',
    },
  },
};
