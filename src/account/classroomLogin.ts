import { addGlobalInterceptor, getGlobalInterceptors } from '#sdk/accounts/requests.ts';
import {
  ClassroomAnnouncementsScope,
  ClassroomCoursesScope,
  ClassroomCourseworkMeScope,
  ClassroomCourseworkStudentsScope,
  ClassroomProfileEmailsScope,
  ClassroomProfilePhotosScope,
  ClassroomRostersScope,
  GoogleAuthHeaders,
  googleScope,
  Service,
} from '#sdk/classroom/index.ts';
import { createLogger } from '#sdk/logger.ts';
import type { GoogleAccount } from '#sdk/native/google.ts';
import { configuredGoogle, type ProviderToken } from './providers.ts';

type Role = 'student' | 'teacher' | 'teacher/admin';

interface ClassroomProfile {
  verifiedTeacher?: boolean;
  permissions?: { permission?: string }[];
}

const logger = createLogger('sdk.boarding.social.google');

const SCOPES = [
  googleScope('userinfo.profile'),
  googleScope('userinfo.email'),
  ClassroomAnnouncementsScope,
  ClassroomCoursesScope,
  ClassroomCourseworkMeScope,
  ClassroomCourseworkStudentsScope,
  ClassroomProfilePhotosScope,
  ClassroomRostersScope,
  ClassroomProfileEmailsScope,
];

async function roleOfUser(): Promise<Role> {
  try {
    const profile: ClassroomProfile = await new Service().userProfiles.get('me');
    if (!profile.verifiedTeacher) return 'student';
    const isAdmin = profile.permissions?.some(({ permission }) => permission === 'CREATE_COURSE');
    return isAdmin ? 'teacher/admin' : 'teacher';
  } catch (error) {
    logger.warn('classroom me', error);
    return 'student';
  }
}

/** Asks a Google user who has signed in for leave to use Classroom; refusing it is no failure. */
export async function classroomLogin(
  earlier: GoogleAccount,
): Promise<ProviderToken & { classroom?: Role }> {
  const google = configuredGoogle({ loginHint: earlier.user.email, scopes: SCOPES });
  const answer = (account: GoogleAccount): ProviderToken => ({
    provider: 'google',
    error: '',
    token: account.idToken ?? '',
  });
  let account: GoogleAccount;
  try {
    account = await google.signIn();
  } catch {
    return answer(earlier);
  }
  if (!getGlobalInterceptors().length) addGlobalInterceptor(new GoogleAuthHeaders(account));
  return { ...answer(account), classroom: await roleOfUser() };
}
