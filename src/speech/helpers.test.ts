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
])('%i seconds of practice towards %i are shown as %i minutes', (seconds, goal, minutes) => {
  expect(practiceMinutes(seconds, goal)).toBe(minutes);
});

test('days are counted by the calendar, today first', () => {
  vi.useFakeTimers({ now: new Date(2024, 2, 1, 0, 30) });
  const february = [29, 28, 27, 26, 25, 24].map((day) => `2024-02-${day}`);
  expect(getDates()).toEqual(['2024-03-01', ...february]);
  expect(getLast3Days()).toEqual(february.slice(0, 2));
});

test('a child is shown by its latest photo, else by its avatar; a new one gets the next avatar', () => {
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

test('a new child gets a picture that no other has, while there is one', () => {
  const child = (index: number, isDisabled = false) =>
    SpeechUser.create({ isDisabled, annotations: { profileImageIndex: String(index) } });
  const next = (...children: SpeechUser[]) => getSpeechAvatar(nextAvatarIndex(children));
  expect(next(child(0), child(1, true), child(2))).toBe(speechAvatars[3]);
  // The removed one is unknown after a restart
  expect(next(child(0), child(2))).toBe(speechAvatars[3]);
  const family: SpeechUser[] = [];
  for (const picture of speechAvatars) {
    expect(next(...family)).toBe(picture);
    family.push(child(nextAvatarIndex(family)));
  }
  expect(speechAvatars).toContain(next(...family));
  expect(next(...family.toSpliced(4, 1))).toBe(speechAvatars[4]);
});
