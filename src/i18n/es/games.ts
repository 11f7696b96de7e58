import type { games as en } from '../en/games.ts';
import type { Translated } from '../keys.ts';

export const games: Translated<typeof en> = {
  games: {
    action: { add: 'Añadir', open: 'Abrir', remove: 'Quitar', view: 'Ver' },
    ingameMaterials: 'Materiales del juego',
    notPlayedYet: 'Todavía no se ha jugado a este juego',
    similarGames: 'Juegos parecidos',
    search: 'Buscar juegos',
    overview: 'Resumen',
    acquirements: 'Qué se aprende',
    gameDetail: { knowledge: '{{percentage}}% de conocimiento', noData: 'Sin datos' },
    home: { catalog: 'Catálogo' },
    settings: 'Ajustes del juego',
    drawings: 'Dibujos del niño/a',
    updating: 'Actualizando',
    failHeader: 'No ha funcionado',
    knowledge: 'Conocimiento',
    physical: 'Movimiento',
    thinking: 'Pensamiento',
    gameCount: '{{count}} JUEGOS',
    gameCountSmall: '{{count}} juegos',
    skillSet: {
      'quantitative-reasoning': {
        title: 'Razonamiento cuantitativo',
        description:
          'El razonamiento cuantitativo trata de cuántos hay, cuánto es y dónde hay más. Los niños lo usan al repartir galletas o al poner la mesa. Estos juegos practican cómo contar, comparar y ordenar por tamaño, con cosas que tu hijo/a puede ver y mover.',
      },
      'symbolic-epresentation': {
        title: 'Representación simbólica',
        description:
          'La representación simbólica es saber que un dibujo, una palabra o un signo puede ocupar el lugar de una cosa real. Es una base del lenguaje, de la lectura y de los juegos de imaginación. Estos juegos unen dibujos, letras, números y signos con lo que significan.',
      },
      'concept-formation': {
        title: 'Formación de conceptos',
        description:
          'Formar un concepto es ver lo que las cosas tienen en común: una manzana y un plátano son frutas. Ayuda a los niños a poner orden en el mundo y a aprender palabras nuevas. En estos juegos se agrupan, se nombran y se comparan cosas de todos los días.',
      },
      'imitating-skills': {
        title: 'Imitación',
        description:
          'Los niños aprenden muchísimo mirando a los demás y haciendo lo mismo. Imitar ayuda con el habla, el juego y las rutinas diarias. Estos juegos muestran un movimiento, un sonido o una tarea corta en pequeños pasos, e invitan a tu hijo/a a repetirlos.',
      },
      'productive-skills': {
        title: 'Habilidades creativas',
        description:
          'Las habilidades creativas consisten en hacer algo propio: un dibujo, una melodía, una construcción o un cuento. Así los niños muestran lo que piensan y sienten. Estos juegos dejan espacio para colorear, construir y probar, y no hay respuestas malas.',
      },
      'perceptual-intelligence': {
        title: 'Inteligencia perceptiva',
        description:
          'Con la percepción, los niños dan sentido a lo que ven y oyen. Les ayuda a encontrar un juguete en una caja llena o a distinguir dos sonidos. Estos juegos entrenan la vista y el oído con formas, colores, sonidos y pequeñas diferencias.',
      },
      'holistic-reasoning': {
        title: 'Razonamiento global',
        description:
          'El razonamiento global es ver cómo las partes forman un todo. Los niños lo necesitan para terminar un rompecabezas, entender una escena o seguir un cuento. En estos juegos se juntan piezas, se completa lo que falta y se mira la imagen entera.',
      },
      'abstract-thinking': {
        title: 'Pensamiento abstracto',
        description:
          'Con el pensamiento abstracto, los niños manejan ideas que no se pueden tocar, como una regla, una serie o lo que puede pasar después. Les ayuda a resolver problemas nuevos. En estos juegos se continúan series, se descubren reglas y se unen causas y efectos.',
      },
      'verbal-fluency': {
        title: 'Fluidez verbal',
        description:
          'La fluidez verbal es encontrar las palabras adecuadas y usarlas con soltura. Crece con cada palabra que un niño oye, entiende y prueba. En estos juegos se nombran cosas, se juega con los sonidos y se juntan palabras, con calma.',
      },
    },
  },
  gameSearchCard: {
    title: '¿Buscas un juego?',
    subtitle: 'Prueba a buscarlo aquí',
    button: 'Buscar',
  },
  child: {
    category_game_quantity: { one: '{{count}} Juego', other: '{{count}} Juegos' },
    category_book_quantity: { one: '{{count}} Libro', other: '{{count}} Libros' },
  },
  provisioner: {
    level: 'Nivel',
    levelUp: 'Sube de Nivel',
    step: 'PASO',
    step4Title: 'Vamos a jugar una demo.',
    step4Sub: 'Este es un ejemplo de la mecánica.',
    step4Action: 'Reproducir',
    step5Title: 'Volver a la página de categorías',
    step5Sub: 'Al tocar el botón de inicio, puedes volver a la página de categoría.',
    newBadgeOpened: '¡Nueva insignia!',
    paused: 'Pausa',
  },
};
