import { Platform } from 'react-native';

export const IS_IOS = Platform.OS === 'ios';
export const IS_ANDROID = Platform.OS === 'android';
export const OPERATING_SYSTEM: 'ios' | 'android' = IS_IOS ? 'ios' : 'android';
