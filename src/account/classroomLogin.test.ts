import { beforeEach, expect, test, vi } from 'vitest';
import { mockDevice } from '../../shell/testing/device.ts';

beforeEach(() => {
  vi.resetModules();
});

const currentAccount = { idToken: 'earlier', user: { email: 'ada@example.com' } };
const teacher = { verifiedTeacher: true };

test.each([
  ['student', { permissions: [{ permission: 'CREATE_COURSE' }] }],
  ['teacher', teacher],
  ['teacher/admin', { ...teacher, permissions: [{ permission: 'CREATE_COURSE' }] }],
  ['student', undefined],
])('returns the role "%s" for the Classroom profile %j', async (classroom, profile) => {
  mockDevice({ signIns: { google: { email: 'ada@example.com' } } });
  const fetchMock = vi.fn<typeof fetch>(async () => new Response(JSON.stringify(profile)));
  vi.stubGlobal('fetch', fetchMock);
  const { classroomLogin } = await import('./classroomLogin.ts');
  expect(await classroomLogin(currentAccount)).toMatchObject({
    provider: 'google',
    error: '',
    classroom,
  });
  expect(fetchMock.mock.lastCall?.[1]?.headers).toHaveProperty('Authorization');
});

test('keeps the Google sign-in, without a role, when the user refuses access to Classroom', async () => {
  mockDevice({ signIns: { google: 'cancel' } });
  const { classroomLogin } = await import('./classroomLogin.ts');
  expect(await classroomLogin(currentAccount)).toEqual({
    provider: 'google',
    error: '',
    token: 'earlier',
  });
});
