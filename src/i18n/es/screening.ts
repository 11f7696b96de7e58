import type { screening as en } from '../en/screening.ts';
import type { Translated } from '../keys.ts';

export const screening: Translated<typeof en> = {
  kavuni: {
    questions: {
      q0: '¿Se fija tu hijo/a en las caras?',
      q1: '¿Sigue tu hijo/a con los ojos un juguete o a una persona que se mueve?',
      q2: '¿Mira tu hijo/a un juguete durante varios segundos?',
      q3: '¿Te devuelve tu hijo/a la sonrisa cuando le sonríes o le hablas?',
      q4: '¿Parece que tu hijo/a se alegra de verte cuando te acercas?',
      q5: '¿Se calma tu hijo/a cuando le hablas bajito o le cantas?',
      q6: '¿Estira tu hijo/a la mano hacia un juguete que quiere?',
      q7: '¿Nota tu hijo/a cuándo tu cara pasa de alegre a seria?',
      q8: '¿Intenta tu hijo/a imitar los sonidos o las muecas que haces?',
      q9: '¿Reconoce tu hijo/a a las personas que ve todos los días?',
      q10: '¿Se ríe tu hijo/a cuando juega contigo?',
      q11: '¿Le gusta a tu hijo/a mirar contigo libros con dibujos?',
      q12: '¿Quiere tu hijo/a tener en la mano cosas de todos los días, como una taza, una cuchara o un cepillo?',
      q13: '¿Busca tu hijo/a un juguete que has escondido delante de sus ojos?',
      q14: '¿Imita tu hijo/a movimientos sencillos, como dar palmas o decir adiós con la mano?',
      q15: '¿Ayuda tu hijo/a cuando le vistes, por ejemplo estirando un brazo?',
      q16: '¿Juega tu hijo/a contigo a juegos sencillos, como el cucú?',
      q17: '¿Te da tu hijo/a cosas o te enseña lo que le gusta?',
      q18: '¿Te mira tu hijo/a para ver qué te parece algo nuevo?',
      q19: '¿Prueba tu hijo/a los botones, los interruptores o las ruedecitas de los juguetes?',
      q20: '¿Juega tu hijo/a con rompecabezas de más de 3 o 4 piezas?',
      q21: '¿Sabe tu hijo/a encontrar cosas que van juntas, como un calcetín y un zapato?',
      q22: '¿Le gusta a tu hijo/a meter cada forma en su agujero?',
      q23: '¿Entiende tu hijo/a palabras sencillas, como “contento”, “triste” o “bueno”?',
      q24: '¿Le gusta a tu hijo/a jugar al lado de otros niños?',
      q25: '¿Sabe tu hijo/a decir los números del uno al tres?',
      q26: '¿Sabe tu hijo/a darte dos cosas cuando le pides dos?',
      q27: '¿Muestra tu hijo/a interés por las letras, por ejemplo las de su nombre?',
      q28: '¿Sabe tu hijo/a nombrar cosas conocidas en un libro con dibujos?',
      q29: '¿Se une tu hijo/a a otros niños cuando juegan?',
      q30: '¿Te pide tu hijo/a que le leas su cuento favorito?',
      q31: '¿Sabe tu hijo/a contar unas pocas cosas una por una y decirte cuántas hay?',
      q32: '¿Sabe tu hijo/a decirte o mostrarte qué pasa después en un cuento que conoce bien?',
      q33: '¿Sabe tu hijo/a qué hacer en situaciones de todos los días, como ponerse el abrigo cuando hace frío?',
    },
    results: {
      allYes: 'Nada destaca en tus respuestas. ¡Sigue explorando y jugando con tu hijo/a!',
      categories: {
        cognitive: {
          title: 'Pensar y aprender',
          description:
            'Cómo tu hijo/a explora, recuerda, resuelve problemas y aprende cosas nuevas.',
        },
        social: {
          title: 'Emociones y relaciones',
          description:
            'Cómo tu hijo/a muestra lo que siente, se acerca a las personas y juega con los demás.',
        },
      },
      ages: {
        m0: {
          cognitive: {
            description:
              'En los primeros meses, los bebés descubren el mundo con los ojos. Miran las caras, siguen un juguete que se mueve y observan todo lo nuevo.',
            advices: [
              {
                title: 'Atención',
                text: 'Pon un juguete de colores vivos delante de tu bebé y muévelo despacio de un lado a otro. Detente cuando aparte la mirada. Bastan unos segundos tranquilos, varias veces al día.',
              },
              {
                title: 'Contacto visual',
                text: 'Acerca tu cara cuando le des de comer, le cambies o le abraces, y háblale bajito. Deja que tu bebé decida cuándo mirarte y cuándo no. Tiene que ser agradable, nunca una tarea.',
              },
            ],
          },
          social: {
            description:
              'En los primeros meses, los bebés empiezan a devolver la sonrisa. Se alegran de verte y muchas veces se calman en tus brazos o cuando les hablas bajito.',
            advices: [
              {
                title: 'Sonríe y espera',
                text: 'Sonríe a tu bebé, dile unas palabras cariñosas y espera. Una sonrisa, una patadita o un ruidito son una respuesta. Sonríe tú también, para que note: “¡Estamos hablando!”.',
              },
              {
                title: 'Canta siempre la misma canción',
                text: 'Elige una canción tranquila para cuando tu bebé tenga sueño o esté a disgusto, y acúnalo suavemente mientras cantas. Una canción que vuelve cada día es como un lugar conocido donde descansar.',
              },
            ],
          },
        },
        m6: {
          cognitive: {
            description:
              'Hacia los seis meses, los bebés estiran la mano hacia lo que quieren y lo exploran con las manos y la boca. También observan tu cara con mucha atención.',
            advices: [
              {
                title: 'Explora con tu bebé',
                text: 'Dale cosas seguras que se sientan distintas: un paño suave, una cuchara de madera, una pelota grande. Cuenta lo que pasa: “¡La estás moviendo!”. Elige cosas que no se pueda tragar y quédate cerca.',
              },
              {
                title: 'Jugar a imitarse',
                text: 'Abre mucho la boca, saca la lengua o da golpecitos en la mesa. Luego espera. Si tu bebé hace otra cosa, imítala tú. Imitarse es divertido para los dos y una manera de aprender.',
              },
            ],
          },
          social: {
            description:
              'Hacia los seis meses, los bebés conocen a las personas más cercanas. Se ríen contigo y les gusta mirar dibujos o verse en un espejo.',
            advices: [
              {
                title: 'Mirar libros juntos',
                text: 'Sienta a tu bebé en tu regazo y abre un libro con dibujos grandes y claros. Nombra una cosa de la página y haz su sonido. No hace falta terminar el libro: lo que cuenta es mirarlo juntos.',
              },
            ],
          },
        },
        m12: {
          cognitive: {
            description:
              'Hacia el primer cumpleaños, los niños buscan las cosas que te han visto esconder. Imitan movimientos sencillos y quieren usar las cosas de cada día como tú.',
            advices: [
              {
                title: 'Esconder y encontrar',
                text: 'Esconde un juguete debajo de un paño mientras tu hijo/a te mira y pregunta: “¿Dónde está?”. Si no lo busca, deja que asome un trocito. Cuando aparezca, ¡a celebrarlo!',
              },
              {
                title: 'Primero, muéstralo tú',
                text: 'Da palmas, saluda con la mano o mete un cubo en una caja, despacio y con una sonrisa. Luego dale tiempo para probar. Si le cuesta, hazlo con tu mano y la suya, con suavidad y solo mientras le guste.',
              },
              {
                title: 'Deja que ayude',
                text: 'Dale la cuchara, el cepillo o la manga, y espera un momento antes de ayudar. Se tarda más y se ensucia más, pero el día a día está lleno de cosas que aprender.',
              },
            ],
          },
          social: {
            description:
              'Hacia el primer cumpleaños, los niños juegan contigo a juegos sencillos y te dan cosas que les gustan. Cuando algo es nuevo, primero te miran a ti.',
            advices: [
              {
                title: 'Jugar al cucú',
                text: 'Escóndete detrás de las manos o de un paño, espera un momento y vuelve con una sonrisa. Después de unas cuantas veces, espera un poco más. Quizá tu hijo/a te mire, se ría o tire del paño para decir: “¡Otra vez!”.',
              },
              {
                title: 'Compartir la alegría',
                text: 'Cuando tu hijo/a te enseñe algo, detente un momento y alégrate con él o con ella. Di lo que es y devuélveselo. Enseñarse cosas es uno de los primeros pasos para jugar con los demás.',
              },
            ],
          },
        },
        m24: {
          cognitive: {
            description:
              'Hacia el segundo cumpleaños, los niños descubren cómo funcionan las cosas. Encajan formas y rompecabezas sencillos, y se dan cuenta de qué cosas van juntas.',
            advices: [
              {
                title: 'Ordenar cosas en casa',
                text: 'Pon los calcetines con los calcetines y las cucharas con las cucharas, y deja que tu hijo/a ponga la siguiente. Di por qué va ahí: “Esta también es una cuchara”. Para empezar, basta con dos clases de cosas.',
              },
              {
                title: 'Empezar con rompecabezas fáciles',
                text: 'Empieza con dos o tres piezas grandes y deja que tu hijo/a ponga la última. Gira la pieza antes de dársela, para que encaje. Con los rompecabezas de la aplicación se puede jugar igual, uno al lado del otro.',
              },
            ],
          },
          social: {
            description:
              'Hacia el segundo cumpleaños, a los niños les gusta jugar al lado de otros. Notan cuándo alguien está triste, y ellos también tienen sentimientos muy fuertes.',
            advices: [
              {
                title: 'Poner nombre a los sentimientos',
                text: 'Di lo que ves, con pocas palabras: “Estás muy enfadado. Se ha caído la torre”. Muéstralo también con la cara. Sentir que le entienden puede ayudar a un niño a calmarse, y la próxima vez ya tendrá las palabras.',
              },
              {
                title: 'Jugar uno al lado del otro',
                text: 'Invita a un solo niño, no a muchos, y pon juguetes suficientes para los dos. Todavía no hace falta que jueguen juntos. Estar cerca y mirar lo que hace el otro es un buen comienzo.',
              },
            ],
          },
        },
        m36: {
          cognitive: {
            description:
              'Hacia el tercer cumpleaños, los niños nombran los dibujos de un libro y dicen algunos números. Muchos sienten curiosidad por las letras, sobre todo las de su nombre.',
            advices: [
              {
                title: 'Contar cosas de verdad',
                text: 'Cuenta los escalones, las cucharas o los botones de una camisa, y toca cada cosa al decir su número. Pide “dos cucharas, por favor”. Los números se entienden mejor cuando hay algo que tocar.',
              },
              {
                title: 'Buscar la primera letra',
                text: 'Escribe en un papel la letra con la que empieza el nombre de tu hijo/a y búscala con él o con ella en carteles, cajas y libros. También se puede dibujar en arena o en harina. Las demás letras pueden esperar.',
              },
            ],
          },
          social: {
            description:
              'Hacia el tercer cumpleaños, los niños se unen a otros que están jugando. Empiezan a respetar los turnos, aunque esperar todavía cuesta.',
            advices: [
              {
                title: 'Practicar los turnos',
                text: 'Haz rodar una pelota o construye una torre con tu hijo/a y di “me toca” y “te toca”. Que la espera sea corta. Los juegos de la aplicación también sirven: una ronda para tu hijo/a y otra para ti.',
              },
              {
                title: 'Leerlo otra vez',
                text: 'A los niños les encanta oír el mismo cuento muchas veces. Detente antes de una parte que tu hijo/a conozca bien y deja que la diga, la señale o la represente. Habla de cómo se sienten los personajes.',
              },
            ],
          },
        },
        m48: {
          cognitive: {
            description:
              'A partir de los cuatro años, más o menos, los niños cuentan las cosas una por una. Saben qué viene después en un cuento y qué hacer en muchas situaciones de cada día.',
            advices: [
              {
                title: 'Preguntar qué viene después',
                text: 'Detente en mitad de un cuento conocido, o mientras se viste, y pregunta: “¿Qué viene ahora?”. Si le cuesta decirlo, ofrece dos dibujos para elegir. Los juegos de memoria y de ordenar de la aplicación practican lo mismo.',
              },
              {
                title: 'Planear el día con dibujos',
                text: 'Dibuja o imprime imágenes pequeñas para el desayuno, la escuela, el juego y la cama, y cuélgalas en fila. Por la mañana, míralas con tu hijo/a. Así ve lo que viene y puede hacer más cosas sin ayuda.',
              },
            ],
          },
          social: {
            description:
              'A partir de los cuatro años, más o menos, a los niños les gusta jugar con otros y les importa cómo se sienten sus amigos. Aprenden a seguir reglas sencillas.',
            advices: [
              {
                title: 'Jugar con reglas sencillas',
                text: 'Elige un juego corto con una o dos reglas, como las cartas con dibujos o el escondite. Muestra cómo va antes de empezar. Perder es difícil, así que habla de ello: “Qué pena. ¿Probamos otra vez?”.',
              },
            ],
          },
        },
      },
    },
  },
  speech: {
    questions: {
      q1001: '¿Llora tu hijo/a de forma distinta cuando tiene hambre, dolor o sueño?',
      q1002: '¿Responde tu hijo/a a su nombre?',
      q1003: '¿Hace tu hijo/a sonidos suaves, como “uuu” o “aaa”?',
      q1004: '¿Se sobresalta o parpadea tu hijo/a con un ruido fuerte y repentino?',
      q1005: '¿Se queda tu hijo/a en silencio o sonríe cuando oye tu voz?',
      q1006: '¿Mueve tu hijo/a los ojos o la cabeza hacia un sonido?',
      q1007: '¿Devuelve tu hijo/a la sonrisa a las personas?',
      q1008: '¿Te mira tu hijo/a a la cara cuando está en tus brazos o le das de comer?',
      q1009: '¿Se calma tu hijo/a cuando le tomas en brazos o le hablas?',
      q1010: '¿Prueba tu hijo/a sonidos distintos, como “ba” o “ma”?',
      q1011: '¿Te contesta tu hijo/a con sonidos cuando le hablas?',
      q1012: '¿Da tu hijo/a grititos o se ríe de alegría?',
      q1013: '¿Busca tu hijo/a con la mirada de dónde viene un sonido?',
      q1014: '¿Nota tu hijo/a cuándo cambia el tono de tu voz?',
      q1015: '¿Presta tu hijo/a atención a la música o a los juguetes que suenan?',
      q1016: '¿Reconoce tu hijo/a a las personas que ve todos los días?',
      q1017: '¿Disfruta tu hijo/a jugando contigo?',
      q1018: '¿Balbucea tu hijo/a largas cadenas de sonidos, como “bababa”?',
      q1019: '¿Saluda tu hijo/a con la mano, dice que sí con la cabeza o usa otros gestos?',
      q1020:
        '¿Señala tu hijo/a las cosas o estira la mano hacia ellas para mostrarte lo que quiere?',
      q1021: '¿Dice tu hijo/a una primera palabra, como “hola” o “pelota”?',
      q1022: '¿Se da la vuelta tu hijo/a cuando le llamas desde atrás?',
      q1023: '¿Se detiene tu hijo/a un momento cuando dices “no”?',
      q1024: '¿Sabe tu hijo/a quiénes son “mamá” y “papá”?',
      q1025: '¿Juega tu hijo/a contigo a juegos sencillos, como el cucú?',
      q1026: '¿Te da tu hijo/a cosas o te enseña lo que le gusta?',
      q1027: '¿Te mira tu hijo/a para ver qué te parece algo nuevo?',
      q1028: '¿Junta tu hijo/a dos palabras, como “más leche”?',
      q1029: '¿Usa tu hijo/a palabras para pedir cosas?',
      q1030: '¿Sabe tu hijo/a nombrar algunas cosas o dibujos conocidos?',
      q1031:
        '¿Entiende y hace tu hijo/a algo sencillo que le pides sin gestos, como “Trae tus zapatos”?',
      q1032: '¿Señala tu hijo/a las cosas de un libro cuando las nombras?',
      q1033: '¿Nota tu hijo/a cuándo alguien se ha hecho daño o está triste?',
      q1034: '¿Le gusta a tu hijo/a jugar al lado de otros niños?',
      q1035: '¿Tiene tu hijo/a pequeñas conversaciones contigo, por turnos?',
      q1036: '¿Te oye tu hijo/a cuando le llamas desde otra habitación?',
      q1037: '¿Se une tu hijo/a a otros niños cuando juegan?',
      q1038: '¿Entienden las personas de fuera de la familia casi todo lo que dice tu hijo/a?',
      q1039: '¿Sabe tu hijo/a contarte algo que ha pasado durante el día?',
      q1040: '¿Oye tu hijo/a la tele o la música con el mismo volumen que el resto de la familia?',
      q1041: '¿Sabe tu hijo/a responder a preguntas sencillas sobre un cuento corto?',
      q1042: '¿Le gusta a tu hijo/a hacer como si fuera otro, por ejemplo un médico o un gato?',
      q1043: '¿Consuela tu hijo/a a quien se ha hecho daño o está triste?',
      q1044: '¿Sabe tu hijo/a respetar los turnos en un juego?',
    },
    results: {
      allYes:
        'Nada destaca en tus respuestas. ¡Sigue hablando, escuchando y jugando con tu hijo/a!',
      categories: {
        communication: {
          title: 'Comunicación',
          description:
            'Cómo tu hijo/a se hace entender, con sonidos, palabras, gestos, signos o dibujos.',
        },
        hearing: {
          title: 'Audición',
          description:
            'Cómo tu hijo/a percibe los sonidos, escucha a las personas y entiende lo que dicen.',
        },
        social: {
          title: 'Emociones y relaciones',
          description:
            'Cómo tu hijo/a muestra lo que siente, se acerca a las personas y juega con los demás.',
        },
      },
      ages: {
        m0: {
          communication: {
            description:
              'En los primeros meses, los bebés te dicen lo que necesitan con el llanto, los gorgoritos y la mirada. Notan que les contestas, y así empieza la conversación.',
            advices: [
              {
                title: 'La clave es imitar',
                text: 'Cuando tu bebé haga un gorgorito o una mueca, haz lo mismo. Luego espera al siguiente. Imitarse es una primera conversación: tu bebé descubre que un sonido recibe respuesta.',
              },
              {
                title: 'Ten paciencia',
                text: 'Los bebés necesitan tiempo para contestar. Cuando le hayas dicho algo, quédate cerca, sigue mirando a tu bebé y cuenta despacio hasta cinco para tus adentros. Un ruidito, una patadita o una sonrisa también son respuestas.',
              },
            ],
          },
          hearing: {
            description:
              'En los primeros meses, los bebés pueden sobresaltarse con un ruido fuerte y quedarse en silencio al oír tu voz. Con el tiempo, se giran hacia los sonidos.',
            advices: [
              {
                title: 'Hablar y cantar todo el día',
                text: 'Cuéntale a tu bebé lo que haces mientras le bañas, le das de comer o le cambias, y canta las mismas canciones cortas una y otra vez. Si parece que no reacciona a los ruidos fuertes o a tu voz, pide pronto a su pediatra una prueba de audición.',
              },
            ],
          },
          social: {
            description:
              'En los primeros meses, a los bebés les gusta mirar las caras y empiezan a devolver la sonrisa. Muchas veces se calman en tus brazos o cuando les hablas.',
            advices: [
              {
                title: 'Sonreír cara a cara',
                text: 'Acerca a tu bebé a tu cara, sonríe y espera. A esta edad, mirarse ya es un buen juego. Cuando aparte la mirada, haz una pausa: así dicen los bebés que necesitan descansar.',
              },
              {
                title: 'Responder al llanto',
                text: 'Acude a tu bebé cuando llore y consuélalo con la voz y los brazos. Así no se malcría a un bebé. Si el llanto te supera, deja a tu bebé en un lugar seguro y pide ayuda a alguien.',
              },
            ],
          },
        },
        m6: {
          communication: {
            description:
              'Hacia los seis meses, los bebés dan grititos, se ríen y prueban sonidos como “ba” y “ma”. Empiezan a turnarse contigo.',
            advices: [
              {
                title: 'Sonidos por turnos',
                text: 'Di “ba-ba”, detente y mira a tu bebé como si dijeras: “¡Ahora tú!”. Sea lo que sea lo que te conteste, alégrate y responde. Más adelante, las personas hablan de la misma manera: por turnos.',
              },
              {
                title: 'Nombrar lo que mira',
                text: 'Sigue la mirada de tu bebé y di lo que hay: “¡El perro! Un perro grande”. Una palabra se aprende mejor cuando lo que nombra interesa justo en ese momento.',
              },
            ],
          },
          hearing: {
            description:
              'Hacia los seis meses, los bebés buscan de dónde viene un sonido. Disfrutan de la música y notan cuándo cambia tu voz.',
            advices: [
              {
                title: 'Jugar con sonidos',
                text: 'Apaga la tele y agita un sonajero o llama a tu bebé, primero desde un lado y luego desde el otro. Sonríe cuando te encuentre. Si pocas veces busca un sonido, pide a su pediatra una prueba de audición.',
              },
            ],
          },
          social: {
            description:
              'Hacia los seis meses, los bebés conocen a las personas más cercanas. Se ríen contigo y disfrutan de cada pequeño juego.',
            advices: [
              {
                title: 'Jugar al cucú',
                text: 'Esconde la cara detrás de las manos, espera un momento y vuelve con una sonrisa. Tu bebé aprende a esperar con ilusión lo que viene, y es un buen motivo para reírse juntos.',
              },
            ],
          },
        },
        m12: {
          communication: {
            description:
              'Hacia el primer cumpleaños, los niños balbucean mucho, saludan con la mano o señalan, y quizá digan una primera palabra. Los gestos también son una forma de hablar.',
            advices: [
              {
                title: 'Responder a cada gesto',
                text: 'Cuando tu hijo/a señale algo o estire la mano para alcanzarlo, dilo con palabras: “¡La pelota! Quieres la pelota”. Luego dásela. Así descubre que su mensaje funciona y oye la palabra.',
              },
            ],
          },
          hearing: {
            description:
              'Hacia el primer cumpleaños, los niños se dan la vuelta cuando les llamas. Entienden algunas palabras de cada día y saben quiénes son “mamá” y “papá”.',
            advices: [
              {
                title: 'Usar frases cortas',
                text: 'Ponte a la altura de tu hijo/a y di pocas palabras, bien claras: “¡Los zapatos!”. Muestra con las manos lo que quieres decir y usa las mismas palabras cada día. Si a menudo no se gira hacia tu voz, pide a su pediatra una prueba de audición.',
              },
            ],
          },
          social: {
            description:
              'Hacia el primer cumpleaños, los niños juegan contigo a juegos sencillos y te dan cosas que les gustan. Cuando algo es nuevo, primero te miran a ti.',
            advices: [
              {
                title: 'Dejar una pequeña pausa',
                text: 'Canta una canción con gestos y detente justo antes de la mejor parte. Espera y mira a tu hijo/a. Una mirada, un sonido o un meneo quieren decir: “¡Sigue!”. Entonces, sigue cantando enseguida.',
              },
              {
                title: 'Compartir la alegría',
                text: 'Cuando tu hijo/a te enseñe algo, detente un momento y alégrate con él o con ella. Di lo que es y devuélveselo. Enseñarse cosas es uno de los primeros pasos para jugar con los demás.',
              },
            ],
          },
        },
        m24: {
          communication: {
            description:
              'Hacia el segundo cumpleaños, muchos niños juntan dos palabras. Usan palabras, signos o dibujos para pedir lo que quieren.',
            advices: [
              {
                title: 'Añadir una palabra',
                text: 'Repite lo que ha dicho tu hijo/a con una palabra más: “pelota” se convierte en “pelota roja”, y “más”, en “más leche”. No hace falta corregirle ni pedirle que lo repita.',
              },
            ],
          },
          hearing: {
            description:
              'Hacia el segundo cumpleaños, los niños hacen algo sencillo que les pides, sin que lo muestres con gestos. En un libro, señalan las cosas que nombras.',
            advices: [
              {
                title: 'Leer un poco cada día',
                text: 'Mira con tu hijo/a un libro con dibujos durante unos minutos y pregunta: “¿Dónde está el gato?”. Espera y luego señálalo tú también. Si a menudo parece que no te oye, pide a su pediatra una prueba de audición.',
              },
            ],
          },
          social: {
            description:
              'Hacia el segundo cumpleaños, a los niños les gusta jugar al lado de otros e imitar lo que hacen. Notan cuándo alguien está triste.',
            advices: [
              {
                title: 'Poner nombre a los sentimientos',
                text: 'Di lo que ves, con pocas palabras: “Estás muy enfadado. Se ha caído la torre”. Muéstralo también con la cara. Sentir que le entienden puede ayudar a un niño a calmarse, y la próxima vez ya tendrá las palabras.',
              },
              {
                title: 'Participar tú también',
                text: 'Mira con tu hijo/a un ejercicio de la aplicación y haz lo mismo que el niño del vídeo: sopla, saluda o di el sonido. Si tú participas y te ríes, quizá tu hijo/a también quiera probar.',
              },
            ],
          },
        },
        m36: {
          communication: {
            description:
              'Hacia el tercer cumpleaños, los niños tienen pequeñas conversaciones contigo. Usan frases cortas y preguntan “quién”, “qué” y “dónde”.',
            advices: [
              {
                title: 'Dar a elegir',
                text: 'En lugar de “¿Quieres fruta?”, pregunta “¿Manzana o plátano?” y enseña las dos cosas. Tu hijo/a oye las palabras y tiene un motivo para usarlas. Señalar o mostrar un dibujo también es una buena respuesta.',
              },
            ],
          },
          hearing: {
            description:
              'Hacia el tercer cumpleaños, los niños te oyen cuando les llamas desde otra habitación. Muchos saben hacer dos cosas seguidas que les pides.',
            advices: [
              {
                title: 'Pedir dos cosas pequeñas',
                text: 'Di “Busca tus zapatos y tráemelos”, una sola vez y con calma, y dale tiempo. Si es demasiado, vuelve a pedir una sola cosa. Si tu hijo/a pregunta a menudo “¿Qué?” o sube el volumen, pide a su pediatra una prueba de audición.',
              },
            ],
          },
          social: {
            description:
              'Hacia el tercer cumpleaños, los niños se unen a otros que están jugando. Empiezan a respetar los turnos, aunque esperar todavía cuesta.',
            advices: [
              {
                title: 'Practicar los turnos',
                text: 'Haz rodar una pelota o construye una torre con tu hijo/a y di “me toca” y “te toca”. Que la espera sea corta. Los ejercicios de la aplicación también sirven: primero tu hijo/a y luego tú.',
              },
              {
                title: 'Jugar a imaginar',
                text: 'Da de comer a un osito, prepara una sopa con cubos de madera o llama a la abuela con un plátano. Sigue las ideas de tu hijo/a y cuenta lo que pasa. En estos juegos, los niños prueban palabras y sentimientos.',
              },
            ],
          },
        },
        m48: {
          communication: {
            description:
              'A partir de los cuatro años, más o menos, los niños te cuentan cómo les ha ido el día. Las personas de fuera de la familia entienden casi todo lo que dicen.',
            advices: [
              {
                title: 'Hablar del día',
                text: 'A la hora de dormir, cuéntale a tu hijo/a una cosa bonita y una cosa graciosa de tu día, y pídele las suyas. Las fotos ayudan a recordar. Escucha lo que dice, no cómo suena. Si a los demás les cuesta a menudo entenderle, un terapeuta del habla puede ayudar.',
              },
            ],
          },
          hearing: {
            description:
              'A partir de los cuatro años, más o menos, los niños siguen un cuento corto y responden a preguntas sencillas sobre él. No necesitan la tele más alta que tú.',
            advices: [
              {
                title: 'Buscar rimas',
                text: 'Busca con tu hijo/a palabras que suenen parecido: gato, pato, zapato. O susurra una palabra para que la adivine. Si necesita los sonidos más altos que tú, pide a su pediatra una prueba de audición.',
              },
            ],
          },
          social: {
            description:
              'A partir de los cuatro años, más o menos, a los niños les gusta jugar con otros e imaginar que son otra persona. Consuelan a un amigo que está triste.',
            advices: [
              {
                title: 'Contarlo antes',
                text: 'Antes de una fiesta de cumpleaños o de ir a un lugar nuevo, cuéntale a tu hijo/a quién estará y qué va a pasar, paso a paso. Los dibujos pueden ayudar. Es más fácil participar cuando se sabe lo que viene.',
              },
            ],
          },
        },
      },
    },
  },
};
