const speechAppSubtitle = 'Playful practice for first words';

export const family = {
  games: {
    detail: {
      materials: {
        page_tsx: {
          customizeForYourChild: 'Customize for your child',
          enableOrDisableInGameMaterials: 'Enable or disable in-game materials',
          loading: 'Loading',
        },
      },
      settings_tsx: { sec: 'sec' },
      sceneCategories_tsx: { categories: 'Categories' },
    },
    scene: { index_tsx: { materials: 'Materials' } },
  },
  mychild: {
    detailedReport: { detailedReport_tsx: { detailedReport: 'Detailed Report' } },
    gameReport: {
      index_tsx: {
        playDuration: 'Play Duration',
        minutes: 'minutes',
        score: 'Score',
        points: 'points',
        played: 'played',
        collected: 'collected',
        gameNotFound: 'Game not found',
      },
    },
    page_tsx: { summary: 'Summary' },
    setGoal_tsx: {
      setADailyGoal: 'Set a Daily Goal',
      specialEducationTherapist: 'Special Education Therapist',
    },
  },
  wiki: {
    list_tsx: {
      thereIsNoContentHereYetNPleaseCheckAgainLater:
        'There is no content here yet.\nPlease check again later.',
      all: 'All',
    },
  },
  settings: {
    settings_tsx: { userAgreement: 'User Agreement' },
    child_tsx: {
      active: 'Active',
      addChild: 'Add Child',
      setColor: 'Set Color',
      selectAColor: 'Select a Color',
      addStudent: 'Add Student',
      enabled: 'Enabled',
      disabled: 'Disabled',
      doYouWantToRemoveChildThisActionCannotBeUndone:
        'Do you want to remove {{name}}? This action cannot be undone!',
      removeChild: 'Remove Child',
    },
    addChild_tsx: {
      add: 'Add',
      childName: 'Child Name',
      addNewStudent: 'Add New Student',
      studentName: 'Student Name',
      editStudent: 'Edit Student',
      deleteStudent: 'Delete Student',
      areYouSureThatYouWantToDeleteThisStudentThisActionIsIrreversable:
        'Are you sure that you want to delete this student? This action is irreversable.',
      cancel: 'Cancel',
      delete: 'Delete',
      addChild: 'Add Child',
      myChild: 'My Child',
    },
    shadow_tsx: {
      donTLoseYourProgress: "Don't lose your progress!",
      connectWithYourSocialAccountOrEnterYourEmailAndMakeYourAccountPermanent:
        'Connect with your social account or enter your e-mail to make your account permanent.',
      restoreYourAccount: 'Restore your account',
    },
    base_tsx: { currentPasswordYouEnteredIsWrong: 'Current password you entered is wrong' },
    setColor_tsx: {
      blue: 'Blue',
      red: 'Red',
      orange: 'Orange',
      purple: 'Purple',
      green: 'Green',
    },
  },
  appselect: {
    speechAnnouncement_tsx: {
      meetOurNewestApp: 'Meet our newest app',
      dodudaVuvoda: `Kavuni Speech: ${speechAppSubtitle}.\nAvailable on App Store and Play Store.`,
      learnMore: 'Learn More',
    },
    notificationProvider_ts: {
      newAppFromKavuni: 'New app from Kavuni',
      speechAppSubtitle,
      newGameAlert: 'New Game Alert⚡',
      discoverOurLatestBlogPost: 'Discover our latest blog post',
      haveYouTriedThisGame: 'Have you tried this game?',
      catchUpOnKavuniBlog: 'Catch up on Kavuni Blog',
    },
  },
  classroom: {
    page_tsx: {
      noStudentsAdded: 'No students added',
      youHaveCountStudents: {
        one: 'You have {{count}} student',
        other: 'You have {{count}} students',
      },
      students: 'Students',
      editStudents: 'Edit Students',
    },
  },
  analytics: {
    recentGames_tsx: {
      noPlayingReportYet: 'No playing report yet',
      pressThePlayButtonBelowToStartTheJourneyOfYourStudent:
        'Press the play button below to start the journey of your student.',
    },
  },
  boarding: {
    preflight_tsx: { demoStudent: 'Demo Student' },
    boarding_tsx: {
      toContinuePleaseEnterTheNumbers: 'To continue, please enter the numbers',
      registerWithEmail: 'Register with Email',
    },
    index_tsx: {
      enableNotifications: 'Enable Notifications',
      WouldYouLikeToEnableNotificationsToGetTheBestExperienceAndEducationFromKavuni:
        ' Would you like to enable notifications to get the best experience and education from Kavuni?',
    },
    loginModal_tsx: {
      eMailInUse: 'E-Mail in use',
      thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        'This e-mail <b>{{email}}</b>, has been registered before. Try to connect with other options.',
      eMail: 'E-Mail',
      typeYourEmailAddress: 'Type your email address',
      sendLink: 'Send Link',
      checkYourInbox: 'Check your inbox',
      weVeSentARecoveryLinkToResetPassword: 'We’ve sent a recovery link to reset password.',
      enterYourPassword: 'Enter your password',
      tryWithAnotherEMail: 'Try with Another E-mail',
      password: 'Password',
      connectWithGoogle: 'Connect with Google',
      connectWithFacebook: 'Connect with Facebook',
      connectWithApple: 'Connect with Apple',
    },
    registerModal_tsx: {
      accountInUse: 'Account in Use',
      yourAccountBEmailBIsAlreadyInUseTryAnotherOne:
        'Your account <b>{{email}}</b> is already in use. Try another one.',
      registerWithEMail: 'Register with E-mail',
    },
  },
  catalog: {
    cards: { sceneGame: { group_tsx: { ItemsCategories: '{{items}} Categories' } } },
    parser: { index_tsx: { unableToFetchData: 'Unable to fetch data' } },
  },
  routes_tsx: { summary: 'Summary', settings: 'Settings' },
};
