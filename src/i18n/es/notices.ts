import type { notices as en } from '../en/notices.ts';
import type { Translated } from '../keys.ts';

export const notices = {
  streakNotifications: {
    N1: [
      {
        title: '¡Hola! 😊',
        body: 'Es un buen momento para que tu hijo/a cumpla su objetivo diario.',
      },
      { title: 'Bonjour👋', body: 'Unos minutos de juego pueden alegrar el día.' },
    ],
    N2: [
      {
        title: '¡Empieza una racha! ✨',
        body: 'Con el objetivo de hoy cumplido, ya está hecho el primer día.',
      },
      {
        title: '¡Hora de jugar! 🎈',
        body: 'Con un juego corto, tu hijo/a ya está más cerca del objetivo de hoy.',
      },
      {
        title: '¡La primera racha te espera! 🔥',
        body: 'Solo {{remain}} {{mins}} más para la primera racha.',
      },
      {
        title: '¡A seguir jugando! 🎲',
        body: '{{remain}} {{mins}} más y el objetivo de hoy está cumplido.',
      },
    ],
    N3: [
      {
        title: '¡Tu hijo/a ha cumplido el objetivo diario! 🔥✅',
        body: 'Vuelve a jugar con tu hijo/a mañana y mira cómo crece la racha.',
      },
      { title: '¡Bien hecho! 🎉', body: 'Objetivo de hoy cumplido. ¡Choca esos cinco!' },
      { title: '¡Comienza una racha! 🌟', body: 'Qué buen comienzo. ¡Hasta mañana!' },
    ],
    N4: [
      {
        title: '¡Ayer fue un gran día! 👏',
        body: 'Sigue así para no perder la racha.',
      },
      {
        title: '¡Nuevo día, nuevo objetivo! ☀️',
        body: 'Un rato de juego hoy, y la racha continúa.',
      },
      {
        title: '¿Todo listo para los juegos de hoy? 🎈',
        body: 'Jugar un poco cada día mantiene viva la racha.',
      },
    ],
    N5: [
      {
        title: '¡{{remain}} {{mins}} más para mantener la racha! 🔥',
        body: 'Tu hijo/a todavía puede alcanzar el objetivo de hoy.',
      },
      {
        title: '¡A solo {{remain}} min del objetivo diario de tu hijo/a!🏆',
        body: 'Un poco más de juego, y la racha continúa.',
      },
      {
        title: '¡Que no pare la racha! 🚀',
        body: 'Solo {{remain}} min más de juego para alcanzar el objetivo de hoy.',
      },
    ],
    N6: [
      {
        title: '¡No hay quien pare a tu peque!🔥🚀🚀',
        body: 'El objetivo diario está cumplido una vez más.',
      },
      {
        title: '¡Menuda racha! 🏆',
        body: 'Día tras día, tu hijo/a sigue adelante. ¡Es para celebrarlo!',
      },
      {
        title: '¡Otro objetivo cumplido! ✅',
        body: 'La racha tiene un día más. ¡Hasta mañana!',
      },
      { title: '¡Choca esos cinco! 🙌', body: 'Tu hijo/a ha jugado hoy y la racha sigue.' },
    ],
    N7: [
      { title: 'La racha ha terminado 🌱', body: '¡Con un poco de juego cada día empieza otra!' },
      {
        title: '¡Hora de volver a empezar! ☀️',
        body: 'Todas las rachas empiezan con un día. ¿Qué tal hoy?',
      },
    ],
  },
  flowNotifications: {
    developmentalTest: [
      {
        title: 'Descubre cómo va creciendo tu hijo/a 🌱',
        body: 'Haz la prueba de desarrollo gratuita: preguntas sencillas sobre el día a día.',
      },
      {
        title: '¿Tienes unos minutos de calma? ☕',
        body: 'Haz la prueba de desarrollo gratuita y recibe ideas para la edad de tu hijo/a.',
      },
      {
        title: '¿Qué juegos le van bien a tu hijo/a? 🎈',
        body: 'La prueba de desarrollo gratuita nos ayuda a elegir los primeros.',
      },
      {
        title: 'Cuando tú quieras 💛',
        body: 'La prueba de desarrollo gratuita sigue aquí. No hay respuestas buenas ni malas.',
      },
    ],
    creatingCurriculum: [
      {
        title: 'El plan de aprendizaje de tu hijo/a te espera 🎒',
        body: 'Ven a ver qué juegos contiene.',
      },
      {
        title: '¿Empezamos con el primer juego? 🎈',
        body: 'El plan de aprendizaje está listo para que descubras con tu hijo/a lo que contiene.',
      },
      {
        title: 'Un pequeño paso para hoy 👣',
        body: 'Abre el plan de aprendizaje y juega unos minutos con tu hijo/a.',
      },
      {
        title: 'Tu hijo/a puede empezar cuando quiera 🌟',
        body: 'El plan de aprendizaje sigue aquí, y los juegos también.',
      },
    ],
  },
  terminationNotifications: {
    developmentalTest: [
      {
        title: 'Tu prueba de desarrollo te espera 📝',
        body: 'Responde a las preguntas que faltan para ver los resultados de tu hijo/a.',
      },
    ],
    creatingCurriculum: [
      {
        title: 'El plan de aprendizaje de tu hijo/a está en camino 🎒',
        body: 'Vuelve y mira lo que contiene.',
      },
    ],
    curriculumCreated: [
      {
        title: 'El plan de aprendizaje está listo 🎈',
        body: 'Empieza el primer juego con tu hijo/a.',
      },
    ],
    L1: [
      {
        title: '¡A jugar!',
        body: 'El primer juego de la ruta de aprendizaje está listo para tu hijo/a.',
      },
    ],
    L2: [
      {
        title: '¡El próximo juego, {{gameName}}, te espera!',
        body: 'Vuelve y descubre de qué trata.',
      },
    ],
    L3: [
      {
        title: '¡Cumple tu objetivo diario en la ruta de aprendizaje!',
        body: 'Con unos minutos más de juego estarás más cerca.',
      },
    ],
    L4: [
      {
        title: '¡Aprende y diviértete en la ruta de aprendizaje!',
        body: 'Hay un nivel nuevo por descubrir.',
      },
    ],
    L5: [
      {
        title: 'Ven a jugar a {{gameName}}',
        body: 'Es el próximo juego en la ruta de aprendizaje de tu hijo/a.',
      },
    ],
    L6: [
      {
        title: '¡Aprende y diviértete en la ruta de aprendizaje!',
        body: 'Tu hijo/a ya ha llegado muy lejos. ¿Seguimos?',
      },
    ],
    L7: [
      {
        title: '¡Ven a jugar con nosotros!',
        body: '{{gameName}} te espera en la ruta de aprendizaje.',
      },
    ],
    L8: [
      {
        title: '¡Cumple tu objetivo diario en la ruta de aprendizaje!',
        body: 'Con el próximo juego avanzarás un buen trecho.',
      },
    ],
    L9: [
      {
        title: 'Ven a jugar a {{gameName}}',
        body: 'Después de este nivel, ¡llega el número diez!',
      },
    ],
  },
} satisfies Translated<typeof en>;
