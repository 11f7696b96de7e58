import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';

const SITE = 'https://www.kavuni.com';

const importLinks = async (edition = 'kavuni') => {
  mockDevice({ edition } as Parameters<typeof mockDevice>[0]);
  vi.resetModules();
  return { ...(await import('./links.ts')), ...(await import('react-native')) };
};

test.each([
  [`${SITE}/en/a-day-in-pictures`, true],
  [`${SITE}/tr/resimlerle-bir-gun/`, true],
  [`${SITE}/en/blog`, false],
  [`${SITE}/tr/hakkimizda`, false],
  [`${SITE}/en`, false],
  [`${SITE}/xx/a-day-in-pictures`, false],
  ['https://kavuni.com/en/a-day-in-pictures', false],
  ['https://www.kavuni.com.example.org/en/a-day-in-pictures', false],
])(
  'opens only articles of the website inside the app: %s, in the app: %s',
  async (url, isInApp) => {
    expect((await importLinks()).isInAppLink(url)).toBe(isInApp);
  },
);

test("opens articles inside the app only in the edition's languages", async () => {
  const { isInAppLink } = await importLinks('corvanta');
  expect([`${SITE}/en/a`, `${SITE}/tr/a`].map(isInAppLink)).toEqual([false, true]);
});

test('opens web, mail and phone links, but none that could run scripts or read files', async () => {
  const { openLink, Linking } = await importLinks();
  const openURL = vi.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const openDeepLink = vi.fn();
  const blockedUrls = [
    'javascript:alert(1)',
    ' JaVaScript://www.kavuni.com/en/article',
    'java\nscript:alert(1)',
    'data:text/html,x',
    'file:///etc/passwd',
    'kavunifamily://app/child',
  ];
  for (const url of blockedUrls) openLink(url, openDeepLink);
  expect([openURL, openDeepLink].flatMap(({ mock }) => mock.calls)).toEqual([]);

  const allowedUrls = ['https://example.org/a', 'mailto:a@example.org', 'tel:+900000'];
  for (const url of allowedUrls) openLink(url, openDeepLink);
  expect(openURL.mock.calls.flat()).toEqual(allowedUrls);
  openLink(`${SITE}/en/article`, openDeepLink);
  expect(openDeepLink).toHaveBeenCalledExactlyOnceWith(`${SITE}/en/article`);
});
