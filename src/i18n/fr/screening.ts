/*
 * Holds the French texts of two screening questionnaires, `kavuni` and `speech`, as plain data
 * with no logic. Both branches have the same layout: numbered questions, one message for `allYes`,
 * a title and description per category, and then descriptions with advice by age and category. The
 * category keys under `categories` come back under each age, so a result text is reached by age
 * first and category second, as in `speech.results.ages.m24.hearing`. The English texts are
 * imported as a type only, so they shape the compile-time check and this import adds nothing at
 * run time.
 */
import type { screening as en } from '../en/screening.ts';
import type { Translated } from '../keys.ts';

/**
 * Keys are identifiers and stay untranslated; only the strings are French. Age keys count months:
 * `m24` opens with "Vers deux ans" (24 / 12 = 2), and `m48` also covers later ages. Question
 * numbers don't overlap: 0 to 33 in `kavuni`, 1001 to 1044 in `speech`. Some wording is repeated
 * in both branches rather than shared, such as `q16` and `q1025` or the `m12` social description,
 * so a change to one must be copied by hand. `advices` lists hold one to three entries. Each
 * `hearing` age includes a prompt to ask a doctor for a hearing test; keep it when rewording.
 */
export const screening: Translated<typeof en> = {
  kavuni: {
    questions: {
      q0: 'Est-ce que votre enfant fait attention aux visages ?',
      q1: 'Est-ce que votre enfant suit des yeux un jouet ou une personne qui bouge ?',
      q2: 'Est-ce que votre enfant regarde un jouet pendant plusieurs secondes ?',
      q3: 'Est-ce que votre enfant répond à votre sourire ou sourit quand vous lui parlez ?',
      q4: "Est-ce que votre enfant a l'air content de vous voir quand vous vous approchez ?",
      q5: 'Est-ce que votre enfant se calme quand vous parlez doucement ou chantez ?',
      q6: 'Est-ce que votre enfant tend la main vers un jouet qui lui fait envie ?',
      q7: 'Est-ce que votre enfant remarque quand votre visage passe de joyeux à sérieux ?',
      q8: "Est-ce que votre enfant essaie d'imiter vos sons ou vos grimaces ?",
      q9: 'Est-ce que votre enfant reconnaît les personnes de son quotidien ?',
      q10: 'Est-ce que votre enfant rit quand vous jouez ensemble ?',
      q11: "Est-ce que votre enfant aime regarder des livres d'images avec vous ?",
      q12: 'Est-ce que votre enfant veut manier des objets de tous les jours, comme une tasse, une cuillère ou une brosse ?',
      q13: 'Est-ce que votre enfant cherche un jouet que vous avez caché devant lui ?',
      q14: 'Est-ce que votre enfant imite des gestes simples, comme applaudir ou faire au revoir de la main ?',
      q15: "Est-ce que votre enfant vous aide quand vous l'habillez, par exemple en tendant le bras ?",
      q16: 'Est-ce que votre enfant joue avec vous à des jeux simples, comme « coucou, caché » ?',
      q17: 'Est-ce que votre enfant vous tend des objets ou vous montre ce qui lui plaît ?',
      q18: "Est-ce que votre enfant vous regarde pour voir ce que vous pensez d'une chose nouvelle ?",
      q19: 'Est-ce que votre enfant essaie les boutons, les interrupteurs ou les molettes des jouets ?',
      q20: 'Est-ce que votre enfant joue avec des puzzles de plus de 3 ou 4 pièces ?',
      q21: 'Est-ce que votre enfant sait trouver des choses qui vont ensemble, comme une chaussette et une chaussure ?',
      q22: 'Est-ce que votre enfant aime mettre des formes dans les trous qui correspondent ?',
      q23: 'Est-ce que votre enfant comprend des mots simples comme « content », « triste » ou « gentil » ?',
      q24: "Est-ce que votre enfant aime jouer à côté d'autres enfants ?",
      q25: 'Est-ce que votre enfant sait dire les nombres de un à trois ?',
      q26: 'Est-ce que votre enfant sait vous donner deux objets quand vous en demandez deux ?',
      q27: "Est-ce que votre enfant s'intéresse aux lettres, par exemple à celles de son prénom ?",
      q28: "Est-ce que votre enfant sait nommer des choses familières dans un livre d'images ?",
      q29: 'Est-ce que votre enfant se joint aux autres enfants quand ils jouent ?',
      q30: 'Est-ce que votre enfant vous demande de lire une histoire préférée ?',
      q31: 'Est-ce que votre enfant sait compter quelques objets un par un et vous dire combien il y en a ?',
      q32: "Est-ce que votre enfant sait dire ou montrer la suite d'une histoire bien connue ?",
      q33: 'Est-ce que votre enfant sait quoi faire dans les situations de tous les jours, comme mettre un manteau quand il fait froid ?',
    },
    results: {
      allYes:
        'Rien de particulier ne ressort de vos réponses. Continuez à explorer et à jouer ensemble !',
      categories: {
        cognitive: {
          title: 'Cognitif',
          description:
            'Comment votre enfant explore, se souvient, résout des problèmes et apprend des choses nouvelles.',
        },
        social: {
          title: 'Social et émotionnel',
          description:
            'Comment votre enfant montre ses émotions, se rapproche des gens et joue avec les autres.',
        },
      },
      ages: {
        m0: {
          cognitive: {
            description:
              'Dans les premiers mois, les bébés découvrent le monde avec les yeux. Ils regardent les visages, suivent un jouet qui bouge et observent tout ce qui est nouveau.',
            advices: [
              {
                title: 'Attention',
                text: "Tenez un jouet coloré devant votre bébé et déplacez-le lentement d'un côté à l'autre. Arrêtez quand votre bébé détourne les yeux. Quelques secondes au calme, plusieurs fois par jour, suffisent largement.",
              },
              {
                title: 'Contact visuel',
                text: 'Approchez votre visage pendant que vous nourrissez, changez ou câlinez votre bébé, et parlez doucement. Laissez-le choisir quand vous regarder et quand regarder ailleurs. Ce doit être agréable, jamais un exercice imposé.',
              },
            ],
          },
          social: {
            description:
              'Dans les premiers mois, les bébés commencent à répondre aux sourires. Ils sont heureux de vous voir et se calment souvent quand vous les portez ou leur parlez doucement.',
            advices: [
              {
                title: 'Sourire et attendre',
                text: "Souriez à votre bébé, dites-lui quelques mots gentils et attendez. Un sourire, un petit coup de pied ou un petit son est une réponse. Souriez à votre tour, pour qu'il le sente : « Nous sommes en train de nous parler ! »",
              },
              {
                title: 'Chanter la même chanson',
                text: 'Choisissez une chanson douce pour les moments de fatigue ou de chagrin. Bercez doucement votre bébé en chantant. Une chanson qui revient chaque jour est comme un endroit familier où se reposer.',
              },
            ],
          },
        },
        m6: {
          cognitive: {
            description:
              "Vers six mois, les bébés tendent la main vers ce qu'ils veulent et l'explorent avec les mains et la bouche. Ils observent aussi votre visage de près.",
            advices: [
              {
                title: 'Explorer ensemble',
                text: 'Donnez à votre bébé des objets sans danger et différents au toucher : un tissu doux, une cuillère en bois, un gros ballon. Dites ce qui se passe : « Tu le secoues ! » Choisissez des objets trop gros pour être avalés et restez tout près.',
              },
              {
                title: "S'imiter l'un l'autre",
                text: "Ouvrez grand la bouche, tirez la langue ou tapotez sur la table. Puis attendez. Si votre bébé fait autre chose, imitez-le à votre tour. S'imiter vous amuse tous les deux, et c'est une façon d'apprendre.",
              },
            ],
          },
          social: {
            description:
              'Vers six mois, les bébés connaissent leurs proches. Ils rient avec vous et aiment regarder des images, ou se voir dans un miroir.',
            advices: [
              {
                title: 'Regarder des livres ensemble',
                text: "Prenez votre bébé sur vos genoux et ouvrez un livre avec de grandes images claires. Nommez une chose sur la page et faites son bruit. Inutile de finir le livre : ce qui compte, c'est de le regarder ensemble.",
              },
            ],
          },
        },
        m12: {
          cognitive: {
            description:
              "Vers un an, les enfants cherchent les objets qu'ils vous ont vu cacher. Ils imitent des gestes simples et veulent se servir comme vous des objets de tous les jours.",
            advices: [
              {
                title: 'Cacher et retrouver',
                text: 'Sous les yeux de votre enfant, cachez un jouet sous un tissu et demandez : « Où est-il ? » Si votre enfant ne le cherche pas, laissez-en dépasser un petit bout. Fêtez ensemble la découverte.',
              },
              {
                title: "Montrer d'abord",
                text: "Applaudissez, faites au revoir ou mettez un cube dans une boîte, lentement et avec le sourire. Puis laissez à votre enfant le temps d'essayer. Si c'est difficile, faites-le doucement ensemble, main dans la main, et seulement tant que cela lui plaît.",
              },
              {
                title: 'Le laisser aider',
                text: "Tendez à votre enfant la cuillère, la brosse ou la manche, et attendez un instant avant d'aider. Cela prend plus de temps et il y en a partout, mais la vie de tous les jours est pleine de choses à apprendre.",
              },
            ],
          },
          social: {
            description:
              "Vers un an, les enfants jouent avec vous à des jeux simples et vous tendent ce qui leur plaît. Devant une chose nouvelle, ils vous regardent d'abord.",
            advices: [
              {
                title: 'Jouer à « coucou, caché »',
                text: 'Cachez-vous derrière vos mains ou un tissu, attendez un instant et revenez avec un sourire. Après quelques fois, attendez un peu plus longtemps. Votre enfant va peut-être regarder, rire ou tirer sur le tissu pour dire : « Encore ! »',
              },
              {
                title: 'Partager la joie',
                text: "Quand votre enfant vous montre quelque chose, arrêtez-vous un moment et réjouissez-vous ensemble. Dites ce que c'est et rendez-le-lui. Se montrer des choses est l'un des premiers pas vers le jeu avec les autres.",
              },
            ],
          },
        },
        m24: {
          cognitive: {
            description:
              'Vers deux ans, les enfants découvrent comment les choses fonctionnent. Ils emboîtent des formes, font des puzzles simples et remarquent ce qui va ensemble.',
            advices: [
              {
                title: 'Trier les objets de la maison',
                text: "Mettez les chaussettes avec les chaussettes et les cuillères avec les cuillères, et laissez votre enfant placer la suivante. Dites pourquoi elle va là : « Ça aussi, c'est une cuillère. » Pour commencer, deux sortes suffisent.",
              },
              {
                title: 'Commencer par des puzzles faciles',
                text: "Commencez avec deux ou trois grandes pièces et laissez votre enfant poser la dernière. Tournez la pièce dans le bon sens avant de la lui donner. Les jeux de puzzle de l'application peuvent se jouer de la même façon, côte à côte.",
              },
            ],
          },
          social: {
            description:
              "Vers deux ans, les enfants aiment jouer à côté d'autres enfants. Ils remarquent quand quelqu'un est triste et ont eux-mêmes des émotions fortes.",
            advices: [
              {
                title: 'Nommer les émotions',
                text: 'Dites ce que vous voyez, en peu de mots : « Tu es en colère. La tour est tombée. » Montrez-le aussi sur votre visage. Se sentir compris peut aider un enfant à se calmer, et les mots seront là pour la prochaine fois.',
              },
              {
                title: 'Jouer côte à côte',
                text: "Invitez un seul enfant plutôt que plusieurs, et sortez assez de jouets pour deux. Ils n'ont pas encore besoin de jouer ensemble. S'asseoir tout près et regarder ce que fait l'autre est un bon début.",
              },
            ],
          },
        },
        m36: {
          cognitive: {
            description:
              "Vers trois ans, les enfants nomment les images d'un livre et disent quelques nombres. Beaucoup s'intéressent aux lettres, surtout à celles de leur prénom.",
            advices: [
              {
                title: 'Compter de vrais objets',
                text: "Comptez les marches, les cuillères ou les boutons d'une chemise, en touchant chacun quand vous dites son nombre. Demandez : « Deux cuillères, s'il te plaît. » Les nombres prennent un sens quand il y a quelque chose à tenir.",
              },
              {
                title: 'Trouver la première lettre',
                text: 'Écrivez la première lettre du prénom de votre enfant sur un papier et cherchez-la sur les panneaux, les boîtes et les livres. Tracez-la dans le sable ou la farine. Rien ne presse pour apprendre les autres.',
              },
            ],
          },
          social: {
            description:
              'Vers trois ans, les enfants se joignent aux autres quand ils jouent. Ils commencent à jouer chacun leur tour, même si attendre reste difficile.',
            advices: [
              {
                title: 'Apprendre à jouer chacun son tour',
                text: "Faites rouler un ballon ou construisez une tour ensemble, en disant « à moi » et « à toi ». Que l'attente soit courte. Les jeux de l'application s'y prêtent bien aussi : une partie pour votre enfant, une pour vous.",
              },
              {
                title: 'Relire la même histoire',
                text: 'Les enfants adorent entendre la même histoire de nombreuses fois. Arrêtez-vous avant un passage que votre enfant connaît bien et laissez-le le dire, le montrer du doigt ou le mimer. Parlez de ce que ressentent les personnages.',
              },
            ],
          },
        },
        m48: {
          cognitive: {
            description:
              'Vers quatre ans et après, les enfants comptent les objets un par un. Ils savent ce qui vient ensuite dans une histoire, et quoi faire dans bien des situations de tous les jours.',
            advices: [
              {
                title: 'Demander ce qui vient ensuite',
                text: "Arrêtez-vous au milieu d'une histoire connue ou de l'habillage et demandez : « Et après ? » Si les mots sont difficiles, proposez deux images au choix. Les jeux de mémoire et d'ordre de l'application exercent la même capacité.",
              },
              {
                title: 'Montrer la journée en images',
                text: "Dessinez ou imprimez de petites images pour le petit-déjeuner, l'école, le jeu et le coucher, et accrochez-les à la suite. Regardez-les ensemble le matin. Votre enfant voit ce qui l'attend et peut faire plus d'étapes sans aide.",
              },
            ],
          },
          social: {
            description:
              'Vers quatre ans et après, les enfants aiment jouer avec les autres et se soucient de ce que ressentent leurs amis. Ils apprennent à suivre des règles simples.',
            advices: [
              {
                title: 'Jouer avec des règles simples',
                text: "Choisissez un jeu court avec une ou deux règles, comme des cartes à images ou un cache-cache. Montrez comment il se joue avant de commencer. Perdre est difficile, alors parlez-en : « C'est dommage. On réessaie ? »",
              },
            ],
          },
        },
      },
    },
  },
  speech: {
    questions: {
      q1001:
        'Est-ce que votre enfant pleure de différentes façons pour montrer la faim, la douleur ou la fatigue ?',
      q1002: 'Est-ce que votre enfant réagit à son prénom ?',
      q1003: 'Est-ce que votre enfant fait des sons doux, comme « ouh » ou « aah » ?',
      q1004:
        'Est-ce que votre enfant sursaute ou cligne des yeux quand il y a soudain un bruit fort ?',
      q1005: "Est-ce que votre enfant s'apaise ou sourit en entendant votre voix ?",
      q1006: 'Est-ce que votre enfant tourne les yeux ou la tête vers un son ?',
      q1007: 'Est-ce que votre enfant répond aux sourires ?',
      q1008: 'Est-ce que votre enfant regarde votre visage quand vous le portez ou le nourrissez ?',
      q1009: 'Est-ce que votre enfant se calme quand vous le prenez dans vos bras ou lui parlez ?',
      q1010: 'Est-ce que votre enfant essaie différents sons, comme « ba » ou « ma » ?',
      q1011: 'Est-ce que votre enfant vous répond par des sons quand vous lui parlez ?',
      q1012: 'Est-ce que votre enfant pousse des cris de joie ou rit ?',
      q1013: "Est-ce que votre enfant regarde autour de lui pour trouver d'où vient un son ?",
      q1014: 'Est-ce que votre enfant remarque quand le ton de votre voix change ?',
      q1015:
        'Est-ce que votre enfant fait attention à la musique ou aux jouets qui font des sons ?',
      q1016: 'Est-ce que votre enfant reconnaît les personnes de son quotidien ?',
      q1017: 'Est-ce que votre enfant aime jouer avec vous ?',
      q1018: 'Est-ce que votre enfant babille de longues suites de sons, comme « bababa » ?',
      q1019:
        "Est-ce que votre enfant fait au revoir de la main, hoche la tête ou fait d'autres gestes ?",
      q1020:
        "Est-ce que votre enfant montre des choses du doigt ou tend la main pour vous dire ce qu'il veut ?",
      q1021: 'Est-ce que votre enfant dit un premier mot, comme « coucou » ou « balle » ?',
      q1022: "Est-ce que votre enfant se retourne quand vous l'appelez dans son dos ?",
      q1023: "Est-ce que votre enfant s'arrête, au moins un instant, quand vous dites « non » ?",
      q1024: 'Est-ce que votre enfant sait qui est « maman » et qui est « papa » ?',
      q1025: 'Est-ce que votre enfant joue avec vous à des jeux simples, comme « coucou, caché » ?',
      q1026: 'Est-ce que votre enfant vous tend des objets ou vous montre ce qui lui plaît ?',
      q1027:
        "Est-ce que votre enfant vous regarde pour voir ce que vous pensez d'une chose nouvelle ?",
      q1028: 'Est-ce que votre enfant met deux mots ensemble, comme « encore lait » ?',
      q1029: 'Est-ce que votre enfant utilise des mots pour demander des choses ?',
      q1030: 'Est-ce que votre enfant sait nommer quelques choses ou images familières ?',
      q1031:
        'Est-ce que votre enfant suit une demande simple, comme « Va chercher tes chaussures », sans geste de votre part ?',
      q1032: 'Est-ce que votre enfant montre du doigt les choses que vous nommez dans un livre ?',
      q1033: "Est-ce que votre enfant remarque quand quelqu'un a mal ou est triste ?",
      q1034: "Est-ce que votre enfant aime jouer à côté d'autres enfants ?",
      q1035:
        "Est-ce que votre enfant a de petites conversations avec vous, où chacun répond à l'autre ?",
      q1036: "Est-ce que votre enfant vous entend quand vous l'appelez d'une autre pièce ?",
      q1037: 'Est-ce que votre enfant se joint aux autres enfants quand ils jouent ?',
      q1038:
        'Est-ce que les personnes extérieures à la famille comprennent presque tout ce que dit votre enfant ?',
      q1039:
        "Est-ce que votre enfant sait vous raconter quelque chose qui s'est passé dans la journée ?",
      q1040:
        'Est-ce que votre enfant entend la télé ou la musique au même volume que le reste de la famille ?',
      q1041:
        'Est-ce que votre enfant sait répondre à des questions simples sur une courte histoire ?',
      q1042:
        "Est-ce que votre enfant aime faire semblant d'être quelqu'un d'autre, comme un médecin ou un chat ?",
      q1043: 'Est-ce que votre enfant console les autres quand ils ont mal ou sont tristes ?',
      q1044: 'Est-ce que votre enfant sait attendre son tour dans un jeu ?',
    },
    results: {
      allYes:
        'Rien de particulier ne ressort de vos réponses. Continuez à parler, à écouter et à jouer ensemble !',
      categories: {
        communication: {
          title: 'Communication',
          description:
            'Comment votre enfant se fait comprendre, avec des sons, des mots, des gestes, des signes ou des images.',
        },
        hearing: {
          title: 'Audition',
          description:
            "Comment votre enfant remarque les sons, écoute les gens et comprend ce qu'ils disent.",
        },
        social: {
          title: 'Social et émotionnel',
          description:
            'Comment votre enfant montre ses émotions, se rapproche des gens et joue avec les autres.',
        },
      },
      ages: {
        m0: {
          communication: {
            description:
              "Dans les premiers mois, les bébés disent ce dont ils ont besoin en pleurant, en gazouillant et en vous regardant. Ils remarquent que vous répondez, et c'est ainsi que la conversation commence.",
            advices: [
              {
                title: "Imiter, c'est la clé",
                text: "Quand votre bébé gazouille ou fait une grimace, faites de même. Puis attendez la suite. S'imiter l'un l'autre est une première conversation : votre bébé découvre qu'un son reçoit une réponse.",
              },
              {
                title: 'Être patient',
                text: "Les bébés ont besoin de temps pour répondre. Après avoir dit quelque chose, restez tout près, continuez à regarder votre bébé et comptez lentement jusqu'à cinq dans votre tête. Un son, un petit coup de pied ou un sourire est aussi une réponse.",
              },
            ],
          },
          hearing: {
            description:
              "Dans les premiers mois, les bébés peuvent sursauter à un bruit fort et s'apaiser en entendant votre voix. Avec le temps, ils se tournent vers les sons.",
            advices: [
              {
                title: 'Parler et chanter toute la journée',
                text: "Racontez à votre bébé ce que vous faites pendant que vous le baignez, le nourrissez ou le changez, et chantez encore et encore les mêmes petites chansons. S'il ne semble pas réagir aux bruits forts ou à votre voix, demandez vite un test d'audition à votre médecin.",
              },
            ],
          },
          social: {
            description:
              'Dans les premiers mois, les bébés aiment regarder les visages et commencent à répondre aux sourires. Ils se calment souvent quand vous les portez ou leur parlez.',
            advices: [
              {
                title: 'Sourire face à face',
                text: "Tenez votre bébé près de votre visage, souriez et attendez. À cet âge, se regarder est déjà un jeu. Quand votre bébé détourne les yeux, faites une pause : c'est sa façon de dire qu'il a besoin de repos.",
              },
              {
                title: 'Répondre aux pleurs',
                text: "Allez vers votre bébé quand il pleure et consolez-le avec votre voix et vos bras. Ce n'est pas ainsi qu'on gâte un bébé. Si les pleurs deviennent trop durs pour vous, couchez-le dans un endroit sûr et demandez de l'aide à quelqu'un.",
              },
            ],
          },
        },
        m6: {
          communication: {
            description:
              "Vers six mois, les bébés poussent de petits cris, rient et essaient des sons comme « ba » et « ma ». Ils commencent à s'exprimer chacun à leur tour avec vous.",
            advices: [
              {
                title: 'Échanger des sons',
                text: "Dites « ba-ba », arrêtez-vous et regardez votre bébé comme pour dire : « À toi ! » Quoi qu'il réponde, réjouissez-vous et répondez à votre tour. Plus tard, c'est de la même façon que les gens se parlent.",
              },
              {
                title: "Nommer ce qu'il regarde",
                text: "Suivez le regard de votre bébé et dites ce qu'il voit : « Le chien ! Un grand chien. » Un mot s'apprend mieux quand la chose dont on parle est intéressante à ce moment précis.",
              },
            ],
          },
          hearing: {
            description:
              "Vers six mois, les bébés cherchent d'où vient un son. Ils aiment la musique et remarquent quand votre voix change.",
            advices: [
              {
                title: 'Jouer avec les sons',
                text: "Éteignez la télé, puis secouez un hochet ou appelez votre bébé d'un côté, puis de l'autre. Souriez quand il vous trouve. S'il cherche rarement d'où vient un son, demandez un test d'audition à votre médecin.",
              },
            ],
          },
          social: {
            description:
              'Vers six mois, les bébés connaissent leurs proches. Ils rient avec vous et se réjouissent de chaque petit jeu.',
            advices: [
              {
                title: 'Jouer à « coucou, caché »',
                text: 'Cachez votre visage derrière vos mains, attendez un instant et revenez avec un sourire. Votre bébé apprend à se réjouir de ce qui va venir, et vous avez tous les deux de quoi rire.',
              },
            ],
          },
        },
        m12: {
          communication: {
            description:
              'Vers un an, les enfants babillent beaucoup, font au revoir de la main ou montrent du doigt, et disent parfois un premier mot. Les gestes aussi sont une façon de parler.',
            advices: [
              {
                title: 'Répondre à chaque geste',
                text: 'Quand votre enfant montre quelque chose du doigt ou tend la main, dites-le avec des mots : « Le ballon ! Tu veux le ballon. » Puis donnez-le-lui. Votre enfant découvre que le message passe et entend le mot qui va avec.',
              },
            ],
          },
          hearing: {
            description:
              'Vers un an, les enfants se retournent quand vous les appelez. Ils comprennent quelques mots de tous les jours et savent qui est « maman » et qui est « papa ».',
            advices: [
              {
                title: 'Faire des phrases courtes',
                text: "Mettez-vous à la hauteur de votre enfant et dites quelques mots clairs : « On met les chaussures ! » Montrez avec les mains ce que vous voulez dire et employez chaque jour les mêmes mots. Si souvent votre enfant ne se tourne pas vers votre voix, demandez un test d'audition à votre médecin.",
              },
            ],
          },
          social: {
            description:
              "Vers un an, les enfants jouent avec vous à des jeux simples et vous tendent ce qui leur plaît. Devant une chose nouvelle, ils vous regardent d'abord.",
            advices: [
              {
                title: 'Laisser une petite pause',
                text: 'Chantez une chanson à gestes et arrêtez-vous juste avant le meilleur moment. Attendez en regardant votre enfant. Un regard, un son ou un petit mouvement veut dire : « Continue ! » Reprenez alors tout de suite.',
              },
              {
                title: 'Partager la joie',
                text: "Quand votre enfant vous montre quelque chose, arrêtez-vous un moment et réjouissez-vous ensemble. Dites ce que c'est et rendez-le-lui. Se montrer des choses est l'un des premiers pas vers le jeu avec les autres.",
              },
            ],
          },
        },
        m24: {
          communication: {
            description:
              "Vers deux ans, beaucoup d'enfants mettent deux mots ensemble. Ils utilisent des mots, des signes ou des images pour demander ce qu'ils veulent.",
            advices: [
              {
                title: 'Ajouter un mot',
                text: 'Redites ce que votre enfant a dit, avec un mot de plus : « voiture » devient « voiture rouge », et « encore » devient « encore du lait ». Inutile de le corriger ou de lui demander de répéter.',
              },
            ],
          },
          hearing: {
            description:
              'Vers deux ans, les enfants suivent une demande simple sans geste. Dans un livre, ils montrent du doigt ce que vous nommez.',
            advices: [
              {
                title: 'Lire un peu chaque jour',
                text: "Regardez un livre d'images pendant quelques minutes et demandez : « Où est le chat ? » Attendez, puis montrez-le ensemble. Si souvent votre enfant ne semble pas vous entendre, demandez un test d'audition à votre médecin.",
              },
            ],
          },
          social: {
            description:
              "Vers deux ans, les enfants aiment jouer à côté d'autres enfants et imitent ce qu'ils font. Ils remarquent quand quelqu'un est triste.",
            advices: [
              {
                title: 'Nommer les émotions',
                text: 'Dites ce que vous voyez, en peu de mots : « Tu es en colère. La tour est tombée. » Montrez-le aussi sur votre visage. Se sentir compris peut aider un enfant à se calmer, et les mots seront là pour la prochaine fois.',
              },
              {
                title: 'Participer aussi',
                text: "Regardez ensemble un exercice de l'application et faites comme l'enfant de la vidéo : soufflez, faites au revoir ou dites le son. Si vous participez en riant, votre enfant aura peut-être envie d'essayer aussi.",
              },
            ],
          },
        },
        m36: {
          communication: {
            description:
              'Vers trois ans, les enfants ont de petites conversations avec vous. Ils font des phrases courtes et demandent « qui », « quoi » et « où ».',
            advices: [
              {
                title: 'Proposer un choix',
                text: "Au lieu de « Tu veux un fruit ? », demandez « Pomme ou banane ? » en montrant les deux. Votre enfant entend les mots et a une raison de s'en servir. Montrer du doigt ou donner une image est aussi une bonne réponse.",
              },
            ],
          },
          hearing: {
            description:
              "Vers trois ans, les enfants vous entendent quand vous les appelez d'une autre pièce. Beaucoup savent suivre une demande en deux étapes.",
            advices: [
              {
                title: 'Confier deux petites tâches',
                text: "Dites « Prends tes chaussures et apporte-les-moi », une seule fois et calmement, puis laissez du temps à votre enfant. Si c'est trop, revenez à une seule tâche. S'il demande souvent « Quoi ? » ou monte le son, demandez un test d'audition à votre médecin.",
              },
            ],
          },
          social: {
            description:
              'Vers trois ans, les enfants se joignent aux autres quand ils jouent. Ils commencent à jouer chacun leur tour, même si attendre reste difficile.',
            advices: [
              {
                title: 'Apprendre à jouer chacun son tour',
                text: "Faites rouler un ballon ou construisez une tour ensemble, en disant « à moi » et « à toi ». Que l'attente soit courte. Les exercices de l'application s'y prêtent bien aussi : d'abord votre enfant, puis vous.",
              },
              {
                title: 'Jouer à faire semblant',
                text: 'Donnez à manger à un ours en peluche, préparez une soupe de cubes ou appelez Mamie avec une banane. Suivez les idées de votre enfant et dites ce qui se passe. Dans ces jeux, les enfants essaient des mots et des émotions.',
              },
            ],
          },
        },
        m48: {
          communication: {
            description:
              "Vers quatre ans et après, les enfants vous racontent leur journée. Les personnes extérieures à la famille comprennent presque tout ce qu'ils disent.",
            advices: [
              {
                title: 'Parler de la journée',
                text: "Au coucher, racontez-vous l'un à l'autre une chose agréable et une chose drôle de la journée. Des photos aident à se souvenir. Écoutez ce que dit votre enfant, pas la façon dont il le prononce. Si les autres ont souvent du mal à le comprendre, un orthophoniste peut aider.",
              },
            ],
          },
          hearing: {
            description:
              "Vers quatre ans et après, les enfants suivent une courte histoire et répondent à des questions simples. Ils n'ont pas besoin de mettre la télé plus fort que vous.",
            advices: [
              {
                title: 'Écouter les rimes',
                text: "Trouvez des mots qui se ressemblent : chat, rat, plat. Ou chuchotez un mot et laissez votre enfant le deviner. S'il a besoin d'un son plus fort que vous, demandez un test d'audition à votre médecin.",
              },
            ],
          },
          social: {
            description:
              'Vers quatre ans et après, les enfants aiment jouer avec les autres et faire semblant. Ils consolent un ami qui est triste.',
            advices: [
              {
                title: 'En parler avant',
                text: "Avant un anniversaire ou la découverte d'un nouvel endroit, dites à votre enfant qui sera là et ce qui va se passer, étape par étape. Des images peuvent aider. Il est plus facile de participer quand on sait à quoi s'attendre.",
              },
            ],
          },
        },
      },
    },
  },
};
