import type { ImageSourcePropType } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useAppSelector } from '#app/store/hooks.ts';
import type { AppState } from '#app/store/index.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { getSpeechAvatar, speechAvatars } from './avatars.ts';

/** Daily goal in seconds if the parent has not chosen one. */
export const DEFAULT_GOAL_SECONDS = 480;

export interface UserInfo {
  image: ImageSourcePropType;
  /** Whether the image is an avatar, which is shown smaller than a photo. */
  small: boolean;
  profile: AppState['common']['profile'];
  userList: SpeechUser[];
  /** The child's daily goal in seconds. */
  target: number;
  /** Like `small`, but absent for a child that has not been added yet. */
  avatar?: boolean;
}

const avatarIndexOf = ({ annotations }: SpeechUser) =>
  Number.parseInt(annotations.profileImageIndex ?? '', 10) || 0;

/** Returns the index of the next avatar that no other child has. If all are taken, some are used twice. */
export function nextAvatarIndex(userList: readonly SpeechUser[]): number {
  const children = userList.filter(({ isDisabled }) => !isDisabled);
  const usedAvatars = new Set(children.map((child) => getSpeechAvatar(avatarIndexOf(child))));
  const freeOffset = speechAvatars.findIndex(
    (_, offset) => !usedAvatars.has(getSpeechAvatar(userList.length + offset)),
  );
  return userList.length + Math.max(freeOffset, 0);
}

export function userInfoOf({ speech, common }: AppState, userId?: string): UserInfo {
  const { userList, userImages } = speech;
  const { profile } = common;
  const user = userId ? userList.find((other) => other.userId === userId) : undefined;
  if (!user)
    return {
      image: getSpeechAvatar(nextAvatarIndex(userList)),
      small: true,
      profile,
      userList,
      target: DEFAULT_GOAL_SECONDS,
    };
  const photo = userImages[user.userId]?.[0];
  return {
    image: photo ? { uri: photo } : getSpeechAvatar(avatarIndexOf(user)),
    small: !photo,
    profile,
    userList,
    target: user.streakTarget || DEFAULT_GOAL_SECONDS,
    avatar: !photo,
  };
}

/** Without an id, returns the defaults for a new child. */
export const useUserInfo = (userId?: string): UserInfo =>
  useAppSelector(
    (state) => userInfoOf(state, userId),
    ({ image, ...info }, { image: nextImage, ...next }) =>
      shallowEqual(info, next) && (image === nextImage || shallowEqual(image, nextImage)),
  );
