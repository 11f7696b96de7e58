import { expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';

const SITE = 'https://www.kavuni.com';

const load = async (edition = 'kavuni') => {
  pretend({ edition } as Parameters<typeof pretend>[0]);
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
])('the app opens %s itself: %s', async (address, isInApp) => {
  expect((await load()).isInAppLink(address)).toBe(isInApp);
});

test('an edition opens only articles in its own languages itself', async () => {
  const { isInAppLink } = await load('corvanta');
  expect([`${SITE}/en/a`, `${SITE}/tr/a`].map(isInAppLink)).toEqual([false, true]);
});

test('opens web, mail and phone links, but none that could run scripts or read files', async () => {
  const { openLink, Linking } = await load();
  const open = vi.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const openDeepLink = vi.fn();
  const bad = [
    'javascript:alert(1)',
    ' JaVaScript://www.kavuni.com/en/article',
    'java\nscript:alert(1)',
    'data:text/html,x',
    'file:///etc/passwd',
    'kavunifamily://app/child',
  ];
  for (const address of bad) openLink(address, openDeepLink);
  expect([open, openDeepLink].flatMap(({ mock }) => mock.calls)).toEqual([]);

  const good = ['https://example.org/a', 'mailto:a@example.org', 'tel:+900000'];
  for (const address of good) openLink(address, openDeepLink);
  expect(open.mock.calls.flat()).toEqual(good);
  openLink(`${SITE}/en/article`, openDeepLink);
  expect(openDeepLink).toHaveBeenCalledExactlyOnceWith(`${SITE}/en/article`);
});
