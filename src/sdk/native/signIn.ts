import { NativeModules } from 'react-native';

export interface AppleAccount {
  token: string;
  /** Apple tells the names at the first sign-in only. */
  extra?: { familyName?: string | null; givenName?: string | null };
}

interface SignInSide {
  SignInWithAppleModule?: {
    startLogin(options: {
      clientId: string;
      redirectUri: string;
      scope: string;
      edition: string;
      scheme: string;
    }): Promise<AppleAccount>;
  };
  KavuniFacebookLoginManager: {
    logInWithPermissions(permissions: string[]): Promise<{ isCancelled: boolean }>;
    getCurrentAccessToken(): Promise<{ accessToken: string } | null | undefined>;
  };
  /** Of the partner operator. */
  KavuniFastLogin?: { startLogin(): Promise<{ token: string }> };
}

/** The providers' own sign-in dialogs. */
export const { SignInWithAppleModule, KavuniFacebookLoginManager, KavuniFastLogin } =
  NativeModules as unknown as SignInSide;
