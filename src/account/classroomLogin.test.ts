import { beforeEach, expect, test, vi } from 'vitest';
import { pretend } from '../../shell/testing/device.ts';

beforeEach(() => {
  vi.resetModules();
});

const earlier = { idToken: 'earlier', user: { email: 'ada@example.com' } };
const teacher = { verifiedTeacher: true };

test.each([
  ['student', { permissions: [{ permission: 'CREATE_COURSE' }] }],
  ['teacher', teacher],
  ['teacher/admin', { ...teacher, permissions: [{ permission: 'CREATE_COURSE' }] }],
  ['student', undefined],
])('is a %s with the profile %j', async (classroom, profile) => {
  pretend({ signIns: { google: { email: 'ada@example.com' } } });
  const fetched = vi.fn<typeof fetch>(async () => new Response(JSON.stringify(profile)));
  vi.stubGlobal('fetch', fetched);
  const { classroomLogin } = await import('./classroomLogin.ts');
  expect(await classroomLogin(earlier)).toMatchObject({ provider: 'google', error: '', classroom });
  expect(fetched.mock.lastCall?.[1]?.headers).toHaveProperty('Authorization');
});

test('who refuses stays signed in without a role', async () => {
  pretend({ signIns: { google: 'cancel' } });
  const { classroomLogin } = await import('./classroomLogin.ts');
  expect(await classroomLogin(earlier)).toEqual({
    provider: 'google',
    error: '',
    token: 'earlier',
  });
});
