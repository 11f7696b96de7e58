/*
 * Supplies the French labels for the student and classroom screens, held to a type computed from
 * the English school texts.
 */
import type { school as en } from '../en/school.ts';
import type { Translated } from '../keys.ts';

export const school: Translated<typeof en> = {
  student: {
    page_tsx: {
      notInClass: 'Cet élève n’est pas dans votre classe.',
    },
    tabBar_tsx: {
      report: 'Rapport',
    },
  },
  classroom: {
    page_tsx: {
      student: 'Élève',
      settings: 'Paramètres',
      support: 'Support',
      done: 'Terminé',
    },
  },
};
