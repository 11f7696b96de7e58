import { getGlobalInterceptors, type Interceptor } from '#sdk/accounts/requests.ts';
import { Resource } from './resource.ts';

const UPDATE_MASK = 'updateMask';
const PAGE = ['pageSize', 'pageToken'] as const;

const COURSES = 'v1/courses';
const COURSE = `${COURSES}/{id}`;
const IN_COURSE = `${COURSES}/{courseId}`;

const ALIASES = `${IN_COURSE}/aliases`;

export class CoursesAliasesService extends Resource {
  readonly create = this.operation('POST', ALIASES);
  readonly delete = this.operation('DELETE', `${ALIASES}/{alias}`);
  readonly list = this.operation('GET', ALIASES, ...PAGE);
}

const ANNOUNCEMENTS = `${IN_COURSE}/announcements`;
const ANNOUNCEMENT = `${ANNOUNCEMENTS}/{id}`;

export class CoursesAnnouncementsService extends Resource {
  readonly create = this.operation('POST', ANNOUNCEMENTS);
  readonly delete = this.operation('DELETE', ANNOUNCEMENT);
  readonly get = this.operation('GET', ANNOUNCEMENT);
  readonly list = this.operation('GET', ANNOUNCEMENTS, 'announcementStates', 'orderBy', ...PAGE);
  readonly modifyAssignees = this.operation('POST', `${ANNOUNCEMENT}:modifyAssignees`);
  readonly patch = this.operation('PATCH', ANNOUNCEMENT, UPDATE_MASK);
}

const SUBMISSIONS = `${IN_COURSE}/courseWork/{courseWorkId}/studentSubmissions`;
const SUBMISSION = `${SUBMISSIONS}/{id}`;

export class CoursesCourseWorkStudentSubmissionsService extends Resource {
  readonly get = this.operation('GET', SUBMISSION);
  readonly list = this.operation('GET', SUBMISSIONS, 'late', ...PAGE, 'states', 'userId');
  readonly modifyAttachments = this.operation('POST', `${SUBMISSION}:modifyAttachments`);
  readonly patch = this.operation('PATCH', SUBMISSION, UPDATE_MASK);
  readonly reclaim = this.operation('POST', `${SUBMISSION}:reclaim`);
  readonly return = this.operation('POST', `${SUBMISSION}:return`);
  readonly turnIn = this.operation('POST', `${SUBMISSION}:turnIn`);
}

const COURSE_WORKS = `${IN_COURSE}/courseWork`;
const COURSE_WORK = `${COURSE_WORKS}/{id}`;

export class CoursesCourseWorkService extends Resource {
  readonly studentSubmissions = new CoursesCourseWorkStudentSubmissionsService(this);
  readonly create = this.operation('POST', COURSE_WORKS);
  readonly delete = this.operation('DELETE', COURSE_WORK);
  readonly get = this.operation('GET', COURSE_WORK);
  readonly list = this.operation('GET', COURSE_WORKS, 'courseWorkStates', 'orderBy', ...PAGE);
  readonly modifyAssignees = this.operation('POST', `${COURSE_WORK}:modifyAssignees`);
  readonly patch = this.operation('PATCH', COURSE_WORK, UPDATE_MASK);
}

const STUDENTS = `${IN_COURSE}/students`;
const STUDENT = `${STUDENTS}/{userId}`;

export class CoursesStudentsService extends Resource {
  readonly create = this.operation('POST', STUDENTS, 'enrollmentCode');
  readonly delete = this.operation('DELETE', STUDENT);
  readonly get = this.operation('GET', STUDENT);
  readonly list = this.operation('GET', STUDENTS, ...PAGE);
}

const TEACHERS = `${IN_COURSE}/teachers`;
const TEACHER = `${TEACHERS}/{userId}`;

export class CoursesTeachersService extends Resource {
  readonly create = this.operation('POST', TEACHERS);
  readonly delete = this.operation('DELETE', TEACHER);
  readonly get = this.operation('GET', TEACHER);
  readonly list = this.operation('GET', TEACHERS, ...PAGE);
}

export class CoursesService extends Resource {
  readonly aliases = new CoursesAliasesService(this);
  readonly announcements = new CoursesAnnouncementsService(this);
  readonly courseWork = new CoursesCourseWorkService(this);
  readonly students = new CoursesStudentsService(this);
  readonly teachers = new CoursesTeachersService(this);
  readonly create = this.operation('POST', COURSES);
  readonly delete = this.operation('DELETE', COURSE);
  readonly get = this.operation('GET', COURSE);
  readonly list = this.operation('GET', COURSES, 'courseStates', ...PAGE, 'studentId', 'teacherId');
  readonly patch = this.operation('PATCH', COURSE, UPDATE_MASK);
  readonly update = this.operation('PUT', COURSE);
}

const INVITATIONS = 'v1/invitations';
const INVITATION = `${INVITATIONS}/{id}`;

export class InvitationsService extends Resource {
  private readonly acceptWithBody = this.operation('POST', `${INVITATION}:accept`);
  readonly accept = (id?: string) => this.acceptWithBody(id);
  readonly create = this.operation('POST', INVITATIONS);
  readonly delete = this.operation('DELETE', INVITATION);
  readonly get = this.operation('GET', INVITATION);
  readonly list = this.operation('GET', INVITATIONS, 'courseId', ...PAGE, 'userId');
}

const REGISTRATIONS = 'v1/registrations';

export class RegistrationsService extends Resource {
  readonly create = this.operation('POST', REGISTRATIONS);
  readonly delete = this.operation('DELETE', `${REGISTRATIONS}/{registrationId}`);
}

const GUARDIAN_INVITATIONS = 'v1/userProfiles/{studentId}/guardianInvitations';
const GUARDIAN_INVITATION = `${GUARDIAN_INVITATIONS}/{invitationId}`;

export class UserProfilesGuardianInvitationsService extends Resource {
  readonly create = this.operation('POST', GUARDIAN_INVITATIONS);
  readonly get = this.operation('GET', GUARDIAN_INVITATION);
  readonly list = this.operation(
    'GET',
    GUARDIAN_INVITATIONS,
    'invitedEmailAddress',
    ...PAGE,
    'states',
  );
  readonly patch = this.operation('PATCH', GUARDIAN_INVITATION, UPDATE_MASK);
}

const GUARDIANS = 'v1/userProfiles/{studentId}/guardians';
const GUARDIAN = `${GUARDIANS}/{guardianId}`;

export class UserProfilesGuardiansService extends Resource {
  readonly delete = this.operation('DELETE', GUARDIAN);
  readonly get = this.operation('GET', GUARDIAN);
  readonly list = this.operation('GET', GUARDIANS, 'invitedEmailAddress', ...PAGE);
}

export class UserProfilesService extends Resource {
  readonly guardianInvitations = new UserProfilesGuardianInvitationsService(this);
  readonly guardians = new UserProfilesGuardiansService(this);
  readonly get = this.operation('GET', 'v1/userProfiles/{userId}');
}

/** Client for the Google Classroom API. */
export class Service {
  readonly interceptors: Interceptor[] = [...getGlobalInterceptors()];
  readonly courses = new CoursesService(this);
  readonly invitations = new InvitationsService(this);
  readonly registrations = new RegistrationsService(this);
  readonly userProfiles = new UserProfilesService(this);

  /** Applies to all later requests of this service and its resources. */
  addInterceptor(interceptor: Interceptor): void {
    this.interceptors.push(interceptor);
  }
}
