import type { school as en } from '../en/school.ts';
import type { Translated } from '../keys.ts';

export const school: Translated<typeof en> = {
  student: {
    page_tsx: {
      notInClass: 'Bu öğrenci sınıfınızda değil.',
    },
    tabBar_tsx: {
      report: 'Rapor',
    },
  },
  classroom: {
    page_tsx: {
      student: 'Öğrenci',
      settings: 'Ayarlar',
      support: 'Destek',
      done: 'Bitti',
    },
  },
};
