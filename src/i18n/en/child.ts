export const child = {
  components: {
    game_tsx: {
      report: 'Report',
      play: 'Play',
      settings: 'Settings',
    },
    header_tsx: {
      classroom: 'Classroom',
    },
    modeSwitch_tsx: {
      learningPath: 'Learning path',
    },
  },
  tutorial_tsx: {
    curriculumIsReady: 'Curriculum is ready!',
    yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum:
      'Your child can now learn more efficiently with a tailor-made curriculum.',
  },
  onboarding: {
    allowNotifications_tsx: {
      donTMissAnything: "Don't Miss Anything!",
      turnOnYourNotificationsToKeepUpWithYourDailyGoal:
        'Turn on your notifications to keep up with your daily goal.',
      notNow: 'Not Now',
      allowNotifications: 'Allow Notifications',
    },
    setGoal_tsx: {
      yourChildShouldPracticeRegularlyIRecommendToPlayAtLeast16MinsDaily:
        'Your child should practice regularly. I recommend playing at least 16 mins daily.',
      specialEducationTherapist: 'Special Education Therapist',
      setGoal: 'Set Goal',
      therapistName: 'Kavuni K.,',
    },
  },
};
