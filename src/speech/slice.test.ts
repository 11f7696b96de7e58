import { expect, test } from 'vitest';
import { Exercise, SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { speech } from './slice.ts';

const exercise = (id: string, early: string[]) =>
  Exercise.create({ id, positionalPhonemes: { early: { set: early } } });

test('indexes exercises by the phonemes that they practise', () => {
  const exercises = [exercise('e1', ['b', 'm']), exercise('e2', ['m']), Exercise.create()];
  const state = speech(undefined, {
    type: 'SpeechListSet',
    categories: [],
    tracks: [],
    exercises,
  });
  expect(state.phonemes).toEqual({ early: { b: ['e1'], m: ['e1', 'e2'] }, medium: {}, late: {} });
});

test('updates a child in the list, and the active child only if both have the same id', () => {
  const [ada, bo] = [SpeechUser.create({ userId: 'ada' }), SpeechUser.create({ userId: 'bo' })];
  let state = speech(undefined, { type: 'SpeechUserListSet', userList: [ada] });
  state = speech(state, { type: 'SpeechUserSet', user: ada });
  state = speech(state, { type: 'SpeechUpsertUser', user: bo });
  expect(state).toMatchObject({ user: ada, userList: [ada, bo] });
  const changedAda = { ...ada, stageTrack: 'first' };
  state = speech(state, { type: 'SpeechUpsertUser', user: changedAda });
  expect(state).toMatchObject({ user: changedAda, userList: [changedAda, bo] });
});
