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
import { configureGoogle, type ProviderToken } from './providers.ts';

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

async function fetchRole(): Promise<Role> {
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

/**
 * Requests access to Classroom for a signed-in Google user. Returns the new sign-in with the user's
 * role there, which is "student" if it can't be loaded. Without access, returns the current sign-in
 * and no role.
 */
export async function classroomLogin(
  currentAccount: GoogleAccount,
): Promise<ProviderToken & { classroom?: Role }> {
  const google = configureGoogle({ loginHint: currentAccount.user.email, scopes: SCOPES });
  const toProviderToken = (account: GoogleAccount): ProviderToken => ({
    provider: 'google',
    error: '',
    token: account.idToken ?? '',
  });
  let account: GoogleAccount;
  try {
    account = await google.signIn();
  } catch {
    return toProviderToken(currentAccount);
  }
  if (!getGlobalInterceptors().length) addGlobalInterceptor(new GoogleAuthHeaders(account));
  return { ...toProviderToken(account), classroom: await fetchRole() };
}
