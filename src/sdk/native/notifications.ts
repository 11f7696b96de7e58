import { NativeModules } from 'react-native';

interface NotificationModule {
  tagUser(userId: string, email: string, environment: string): void;
  forgot(): void;
}

const native: NotificationModule | undefined = NativeModules.KavuniNotificationModule;

/** Whom the push notifications of this device are for. */
export const tagUser = (userId: string, email: string, environment: string): void =>
  native?.tagUser(userId, email, environment);

export const forgot = (): void => native?.forgot();
