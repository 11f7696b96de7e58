import type { family as en } from '../en/family.ts';
import type { Translated } from '../keys.ts';

const speechAppSubtitle = 'Spielerisch zu den ersten Wörtern';

export const family: Translated<typeof en> = {
  games: {
    detail: {
      materials: {
        page_tsx: {
          customizeForYourChild: 'Für dein Kind anpassen',
          enableOrDisableInGameMaterials: 'Materialien im Spiel ein- oder ausschalten',
          loading: 'Wird geladen',
        },
      },
      settings_tsx: { sec: 'Sek.' },
      sceneCategories_tsx: { categories: 'Kategorien' },
    },
    scene: { index_tsx: { materials: 'Materialien' } },
  },
  mychild: {
    detailedReport: { detailedReport_tsx: { detailedReport: 'Ausführlicher Bericht' } },
    gameReport: {
      index_tsx: {
        playDuration: 'Spieldauer',
        minutes: 'Minuten',
        score: 'Punktestand',
        points: 'Punkte',
        played: 'gespielt',
        collected: 'gesammelt',
        gameNotFound: 'Spiel nicht gefunden',
      },
    },
    page_tsx: { summary: 'Überblick' },
    setGoal_tsx: {
      setADailyGoal: 'Tagesziel festlegen',
      specialEducationTherapist: 'Fachkraft für Sonderpädagogik',
    },
  },
  wiki: {
    list_tsx: {
      thereIsNoContentHereYetNPleaseCheckAgainLater:
        'Hier gibt es noch keine Beiträge.\nSchau bitte später wieder vorbei.',
      all: 'Alle',
    },
  },
  settings: {
    settings_tsx: { userAgreement: 'Nutzungsbedingungen' },
    child_tsx: {
      active: 'Aktiv',
      addChild: 'Kind hinzufügen',
      setColor: 'Farbe festlegen',
      selectAColor: 'Wähle eine Farbe',
      addStudent: 'Schüler hinzufügen',
      enabled: 'Eingeschaltet',
      disabled: 'Ausgeschaltet',
      doYouWantToRemoveChildThisActionCannotBeUndone:
        'Möchtest du {{name}} entfernen? Das lässt sich nicht rückgängig machen!',
      removeChild: 'Kind entfernen',
    },
    addChild_tsx: {
      add: 'Hinzufügen',
      childName: 'Name des Kindes',
      addNewStudent: 'Neuen Schüler hinzufügen',
      studentName: 'Name des Schülers',
      editStudent: 'Schüler bearbeiten',
      deleteStudent: 'Schüler löschen',
      areYouSureThatYouWantToDeleteThisStudentThisActionIsIrreversable:
        'Möchtest du diesen Schüler wirklich löschen? Das lässt sich nicht rückgängig machen.',
      cancel: 'Abbrechen',
      delete: 'Löschen',
      addChild: 'Kind hinzufügen',
      myChild: 'Mein Kind',
    },
    shadow_tsx: {
      donTLoseYourProgress: 'Damit nichts verloren geht!',
      connectWithYourSocialAccountOrEnterYourEmailAndMakeYourAccountPermanent:
        'Verbinde die App mit einem deiner Konten in sozialen Netzwerken oder gib deine E-Mail-Adresse ein, damit dein Kavuni-Konto dauerhaft bestehen bleibt.',
      restoreYourAccount: 'Konto wiederherstellen',
    },
    setColor_tsx: {
      blue: 'Blau',
      red: 'Rot',
      orange: 'Orange',
      purple: 'Lila',
      green: 'Grün',
    },
  },
  appselect: {
    speechAnnouncement_tsx: {
      meetOurNewestApp: 'Lerne unsere neueste App kennen',
      dodudaVuvoda: `Kavuni Speech: ${speechAppSubtitle}.\nErhältlich im App Store und im Play Store.`,
      learnMore: 'Mehr dazu',
    },
    notificationProvider_ts: {
      newAppFromKavuni: 'Neue App von Kavuni',
      speechAppSubtitle,
      newGameAlert: 'Neues Spiel ⚡',
      discoverOurLatestBlogPost: 'Entdecke unseren neuesten Blogbeitrag',
      haveYouTriedThisGame: 'Hast du dieses Spiel schon ausprobiert?',
      catchUpOnKavuniBlog: 'Besuche den Kavuni-Blog',
    },
  },
  classroom: {
    page_tsx: {
      noStudentsAdded: 'Noch keine Schüler hinzugefügt',
      youHaveCountStudents: {
        one: 'Du hast {{count}} Schüler',
        other: 'Du hast {{count}} Schüler',
      },
      students: 'Schüler',
      editStudents: 'Schüler bearbeiten',
    },
  },
  analytics: {
    recentGames_tsx: {
      noPlayingReportYet: 'Noch kein Spielbericht',
      pressThePlayButtonBelowToStartTheJourneyOfYourStudent:
        'Tippe unten auf Spielen, und die Reise deines Schülers beginnt.',
    },
  },
  boarding: {
    preflight_tsx: { demoStudent: 'Demo-Schüler' },
    boarding_tsx: {
      toContinuePleaseEnterTheNumbers: 'Um weiter zu machen, clicke bitte die Zahlen',
      registerWithEmail: 'Registrieren mit E-Mail',
    },
    index_tsx: {
      enableNotifications: 'Gebe die Benachrichtigungen frei',
      WouldYouLikeToEnableNotificationsToGetTheBestExperienceAndEducationFromKavuni:
        'Möchtest du Benachrichtigungen einschalten, damit ihr mit Kavuni am besten lernen könnt?',
    },
    loginModal_tsx: {
      eMailInUse: 'E-Mail im Einsatz',
      thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        'Die E-Mail-Adresse <b>{{email}}</b> ist bereits registriert. Bitte melden Sie sich auf einem anderen Weg an.',
      eMail: 'Email',
      typeYourEmailAddress: 'Geben Sie Ihre E-Mail-Adresse ein',
      sendLink: 'Link senden',
      checkYourInbox: 'Überprüfe deinen Posteingang',
      weVeSentARecoveryLinkToResetPassword:
        'Wir haben einen Wiederherstellungslink gesendet, um das Passwort zurückzusetzen.',
      enterYourPassword: 'Geben Sie Ihr Passwort ein',
      tryWithAnotherEMail: 'Versuchen Sie es mit einer anderen E-Mail',
      password: 'Passwort',
      connectWithGoogle: 'Mit Google verbinden',
      connectWithFacebook: 'Mit Facebook verbinden',
      connectWithApple: 'Mit Apple verbinden',
    },
    registerModal_tsx: {
      accountInUse: 'Konto in Verwendung',
      yourAccountBEmailBIsAlreadyInUseTryAnotherOne:
        'Ihr Konto <b>{{email}}</b> wird bereits verwendet. Bitte versuchen Sie es mit einem anderen.',
      registerWithEMail: 'Registrieren mit E-Mail',
    },
  },
  catalog: {
    cards: { sceneGame: { group_tsx: { ItemsCategories: '{{items}} Kategorien' } } },
    parser: { index_tsx: { unableToFetchData: 'Die Daten konnten nicht geladen werden' } },
  },
  routes_tsx: { summary: 'Überblick', settings: 'Menü' },
};
