/*
 * Supplies French wording for a group of screens and takes its shape from the matching English
 * object. While the module loads, it reads two place names out of the English texts, builds two
 * progress sentences through one helper, and puts both into a nested object whose other texts are
 * literals. The finished object holds no functions, so a text is reached purely by its path of
 * keys. English is imported as a value and not just as a type, because the place names are read at
 * run time; the English module must therefore have been evaluated before this one.
 */
import { shared as en } from '../en/shared.ts';
import type { Translated } from '../keys.ts';

/**
 * Keeps the two chart captions word for word the same apart from the program name. Both calls run
 * while `shared` is being built, so this constant must stay above it: a `const` can't be used
 * before its own line has run. The name goes into the `<b>` element without escaping, so pass
 * plain text; a `<` or `&` in it would become part of the markup. For example, 'ABC' gives "...
 * semblables avec <b>ABC</b>, et ils ...". The 6 months are fixed wording and don't depend on the
 * argument.
 */
const similarProgress = (program: string) =>
  `Vous pouvez vous attendre à des progrès semblables avec <b>${program}</b>, et ils ne s'arrêtent pas forcément au bout de 6 mois.`;

/**
 * These two texts stay as English writes them, and a change there reaches French at the next load.
 * They enter `testimonialBox_tsx` below as shorthand properties, so each local name must equal its
 * key; a renamed variable would need the long form `key: variable`. To give one of them a French
 * spelling, replace the shorthand with a literal and take the name out of this line. The whole
 * path down to the testimonial group must exist in English, since destructuring from an undefined
 * group throws and would stop this module from loading.
 */
const { ChicagoUSA, SeattleUSA } = en.developmentalTest.components.testimonialBox_tsx;

/**
 * The annotation makes each key optional, so a forgotten text still compiles, while a misspelt key
 * is an error. Keys are lookup names and must match English; the French wording can change freely.
 * Digits in the age and word keys run together: '15Words' is the range 1-5, '510Words' is 5-10,
 * and '50Words' is open-ended. Keep `{{tipCount}}` exactly as spelt, because `interpolate` finds
 * the value by that name: a count of 3 turns the label into 'Voir les conseils (3)'. Keep `<b>`
 * pairs closed and `\n` where a line must break.
 */
