/*
 * Supplies the French text for the family side of the app: game details, child reports, settings,
 * classroom, login dialogs and announcements. Nearly all of it is literal text in one nested
 * object, but one announcement is assembled on load from an English string, which is why the
 * English module is imported as a value and not just as a type. Strings may contain {{...}}
 * tokens, <b> tags or line breaks, and these are only stored here, so the code that displays them
 * has to deal with them.
 */
import { family as en } from '../en/family.ts';
import type { Translated } from '../keys.ts';

/**
 * Read once on load from the English texts and placed after "Kavuni Speech:" in the speech
 * announcement. That announcement thus carries the English subtitle, while the French
 * speechAppSubtitle below is a separate string: editing the French one does not alter the
 * announcement. If one of the groups along this path were missing, the property access would throw
 * and the module would fail to load.
 */
const storeSubtitle = en.appselect.notificationProvider_ts.speechAppSubtitle;

/**
 * Tokens must survive translation letter for letter: {{name}} in the removal question, {{email}}
 * inside its <b> pair in the login and register dialogs, {{items}} in the category count. The
 * student count has two forms because the noun changes: 1 gives "Vous avez 1 élève" from one, 3
 * gives "Vous avez 3 élèves" from other. In gameReport the participles stand apart from their
 * nouns yet still agree with them: "jouées" is feminine plural to go with "minutes", and "gagnés"
 * masculine plural to go with "points". Replacing either noun means checking its participle as
 * well.
 */
