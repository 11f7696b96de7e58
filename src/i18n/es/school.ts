import type { school as en } from '../en/school.ts';
import type { Translated } from '../keys.ts';

export const school: Translated<typeof en> = {
  student: {
    page_tsx: {
      notInClass: 'Este alumno no está en tu clase.',
    },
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
