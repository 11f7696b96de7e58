import { beforeEach, expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';

const fetchMock = vi.fn<typeof fetch>();

beforeEach(() => {
  vi.resetModules();
  mockDevice({ settings: { issuer: 'http://google' } });
  fetchMock.mockReset().mockImplementation(async () => new Response('{}'));
  vi.stubGlobal('fetch', fetchMock);
  vi.spyOn(console, 'warn').mockReturnValue();
});

async function loadClassroom() {
  const requests = await import('#sdk/accounts/requests.ts');
  return { ...requests, ...(await import('./index.ts')) };
}

const lastRequest = () => {
  const [url, init] = fetchMock.mock.lastCall as [string, RequestInit];
  const [path, query] = url.replace('http://google/classroom/v1/', '').split('?');
  return { request: `${init.method} ${path}`, query, body: init.body, headers: init.headers };
};

test('sends each operation with its method, path, query and body', async () => {
  const { courses, invitations, userProfiles } = new (await loadClassroom()).Service();
  const defaultQuery = 'alt=json&prettyPrint=false';
  const submissions = courses.courseWork.studentSubmissions;
  for (const [call, expected] of [
    [() => courses.list(), ['GET courses', defaultQuery, undefined]],
    [
      () => courses.list({ pageToken: '', pageSize: 0 }),
      ['GET courses', `${defaultQuery}&pageSize=0&pageToken=`, undefined],
    ],
    [() => courses.get(), ['GET courses/', defaultQuery, undefined]],
    [() => courses.update('c', { name: 'A' }), ['PUT courses/c', defaultQuery, '{"name":"A"}']],
    // The ids are passed in the alphabetical order of their names: `alias`, `courseId`.
    [
      () => courses.aliases.delete('a/b', 'c'),
      ['DELETE courses/c/aliases/a%2Fb', defaultQuery, undefined],
    ],
    [
      () => courses.students.create('c', {}, { enrollmentCode: 'x y' }),
      ['POST courses/c/students', `${defaultQuery}&enrollmentCode=x+y`, '{}'],
    ],
    [
      () => submissions.return('c', 'w', 's'),
      ['POST courses/c/courseWork/w/studentSubmissions/s:return', defaultQuery, undefined],
    ],
    [() => invitations.accept('i'), ['POST invitations/i:accept', defaultQuery, undefined]],
    [
      () => userProfiles.guardians.get('g', 's'),
      ['GET userProfiles/s/guardians/g', defaultQuery, undefined],
    ],
  ] as const) {
    await call();
    const { request: sent, query, body } = lastRequest();
    expect([sent, query, body]).toEqual(expected);
  }
  fetchMock.mockClear();
  await expect(courses.get('..')).rejects.toThrow('not a valid id');
  expect(fetchMock).not.toHaveBeenCalled();
});

test("throws the JSON of the API's error response", async () => {
  const { courses } = new (await loadClassroom()).Service();
  const refusal = { error: { code: 404 } };
  fetchMock.mockResolvedValueOnce(new Response(JSON.stringify(refusal), { status: 404 }));
  await expect(courses.get('c')).rejects.toEqual(refusal);
  fetchMock.mockResolvedValueOnce(new Response('<html>', { status: 502 }));
  await expect(courses.get('c')).rejects.toThrow(SyntaxError);
});

test('runs the interceptors of a service for all its resources', async () => {
  const { Service, CoursesService, GoogleAuthHeaders, addGlobalInterceptor } =
    await loadClassroom();
  const service = new Service();
  const { students } = service.courses;
  const user = { accessToken: 'secret', user: { email: 'a@example.com' } };
  addGlobalInterceptor(new GoogleAuthHeaders(user));
  await students.list('c');
  expect(lastRequest().headers).not.toHaveProperty('Authorization');
  service.addInterceptor(new GoogleAuthHeaders({ ...user, accessToken: 'own' }));
  service.addInterceptor({ intercept: (_, url) => url.searchParams.append('key', 'k') });
  await students.list('c');
  expect(lastRequest()).toMatchObject({
    headers: { Authorization: 'Bearer own' },
    query: 'alt=json&prettyPrint=false&key=k',
  });
  await new Service().courses.list();
  expect(lastRequest().headers).toHaveProperty('Authorization', 'Bearer secret');
  await new CoursesService().list();
  expect(lastRequest().headers).not.toHaveProperty('Authorization');
  expect(JSON.stringify(vi.mocked(console.warn).mock.calls)).not.toMatch(/secret|own/);
});
