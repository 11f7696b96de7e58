import { afterEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getSpeechAvatar, speechAvatars } from './avatars.ts';
import { getDates, getLast3Days, practiceMinutes } from './days.ts';
import { nextAvatarIndex, userInfoOf } from './userInfo.ts';

afterEach(() => vi.useRealTimers());

test.each([
  [0, 480, 0],
  [1, 480, 1],
  [61, 480, 2],
  [192, 480, 4],
  [193, 480, 3],
  [450, 480, 8],
  [481, 1800, 9],
])('converts %i s of practice (goal: %i s) to %i minutes', (seconds, goal, minutes) => {
  expect(practiceMinutes(seconds, goal)).toBe(minutes);
});

test('lists the last days, the latest first, also across the end of a month', () => {
  vi.useFakeTimers({ now: new Date(2024, 2, 1, 0, 30) });
  const february = [29, 28, 27, 26, 25, 24].map((day) => `2024-02-${day}`);
  expect(getDates()).toEqual(['2024-03-01', ...february]);
  expect(getLast3Days()).toEqual(february.slice(0, 2));
});

test("shows a child's latest photo, or its avatar if there is none", () => {
  const ada = SpeechUser.create({
    userId: 'ada',
    annotations: { profileImageIndex: '3' },
    streakTarget: 960,
  });
  store.dispatch({
    type: 'SpeechUserListSet',
    userList: [ada, SpeechUser.create({ userId: 'bo' })],
  });
  const infoOf = (id?: string) => userInfoOf(store.getState(), id);
  expect(infoOf('ada')).toMatchObject({ image: speechAvatars[3], small: true, target: 960 });
  expect(infoOf('bo')).toMatchObject({ image: speechAvatars[0], target: 480, avatar: true });
  for (const id of [undefined, 'gone'])
    expect(infoOf(id)).toMatchObject({ image: getSpeechAvatar(17), small: true, target: 480 });

  store.dispatch({
    type: 'SpeechImagesSet',
    allImages: [],
    userImages: { ada: ['file:///new.jpg', 'file:///old.jpg'] },
  });
  expect(infoOf('ada')).toMatchObject({ image: { uri: 'file:///new.jpg' }, small: false });
});

test('gives a new child an avatar that no other child has, as long as one is free', () => {
  const child = (index: number, isDisabled = false) =>
    SpeechUser.create({ isDisabled, annotations: { profileImageIndex: String(index) } });
  const nextAvatar = (...children: SpeechUser[]) => getSpeechAvatar(nextAvatarIndex(children));
  expect(nextAvatar(child(0), child(1, true), child(2))).toBe(speechAvatars[3]);
  // After a restart, removed children are no longer in the list
  expect(nextAvatar(child(0), child(2))).toBe(speechAvatars[3]);
  const family: SpeechUser[] = [];
  for (const picture of speechAvatars) {
    expect(nextAvatar(...family)).toBe(picture);
    family.push(child(nextAvatarIndex(family)));
  }
  expect(speechAvatars).toContain(nextAvatar(...family));
  expect(nextAvatar(...family.toSpliced(4, 1))).toBe(speechAvatars[4]);
});
