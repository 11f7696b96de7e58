import { NativeModules } from 'react-native';

interface AppleAccount {
  token: string;
  /** Apple only sends the name at the first sign-in. */
  extra?: { familyName?: string | null; givenName?: string | null };
}

interface SignInModules {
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
  /** Exists only in the partner's edition. */
  KavuniFastLogin?: { startLogin(): Promise<{ token: string }> };
}

export const { SignInWithAppleModule, KavuniFacebookLoginManager, KavuniFastLogin } =
  NativeModules as unknown as SignInModules;
