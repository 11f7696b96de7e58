/*
 * Holds the French texts of the speech screens, from sign-in and exercises to the development
 * test, child profiles and progress reports. The English object serves only as a type here, so
 * this module doesn't load the English one at run time. One value does come from another module:
 * the main privacy address is written into the test's disclaimer once, at load, and stays fixed
 * afterwards. Values that vary from call to call are left as `{{name}}` placeholders, the form
 * that `interpolate` fills when it is given the text and a record of values.
 */
import { privacyPages } from '../addresses.ts';
import type { speech as en } from '../en/speech.ts';
import type { Translated } from '../keys.ts';

/**
 * Placeholder names must survive translation, though their order may change: `minsPlayed` with
 * completed 5 and total 16 gives '5 min sur 16'. A 0 is printed, but a null or absent value leaves
 * the braces visible, which is why `takeTheTestUnnamed` exists beside `takeTheTest`. An empty name
 * counts as a value and would leave an empty `<b>` pair. Some figures occur twice: 49 and 100 in
 * `sixMonthBox_tsx` stand in a label and in a sentence, so change both together. Keys that start
 * with a digit or contain a hyphen need their quotes.
 */
export const speech: Translated<typeof en> = {
  menu: {
    start: 'Commencer',
    startslow: 'Commencer en mode lent',
    feedback: 'Signaler',
  },
  boarding: {
    welcomeVideo_tsx: {
      subtitle: "En regardant et en imitant d'autres enfants, le vôtre prend envie de parler.",
    },
    index_tsx: {
      hideOtherOptions: 'Masquer les autres options',
      seeOtherOptions: 'Voir les autres options',
      skipAnyway: 'Passer quand même',
      cancel: 'Annuler',
      signIn: 'Se connecter',
      keepTheProgressGoing: 'Gardez vos progrès',
      linkYourSocialMediaAccountOrEmailToUseTheAppOnMultipleDevices:
        "Associez un réseau social ou votre e-mail pour utiliser l'application sur plusieurs appareils.",
      welcomeToSpeechTherapy: 'Bienvenue\nen orthophonie',
      gettingReady: 'En préparation..',
    },
    shadowLogin_tsx: {
      restoreAccount: 'Récupérer le compte',
      donTLoseYourProgressConnectWithYourSocialAccountOrEnterYourEmailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
        'Ne perdez pas vos progrès ! Connectez-vous avec un réseau social ou entrez votre e-mail pour récupérer votre compte existant ou rendre votre compte permanent.',
      switchAccounts: 'Changer de compte',
      thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount:
        'Un compte existe déjà avec ce mode de connexion. Si vous changez de compte, tous les progrès du compte actuel seront perdus. Voulez-vous passer à cet autre compte ?',
    },
    register_tsx: {
      accountInUse: "Compte en cours d'utilisation",
      yourAccountIsAlreadyInUseTryAnotherOne:
        'Votre compte <b>{{email}}</b> est déjà utilisé. Essayez-en un autre.',
      registerWithEmail: "S'inscrire par e-mail",
      pleaseEnterAMinimumOf6Characters: 'Entrez au moins 6 caractères.',
      password: 'Mot de passe',
      createAPassword: 'Créez un mot de passe',
      typeYourEmailAddress: 'Tapez votre adresse e-mail',
      weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations:
        'Nous vous enverrons des réductions spéciales, nos derniers articles et des conseils.',
      yourEMail: 'Votre e-mail ?',
    },
    login_tsx: {
      forgotPassword: 'Mot de passe oublié ?',
      eMail: 'E-mail',
      typeYourEmailAddress: 'Tapez votre adresse e-mail',
      weWillSendAResetLinkToYourRegisteredEMailAddress:
        'Nous enverrons un lien de réinitialisation à votre adresse e-mail enregistrée.',
      sendLink: 'Envoyer un lien',
      enterYourPassword: 'Tapez votre mot de passe',
      signIn: 'Se connecter',
      thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        "L'e-mail <b>{{email}}</b> est déjà enregistré. Essayez une autre façon de vous connecter.",
      tryWithAnotherEMail: 'Essayez avec un autre e-mail',
      eMailInUse: 'E-mail déjà utilisé',
      oK: "D'accord",
      checkYourInbox: 'Vérifiez votre boîte de réception',
      weVeSentARecoveryLinkToResetPassword:
        'Nous avons envoyé un lien pour réinitialiser votre mot de passe.',
    },
  },
  pages: {
    exercise: {
      index_tsx: {
        YouAreInHighNoiseEnvironment:
          "Il y a beaucoup de bruit autour de vous.\nAllez dans un endroit calme pour l'exercice.",
        takePhoto: 'Prendre une photo',
        pause: 'Pause',
        play: 'Lecture',
        swapPictures: 'Échanger les images',
      },
    },
    developmentalTest: {
      report_tsx: {
        disclaimer: 'Avertissement',
        theScreeningDevelopmentTest: `Ce test de dépistage du développement n'est qu'un guide. Il ne remplace pas l'évaluation d'un professionnel, il ne donne aucun diagnostic, et ses résultats ne peuvent pas servir à choisir une thérapie ou un traitement. Chaque enfant se développe à son rythme, et quelques questions ne montrent qu'une petite partie du vôtre. Si le développement de votre enfant vous inquiète, parlez-en à votre médecin ou à un autre spécialiste, quels que soient les résultats. Nous déclinons toute responsabilité pour les décisions prises à partir de ce test. En lisant les résultats, vous prenez acte des textes suivants : ${privacyPages.main}`,
        privacyText: "Politique de confidentialité et conditions d'utilisation",
        continue: 'Continuer',
        referencesText:
          "Nous avons écrit les questions pour cette application. Elles portent sur des gestes et des savoir-faire de tous les jours, que l'on trouve aussi dans les listes publiques d'étapes du développement. Pour en savoir plus, consultez les listes d'étapes des Centers for Disease Control and Prevention (CDC) et les informations pour les familles de l'American Speech-Language-Hearing Association (ASHA). Aucun de ces deux organismes n'a examiné ce test.\n\nhttps://www.cdc.gov/act-early/\nhttps://www.asha.org/public/",
      },
      index_tsx: {
        pRELIMINARY: 'AVANT DE COMMENCER',
        pleaseChooseAnyOfTheFollowingDiagnosesThatYourChildReceived:
          'Si votre enfant a reçu un ou plusieurs de ces diagnostics, sélectionnez-les.',
        speechLevel: 'Niveau de langage',
        continue: 'Continuer',
        other: 'Autre',
        speechDelay: 'Retard de parole',
        selectiveMutism: 'Mutisme sélectif',
        rettSyndrome: 'Syndrome de Rett',
        prematureBirth: 'Naissance prématurée',
        epilepsy: 'Épilepsie',
        downSyndrome: 'Trisomie 21',
        developmentalDelay: 'Retard de développement',
        cerebralPalsy: 'Paralysie cérébrale',
        autismSpectrumDisorder: "Trouble du spectre de l'autisme",
        apraxia: 'Apraxie',
        aphasia: 'Aphasie',
        aDHD: 'TDAH',
        arenTYouCurious: "Envie d'en savoir plus ?",
        mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild:
          'Répondez à toutes les questions pour voir le résumé du test de dépistage de votre enfant.',
        skipAnyway: 'Passer quand même',
        cancel: 'Annuler',
      },
      question_tsx: {
        yes: 'Oui',
        no: 'Non',
        canTTell: 'Je ne sais pas',
      },
      creatingCurriculum_tsx: {
        creatingCurriculum: 'Création du programme',
      },
      verbal_tsx: {
        cannotSpeakButKnowsWords: 'Ne parle pas, mais connaît des mots',
        nonVerbalButCanTellYesNo: 'Non-verbal, mais sait dire oui ou non',
        nonVerbal: 'Non-verbal',
      },
      header_tsx: {
        skip: 'Passer',
      },
      preparing_tsx: {
        analyzingYourAnswers: 'Analyse de vos réponses',
        preparingReport: 'Préparation du rapport',
        preparingSummary: 'Préparation du résumé',
        preparingAdvices: 'Préparation des conseils',
      },
      components: {
        frameworkBox_tsx: {
          weDesignedComperehensiveFramework: 'Nous avons conçu un programme complet',
        },
        chartTimeBox_tsx: {
          beConsistentSeeTheResults: 'Avec de la régularité, les résultats se voient !',
        },
        sixMonthBox_tsx: {
          '49': '49%',
          '100': '100%',
          accuracy: 'précision',
          improvement: 'de progrès',
          '6MonthsOf15MinuteTrainingPerDay': "6 mois d'exercices, 15 minutes par jour",
          thisTailorMadeVideoModelling:
            'Ce programme de modélisation par vidéo, conçu sur mesure, a amélioré le développement des enfants ayant un retard de parole de 49 % en moyenne en matière de langage expressif.',
          childrenWithSpecialNeeds:
            "Des enfants ayant des besoins particuliers ont maîtrisé des consignes de lecture précoce avec 100 % de réussite en quelques semaines seulement. Il est prouvé qu'une pratique continue à l'aide de la technologie augmente le taux de réussite.",
        },
      },
      graph_tsx: {
        'disclaimer-kavuni':
          "L'étude à l'origine de ces chiffres portait sur trois enfants ayant un retard de développement important. Ils se sont exercés avec une application sur tablette et ont appris les premiers sons de mots choisis pour eux, jusqu'à ce que toutes leurs réponses soient justes : 100 % de réussite. Trois enfants, c'est peu, et chaque enfant apprend à son rythme. Ce qu'un enfant apprend, et à quelle vitesse, dépend de beaucoup de choses : son âge, sa santé, le soutien qu'il reçoit. Le graphique illustre une pratique régulière : il est le même pour tous les enfants et ne prédit pas comment le vôtre va se développer. Nous ne sommes pas responsables si vos résultats sont différents.",
        'disclaimer-speech':
          "L'étude à l'origine de ces chiffres date de 2012. Quatre enfants se sont exercés par la modélisation vidéo pendant 12 semaines, 15 minutes à la fois, et leur langage a été mesuré avec une échelle de langage préscolaire. Quatre enfants, c'est peu, et chaque enfant apprend à son rythme. Ce qu'un enfant apprend, et à quelle vitesse, dépend de beaucoup de choses : son âge, son audition, sa santé, le soutien qu'il reçoit. Le graphique illustre une pratique régulière : il est le même pour tous les enfants et ne prédit pas comment le vôtre apprendra à parler. Nous ne sommes pas responsables si vos résultats sont différents. La pratique répétée favorise l'acquisition de la parole.",
        'reference-kavuni':
          "Étude d'une application sur tablette pour apprendre les premiers phonèmes, avec trois enfants ayant un retard de développement important.",
        'reference-speech':
          'Étude sur la modélisation par vidéo avec quatre enfants, mesurée avec une échelle de langage préscolaire, 2012.',
        references: 'Références',
        createCurriculum: 'Créer le programme',
        after6Months: 'Après 6 mois',
        startingToday: "Dès aujourd'hui",
        now: 'Maintenant',
        '3Months': '3 mois',
        '6Months': '6 mois',
      },
    },
    gallery: {
      index_tsx: {
        show: 'Voir la photo',
        remove: 'Supprimer la photo',
        options: 'Options',
      },
    },
    home: { stage: { index_tsx: { skipped: 'Ignoré' } } },
    catalog: {
      lpSkipPopup_tsx: {
        discover: 'Découvrir',
        learningPathwayWithArticulation: "Parcours d'apprentissage de l'articulation",
        totalLevels: '{{levels}} niveaux au total',
        LevelsInThePathwayAreSkipped:
          "{{levels}} niveaux du parcours sont passés, d'après le test de développement de votre enfant.",
      },
      index_tsx: {
        findYourKidSPersonalizedCurriculumHere:
          'Retrouvez ici le programme personnalisé de votre enfant.',
        everythingYouNeedToKnowAboutYourChildIsHere:
          'Tout ce que vous devez savoir sur votre enfant est ici.',
      },
    },
    profile: {
      addUser_tsx: {
        typeAName: 'Tapez un prénom',
        editChild: "Modifier l'enfant",
        newChild: 'Nouvel enfant',
        done: 'Terminé',
        editDailyGoal: "Modifier l'objectif du jour",
        remove: 'Supprimer',
      },
      setGoal_tsx: {
        regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay:
          "S'exercer régulièrement aide les progrès à durer.\nJe conseille au moins 16 minutes par jour.",
        done: 'Terminé',
        speechTherapist: 'Orthophoniste',
      },
      switchUser_tsx: {
        addNewChild: 'Ajouter un enfant',
        edit: 'Modifier',
        cancel: 'Annuler',
        selectAChild: 'Sélectionnez un enfant',
      },
      progress_tsx: {
        hide: 'Masquer',
        seeMore: 'Voir plus',
        today: "Aujourd'hui",
      },
      report_tsx: {
        minsPlayed: '{{completed}} min sur {{total}}',
        lastSevenDays: '7 derniers jours',
        seeLastSevenDays: 'Voir les 7 derniers jours',
        setGoal: "Fixer l'objectif",
        exerciseTime: "Temps d'exercice",
        syllableReports: 'Rapports sur les syllabes',
        photos: 'Photos',
        early: 'Premiers',
        mid: 'Suivants',
        late: 'Derniers',
        completed: '{{completed}} sur {{total}}',
        exercisesCompleted: 'exercices terminés',
        seeAllSyllables: 'Voir tous les sons et exercices',
        everyChildIsDifferent:
          "Les enfants n'évoluent pas tous au même moment ni de la même façon. On ne peut donc pas attendre des sons corrects à un stade précis.",
      },
      upsertUser_tsx: {
        childName: "Prénom de l'enfant",
        removeChild: "Supprimer l'enfant ?",
        thisChild: 'Cet enfant',
        takeTheTest: 'Voulez-vous faire aussi le test de développement pour <b>{{name}}</b> ?',
        takeTheTestUnnamed:
          'Voulez-vous faire aussi le test de développement pour <b>cet enfant</b> ?',
        noConnection: 'Connexion Internet',
        checkConnection: 'Vérifiez votre connexion Internet et réessayez.',
        tryAgain: 'Réessayer',
        WillBeDeletedAndThisCanTBeUndoneAreYouSure:
          'Vous allez supprimer <b>{{name}}</b>, et cette action est irréversible. Voulez-vous continuer ?',
      },
      profile_tsx: {
        haveMultipleChildProfilesSwitchBetweenThemHere:
          "Vous avez plusieurs profils d'enfant ? Passez de l'un à l'autre ici.",
        thisInteractiveSpeechReportWillShowYouWhatYourChildHasAchieved:
          'Ce rapport interactif vous montre tout ce que votre enfant a déjà réussi à dire.',
      },
    },
  },
  components: {
    congrats_tsx: {
      wellDone: 'Bravo !',
    },
    permission_tsx: {
      micPermission: 'Autorisez le microphone pour la voix',
      camPermission: "Autorisez l'appareil photo pour imiter et s'amuser",
    },
    settingsList_tsx: {
      edit: 'Modifier',
      myChild: 'Mon enfant',
      signOut: 'Déconnexion',
    },
    header_tsx: {
      everythingYouNeedToKnowAboutYourChildIsHere:
        'Tout ce que vous devez savoir sur votre enfant est ici.',
    },
  },
};
