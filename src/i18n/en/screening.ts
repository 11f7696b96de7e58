export const screening = {
  kavuni: {
    questions: {
      q0: 'Does your child pay attention to the faces?',
      q1: 'Does your child follow a moving toy or person with their eyes?',
      q2: 'Does your child look at a toy for several seconds?',
      q3: 'Does your child smile back when you smile or talk to them?',
      q4: 'Does your child seem happy to see you when you come close?',
      q5: 'Does your child calm down when you talk softly or sing?',
      q6: 'Does your child reach for a toy that they want?',
      q7: 'Does your child notice when your face changes from happy to serious?',
      q8: 'Does your child try to copy sounds or faces that you make?',
      q9: 'Does your child recognize the people they see every day?',
      q10: 'Does your child laugh when you play together?',
      q11: 'Does your child like to look at picture books with you?',
      q12: 'Does your child want to handle everyday things such as a cup, a spoon or a brush?',
      q13: 'Does your child look for a toy that you hid in front of them?',
      q14: 'Does your child copy simple movements such as clapping or waving?',
      q15: 'Does your child help when you dress them, for example by holding out an arm?',
      q16: 'Does your child play simple games with you, such as peekaboo?',
      q17: 'Does your child hand you things or show you what they like?',
      q18: 'Does your child look at you to see how you feel about something new?',
      q19: 'Does your child try out buttons, switches or knobs on toys?',
      q20: 'Does your child play with puzzles that has more than 3 or 4 pieces?',
      q21: 'Can your child find things that belong together, such as a sock and a shoe?',
      q22: 'Does your child enjoy putting shapes into the matching holes?',
      q23: 'Does your child understand simple words such as "happy", "sad" or "nice"?',
      q24: 'Does your child like to play next to other children?',
      q25: 'Can your child say the numbers from one to three?',
      q26: 'Can your child give you two things when you ask for two?',
      q27: 'Does your child show interest in letters, for example those of their own name?',
      q28: 'Can your child name familiar things in a picture book?',
      q29: 'Does your child join other children when they play?',
      q30: 'Does your child ask you to read a favorite story?',
      q31: 'Can your child count a few things one by one and tell you how many there are?',
      q32: 'Can your child tell or show you what comes next in a story they know well?',
      q33: 'Does your child know what to do in everyday situations, such as putting on a coat when it is cold?',
    },
    results: {
      allYes: 'Nothing here stood out in your answers. Keep exploring and playing together!',
      categories: {
        cognitive: {
          title: 'Cognitive',
          description: 'How your child explores, remembers, solves problems and learns new things.',
        },
        social: {
          title: 'Social-Emotional',
          description: 'How your child shows feelings, gets close to people and plays with others.',
        },
      },
      ages: {
        m0: {
          cognitive: {
            description:
              'In the first months, babies discover the world with their eyes. They look at faces, follow a moving toy and watch anything that is new.',
            advices: [
              {
                title: 'Attention',
                text: 'Hold a colorful toy in front of your baby and move it slowly from side to side. Stop when your baby looks away. A few calm seconds, several times a day, are plenty.',
              },
              {
                title: 'Eye-contact',
                text: 'Bring your face close while you feed, change or cuddle your baby, and talk softly. Let your baby choose when to look at you and when to look away. It should feel good, never like a task.',
              },
            ],
          },
          social: {
            description:
              'In the first months, babies begin to smile back at people. They are happy to see you and often calm down when you hold them or talk softly.',
            advices: [
              {
                title: 'Smile and wait',
                text: 'Smile at your baby, say a few friendly words and wait. A smile, a kick or a little sound is an answer. Smile back, so that your baby notices: "We are talking to each other!"',
              },
              {
                title: 'Sing the same song',
                text: 'Choose one quiet song for the moments when your baby is tired or upset. Rock them gently while you sing. A song that comes back every day is like a familiar place to rest.',
              },
            ],
          },
        },
        m6: {
          cognitive: {
            description:
              'Around six months, babies reach for what they want and explore it with their hands and mouth. They also watch your face closely.',
            advices: [
              {
                title: 'Explore together',
                text: 'Give your baby safe things that feel different: a soft cloth, a wooden spoon, a big ball. Say what is happening: "You are shaking it!" Choose things that are too big to swallow, and stay close.',
              },
              {
                title: 'Copy each other',
                text: 'Open your mouth wide, stick out your tongue or tap on the table. Then wait. If your baby does something else, copy that instead. Copying is fun for both of you, and a way to learn.',
              },
            ],
          },
          social: {
            description:
              'Around six months, babies know the people who are close to them. They laugh with you and like to look at pictures, or at themselves in a mirror.',
            advices: [
              {
                title: 'Look at books together',
                text: 'Take your baby on your lap and open a book with big, clear pictures. Name one thing on the page and make its sound. You need not finish the book: looking at it together is what counts.',
              },
            ],
          },
        },
        m12: {
          cognitive: {
            description:
              'Around the first birthday, children look for things that they saw you hide. They copy simple movements and want to use everyday things as you do.',
            advices: [
              {
                title: 'Hide and find',
                text: 'Let your child watch while you hide a toy under a cloth, and ask "Where is it?" If your child does not look for it, leave a little piece showing. Celebrate together when it turns up.',
              },
              {
                title: 'Show it first',
                text: 'Clap, wave or put a block into a box, slowly and with a smile. Then give your child time to try. If it is hard, gently do it together, hand in hand, and only as long as your child likes it.',
              },
              {
                title: 'Let them help',
                text: 'Hand your child the spoon, the brush or the sleeve, and wait a moment before you help. It takes longer and it makes a mess, but everyday life is full of things to learn.',
              },
            ],
          },
          social: {
            description:
              'Around the first birthday, children play simple games with you and hand you things that they like. When something is new, they look at you first.',
            advices: [
              {
                title: 'Play peekaboo',
                text: 'Hide behind your hands or a cloth, wait a moment and come back with a smile. After a few times, pause a little longer. Your child may look, laugh or pull at the cloth to say "Again!"',
              },
              {
                title: 'Share the joy',
                text: 'When your child shows you something, stop for a moment and be happy about it together. Say what it is and give it back. Showing things to each other is an early step toward playing with others.',
              },
            ],
          },
        },
        m24: {
          cognitive: {
            description:
              'Around the second birthday, children find out how things work. They fit shapes and simple puzzles together and notice what belongs together.',
            advices: [
              {
                title: 'Sort things at home',
                text: 'Put the socks with the socks and the spoons with the spoons, and let your child do the next one. Say why it fits: "This one is a spoon, too." Two kinds are enough to begin with.',
              },
              {
                title: 'Start with easy puzzles',
                text: 'Begin with two or three big pieces, and let your child put in the last one. Turn a piece the right way before you hand it over. The puzzle games in the app can be played in the same way, side by side.',
              },
            ],
          },
          social: {
            description:
              'Around the second birthday, children like to play next to other children. They notice when somebody is sad, and have strong feelings of their own.',
            advices: [
              {
                title: 'Name the feelings',
                text: 'Say what you see, in a few words: "You are angry. The tower fell down." Show it with your face as well. Feeling understood can help a child to calm down, and the words are there for the next time.',
              },
              {
                title: 'Play side by side',
                text: 'Invite one child rather than many, and put out enough toys for both. They need not play together yet. Sitting close and looking at what the other one does is a good beginning.',
              },
            ],
          },
        },
        m36: {
          cognitive: {
            description:
              'Around the third birthday, children name the pictures in a book and say a few numbers. Many are curious about letters, above all those of their own name.',
            advices: [
              {
                title: 'Count real things',
                text: 'Count the stairs, the spoons or the buttons on a shirt, and touch each one as you say its number. Ask for "two spoons, please". Numbers make sense when there is something to hold.',
              },
              {
                title: 'Find the first letter',
                text: "Write the first letter of your child's name on a piece of paper and look for it on signs, boxes and books. Draw it in sand or in flour. There is no hurry to learn the other ones.",
              },
            ],
          },
          social: {
            description:
              'Around the third birthday, children join others when they play. They begin to take turns, although waiting is still hard.',
            advices: [
              {
                title: 'Practice taking turns',
                text: 'Roll a ball or build a tower together, and say "my turn" and "your turn". Keep the waiting short. The games in the app are good for this as well: one round for your child, one for you.',
              },
              {
                title: 'Read it again',
                text: 'Children love to hear the same story many times. Stop before a part that your child knows well and let them say it, point to it or act it out. Talk about how the people in the story feel.',
              },
            ],
          },
        },
        m48: {
          cognitive: {
            description:
              'Around the age of four and later, children count things one by one. They know what comes next in a story, and what to do in many everyday situations.',
            advices: [
              {
                title: 'Ask what comes next',
                text: 'Stop in the middle of a familiar story or of getting dressed and ask "What comes next?" If words are hard, offer two pictures to choose from. Memory and order games in the app practice the same skill.',
              },
              {
                title: 'Plan the day in pictures',
                text: 'Draw or print small pictures for breakfast, school, play and bed, and put them up in a row. Look at them together in the morning. Your child sees what is coming and can do more steps alone.',
              },
            ],
          },
          social: {
            description:
              'Around the age of four and later, children like to play with others and care about how their friends feel. They learn to follow simple rules.',
            advices: [
              {
                title: 'Play by simple rules',
                text: 'Choose a short game with one or two rules, such as picture cards or hide-and-seek. Show how it goes before you begin. Losing is hard, so talk about it: "That was a pity. Shall we try again?"',
              },
            ],
          },
        },
      },
    },
  },
  speech: {
    questions: {
      q1001: 'Does your child cry in different ways to show hunger, pain, or being tired?',
      q1002: 'Does your child respond to own name?',
      q1003: 'Does your child make soft sounds such as "ooo" or "aah"?',
      q1004: 'Does your child startle or blink at a sudden loud sound?',
      q1005: 'Does your child grow quiet or smile when they hear your voice?',
      q1006: 'Does your child turn their eyes or head toward a sound?',
      q1007: 'Does your child smile back at people?',
      q1008: 'Does your child look at your face when you hold or feed them?',
      q1009: 'Does your child calm down when you pick them up or talk to them?',
      q1010: 'Does your child try out different sounds, such as "ba" or "ma"?',
      q1011: 'Does your child make sounds back when you talk to them?',
      q1012: 'Does your child squeal or laugh with joy?',
      q1013: 'Does your child look around to find where a sound comes from?',
      q1014: 'Does your child notice when the tone of your voice changes?',
      q1015: 'Does your child pay attention to music or to toys that make sounds?',
      q1016: 'Does your child recognize the people they see every day?',
      q1017: 'Does your child enjoy playing with you?',
      q1018: 'Does your child babble long strings of sounds, such as "bababa"?',
      q1019: 'Does your child wave, nod or use other gestures?',
      q1020: 'Does your child point at things or reach for them to show you what they want?',
      q1021: 'Does your child say a first word, such as "hi" or "ball"?',
      q1022: 'Does your child turn around when you call them from behind?',
      q1023: 'Does your child pause or stop for a moment when you say "no"?',
      q1024: 'Does your child know who is meant by "mom" and "dad"?',
      q1025: 'Does your child play simple games with you, such as peekaboo?',
      q1026: 'Does your child hand you things or show you what they like?',
      q1027: 'Does your child look at you to see how you feel about something new?',
      q1028: 'Does your child put two words together, such as "more milk"?',
      q1029: 'Does your child use words to ask for things?',
      q1030: 'Can your child name some familiar things or pictures?',
      q1031: 'Can your child follow a simple request, such as "Get your shoes", without a gesture?',
      q1032: 'Does your child point to things in a book when you name them?',
      q1033: 'Does your child notice when somebody is hurt or sad?',
      q1034: 'Does your child like to play next to other children?',
      q1035: 'Does your child have little conversations with you, back and forth?',
      q1036: 'Does your child hear you when you call from another room?',
      q1037: 'Does your child join other children when they play?',
      q1038: 'Can people outside the family understand most of what your child says?',
      q1039: 'Can your child tell you about something that happened during the day?',
      q1040: 'Does your child hear the TV or music at the same loudness as the rest of the family?',
      q1041: 'Can your child answer simple questions about a short story?',
      q1042: 'Does your child like to pretend to be somebody else, such as a doctor or a cat?',
      q1043: 'Does your child comfort others who are hurt or sad?',
      q1044: 'Can your child take turns in a game?',
    },
    results: {
      allYes:
        'Nothing here stood out in your answers. Keep talking, listening and playing together!',
      categories: {
        communication: {
          title: 'Communication',
          description:
            'How your child gets a message across, with sounds, words, gestures, signs or pictures.',
        },
        hearing: {
          title: 'Hearing',
          description:
            'How your child notices sounds, listens to people and understands what they say.',
        },
        social: {
          title: 'Social-Emotional',
          description: 'How your child shows feelings, gets close to people and plays with others.',
        },
      },
      ages: {
        m0: {
          communication: {
            description:
              'In the first months, babies tell you what they need by crying, cooing and looking at you. They notice that you answer, and so conversation begins.',
            advices: [
              {
                title: 'Imitation is the key',
                text: 'When your baby coos or makes a face, do the same. Then wait for the next one. Copying each other is a first conversation: your baby finds out that a sound gets an answer.',
              },
              {
                title: 'Be patient',
                text: 'Babies need time to answer. After you have said something, stay close, keep looking at your baby and slowly count to five in your head. A sound, a kick or a smile is an answer, too.',
              },
            ],
          },
          hearing: {
            description:
              'In the first months, babies may startle at a loud sound and grow quiet when they hear your voice. In time they turn toward a sound.',
            advices: [
              {
                title: 'Talk and sing all day long',
                text: 'Tell your baby what you are doing while you bathe, feed or change them, and sing the same short songs again and again. If your baby does not seem to react to loud sounds or to your voice, ask your doctor for a hearing test soon.',
              },
            ],
          },
          social: {
            description:
              'In the first months, babies enjoy looking at faces and begin to smile back. They often calm down when you hold them or talk to them.',
            advices: [
              {
                title: 'Smile face to face',
                text: 'Hold your baby close to your face, smile and wait. Looking at each other is enough of a game at this age. When your baby looks away, take a break: that is how babies say that they need a rest.',
              },
              {
                title: 'Answer the crying',
                text: 'Go to your baby when they cry, and comfort them with your voice and your arms. You do not spoil a baby that way. If the crying gets too much for you, lay your baby down in a safe place and ask somebody for help.',
              },
            ],
          },
        },
        m6: {
          communication: {
            description:
              'Around six months, babies squeal, laugh and try out sounds such as "ba" and "ma". They begin to take turns with you.',
            advices: [
              {
                title: 'Take turns with sounds',
                text: 'Say "ba-ba", stop and look at your baby as if to say "Now you!" Whatever comes back, be happy about it and answer. Later, people take turns in the same way when they talk.',
              },
              {
                title: 'Name what they look at',
                text: 'Follow your baby\'s eyes and say what is there: "The dog! A big dog." A word is easier to learn when the thing it belongs to is interesting at that very moment.',
              },
            ],
          },
          hearing: {
            description:
              'Around six months, babies look for the place where a sound comes from. They enjoy music and notice when your voice changes.',
            advices: [
              {
                title: 'Play with sounds',
                text: 'Turn off the TV, then shake a rattle or call your baby from one side and from the other. Smile when they find you. If your baby seldom looks for a sound, ask your doctor for a hearing test.',
              },
            ],
          },
          social: {
            description:
              'Around six months, babies know the people who are close to them. They laugh with you and enjoy every little game.',
            advices: [
              {
                title: 'Play peekaboo',
                text: 'Hide your face behind your hands, wait a moment and come back with a smile. Your baby learns to look forward to what comes next, and you both have something to laugh about.',
              },
            ],
          },
        },
        m12: {
          communication: {
            description:
              'Around the first birthday, children babble a lot, wave or point, and may say a first word. Gestures are a way of talking, too.',
            advices: [
              {
                title: 'Answer every gesture',
                text: 'When your child points at something or reaches for it, say it in words: "The ball! You want the ball." Then hand it over. Your child finds out that the message works, and hears the word for it.',
              },
            ],
          },
          hearing: {
            description:
              'Around the first birthday, children turn around when you call them. They understand a few everyday words and know who is meant by "mom" and "dad".',
            advices: [
              {
                title: 'Use short sentences',
                text: 'Get down to your child\'s height and say a few clear words: "Shoes on!" Show with your hands what you mean, and use the same words every day. If your child often does not turn to your voice, ask your doctor for a hearing test.',
              },
            ],
          },
          social: {
            description:
              'Around the first birthday, children play simple games with you and hand you things that they like. When something is new, they look at you first.',
            advices: [
              {
                title: 'Leave a little pause',
                text: 'Sing a song with movements and stop just before the best part. Wait, and look at your child. A look, a sound or a wiggle means "Go on!" Then sing on at once.',
              },
              {
                title: 'Share the joy',
                text: 'When your child shows you something, stop for a moment and be happy about it together. Say what it is and give it back. Showing things to each other is an early step toward playing with others.',
              },
            ],
          },
        },
        m24: {
          communication: {
            description:
              'Around the second birthday, many children put two words together. They use words, signs or pictures to ask for what they want.',
            advices: [
              {
                title: 'Add one word',
                text: 'Say again what your child said, with one word more: "car" becomes "red car", and "more" becomes "more milk". There is no need to correct your child or to ask them to repeat it.',
              },
            ],
          },
          hearing: {
            description:
              'Around the second birthday, children follow a simple request without a gesture. In a book, they point to the things that you name.',
            advices: [
              {
                title: 'Read a little every day',
                text: 'Look at a picture book for a few minutes and ask "Where is the cat?" Wait, then point to it together. If your child often does not seem to hear you, ask your doctor for a hearing test.',
              },
            ],
          },
          social: {
            description:
              'Around the second birthday, children like to play next to other children and copy what they do. They notice when somebody is sad.',
            advices: [
              {
                title: 'Name the feelings',
                text: 'Say what you see, in a few words: "You are angry. The tower fell down." Show it with your face as well. Feeling understood can help a child to calm down, and the words are there for the next time.',
              },
              {
                title: 'Join in yourself',
                text: 'Watch an exercise in the app together and do what the child in the video does: blow, wave or say the sound. When you join in and laugh about it, your child may want to try it, too.',
              },
            ],
          },
        },
        m36: {
          communication: {
            description:
              'Around the third birthday, children have little conversations with you. They use short sentences and ask "who", "what" and "where".',
            advices: [
              {
                title: 'Offer a choice',
                text: 'Instead of "Do you want some fruit?", ask "Apple or banana?" and hold up both. Your child hears the words and has a reason to use them. Pointing or showing a picture is a good answer, too.',
              },
            ],
          },
          hearing: {
            description:
              'Around the third birthday, children hear you when you call from another room. Many can follow a request with two steps.',
            advices: [
              {
                title: 'Give two little jobs',
                text: 'Say "Get your shoes and bring them to me", once and calmly, and give your child time. If it is too much, go back to one job. If your child often asks "What?" or turns up the sound, ask your doctor for a hearing test.',
              },
            ],
          },
          social: {
            description:
              'Around the third birthday, children join others when they play. They begin to take turns, although waiting is still hard.',
            advices: [
              {
                title: 'Practice taking turns',
                text: 'Roll a ball or build a tower together, and say "my turn" and "your turn". Keep the waiting short. The exercises in the app are good for this as well: first your child, then you.',
              },
              {
                title: 'Play pretend',
                text: 'Feed a teddy bear, cook soup out of blocks or call Grandma on a banana. Follow the ideas of your child and say what is happening. In such games, children try out words and feelings.',
              },
            ],
          },
        },
        m48: {
          communication: {
            description:
              'Around the age of four and later, children tell you about their day. People outside the family understand most of what they say.',
            advices: [
              {
                title: 'Talk about the day',
                text: 'At bedtime, tell each other one nice thing and one silly thing about the day. Photos help to remember. Listen to what your child says, not to how it sounds. If others often cannot understand your child, a speech therapist can help.',
              },
            ],
          },
          hearing: {
            description:
              'Around the age of four and later, children follow a short story and answer simple questions about it. They do not need the TV louder than you do.',
            advices: [
              {
                title: 'Listen for rhymes',
                text: 'Find words that sound alike: cat, hat, mat. Or whisper a word and let your child guess it. If your child needs sounds to be louder than you do, ask your doctor for a hearing test.',
              },
            ],
          },
          social: {
            description:
              'Around the age of four and later, children like to play with others and to pretend. They comfort a friend who is sad.',
            advices: [
              {
                title: 'Talk it through before',
                text: 'Before a birthday party or a new place, tell your child who will be there and what will happen, step by step. Pictures can help. It is easier to join in when you know what to expect.',
              },
            ],
          },
        },
      },
    },
  },
};
