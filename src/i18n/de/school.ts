/*
 * German labels for a student page, its tab bar and a classroom page, kept as plain strings
 * without slots or plural forms and typed against the English module, which is not loaded at
 * runtime.
 */
import type { school as en } from '../en/school.ts';
import type { Translated } from '../keys.ts';

/**
 * The key page_tsx occurs under both student and classroom, so a text is identified only by its
 * full path. "Schüler" is the same word in singular and plural, so that label fits one child or
 * several.
 */
export const school: Translated<typeof en> = {
  student: {
    page_tsx: {
      notInClass: 'Dieses Kind ist nicht in deiner Klasse.',
    },
    tabBar_tsx: {
      report: 'Bericht',
    },
  },
  classroom: {
    page_tsx: {
      student: 'Schüler',
      settings: 'Einstellungen',
      support: 'Hilfe',
      done: 'Fertig',
    },
  },
};
