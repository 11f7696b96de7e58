import type { school as en } from '../en/school.ts';
import type { Translated } from '../keys.ts';

export const school: Translated<typeof en> = {
  student: {
    tabBar_tsx: {
      report: 'Informe',
    },
  },
  classroom: {
    page_tsx: {
      student: 'Alumno/a',
      settings: 'Ajustes',
      support: 'Ayuda',
      done: 'Listo',
    },
  },
};
