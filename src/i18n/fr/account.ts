/*
 * Supplies the French text for sign-up, login, the adult check, account options and feedback, and
 * builds the privacy consent sentences from shared pieces. Unlike a purely typed import, the
 * English module is loaded at run time, because its privacy group and app names are reused as
 * values. Everything is computed once when the module loads, so the imported page values and
 * English groups must already be available by then.
 */
import { privacyPages } from '../addresses.ts';
import { account as en } from '../en/account.ts';
import type { Translated } from '../keys.ts';

/**
 * Shared opening sentence of the kavuni, corvanta and speech consent texts. The school text leaves
 * it out, so an edit here changes three variants and not the fourth.
 */
const noSharingText =
  'Nous ne partagerons rien sur votre compte Facebook ou Google sans votre autorisation.';
/**
 * Inserts the page value unchanged after the feminine article "la", so whatever is passed has to
 * read correctly at that spot. The sentence also quotes the button labels Continuer and
 * S'inscrire, which must keep matching the wording the user sees.
 */
const acceptPolicyText = (page: string) =>
  `En touchant Continuer ou S'inscrire, vous acceptez la ${page} de Kavuni.`;

/**
 * Rest destructuring copies the remaining English privacy entries into a new object and leaves
 * corvanta out. An entry added to the English group therefore shows up in French untranslated,
 * without an edit here.
 */
const { corvanta, ...privacy } = en.privacy;

/**
 * In appName the spread comes first and school second, because later properties win: the other
 * names stay as in English and only school is replaced. Reversing the order would let an English
 * school entry overwrite the French one. Keys such as 'privacy-text' and 'feature-request' need
 * quotes because a hyphen is not allowed in a bare property name. The parentalZone texts address
 * the reader as "tu", while the boarding texts use "vous".
 */
export const account: Translated<typeof en> = {
  boarding: {
    accountCreated: 'En préparation...',
    boy: 'Garçon',
    notSpecified: 'Non précisé',
    email: 'ADRESSE E-MAIL',
    emailPermission:
      'Nous vous enverrons par e-mail des réductions spéciales, nos derniers articles et des conseils choisis pour vous.',
    emailNotAvailable: "Le courrier électronique est en cours d'utilisation",
    forgotError: "L'e-mail de réinitialisation n'a pas pu être envoyé",
    forgotPassword: 'Mot de passe oublié ?',
    forgotPasswordDesc:
      'Nous enverrons un lien à votre adresse e-mail enregistrée pour réinitialiser votre mot de passe.',
    generalFailLoginMessage: 'La connexion a échoué',
    generalFailLogoutMessage: 'La déconnexion a échoué',
    generalFailRegisterMessage: "Une erreur est survenue pendant l'inscription",
    girl: 'Fille',
    illerate: 'Ne sait pas lire',
    literate: 'Sait lire et écrire',
    loggingin: 'Connexion en cours',
    loginError: 'La connexion a échoué',
    defaultName: 'Le parent',
    defaultLastName: 'Le parent',
    no: 'Non',
    noInternetError:
      'Votre connexion Internet ne fonctionne pas bien. Vérifiez-la, puis réessayez.',
    onlyread: 'Sait seulement lire',
    password: 'Mot de passe',
    wrongEmail: "L'e-mail et le mot de passe ne correspondent pas",
    yes: 'Oui',
    yourEmail: 'Votre e-mail ?',
    yourPass: 'Créez un mot de passe',
    passwordSubtext: "Entrez au moins six caractères s'il vous plaît.",
    signedOut: 'Vous avez été déconnecté',
    signedOutReason:
      "Votre connexion n'est plus valable, par exemple parce que le mot de passe a été modifié. Veuillez vous reconnecter.",
    'privacy-text': {
      kavuni: `${noSharingText} ${acceptPolicyText(privacyPages.main)}`,
      corvanta: `${noSharingText} ${acceptPolicyText(privacyPages.main)}`,
      school: acceptPolicyText(privacyPages.main),
      speech: `${noSharingText} ${acceptPolicyText(privacyPages.speech)}`,
    },
    'privacy-text-tap': 'Politique de confidentialité',
  },
  walkthrough: {
    loginPageWelcome: {
      kavuni: 'Bienvenue chez Kavuni',
      corvanta: 'Bienvenue sur Lumesta Ravin.',
      school: 'Bienvenue à École Kavuni',
      kid: 'Bienvenue à Plumtop',
    },
    loginPageWelcomeSubText:
      "Inscrivez-vous et permettez à votre enfant d'avoir accès aux meilleurs jeux les plus récents.",
    loginPageSignIn: 'Se connecter',
  },
  parentalZone: {
    headerText: 'Les adultes seulement',
    headerDescriptionText: 'Nous devons nous assurer que tu es un adulte.',
    descriptiveText: 'Pour y accéder, entre les numéros',
    tryAgain: 'Incorrect. Essaye à nouveau',
    touchIdTitle: 'Empreinte digitale',
    touchIdRequest: "Pour accéder à l'espace des adultes",
    useTouchID: 'Veux-tu utiliser Touch ID à la place du code la prochaine fois ?',
    sensorDescription: 'Pose ton doigt sur le capteur',
    sensorErrorDescription: 'Échec',
    cancelText: 'Annuler',
  },
  numbers: {
    zero: 'ZÉRO',
    one: 'UN',
    two: 'DEUX',
    three: 'TROIS',
    four: 'QUATRE',
    five: 'CINQ',
    six: 'SIX',
    seven: 'SEPT',
    eight: 'HUIT',
    nine: 'NEUF',
  },
  options: {
    about: 'À propos',
    versionPrefix: 'Version:',
    accountScreen: {
      firstName: 'Prénom',
      lastName: 'Nom de famille',
      firstNamePlaceholder: 'Entrez le prénom',
      lastNamePlaceholder: 'Entrez le nom de famille',
      announceEmailsTitle: "E-mails d'information",
      campaignEmailsTitle: 'E-mails promotionnels',
      dontGoNotificationQuestion: "Rappel de l'objectif à la fermeture de l'application",
    },
    child: 'Enfant',
    childSet: { soundsEnabled: 'Activer le son dans les jeux' },
    feedbackTitle: 'Votre avis',
    language: 'Langue',
    openSource: 'Logiciels libres',
    privacyPolicy: 'Politique de confidentialité',
    failedToProcess: "La demande n'a pas pu être traitée",
  },
  feedback: {
    general: 'Général',
    'feature-request': 'Idée de fonction',
    bug: 'Bug',
    title: 'De quoi souhaitez-vous nous parler ?',
    placeholder: 'Écrivez votre message ici...',
    emailPlaceholder: 'Entrez votre adresse e-mail ici..',
  },
  privacy,
  appName: { ...en.appName, school: 'Ecole Kavuni' },
};
