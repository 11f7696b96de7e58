import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type LocalNotification, modules } from '#sdk/native/modules.ts';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { messages } from './reminderMessages.ts';
import { setup } from './reminders.ts';

const pendingById = new Map<string, LocalNotification>();

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  pendingById.clear();
  modules.LocalNotifications = {
    list: async () => [...pendingById.keys()],
    schedule: async (notification) => pendingById.set(notification.identifier, notification),
    scan: async () => [],
    cancel: async () => {},
  };
});
afterEach(() => {
  vi.useRealTimers();
});

test('links reminders to the exercise or category that they mention', async () => {
  vi.setSystemTime(new Date(2026, 6, 1));
  await setup('en');
  const links = [...pendingById.values()].map(({ content }) => content.userInfo?.launchUrl);
  expect(links).toContain(`dodudavuvoda://${SPEECH_HOST}/exercise/moo`);
  expect(links).toContain(`dodudavuvoda://${SPEECH_HOST}/category/animals`);
});

test.each([
  ['a Wednesday', new Date(2026, 6, 1, 17), 24, 'reminder-20260701'],
  ['a Thursday', new Date(2026, 6, 2), 23, 'reminder-20260703'],
  ['a Sunday', new Date(2026, 6, 5), 22, 'reminder-20260708'],
])('schedules a reminder for each practice day, starting on %s', async (_, now, count, first) => {
  vi.setSystemTime(now);
  pendingById.set('streak-20260703-N1', {} as LocalNotification);
  await setup('en');
  expect(pendingById.size).toBe(count + 1);
  expect([...pendingById.keys()][1]).toBe(first);
  expect(pendingById.get('reminder-20260918')?.trigger).toMatch(
    /^calendar\|month=9,day=18,hour=18,minute=[1-5]?\d$/,
  );

  const scheduledBefore = new Map(pendingById);
  await setup('en');
  expect(pendingById).toEqual(scheduledBefore);
  vi.setSystemTime(now.getTime() + 7 * 86_400_000);
  await setup('en');
  expect(pendingById.size).toBe(scheduledBefore.size + 2);
});

test('schedules no reminder for today after 6 p.m., when one may already have been shown', async () => {
  vi.setSystemTime(new Date(2026, 6, 1, 18, 5));
  await setup('en');
  expect([...pendingById.keys()][0]).toBe('reminder-20260703');
});

test('uses every message once before it repeats any', async () => {
  vi.resetModules();
  const { getMessage } = await import('./reminders.ts');
  for (let round = 0; round < 2; round++)
    expect(new Set(messages.map(getMessage))).toEqual(new Set(messages));
});
