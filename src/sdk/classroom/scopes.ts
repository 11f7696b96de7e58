export const googleScope = (name: string): string => `https://www.googleapis.com/auth/${name}`;

const scope = (name: string) => googleScope(`classroom.${name}`);

export const ClassroomAnnouncementsScope = scope('announcements');
export const ClassroomAnnouncementsReadonlyScope = scope('announcements.readonly');
export const ClassroomCoursesScope = scope('courses');
export const ClassroomCoursesReadonlyScope = scope('courses.readonly');
export const ClassroomCourseworkMeScope = scope('coursework.me');
export const ClassroomCourseworkMeReadonlyScope = scope('coursework.me.readonly');
export const ClassroomCourseworkStudentsScope = scope('coursework.students');
export const ClassroomCourseworkStudentsReadonlyScope = scope('coursework.students.readonly');
export const ClassroomGuardianlinksMeReadonlyScope = scope('guardianlinks.me.readonly');
export const ClassroomGuardianlinksStudentsScope = scope('guardianlinks.students');
export const ClassroomGuardianlinksStudentsReadonlyScope = scope('guardianlinks.students.readonly');
export const ClassroomProfileEmailsScope = scope('profile.emails');
export const ClassroomProfilePhotosScope = scope('profile.photos');
export const ClassroomPushNotificationsScope = scope('push-notifications');
export const ClassroomRostersScope = scope('rosters');
export const ClassroomRostersReadonlyScope = scope('rosters.readonly');
export const ClassroomStudentSubmissionsMeReadonlyScope = scope('student-submissions.me.readonly');
export const ClassroomStudentSubmissionsStudentsReadonlyScope = scope(
  'student-submissions.students.readonly',
);
