import { NativeModules } from 'react-native';

export interface GoogleAccount {
  idToken?: string | null;
  user: { email: string };
}

interface GoogleSigninModule {
  configure(options: { webClientId: string; offlineAccess: boolean }): void;
  /** Rejects when nobody has signed in before. */
  signInSilently(): Promise<GoogleAccount>;
  /** Rejects when the user closes the dialog. */
  signIn(): Promise<GoogleAccount>;
  signOut(): Promise<unknown>;
}

/** Missing where the phone has no Google services. */
export const GoogleSignin: GoogleSigninModule | undefined = NativeModules.KavuniGoogleSignin;
