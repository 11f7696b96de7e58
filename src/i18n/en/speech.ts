/*
 * Supplies the English texts for the speech program as one nested object of strings, covering the
 * menu, sign-in, exercises, developmental test, catalog and profile. Values reach the text in two
 * ways. The page address imported here is inserted once, when the module loads, and becomes a
 * fixed part of the test report's disclaimer. Names, counts and e-mail addresses appear instead as
 * double-brace tokens, which stay in the strings until a consumer fills them at display time. Its
 * top-level keys differ from those of the shared texts, so the two objects can be spread into one
 * without overwriting each other.
 */
import { privacyPages } from '../addresses.ts';

/**
 * Token names are a contract with the consumer: minsPlayed, given completed 5 and total 16, should
 * read '5 of 16 mins played', and renaming a token here alone leaves it unfilled.
 * takeTheTestUnnamed has no token, so it suits a child without a name, where takeTheTest needs
 * one. In graph_tsx, the disclaimer and reference entries pair up by their -kavuni or -speech
 * ending, and the hyphen demands bracket access. Keep linked figures in step: the 100% in
 * sixMonthBox_tsx is explained by 'disclaimer-kavuni' as three children's result. The disclaimer
 * in report_tsx uses backticks because only a template literal inserts the imported address;
 * single quotes would show the placeholder itself.
 */
