/**
 * Builds the English interface texts that sit under the shared key tree: a nested object whose
 * leaves are plain strings, grouped by screen or component. The small helper writes one progress
 * sentence around a program name, so its two variants differ only in the bold part; 'Kavuni Speech
 * Therapy' gives "similar progress with <b>Kavuni Speech Therapy</b> – and progress…". It runs
 * while the object literal is evaluated, which is why it must be defined above it, and afterwards
 * only finished strings remain. The name goes in unescaped, so markup characters in an argument
 * would become part of the sentence.
 */
const similarProgress = (program: string) =>
  `You should expect to see similar progress with <b>${program}</b> – and progress doesn’t have to stop at 6 months.`;

/**
 * The nesting is the lookup path, for example developmentalTest.birthdayPage_tsx.pickAgeRange, so
 * moving or renaming a key breaks code that reads the old path, while rewording a value does not.
 * Keys may differ from their text: seeThisTipCountIndexTips holds 'See {{tipCount}} Tips', where
 * only tipCount is a token. Double braces are ordinary characters to TypeScript, so the token
 * stays in the string until a consumer replaces it; with 3 it should read 'See 3 Tips'. Keys
 * starting with a digit, such as '03Months', need quotes here and bracket access. Each \n is a
 * real line break, and <b> is literal text the display must interpret.
 */