export const shared: Translated<typeof en> = {
  developmentalTest: {
    start_tsx: {
      developmentalIssuesKavuni:
        'Un test de dépistage peut aider à repérer des difficultés de développement. Les reconnaître est essentiel pour apporter le bon soutien.\nVos réponses serviront à créer un programme personnalisé.',
      startYourChildDevelopmentTest: 'Commencez le test de développement de votre enfant',
      understandingWhatYouAreUpAgainstIsDifficultButWeAreHereToHelpThisTestWillGiveYouAStartingPointForProperInterventionAndSupport:
        "Il n'est pas facile de comprendre ce que vous traversez, mais nous sommes là pour vous aider. Ce test vous donnera un point de départ pour trouver l'accompagnement et le soutien qui conviennent.",
      oKLetSStart: "D'accord, on commence",
    },
    graph_tsx: {
      developmentTimeGraph: 'Graphique du développement dans le temps',
      yourChildSNdevelopment: 'Le développement\nde votre enfant',
    },
    components: {
      chartTimeBox_tsx: {
        similarKavuni: similarProgress('Kavuni Éducation spécialisée'),
        similarSpeech: similarProgress('Kavuni Orthophonie'),
      },
      frameworkBox_tsx: {
        subtitle:
          'Il propose chaque jour des exercices sur mesure qui aident votre enfant à progresser là où il en a besoin.',
      },
      // Not the words of a real family, so the name must say that it is an example.
      testimonialBox_tsx: {
        testimonialNameSpeech: 'Histoire imaginée',
        testimonialNameKavuni: 'Histoire imaginée',
        ChicagoUSA,
        SeattleUSA,
        testimonialSpeech:
          '« Imaginez un petit garçon qui ne parle pas encore. Nous nous exerçons quelques minutes chaque jour : il regarde, il rit, il essaie le son à son tour. Chaque enfant avance à son rythme, et chaque nouveau mot mérite une petite fête à la maison. »',
        testimonialKavuni:
          "« Imaginez un garçon de cinq ans qui adore les jeux. Il joue un peu chaque jour, et nous jouons avec lui. <b>Associer, trier et compter</b>, cela revient quand nous mettons la table ou rangeons sa chambre. Certains pas demandent des semaines, d'autres se font du jour au lendemain. Ce qui reste, c'est <b>le temps passé à apprendre ensemble</b>, à son rythme et avec beaucoup de rires. »",
      },
    },
    creatingCurriculum_tsx: {
      rotateYourDeviceNow: 'Tournez maintenant votre appareil',
      creatingCurriculum: 'Création du programme...',
      learningPathIsLoading: "Chargement du parcours d'apprentissage...",
    },
    disorders_tsx: {
      developmentalIssues: 'Difficultés de développement',
      noDiagnosis: 'Aucun diagnostic',
      done: 'Terminé',
      typeHere: 'Écrivez ici',
      continue: 'Continuer',
    },
    improvePage_tsx: {
      whichOfTheFollowingSoundsDoesYourChildNeedToImprove:
        'Lesquels de ces sons votre enfant a-t-il besoin de travailler ?',
      soundDevelopment: 'Développement des sons',
    },
    birthdayPage_tsx: {
      pickTheAgeOfYourChild: "Choisissez l'âge de votre enfant",
      thisWillHelpUsPersonalizeYourAppExperience:
        "Cela nous aidera à adapter l'application à votre famille.",
      '03Months': '0-3 mois',
      '46Months': '4-6 mois',
      '712Months': '7-12 mois',
      '12Years': '1-2 ans',
      '23Years': '2-3 ans',
      '34Years': '3-4 ans',
      '45Years': '4-5 ans',
      '56Years': '5-6 ans',
      '67Years': '6-7 ans',
      '7Years': '7 ans et plus',
      pickAgeRange: "Choisissez la tranche d'âge",
    },
    wordsPage_tsx: {
      howManyWordsCanYourChildSpeak: 'Combien de mots votre enfant sait-il dire ?',
      noWordsButLaughingCooing: 'aucun mot, mais des rires et des gazouillis',
      noWordsButBabbling: 'aucun mot, mais du babillage',
      '15Words': '1-5 mots',
      '510Words': '5-10 mots',
      '1020Words': '10-20 mots',
      '2050Words': '20-50 mots',
      '50Words': '50 mots et plus',
    },
    verbal_tsx: {
      pleaseSelectYourChildSSpeechLevel: 'Sélectionnez le niveau de langage de votre enfant.',
      doesSpeakButNotEveryoneUnderstands: 'Parle, mais tout le monde ne comprend pas.',
      verbal: 'Verbal',
    },
    therapist_tsx: {
      hasYourChildEverBeenEvaluatedByATherapist:
        'Votre enfant a-t-il déjà été évalué par un thérapeute ?',
    },
    report_tsx: {
      pERSONALEVALUATIONREPORT: "RAPPORT D'ÉVALUATION PERSONNEL",
      potentialAreasOfImprovement: 'Domaines où progresser',
      seeThisTipCountIndexTips: 'Voir les conseils ({{tipCount}})',
    },
  },
  onboarding: { orContinueWith: 'ou continuez avec' },
  maintenance: {
    notifyMe: 'Prévenez-moi',
    title: 'Nous revenons tout de suite !',
    message:
      'Notre système est en cours de maintenance régulière. Pendant ce temps, certaines fonctions peuvent ne pas marcher. La maintenance devrait se terminer dans 15 minutes.',
    notification_title: 'Nous sommes de retour !',
    notification_body: 'La maintenance est terminée et nos systèmes fonctionnent à nouveau.',
  },
  settingsList_tsx: {
    dailyProgress: 'Progrès du jour',
    syllableReports: 'Rapports sur les syllabes',
    switchChild: "Changer d'enfant",
    addNewChild: 'Ajouter un enfant',
    backgroundMusic: 'Musique de fond',
    account: 'Compte',
    notifications: 'Notifications',
    support: 'Support',
    about: 'À propos',
    general: 'Général',
    settings: 'Paramètres',
  },
  settings: {
    notifications_tsx: {
      notifications: 'Notifications',
      announceEmailsCaption: 'Recevez par e-mail les annonces importantes sur notre application',
      campaignEmailsCaption: 'Recevez les dernières offres de nos campagnes',
      pushNotifications: 'Notifications push',
      pushNotificationsCaption:
        "Recevez des notifications qui rappellent à votre enfant de s'exercer",
      childReportCaption:
        'Recevez par e-mail les progrès de votre enfant, chaque jour, chaque semaine ou chaque mois, selon votre choix',
      childReportEMails: "E-mails sur les progrès de l'enfant",
    },
    aboutUs: { faq_tsx: { faq: 'FAQ' } },
    support_tsx: {
      support: 'Support',
      messageSentSuccessfully: '✅ Message envoyé',
      messageFailedToSend: "❌ Le message n'a pas pu être envoyé",
      eMail: 'E-mail',
      typeYourEMailAddress: 'Tapez votre adresse e-mail',
      chooseATypeForYourIssue: 'Choisissez le type de votre problème',
    },
    account: {
      accountInfo_tsx: {
        firstName: 'Prénom',
        enterFirstName: 'Entrez le prénom',
        lastName: 'Nom de famille',
        enterLastName: 'Entrez le nom de famille',
        accountInfo: 'Informations de compte',
      },
      signedInAccount_tsx: {
        privateAppleAccount: 'Compte Apple privé',
        account: 'Compte',
        youCanAlwaysChangeYourPassword: 'Vous pouvez changer votre mot de passe à tout moment.',
        youDidnTCreateAPassword: "Vous n'avez pas créé de mot de passe.",
        changePassword: 'Changer le mot de passe',
        createAPassword: 'Créer un mot de passe',
        connections: 'Connexions',
        weWillNotShareAnythingOnYourAppleFacebookOrGoogleAccountWithoutYourPermission:
          'Nous ne partagerons rien sur votre compte Apple, Facebook ou Google sans votre autorisation.',
        continueWithApple: 'Continuer avec Apple',
        connectedWithApple: 'Connecté avec Apple',
        connectedWithFacebook: 'Connecté avec Facebook',
        continueWithGoogle: 'Continuer avec Google',
        connectedWithGoogle: 'Connecté avec Google',
        continueWithFacebook: 'Continuer avec Facebook',
      },
      shadow_tsx: {
        donTLoseProgress: 'Ne perdez pas de progrès',
        connectWithYourSocialAccountOrEnterYourEMailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
          'Connectez-vous avec un réseau social ou entrez votre e-mail pour récupérer votre compte existant ou rendre votre compte permanent.',
        account: 'Compte',
      },
      changePassword_tsx: {
        changePassword: 'Changer le mot de passe',
        createPassword: 'Créer un mot de passe',
        currentPassword: 'Mot de passe actuel',
        newPassword: 'nouveau mot de passe',
        reNewPassword: 'Confirmation',
        password: 'Mot de passe',
        repeatPassword: 'Confirmation',
        enterYourNewPasswordAgain: 'Retapez le nouveau mot de passe',
        enterYourPasswordAgain: 'Tapez à nouveau votre mot de passe',
        enterYourCurrentPassword: 'Tapez votre mot de passe actuel',
        enterYourNewPassword: 'Tapez votre nouveau mot de passe',
        enterYourPassword: 'Tapez votre mot de passe',
        incorrectPassword: 'Mot de passe incorrect',
        connectionError: 'Erreur de connexion',
        oops: 'Oops!',
        thePasswordYouEnteredIsIncorrectPleaseTryAgain:
          'Le mot de passe saisi est incorrect. Veuillez réessayer.',
        theInternetConnectionAppearsToBeOffline: 'La connexion Internet semble être hors ligne.',
        somethingWentWrongPleaseTryAgain: 'Un problème est survenu. Veuillez réessayer.',
        save: 'Valider',
        oK: "d'accord",
      },
    },
  },
  review: {
    review_tsx: {
      howDidYouFindOurApp: 'Comment trouvez-vous notre application ?',
      rateYourExperience: 'Donnez votre avis',
      poor: 'Décevant',
      later: 'Plus tard',
    },
  },
};
