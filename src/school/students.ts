import { colors } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import type { AppThunk } from '#app/store/index.ts';
import { switchToChild } from '#children/actions.ts';
import { isDemo } from '#children/demo.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';

export function studentsOf(children: readonly Child[] = []): Child[] {
  const activeStudents = children.filter((child) => child.active);
  return [...activeStudents.filter(isDemo), ...activeStudents.filter((child) => !isDemo(child))];
}

export const nameOf = (student?: Child): string =>
  student?.firstName || t('kavuni.school.classroom.page_tsx.student');

export const colorOf = (student?: Child): string => student?.childInfo.color || colors.azure;

/** Selects the student for the whole app, child mode included. */
export const openStudent =
  (student: Child): AppThunk =>
  (dispatch) => {
    dispatch(switchToChild(student));
    navigate('Student', { studentID: student.id });
  };