export const shared = {
  developmentalTest: {
    start_tsx: {
      developmentalIssuesKavuni:
        'Developmental issues can be identified by screening tests. Recognizing those issues is crucial for proper support.\nA personalized curriculum will be created based on your answers.',
      startYourChildDevelopmentTest: 'Start Your Child Development Test',
      understandingWhatYouAreUpAgainstIsDifficultButWeAreHereToHelpThisTestWillGiveYouAStartingPointForProperInterventionAndSupport:
        'Understanding what you are up against is difficult, but we are here to help. This test will give you a starting point for proper intervention and support.',
      oKLetSStart: "OK, Let's Start",
    },
    graph_tsx: {
      developmentTimeGraph: 'Development - Time Graph',
      yourChildSNdevelopment: "Your child's\ndevelopment",
    },
    components: {
      chartTimeBox_tsx: {
        similarKavuni: similarProgress('Kavuni Special Education'),
        similarSpeech: similarProgress('Kavuni Speech Therapy'),
      },
      frameworkBox_tsx: {
        subtitle:
          'It will prescribe tailored exercises to do each day that prompt growth in targeted developmental functions.',
      },
      // Not the words of a real family, so the name must say that it is an example.
      testimonialBox_tsx: {
        testimonialNameSpeech: 'Example story',
        testimonialNameKavuni: 'Example story',
        ChicagoUSA: '🇺🇸 Chicago, USA',
        SeattleUSA: '🇺🇸 Seattle, USA',
        testimonialSpeech:
          '“Imagine a boy who does not speak yet. We practice a few minutes every day: he watches, he laughs, he tries the sound himself. Every child has their own pace, and every new word is worth a little party at home.”',
        testimonialKavuni:
          '“Imagine a boy of five who loves games. He plays a little every day, and we play along. <b>Matching, sorting and counting</b> turn up again when we set the table or tidy his room. Some steps take weeks, others come overnight. What stays is <b>the time we spend learning together</b>, at his own pace and with a lot of laughter.”',
      },
    },
    creatingCurriculum_tsx: {
      rotateYourDeviceNow: 'Rotate your device now',
      creatingCurriculum: 'Creating curriculum...',
      learningPathIsLoading: 'Learning path is loading...',
    },
    disorders_tsx: {
      developmentalIssues: 'Developmental Issues',
      noDiagnosis: 'No Diagnosis',
      done: 'Done',
      typeHere: 'Type here',
      continue: 'Continue',
    },
    improvePage_tsx: {
      whichOfTheFollowingSoundsDoesYourChildNeedToImprove:
        'Which of the following sounds does your child need to improve?',
      soundDevelopment: 'Sound Development',
    },
    birthdayPage_tsx: {
      pickTheAgeOfYourChild: 'Pick the age of your child',
      thisWillHelpUsPersonalizeYourAppExperience:
        'This will help us personalize your app experience.',
      '03Months': '0-3 months',
      '46Months': '4-6 months',
      '712Months': '7-12 months',
      '12Years': '1-2 years',
      '23Years': '2-3 years',
      '34Years': '3-4 years',
      '45Years': '4-5 years',
      '56Years': '5-6 years',
      '67Years': '6-7 years',
      '7Years': '+7 years',
      pickAgeRange: 'Pick age range',
    },
    wordsPage_tsx: {
      howManyWordsCanYourChildSpeak: 'How many words can your child speak?',
      noWordsButLaughingCooing: 'no words but laughing & cooing',
      noWordsButBabbling: 'no words but babbling',
      '15Words': '1-5 words',
      '510Words': '5-10 words',
      '1020Words': '10-20 words',
      '2050Words': '20-50 words',
      '50Words': '50+ words',
    },
    verbal_tsx: {
      pleaseSelectYourChildSSpeechLevel: 'Please select your child’s speech level.',
      doesSpeakButNotEveryoneUnderstands: 'Does speak but not everyone understands.',
      verbal: 'Verbal',
    },
    therapist_tsx: {
      hasYourChildEverBeenEvaluatedByATherapist:
        'Has your child ever been evaluated by a therapist?',
    },
    report_tsx: {
      pERSONALEVALUATIONREPORT: 'PERSONAL EVALUATION REPORT',
      potentialAreasOfImprovement: 'Potential Areas of Improvement',
      seeThisTipCountIndexTips: 'See {{tipCount}} Tips',
    },
  },
  onboarding: { orContinueWith: 'or continue with' },
  maintenance: {
    notifyMe: 'Notify Me',
    title: "We'll be back in a bit!",
    message:
      'Our system is currently undergoing routine maintenance. Some features may not be working in the process. The maintenance is expected to finish in 15 minutes.',
    notification_title: 'System is back!',
    notification_body: 'Maintenance is completed and our systems are online.',
  },
  settingsList_tsx: {
    dailyProgress: 'Daily Progress',
    syllableReports: 'Syllable Reports',
    switchChild: 'Switch Child',
    addNewChild: 'Add New Child',
    backgroundMusic: 'Background Music',
    account: 'Account',
    notifications: 'Notifications',
    support: 'Support',
    about: 'About',
    general: 'General',
    settings: 'Settings',
  },
  settings: {
    notifications_tsx: {
      notifications: 'Notifications',
      announceEmailsCaption: 'Receive e-mails with important announcements regarding our app',
      campaignEmailsCaption: 'Get the latest offers we provide with our campaigns',
      pushNotifications: 'Push Notifications',
      pushNotificationsCaption: 'Receive push notifications reminding your child to practice',
      childReportCaption:
        "Get e-mails of your child's daily/weekly/monthly progress reports depending on your selection",
      childReportEMails: 'Child Report E-mails',
    },
    aboutUs: { faq_tsx: { faq: 'FAQ' } },
    support_tsx: {
      support: 'Support',
      messageSentSuccessfully: '✅ Message sent successfully',
      messageFailedToSend: '❌ Message failed to send',
      eMail: 'E-mail',
      typeYourEMailAddress: 'Type your e-mail address',
      chooseATypeForYourIssue: 'Choose a type for your issue',
    },
    account: {
      accountInfo_tsx: {
        firstName: 'First name',
        enterFirstName: 'Enter first name',
        lastName: 'Last name',
        enterLastName: 'Enter last name',
        accountInfo: 'Account Info',
      },
      signedInAccount_tsx: {
        privateAppleAccount: 'Private Apple Account',
        account: 'Account',
        youCanAlwaysChangeYourPassword: 'You can always change your password.',
        youDidnTCreateAPassword: "You didn't create a password.",
        changePassword: 'Change Password',
        createAPassword: 'Create a Password',
        connections: 'Connections',
        weWillNotShareAnythingOnYourAppleFacebookOrGoogleAccountWithoutYourPermission:
          'We will not share anything on your Apple, Facebook or Google account without your permission.',
        continueWithApple: 'Continue with Apple',
        connectedWithApple: 'Connected with Apple',
        connectedWithFacebook: 'Connected with Facebook',
        continueWithGoogle: 'Continue with Google',
        connectedWithGoogle: 'Connected with Google',
        continueWithFacebook: 'Continue with Facebook',
      },
      shadow_tsx: {
        donTLoseProgress: "Don't Lose Progress",
        connectWithYourSocialAccountOrEnterYourEMailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
          'Connect with your social account or enter your e-mail in order to restore your existing account or make your account permanent.',
        account: 'Account',
      },
      changePassword_tsx: {
        changePassword: 'Change Password',
        createPassword: 'Create Password',
        currentPassword: 'Current Password',
        newPassword: 'New Password',
        reNewPassword: 'Re-new Password',
        password: 'Password',
        repeatPassword: 'Repeat password',
        enterYourNewPasswordAgain: 'Enter your new password again',
        enterYourPasswordAgain: 'Enter your password again',
        enterYourCurrentPassword: 'Enter your current password',
        enterYourNewPassword: 'Enter your new password',
        enterYourPassword: 'Enter your password',
        incorrectPassword: 'Incorrect Password',
        connectionError: 'Connection Error',
        oops: 'Oops!',
        thePasswordYouEnteredIsIncorrectPleaseTryAgain:
          'The password you entered is incorrect. Please try again.',
        theInternetConnectionAppearsToBeOffline: 'The Internet connection appears to be offline.',
        somethingWentWrongPleaseTryAgain: 'Something went wrong. Please try again.',
        save: 'Save',
        oK: 'OK',
      },
    },
  },
  review: {
    review_tsx: {
      howDidYouFindOurApp: 'How did you find our app?',
      rateYourExperience: 'Rate your experience',
      poor: 'Poor',
      later: 'Later',
    },
  },
};
