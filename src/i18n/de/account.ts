import { privacyPages } from '../addresses.ts';
import type { account as en } from '../en/account.ts';
import type { Translated } from '../keys.ts';

const noSharingText =
  'Ohne deine Erlaubnis teilen wir nichts auf deinem Facebook- oder Google-Konto.';
const acceptPolicyText = (page: string, app: string) =>
  `Wenn du auf „Weiter“ oder „Registrieren“ tippst, akzeptierst du die ${page} von ${app}.`;

export const account: Translated<typeof en> = {
  boarding: {
    accountCreated: 'Wird vorbereitet...',
    boy: 'Junge',
    notSpecified: 'Keine Angabe',
    email: 'E-MAIL-ADRESSE',
    emailPermission:
      'Wir schicken dir per E-Mail besondere Rabatte, neue Blogbeiträge und Empfehlungen.',
    emailNotAvailable: 'E-Mail ist vorhanden.',
    forgotError: 'Die E-Mail zur Rücksetzung ist nicht versandt worden.',
    forgotPassword: 'Passwort vergessen?',
    forgotPasswordDesc: 'Wir werden dir eine Email für ein neues Passwort zusenden.',
    generalFailLoginMessage: 'Anmeldung fehlgeschlagen',
    generalFailLogoutMessage: 'Abmeldung fehlgeschlagen',
    generalFailRegisterMessage: 'Bei der Registrierung ist ein Fehler aufgetreten',
    girl: 'Mädchen',
    illerate: 'Kann noch nicht lesen',
    literate: 'Kann lesen und schreiben',
    loggingin: 'Du wirst angemeldet',
    loginError: 'Anmeldung fehlgeschlagen',
    defaultName: 'Elternteil',
    defaultLastName: 'Elternteil',
    no: 'Nein',
    noInternetError:
      'Es besteht ein Verbindungsproblem. Bitte überprüfe deine Internetverbindung und versuche es noch einmal.',
    onlyread: 'Kann nur lesen',
    password: 'Passwort',
    wrongEmail: 'E-Mail und Passwort passen nicht zusammen',
    yes: 'Ja',
    yourEmail: 'Deine E-Mail?',
    yourPass: 'Passwort erstellen',
    passwordSubtext: 'Das Passwort muss mindestens aus 6 Zeichen bestehen.',
    signedOut: 'Du wurdest abgemeldet',
    signedOutReason:
      'Deine Anmeldung ist nicht mehr gültig, zum Beispiel weil das Passwort geändert wurde. Bitte melde dich erneut an.',
    'privacy-text': {
      kavuni: `${noSharingText} ${acceptPolicyText(privacyPages.main, 'Kavuni')}`,
      corvanta: `${noSharingText} ${acceptPolicyText(privacyPages.main, 'Kavuni')}`,
      school: acceptPolicyText(privacyPages.main, 'Kavuni'),
      speech: `${noSharingText} ${acceptPolicyText(privacyPages.speech, 'Kavuni')}`,
      kid: `${noSharingText} ${acceptPolicyText(privacyPages.main, 'Plumtop')}`,
    },
    'privacy-text-tap': 'Datenschutzerklärung',
  },
  walkthrough: {
    loginPageWelcome: {
      kavuni: 'Willkommen zu Kavuni',
      corvanta: 'Willkommen zu Lumesta Ravin.',
      school: 'Willkommen zur Kavuni Schule.',
      kid: 'Willkommen bei Plumtop',
    },
    loginPageWelcomeSubText:
      'Registriere dich und schenke deinem Kind die besten und neuesten Spiele.',
    loginPageSignIn: 'Anmelden',
  },
  parentalZone: {
    headerText: 'Nur für Erwachsene',
    headerDescriptionText: 'Wir müssen sicher sein, dass du ein Erwachsener bist.',
    descriptiveText: 'Um Zugang zu erhalten, gebe bitte die Zahlen ein',
    tryAgain: 'Falsch, versuche es erneut',
    touchIdTitle: 'Fingerabdruck',
    touchIdRequest: 'Für den Zugang zum Bereich für Erwachsene',
    useTouchID: 'Möchtest du beim nächsten Mal Touch ID statt der Zahlen verwenden?',
    sensorDescription: 'Lege deinen Finger auf den Sensor',
    sensorErrorDescription: 'Das hat nicht geklappt',
    cancelText: 'Abbrechen',
  },
  numbers: {
    zero: 'NULL',
    one: 'EINS',
    two: 'ZWEI',
    three: 'DREI',
    four: 'VIER',
    five: 'FÜNF',
    six: 'SECHS',
    seven: 'SIEBEN',
    eight: 'ACHT',
    nine: 'NEUN',
  },
  options: {
    about: 'Über uns',
    versionPrefix: 'Version:',
    accountScreen: {
      firstName: 'Vorname',
      lastName: 'Nachname',
      firstNamePlaceholder: 'Vornamen eingeben',
      lastNamePlaceholder: 'Nachnamen eingeben',
      announceEmailsTitle: 'E-Mails mit Neuigkeiten',
      campaignEmailsTitle: 'E-Mails mit Angeboten',
      dontGoNotificationQuestion: 'Beim Schließen der App ans Ziel erinnern',
    },
    child: 'Kind',
    childSet: { soundsEnabled: 'Ton in Spielen einschalten' },
    feedbackTitle: 'Feedback',
    language: 'Sprache',
    openSource: 'Open Source',
    privacyPolicy: 'Datenschutzerklärung',
    failedToProcess: 'Die Anfrage konnte nicht bearbeitet werden',
  },
  feedback: {
    general: 'Allgemein',
    'feature-request': 'Wunsch für die App',
    bug: 'Fehler',
    title: 'Worum geht es in deinem Feedback?',
    placeholder: 'Schreib deine Nachricht hier...',
    emailPlaceholder: 'Gib hier deine E-Mail-Adresse ein..',
  },
  privacy: {
    kavuni: privacyPages.main,
    school: privacyPages.main,
    speech: privacyPages.speech,
    classroom: privacyPages.main,
    kid: privacyPages.kid,
  },
  appName: {
    kid: 'Plumtop',
    kavuni: 'Kavuni',
    school: 'Kavuni Schule',
    corvanta: 'Lumesta Ravin',
    speech: 'Kavuni Sprache',
  },
};
