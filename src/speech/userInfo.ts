import type { ImageSourcePropType } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '#app/store/hooks.ts';
import type { AppState } from '#app/store/index.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getSpeechAvatar } from './avatars.ts';

/** Seconds a day, for who has not chosen. */
export const DEFAULT_TARGET = 480;

export interface UserInfo {
  image: ImageSourcePropType;
  /** An avatar is drawn smaller than a photo. */
  small: boolean;
  profile: AppState['common']['profile'];
  userList: SpeechUser[];
  /** The child's daily goal in seconds. */
  target: number;
  /** Absent for a child that is still to be added. */
  avatar?: boolean;
}

export function userInfoOf({ speech, common }: AppState, userId?: string): UserInfo {
  const { userList, userImages } = speech;
  const { profile } = common;
  const user = userId ? userList.find((known) => known.userId === userId) : undefined;
  if (!user)
    return {
      image: getSpeechAvatar(userList.length),
      small: true,
      profile,
      userList,
      target: DEFAULT_TARGET,
    };
  const photo = userImages[user.userId]?.[0];
  const index = Number.parseInt(user.annotations.profileImageIndex ?? '', 10) || 0;
  return {
    image: photo ? { uri: photo } : getSpeechAvatar(index),
    small: !photo,
    profile,
    userList,
    target: user.streakTarget || DEFAULT_TARGET,
    avatar: !photo,
  };
}

/** Without an id it tells of the child that would be added next. */
export const useUserInfo = (userId?: string): UserInfo =>
  useAppSelector(
    (state) => userInfoOf(state, userId),
    ({ image, ...info }, { image: nextImage, ...next }) =>
      shallowEqual(info, next) && (image === nextImage || shallowEqual(image, nextImage)),
  );