export const family: Translated<typeof en> = {
  games: {
    detail: {
      materials: {
        page_tsx: {
          customizeForYourChild: 'Adaptez le jeu à votre enfant',
          enableOrDisableInGameMaterials: 'Activer ou désactiver le matériel du jeu',
          loading: 'Chargement',
        },
      },
      settings_tsx: { sec: 's' },
      sceneCategories_tsx: { categories: 'Catégories' },
    },
    scene: { index_tsx: { materials: 'Matériel' } },
  },
  mychild: {
    detailedReport: { detailedReport_tsx: { detailedReport: 'Rapport détaillé' } },
    gameReport: {
      index_tsx: {
        playDuration: 'Temps de jeu',
        minutes: 'minutes',
        score: 'Score',
        points: 'points',
        played: 'jouées',
        collected: 'gagnés',
        gameNotFound: 'Jeu introuvable',
      },
    },
    page_tsx: { summary: 'Résumé' },
    setGoal_tsx: {
      setADailyGoal: 'Fixez un objectif quotidien',
      specialEducationTherapist: 'Spécialiste en éducation adaptée',
    },
  },
  wiki: {
    list_tsx: {
      thereIsNoContentHereYetNPleaseCheckAgainLater:
        "Il n'y a encore rien ici.\nRevenez un peu plus tard.",
      all: 'Tous',
    },
  },
  settings: {
    settings_tsx: { userAgreement: "Conditions d'utilisation" },
    child_tsx: {
      active: 'Active',
      addChild: 'Ajouter un enfant',
      setColor: 'Choisir la couleur',
      selectAColor: 'Sélectionnez une couleur',
      addStudent: 'Ajouter un élève',
      enabled: 'Activé',
      disabled: 'Désactivé',
      doYouWantToRemoveChildThisActionCannotBeUndone:
        'Voulez-vous supprimer {{name}} ? Cette action est irréversible !',
      removeChild: "Supprimer l'enfant",
    },
    addChild_tsx: {
      add: 'Ajouter',
      childName: "Prénom de l'enfant",
      addNewStudent: 'Ajouter un nouvel élève',
      studentName: "Nom de l'élève",
      editStudent: "Modifier l'élève",
      deleteStudent: "Supprimer l'élève",
      areYouSureThatYouWantToDeleteThisStudentThisActionIsIrreversable:
        'Voulez-vous vraiment supprimer cet élève ? Cette action est irréversible.',
      cancel: 'Annuler',
      delete: 'Supprimer',
      addChild: 'Ajouter un enfant',
      myChild: 'Mon enfant',
    },
    shadow_tsx: {
      donTLoseYourProgress: 'Ne perdez pas vos progrès !',
      connectWithYourSocialAccountOrEnterYourEmailAndMakeYourAccountPermanent:
        'Connectez-vous avec un réseau social ou entrez votre e-mail pour rendre votre compte permanent.',
      restoreYourAccount: 'Récupérer votre compte',
    },
    setColor_tsx: {
      blue: 'Bleu',
      red: 'Rouge',
      orange: 'Orange',
      purple: 'Violet',
      green: 'Vert',
    },
  },
  appselect: {
    speechAnnouncement_tsx: {
      meetOurNewestApp: 'Découvrez notre nouvelle application',
      dodudaVuvoda: `Kavuni Speech: ${storeSubtitle}.\nEst disponible sur l'App Store et Play Store.`,
      learnMore: 'En savoir plus',
    },
    notificationProvider_ts: {
      newAppFromKavuni: 'Nouvelle application de Kavuni',
      speechAppSubtitle: 'Les premiers mots en jouant',
      newGameAlert: 'Nouvelle alerte de jeu⚡',
      discoverOurLatestBlogPost: 'Découvrez notre dernier article de blog',
      haveYouTriedThisGame: 'Avez-vous essayé ce jeu?',
      catchUpOnKavuniBlog: 'Rattrapez la lecture du blog Kavuni',
    },
  },
  classroom: {
    page_tsx: {
      noStudentsAdded: 'Aucun élève ajouté',
      youHaveCountStudents: {
        one: 'Vous avez {{count}} élève',
        other: 'Vous avez {{count}} élèves',
      },
      students: 'Élèves',
      editStudents: 'Modifier les élèves',
    },
  },
  analytics: {
    recentGames_tsx: {
      noPlayingReportYet: 'Pas encore de rapport de jeu',
      pressThePlayButtonBelowToStartTheJourneyOfYourStudent:
        "Touchez le bouton Jouer ci-dessous : l'aventure de votre élève commence.",
    },
  },
  boarding: {
    preflight_tsx: { demoStudent: 'Élève de démonstration' },
    boarding_tsx: {
      toContinuePleaseEnterTheNumbers: 'Bien vouloir entrer les chiffres pour continuer',
      registerWithEmail: "S'inscrire par e-mail",
    },
    index_tsx: {
      enableNotifications: 'Active les notifications',
      WouldYouLikeToEnableNotificationsToGetTheBestExperienceAndEducationFromKavuni:
        ' Voulez-vous activer les notifications pour profiter pleinement de Kavuni et de ses apprentissages ?',
    },
    loginModal_tsx: {
      eMailInUse: "Courriel en cours d'utilisation",
      thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        "Cet e-mail <b>{{email}}</b> , a déjà été enregistré. Essayez de vous connecter avec d'autres options.",
      eMail: 'E-mail',
      typeYourEmailAddress: 'Tapez votre adresse e-mail',
      sendLink: 'Envoyer un lien',
      checkYourInbox: 'Vérifiez votre boîte de réception',
      weVeSentARecoveryLinkToResetPassword:
        'Nous avons envoyé un lien pour réinitialiser votre mot de passe.',
      enterYourPassword: 'Tapez votre mot de passe',
      tryWithAnotherEMail: 'Essayez avec un autre e-mail',
      password: 'Mot de passe',
      connectWithGoogle: 'Se connecter avec Google',
      connectWithFacebook: 'Se connecter avec Facebook',
      connectWithApple: 'Se connecter avec Apple',
    },
    registerModal_tsx: {
      accountInUse: "Compte en cours d'utilisation",
      yourAccountBEmailBIsAlreadyInUseTryAnotherOne:
        'Votre compte <b>{{email}}</b> est déjà utilisé. Essaie un autre.',
      registerWithEMail: "S'inscrire par e-mail",
    },
  },
  catalog: {
    cards: { sceneGame: { group_tsx: { ItemsCategories: '{{items}} catégories' } } },
    parser: { index_tsx: { unableToFetchData: 'Impossible de récupérer les données' } },
  },
  routes_tsx: { summary: 'Résumé', settings: 'Paramètres' },
};
