/*
 * Supplies the Spanish wording of the parents' texts, one entry for each game that exists in
 * English. The table is constant data; index.ts puts it under the key `es`, and a text is then
 * found by language, game and field, as in gameTexts.es.music.thinking. English is needed for its
 * keys alone, and since `import type` is erased when the code is built, this module loads nothing
 * from en.ts at run time. The sentences are translated freely, so they need not match the English
 * word for word, but facts such as the number of colours or feelings have to stay the same.
 */
import type { en, GameTexts } from './en.ts';

/**
 * The annotation demands exactly the English keys: a missing game is a type error, and so is a key
 * that English lacks. It cannot see an English sentence that has changed, so such edits must be
 * carried over by hand. The parent is addressed as "tú" and the child as "tu peque", which fits a
 * boy or a girl alike; keep both in new texts. "Vuestro propio día" in daily-routine is plural
 * because it means parent and child together. Skills under `thinking` and `physical` are
 * infinitives, except the question-like phrase for daily-routine. Questions need their opening
 * mark, even in mid-sentence, as in "pero ¿cuál es?".
 */
export const es: Record<keyof typeof en, GameTexts> = {
  'shapes-sorting': {
    description:
      'Los círculos, los cuadrados y los triángulos tienen cada uno su casa. Tu peque arrastra cada forma al lugar donde encaja. No hay reloj, y la forma que no encaja vuelve suavemente a su sitio.',
    knowledge: 'Nombres de formas sencillas',
    thinking: 'Comparar y clasificar',
    physical: 'Arrastrar con un dedo',
  },
  colours: {
    description:
      'Los botes de pintura esperan su color. Tu peque oye el nombre de un color, lo encuentra y pinta con él un dibujo. Los dibujos son sencillos, con zonas amplias y contornos claros.',
    knowledge: 'Nombres de ocho colores',
    thinking: 'Distinguir los colores',
    physical: 'Tocar un punto concreto',
  },
  'animal-sounds': {
    description:
      '¿Quién hace muu? Los animales se esconden en la granja y se hacen oír. Tu peque escucha y toca el animal que ha hecho el sonido.',
    knowledge: 'Los animales y sus sonidos',
    thinking: 'Escuchar con atención',
    physical: 'Tocar en el momento justo',
  },
  'first-words': {
    description:
      'Cosas de la casa y del jardín, de una en una. Tu peque ve una imagen, oye su nombre y la vuelve a encontrar entre otras. Tú eliges qué palabras se practican.',
    knowledge: 'Palabras para las cosas de cada día',
    thinking: 'Unir una palabra con una imagen',
    physical: 'Señalar',
  },
  emotions: {
    description:
      '¿Alegría, tristeza, enfado o sorpresa? Unas caras simpáticas muestran una emoción y una escena breve cuenta por qué. Tu peque elige la cara que corresponde.',
    knowledge: 'Nombres de seis emociones',
    thinking: 'Leer una cara',
    physical: 'Poner la misma cara',
  },
  counting: {
    description:
      'Una manzana, dos manzanas, tres. Tu peque pone fruta en una cesta mientras una voz cuenta a la vez, y después busca el número correcto.',
    knowledge: 'Los números hasta el diez',
    thinking: 'Contar de uno en uno',
    physical: 'Mover cosas por orden',
  },
  puzzles: {
    description:
      'Piezas grandes que encajan con un clic. La imagen terminada se transparenta debajo, así que tu peque siempre sabe por dónde seguir.',
    knowledge: 'Las partes de una imagen',
    thinking: 'Ver el todo en sus partes',
    physical: 'Colocar con precisión',
  },
  'tooth-brushing': {
    description:
      'Un pequeño amigo necesita ayuda en el lavabo. Paso a paso, tu peque abre el tubo, cepilla todos los lados y enjuaga, siempre en el mismo orden que en casa.',
    knowledge: 'Los pasos para cepillarse los dientes',
    thinking: 'Mantener un orden',
    physical: 'Hacer círculos pequeños',
  },
  'matching-shadows': {
    description:
      'Cada cosa tiene su sombra, pero ¿cuál es? Tu peque une las imágenes con sus sombras.',
    knowledge: 'Siluetas de cosas conocidas',
    thinking: 'Reconocer una cosa por su silueta',
    physical: 'Arrastrar con un dedo',
  },
  music: {
    description:
      'Un xilófono, un tambor y una campana. Tu peque toca a su aire o sigue las luces hasta una melodía conocida. Aquí nada puede sonar mal.',
    knowledge: 'Sonidos de los instrumentos',
    thinking: 'Seguir un patrón',
    physical: 'Tocar al compás',
  },
  bubbles: {
    description:
      'Suben burbujas suaves y, con cada toque, estalla una. Un juego tranquilo para llegar a la calma, respirar y practicar cómo mirar y tocar a la vez.',
    knowledge: 'Grande y pequeño',
    thinking: 'Seguir algo que se mueve',
    physical: 'Coordinar la vista y la mano',
  },
  memory: {
    description:
      'Se da la vuelta a dos cartas y se busca la pareja. El juego empieza con muy pocas cartas y solo añade más cuando todo va bien.',
    knowledge: 'Igual y diferente',
    thinking: 'Recordar un lugar',
    physical: 'Dar la vuelta a las cartas con un toque',
  },
  letters: {
    description:
      'Letras para tocar y trazar. Cada una dice su sonido y trae consigo algo que empieza por ella.',
    knowledge: 'Las letras y sus sonidos',
    thinking: 'Unir un signo con un sonido',
    physical: 'Trazar una línea',
  },
  'daily-routine': {
    description:
      'Despertarse, vestirse, desayunar. Tu peque pone en orden las imágenes de un día. Ayuda mucho jugar en compañía y hablar de vuestro propio día.',
    knowledge: 'Las partes del día',
    thinking: 'Qué va primero y qué va después',
    physical: 'Poner cartas en fila',
  },
  opposites: {
    description:
      'Grande y pequeño, caliente y frío, lleno y vacío. Las imágenes forman parejas de contrarios y una voz nombra las dos.',
    knowledge: 'Palabras que describen',
    thinking: 'Ver las diferencias',
    physical: 'Arrastrar con un dedo',
  },
  'first-touch': {
    description:
      'El primer juego de todos. Una pelota quiere que la toquen, un pollito quiere llegar hasta su amigo y unas burbujas quieren estallar. Después, tu peque ya sabe todo lo que piden los demás juegos.',
    knowledge: 'Cómo funcionan los juegos en una pantalla',
    thinking: 'Ver qué hace un toque',
    physical: 'Tocar y arrastrar',
  },
  'talking-board': {
    description:
      'Abre los tableros de comunicación. Con imágenes que hablan, tu peque puede decirte qué quiere, qué ve y cómo se siente.',
    knowledge: 'Palabras para decir lo que uno quiere',
    thinking: 'Elegir una imagen para una idea',
    physical: 'Señalar',
  },
  'make-a-face': {
    description: 'Un amigo pone una cara y tu peque la pone también.',
    knowledge: 'Cómo se ven las emociones',
    thinking: 'Compararse con otra persona',
    physical: 'Mover la cara a propósito',
  },
};