export const speech = {
  menu: {
    start: 'Start',
    startslow: 'Start in Slow Mode',
    feedback: 'Report',
  },
  boarding: {
    welcomeVideo_tsx: {
      subtitle: 'Your child is encouraged to speak by watching and mimicking peer models.',
    },
    index_tsx: {
      hideOtherOptions: 'Hide Other Options',
      seeOtherOptions: 'See Other Options',
      skipAnyway: 'Skip Anyway',
      cancel: 'Cancel',
      signIn: 'Sign in',
      keepTheProgressGoing: 'Keep the Progress Going',
      linkYourSocialMediaAccountOrEmailToUseTheAppOnMultipleDevices:
        'Link your social media account or email to use the app on multiple devices.',
      welcomeToSpeechTherapy: 'Welcome to\nSpeech Therapy',
      gettingReady: 'Getting ready..',
    },
    shadowLogin_tsx: {
      restoreAccount: 'Restore Account',
      donTLoseYourProgressConnectWithYourSocialAccountOrEnterYourEmailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent:
        "Don't lose your progress! Connect with your social account or enter your e-mail in order to restore your existing account or make your account permanent.",
      switchAccounts: 'Switch Accounts',
      thereIsAnAccountWithGivenLoginProviderIfYouSwitchAccountsAllProgressAtThisAccountWillLoseWouldYouLikeToSwitchThatAccount:
        'There is an account with given login provider. If you switch accounts all progress at this account will lose. Would you like to switch that account?',
    },
    register_tsx: {
      accountInUse: 'Account in Use',
      yourAccountIsAlreadyInUseTryAnotherOne:
        'Your account <b>{{email}}</b> is already in use. Try another one.',
      registerWithEmail: 'Register with Email',
      pleaseEnterAMinimumOf6Characters: 'Please enter a minimum of 6 characters.',
      password: 'Password',
      createAPassword: 'Create a password',
      typeYourEmailAddress: 'Type your email address',
      weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations:
        'We will send you special discounts, our latest blogs, and recommendations.',
      yourEMail: 'Your e-mail?',
    },
    login_tsx: {
      forgotPassword: 'Forgot Password?',
      eMail: 'E-mail',
      typeYourEmailAddress: 'Type your email address',
      weWillSendAResetLinkToYourRegisteredEMailAddress:
        'We will send a reset link to your registered e-mail address.',
      sendLink: 'Send Link',
      enterYourPassword: 'Enter your password',
      signIn: 'Sign In',
      thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions:
        'This e-mail <b>{{email}}</b>, has been registered before. Try to connect with other options.',
      tryWithAnotherEMail: 'Try with Another E-mail',
      eMailInUse: 'E-mail in use',
      oK: 'OK',
      checkYourInbox: 'Check your inbox',
      weVeSentARecoveryLinkToResetPassword: 'We’ve sent a recovery link to reset password.',
    },
  },
  pages: {
    exercise: {
      index_tsx: {
        YouAreInHighNoiseEnvironment:
          'You are in a noisy environment.\nMove to a silent place to exercise.',
        takePhoto: 'Take a photo',
        pause: 'Pause',
        play: 'Play',
        swapPictures: 'Swap the pictures',
      },
    },
    developmentalTest: {
      report_tsx: {
        disclaimer: 'Disclaimer',
        theScreeningDevelopmentTest: `The screening development test is only a guide. It does not replace a professional evaluation, it gives no diagnosis, and its results cannot be used to decide on a therapy or treatment. Every child develops at their own pace, and a few questions show only a small part of your child. If you are worried about your child's development, please talk to your doctor or another specialist, whatever the results say. We take no responsibility for decisions that are based on this test. By reading the results you acknowledge our ${privacyPages.main}`,
        privacyText: 'Privacy Policy and User Agreement',
        continue: 'Continue',
        referencesText:
          'We wrote the questions for this app. They ask about everyday skills that you also find in public lists of developmental milestones. To read more, see the milestone checklists of the Centers for Disease Control and Prevention (CDC) and the information for families of the American Speech-Language-Hearing Association (ASHA). Neither of them has reviewed this test.\n\nhttps://www.cdc.gov/act-early/\nhttps://www.asha.org/public/',
      },
      index_tsx: {
        pRELIMINARY: 'PRELIMINARY',
        pleaseChooseAnyOfTheFollowingDiagnosesThatYourChildReceived:
          'Please choose any of the following diagnoses that your child received.',
        speechLevel: 'Speech Level',
        continue: 'Continue',
        other: 'Other',
        speechDelay: 'Speech Delay',
        selectiveMutism: 'Selective Mutism',
        rettSyndrome: 'Rett Syndrome',
        prematureBirth: 'Premature Birth',
        epilepsy: 'Epilepsy',
        downSyndrome: 'Down Syndrome',
        developmentalDelay: 'Developmental Delay',
        cerebralPalsy: 'Cerebral Palsy',
        autismSpectrumDisorder: 'Autism Spectrum Disorder',
        apraxia: 'Apraxia',
        aphasia: 'Aphasia',
        aDHD: 'ADHD',
        arenTYouCurious: "Aren't you curious?",
        mustCompleteAllTheQuestionsToSeeDevelopmentalScreeningTestSummaryOfYourChild:
          'You must complete all the questions to see the summary of the developmental screening test for your child.',
        skipAnyway: 'Skip Anyway',
        cancel: 'Cancel',
      },
      question_tsx: {
        yes: 'Yes',
        no: 'No',
        canTTell: "Can't Tell",
      },
      creatingCurriculum_tsx: {
        creatingCurriculum: 'Creating Curriculum',
      },
      verbal_tsx: {
        cannotSpeakButKnowsWords: 'Cannot speak but knows words',
        nonVerbalButCanTellYesNo: 'Non-verbal but can tell Yes/No',
        nonVerbal: 'Non-verbal',
      },
      header_tsx: {
        skip: 'Skip',
      },
      preparing_tsx: {
        analyzingYourAnswers: 'Analyzing your answers',
        preparingReport: 'Preparing report',
        preparingSummary: 'Preparing summary',
        preparingAdvices: 'Preparing advices',
      },
      components: {
        frameworkBox_tsx: {
          weDesignedComperehensiveFramework: 'We designed a comprehensive framework',
        },
        chartTimeBox_tsx: {
          beConsistentSeeTheResults: 'Be Consistent! See the Results!',
        },
        sixMonthBox_tsx: {
          '49': '49%',
          '100': '100%',
          accuracy: 'accuracy',
          improvement: 'improvement',
          '6MonthsOf15MinuteTrainingPerDay': '6 months of 15-minute training per day',
          thisTailorMadeVideoModelling:
            'This tailor-made video-modelling program improved the development of speech-delayed kids by 49% on average in terms of expressive language skills.',
          childrenWithSpecialNeeds:
            'Children with special needs mastered early literacy instructions with a 100% accuracy just in a matter of weeks. Continuous technology-aided practice is proven to increase the success rate.',
        },
      },
      graph_tsx: {
        'disclaimer-kavuni':
          'The study behind these figures looked at three children with significant developmental delay. They practiced with an application on a tablet and learned the first sounds of words that had been chosen for them, until all their answers were right: an accuracy of 100%. Three children are few, and every child learns at their own pace. How much a child learns, and how fast, depends on many things, such as age, health and the support they get. The graph is a picture of regular practice: it looks the same for every child and does not predict how yours will develop. We are not liable if your results are different.',
        'disclaimer-speech':
          'The study behind these figures is from 2012. Four children practiced with video modelling for 12 weeks, 15 minutes at a time, and their language was measured with a preschool language scale. Four children are few, and every child learns at their own pace. How much a child learns, and how fast, depends on many things, such as age, hearing, health and the support they get. The graph is a picture of regular practice: it looks the same for every child and does not predict how yours will learn to speak. We are not liable if your results are different. Repetitive practice supports speech acquisition.',
        'reference-kavuni':
          'Study of a tablet application for learning initial phonemes, with three children with significant developmental delay.',
        'reference-speech':
          'Study of video modelling with four children, measured with a preschool language scale, 2012.',
        references: 'References',
        createCurriculum: 'Create Curriculum',
        after6Months: 'After 6 months',
        startingToday: 'Starting Today',
        now: 'Now',
        '3Months': '3 Months',
        '6Months': '6 Months',
      },
    },
    gallery: {
      index_tsx: {
        show: 'Show Photo',
        remove: 'Remove Photo',
        options: 'Options',
      },
    },
    home: {
      stage: {
        end_tsx: {
          completed: 'Completed',
          TotalCurrentProgressOfMaxProgress: ' Total {{currentProgress}} of {{maxProgress}}',
          youAreDoingGreatYouCanComeBackToAnyLevelYouThinkToPracticeAnytimeStayTunedYouWillSeeNewSurprisesOnThisPath:
            'You are doing great! You can come back to any level you think to practice, anytime. Stay tuned, you will see new surprises on this path!',
        },
        index_tsx: {
          notStarted: 'Not started',
          StarsOfTotalStarsCompleted: '{{stars}} of {{totalStars}} Completed',
          skipped: 'Skipped',
        },
      },
      practice: {
        index_tsx: {
          new: 'New',
        },
      },
    },
    catalog: {
      gameBar_tsx: {
        recentlyPlayed: 'Recently Played',
      },
      lpPopup_tsx: {
        practicesInTheLearningPathAreRankedAccordingToTheDifficultyOfTheSoundsTheyContain:
          'Practices in the learning path are ranked according to the difficulty of the sounds they contain.',
        asYouWorkOnThePracticesOfTheLevelsTheStarsAccumulateAndSoYouMoveForward:
          'As you work on the practices of the levels, the stars accumulate and so you move forward.',
        letSStart: "Let's Start",
      },
      lpSkipPopup_tsx: {
        discover: 'Discover',
        learningPathwayWithArticulation: 'Learning Pathway with Articulation',
        totalLevels: 'Total {{levels}} Levels',
        LevelsInThePathwayAreSkipped:
          '{{levels}} levels in the pathway are skipped according to developmental test of {{name}}.',
      },
      index_tsx: {
        findYourKidSPersonalizedCurriculumHere: "Find your kid's personalized curriculum here.",
        everythingYouNeedToKnowAboutYourChildIsHere:
          'Everything you need to know about your child is here.',
      },
    },
    profile: {
      index_tsx: {
        rightPlaceToStartLetSTry: "Right place to start! Let's try! 🗣",
        greatStartReadyToKeepGoing: 'Great start! Ready to keep going? 🚀',
        amazingProgressYouGotThis: 'Amazing progress! You got this!💪',
        youAreDoingWellAlmostDone: 'You are doing well! Almost done! 👏',
        whatAGreatJobCongratulations: 'What a great job! Congratulations! 🎉🎉',
        photosTakenDuringPracticesWillBeHere: 'Photos taken during practices will be here.',
      },
      addUser_tsx: {
        typeAName: 'Type a name',
        editChild: 'Edit Child',
        newChild: 'New Child',
        done: 'Done',
        editDailyGoal: 'Edit Daily Goal',
        remove: 'Remove',
      },
      setGoal_tsx: {
        regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay:
          'Regular practice will make development permanent.\nI recommend at least 16 mins practice a day.',
        done: 'Done',
        speechTherapist: 'Speech Therapist',
      },
      switchUser_tsx: {
        addNewChild: 'Add New Child',
        edit: 'Edit',
        cancel: 'Cancel',
        selectAChild: 'Select a Child',
      },
      progress_tsx: {
        hide: 'Hide',
        seeMore: 'See More',
        today: 'Today',
      },
      report_tsx: {
        minsPlayed: '{{completed}} of {{total}} mins played',
        lastSevenDays: 'Last 7 Days',
        seeLastSevenDays: 'See Last 7 Days',
        setGoal: 'Set Goal',
        exerciseTime: 'Exercise time',
        syllableReports: 'Syllable reports',
        photos: 'Photos',
        early: 'Early',
        mid: 'Mid',
        late: 'Late',
        completed: '{{completed}} of {{total}}',
        exercisesCompleted: 'exercises completed',
        seeAllSyllables: 'See All Syllables and Exercises',
        everyChildIsDifferent:
          'All kids do not develop at the same time and in the same way, so we cannot expect correct speech sounds at a certain stage.',
      },
      upsertUser_tsx: {
        childName: 'Child name',
        removeChild: 'Remove child?',
        thisChild: 'This child',
        takeTheTest: 'Do you want to take the developmental test for <b>{{name}}</b> as well?',
        takeTheTestUnnamed:
          'Do you want to take the developmental test for <b>this child</b> as well?',
        noConnection: 'Internet Connection',
        checkConnection: 'Please check your internet connection and try again.',
        tryAgain: 'Try again',
        WillBeDeletedAndThisCanTBeUndoneAreYouSure:
          "<b>{{name}}</b> will be deleted and this can't be undone. Are you sure?",
      },
      profile_tsx: {
        haveMultipleChildProfilesSwitchBetweenThemHere:
          'Have multiple child profiles? Switch between them here.',
        thisInteractiveSpeechReportWillShowYouWhatYourChildHasAchieved:
          'This interactive speech report will show you what your child has achieved.',
      },
    },
  },
  components: {
    congrats_tsx: {
      wellDone: 'Well done!',
    },
    permission_tsx: {
      micPermission: 'Allow microphone for voice',
      camPermission: 'Allow camera for imitation and fun',
    },
    settingsList_tsx: {
      edit: 'Edit',
      myChild: 'My Child',
      signOut: 'Sign Out',
    },
    header_tsx: {
      everythingYouNeedToKnowAboutYourChildIsHere:
        'Everything you need to know about your child is here.',
    },
  },
};
