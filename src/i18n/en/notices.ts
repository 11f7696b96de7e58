export const notices = {
  streakNotifications: {
    N1: [
      { title: 'Hi! 😊', body: 'Allow your child to complete the daily goal now.' },
      { title: 'Bonjour👋', body: 'A few minutes of play can make this a good day.' },
    ],
    N2: [
      { title: "Let's start a streak! ✨", body: "Reach today's goal for the first day." },
      { title: 'Time to play! 🎈', body: "A short game brings your child closer to today's goal." },
      {
        title: 'The first streak is waiting! 🔥',
        body: 'Only {{remain}} {{mins}} remain for the first streak.',
      },
      {
        title: 'Keep playing! 🎲',
        body: "{{remain}} more {{mins}}, and today's goal is reached.",
      },
    ],
    N3: [
      {
        title: 'Your child reached the daily goal! 🔥✅',
        body: 'Play again tomorrow and watch the streak grow.',
      },
      { title: 'Well done! 🎉', body: "Today's goal is reached. Time for a high five!" },
      { title: 'A streak begins! 🌟', body: 'What a good start. See you tomorrow!' },
    ],
    N4: [
      {
        title: 'Yesterday went well! 👏',
        body: 'Keep up the good work to not lose your streak.',
      },
      { title: 'A new day, a new goal! ☀️', body: 'Play today and the streak goes on.' },
      {
        title: "Ready for today's games? 🎈",
        body: 'A little play every day keeps the streak alive.',
      },
    ],
    N5: [
      {
        title: '{{remain}} {{mins}} to keep the streak! 🔥',
        body: "Your child can still reach today's goal.",
      },
      {
        title: "Your child's daily goal is just {{remain}} min away!🏆",
        body: 'Play a little more, and the streak goes on.',
      },
      {
        title: 'Keep the streak going! 🚀',
        body: "Play {{remain}} min more to reach today's goal.",
      },
    ],
    N6: [
      {
        title: 'Your little hero is on fire!🔥🚀🚀',
        body: 'The daily goal is reached once again.',
      },
      {
        title: 'What a streak! 🏆',
        body: 'Day after day, your child keeps going. Be proud together!',
      },
      {
        title: 'Another goal reached! ✅',
        body: 'The streak is one day longer. See you tomorrow!',
      },
      { title: 'High five! 🙌', body: 'Your child played today and kept the streak.' },
    ],
    N7: [
      { title: 'The streak has ended 🌱', body: 'Play daily to start it again!' },
      {
        title: 'Time for a fresh start! ☀️',
        body: 'Every streak begins with one day. How about today?',
      },
    ],
  },
  flowNotifications: {
    developmentalTest: [
      {
        title: 'Get to know how your child is growing 🌱',
        body: 'Take the free screening test: simple questions about everyday life.',
      },
      {
        title: 'Do you have a few quiet minutes? ☕',
        body: 'Answer the free screening test and get ideas for the age of your child.',
      },
      {
        title: 'Which games suit your child? 🎈',
        body: 'The free screening test helps us put the first ones together.',
      },
      {
        title: 'Ready when you are 💛',
        body: 'The free screening test is still here. There are no right or wrong answers.',
      },
    ],
    creatingCurriculum: [
      {
        title: "Your child's curriculum is waiting 🎒",
        body: 'Come and see which games are in it.',
      },
      {
        title: 'Time for the first game? 🎈',
        body: 'The curriculum is ready to be explored together.',
      },
      { title: 'One small step today 👣', body: 'Open the curriculum and play a few minutes.' },
      {
        title: 'Your child can start any time 🌟',
        body: 'The curriculum is still waiting, and so are the games.',
      },
    ],
  },
  terminationNotifications: {
    developmentalTest: [
      {
        title: 'Your screening test is waiting 📝',
        body: "Answer the remaining questions to see your child's results.",
      },
    ],
    creatingCurriculum: [
      {
        title: "Your child's curriculum is on its way 🎒",
        body: 'Come back and see what is in it.',
      },
    ],
    curriculumCreated: [
      {
        title: 'The curriculum is ready 🎈',
        body: 'Start the first game together with your child.',
      },
    ],
    graph: [
      {
        title: 'Just one more step 👣',
        body: 'Come back and create the curriculum for your child.',
      },
    ],
    report: [
      {
        title: 'Your results are here 💡',
        body: 'Read the report and find ideas for everyday life with your child.',
      },
    ],
    'not-registered': [
      {
        title: 'Shall we begin? 👋',
        body: 'Come back, sign in and start practicing with your child.',
      },
    ],
    L1: [
      {
        title: 'Start Playing Now!',
        body: 'The first game on the Learning Path is ready for your child.',
      },
    ],
    L2: [
      {
        title: 'Your next game {{gameName}} awaits you!',
        body: 'Come back and find out what it is about.',
      },
    ],
    L3: [
      {
        title: 'Complete your daily goal on the Learning Path!',
        body: 'A few more minutes of play bring you closer to it.',
      },
    ],
    L4: [
      {
        title: 'Have fun while learning on the Learning Path!',
        body: 'A new level is waiting to be discovered.',
      },
    ],
    L5: [
      {
        title: 'Come and play {{gameName}}',
        body: "It is the next game on your child's Learning Path.",
      },
    ],
    L6: [
      {
        title: 'Have fun while learning on the Learning Path!',
        body: 'Your child has come a long way already. Shall we go on?',
      },
    ],
    L7: [
      {
        title: 'Come play with us!',
        body: '{{gameName}} is waiting for you on the Learning Path.',
      },
    ],
    L8: [
      {
        title: 'Complete your daily goal on the Learning Path!',
        body: 'The next game is a good way to get there.',
      },
    ],
    L9: [{ title: 'Come and play {{gameName}}', body: 'After this level comes number ten!' }],
  },
};
