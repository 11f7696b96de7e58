import { NativeModules } from 'react-native';

export interface GoogleAccount {
  idToken?: string | null;
  /** Authorizes requests to Google's own services. */
  accessToken?: string | null;
  user: { email: string };
}

export interface GoogleOptions {
  webClientId: string;
  offlineAccess: boolean;
  /** The e-mail address that the dialog suggests. */
  loginHint?: string;
  scopes?: string[];
}

interface GoogleSigninModule {
  configure(options: GoogleOptions): void;
  /** Rejects when nobody is signed in to Google. */
  signInSilently(): Promise<GoogleAccount>;
  /** Rejects when the user closes the dialog. */
  signIn(): Promise<GoogleAccount>;
  signOut(): Promise<unknown>;
}

/** `undefined` on phones without Google's services. */
export const GoogleSignin: GoogleSigninModule | undefined = NativeModules.KavuniGoogleSignin;
