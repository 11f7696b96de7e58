import { NativeModules } from 'react-native';

interface GoogleSigninModule {
  signOut(): Promise<unknown>;
}

/** Missing where the phone has no Google services. */
export const GoogleSignin: GoogleSigninModule | undefined = NativeModules.KavuniGoogleSignin;
