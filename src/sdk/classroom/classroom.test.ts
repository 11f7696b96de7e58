import { beforeEach, expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';

const fetched = vi.fn<typeof fetch>();

beforeEach(() => {
  vi.resetModules();
  pretend({ settings: { issuer: 'http://google' } });
  fetched.mockReset().mockImplementation(async () => new Response('{}'));
  vi.stubGlobal('fetch', fetched);
  vi.spyOn(console, 'warn').mockReturnValue();
});

async function load() {
  const requests = await import('#sdk/accounts/requests.ts');
  return { ...requests, ...(await import('./index.ts')) };
}

const request = () => {
  const [address, init] = fetched.mock.lastCall as [string, RequestInit];
  const [path, query] = address.replace('http://google/classroom/v1/', '').split('?');
  return { request: `${init.method} ${path}`, query, body: init.body, headers: init.headers };
};

test('operations become requests', async () => {
  const { courses, invitations, userProfiles } = new (await load()).Service();
  const plain = 'alt=json&prettyPrint=false';
  const submissions = courses.courseWork.studentSubmissions;
  for (const [call, expected] of [
    [() => courses.list(), ['GET courses', plain, undefined]],
    [
      () => courses.list({ pageToken: '', pageSize: 0 }),
      ['GET courses', `${plain}&pageSize=0&pageToken=`, undefined],
    ],
    [() => courses.get(), ['GET courses/', plain, undefined]],
    [() => courses.update('c', { name: 'A' }), ['PUT courses/c', plain, '{"name":"A"}']],
    // Ids come in the alphabetical order of their names.
    [
      () => courses.aliases.delete('a/b', 'c'),
      ['DELETE courses/c/aliases/a%2Fb', plain, undefined],
    ],
    [
      () => courses.students.create('c', {}, { enrollmentCode: 'x y' }),
      ['POST courses/c/students', `${plain}&enrollmentCode=x+y`, '{}'],
    ],
    [
      () => submissions.return('c', 'w', 's'),
      ['POST courses/c/courseWork/w/studentSubmissions/s:return', plain, undefined],
    ],
    [() => invitations.accept('i'), ['POST invitations/i:accept', plain, undefined]],
    [
      () => userProfiles.guardians.get('g', 's'),
      ['GET userProfiles/s/guardians/g', plain, undefined],
    ],
  ] as const) {
    await call();
    const { request: sent, query, body } = request();
    expect([sent, query, body]).toEqual(expected);
  }
  fetched.mockClear();
  await expect(courses.get('..')).rejects.toThrow('no id');
  expect(fetched).not.toHaveBeenCalled();
});

test('a refusal fails with the document of the API', async () => {
  const { courses } = new (await load()).Service();
  const refusal = { error: { code: 404 } };
  fetched.mockResolvedValueOnce(new Response(JSON.stringify(refusal), { status: 404 }));
  await expect(courses.get('c')).rejects.toEqual(refusal);
  fetched.mockResolvedValueOnce(new Response('<html>', { status: 502 }));
  await expect(courses.get('c')).rejects.toThrow(SyntaxError);
});

test('interceptors reach every part of their service', async () => {
  const { Service, CoursesService, GoogleAuthHeaders, addGlobalInterceptor } = await load();
  const service = new Service();
  const { students } = service.courses;
  const user = { accessToken: 'secret', user: { email: 'a@example.com' } };
  addGlobalInterceptor(new GoogleAuthHeaders(user));
  await students.list('c');
  expect(request().headers).not.toHaveProperty('Authorization');
  service.addInterceptor(new GoogleAuthHeaders({ ...user, accessToken: 'own' }));
  service.addInterceptor({ intercept: (_, address) => address.searchParams.append('key', 'k') });
  await students.list('c');
  expect(request()).toMatchObject({
    headers: { Authorization: 'Bearer own' },
    query: 'alt=json&prettyPrint=false&key=k',
  });
  await new Service().courses.list();
  expect(request().headers).toHaveProperty('Authorization', 'Bearer secret');
  await new CoursesService().list();
  expect(request().headers).not.toHaveProperty('Authorization');
  expect(JSON.stringify(vi.mocked(console.warn).mock.calls)).not.toMatch(/secret|own/);
});
