import type { ImageSourcePropType } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '#app/store/hooks.ts';
import type { AppState } from '#app/store/index.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getSpeechAvatar, speechAvatars } from './avatars.ts';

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

const avatarIndexOf = ({ annotations }: SpeechUser) =>
  Number.parseInt(annotations.profileImageIndex ?? '', 10) || 0;

/** The next avatar that no other child has, as long as there is one. */
export function nextAvatarIndex(userList: readonly SpeechUser[]): number {
  const children = userList.filter(({ isDisabled }) => !isDisabled);
  const taken = new Set(children.map((child) => getSpeechAvatar(avatarIndexOf(child))));
  const free = speechAvatars.findIndex(
    (_, step) => !taken.has(getSpeechAvatar(userList.length + step)),
  );
  return userList.length + Math.max(free, 0);
}

export function userInfoOf({ speech, common }: AppState, userId?: string): UserInfo {
  const { userList, userImages } = speech;
  const { profile } = common;
  const user = userId ? userList.find((known) => known.userId === userId) : undefined;
  if (!user)
    return {
      image: getSpeechAvatar(nextAvatarIndex(userList)),
      small: true,
      profile,
      userList,
      target: DEFAULT_TARGET,
    };
  const photo = userImages[user.userId]?.[0];
  return {
    image: photo ? { uri: photo } : getSpeechAvatar(avatarIndexOf(user)),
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
